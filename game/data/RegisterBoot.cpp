/*
 * Connects the start-up code to the game's events and adds steps to the loading sequence. Apart
 * from making templates known, it only registers handlers, which do their work when their event or
 * step comes. It has to run before loading starts, or these steps would be missing from it.
 */
#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/AnalyticsLog.h"
#include "game/core/AudioManager.h"
#include "game/core/GameEventManager.h"
#include "game/core/GameManager.h"
#include "game/core/HeartManager.h"
#include "game/core/LoadingController.h"
#include "game/core/LocalNotificationManager.h"
#include "game/data/BundleGamePlayManager.h"
#include "game/data/DownloadData.h"
#include "game/data/DownloadDataScene.h"

void RegisterBoot() {
	Templates::Know<DownloadData, DownloadDataScene, LoadingController>();
	GameAnalytics::Tracked.Add<&AnalyticsLog::WriteEvent>();
	GameAnalytics::PropertySet.Add<&AnalyticsLog::WriteProperty>();

	GameManager::tick.Add(10, HeartManager::Regenerate);
	GameManager::paused.Add(10, LocalNotificationManager::SendWelcome);
	// Pausing plans the notifications and resuming cancels them, so they are meant for the time
	// when the player is away.
	GameManager::paused.Add(20, LocalNotificationManager::PlanAll);
	GameManager::resumed.Add(10, LocalNotificationManager::CancelAll);
	// Quitting plans them as pausing does, but sends no welcome.
	GameManager::quitting.Add(20, LocalNotificationManager::PlanAll);
	LocalNotificationManager::planning.Add(20, HeartManager::PlanNotification);
	LocalNotificationManager::planning.Add(30, LocalNotificationManager::SendComeBacks);
	GameEventManager::loggedIn.Add(70, AudioManager::ResetMusicMap);
	GameEventManager::serverDataChosen.Add(30, AudioManager::ResetMusicMap);

	// One lambda holds the three calls, so no other step can come between them, and Init has
	// returned before GameEventManager is asked for.
	DownloadData::steps.Add(20, [] {
		LocalNotificationManager::CancelAll();
		GameManager::Instance()->Init();
		GameEventManager::Instance();
	});
	DownloadData::steps.Add(40, BundleGamePlayManager::UseDownloaded);
	DownloadData::steps.Add(60, BundleGamePlayManager::CheckHasBundleAutoUpdate);
	DownloadData::steps.Add(140, DownloadData::LoadNextScene);
}
