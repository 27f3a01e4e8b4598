/*
 * Ties the start of the game together by adding steps to the lists of other managers. It has to
 * run before those lists do, as a step added later misses the run.
 */
#include "engine/Template.h"
#include "game/base/AnalyticsLog.h"
#include "game/base/GameManager.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/player/BundleGamePlayManager.h"
#include "game/player/DownloadDataScene.h"
#include "game/player/HeartManager.h"
#include "game/player/LocalNotificationManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/LoadingController.h"

void RegisterBoot() {
	Templates::Know<DownloadData, DownloadDataScene, LoadingController>();
	GameAnalytics::Tracked.Add<&AnalyticsLog::WriteEvent>();
	GameAnalytics::PropertySet.Add<&AnalyticsLog::WriteProperty>();

	// Within a list the lower number runs first, and equal numbers run in the order of adding.
	GameManager::tick.Add(10, Hearts::RegenerateAll);
	GameManager::paused.Add(10, LocalNotificationManager::SendWelcome);
	GameManager::paused.Add(20, LocalNotificationManager::PlanAll);
	GameManager::resumed.Add(10, LocalNotificationManager::CancelAll);
	GameManager::quitting.Add(20, LocalNotificationManager::PlanAll);
	LocalNotificationManager::planning.Add(20, HeartManager::PlanNotification);
	LocalNotificationManager::planning.Add(30, LocalNotificationManager::SendComeBacks);
	GameEventManager::loggedIn.Add(70, AudioManager::ResetMusicMap);
	GameEventManager::serverDataChosen.Add(30, AudioManager::ResetMusicMap);

	// The tick begins only here, because the steps run after the tables were read. Asking for the
	// GameEventManager creates it, and with that its subscriptions.
	DownloadData::steps.Add(20, [] {
		LocalNotificationManager::CancelAll();
		GameManager::Instance()->Init();
		GameEventManager::Instance();
	});
	DownloadData::steps.Add(40, BundleGamePlayManager::UseDownloaded);
	DownloadData::steps.Add(60, BundleGamePlayManager::CheckHasBundleAutoUpdate);
	// Has the highest number here, so the scene changes after the other steps were started.
	DownloadData::steps.Add(140, DownloadData::LoadNextScene);
}
