/*
 * Puts today's tasks on the map: ties their button, red dot and popup to DailyQuestManager, and
 * hooks that manager to won levels, level set-up and changes of save. The map asks HasNews for the
 * dot, while a tap runs Open.
 */
#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/map/MapButtons.h"
#include "game/quests/today/DailyQuestController.h"
#include "game/quests/today/DailyQuestInfor.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/quests/today/TableDailyQuest.h"

static bool HasNews() {
	// The new day must begin first, or the dot would be judged by yesterday's claims.
	DailyQuestManager::CheckResetNewDay();
	return DailyQuestManager::CheckHasNoti();
}
static void Open() {
	// Counts as looked at only if the popup did open.
	if (DailyQuestController::Open()) DailyQuestManager::SetLookedAt();
	MapButtons::RefreshAll();
}

void RegisterToday() {
	Templates::Know<DailyQuestController, DailyQuestInfor>();
	LevelManager::Won.Add(120, DailyQuestManager::CountWin);
	DailyQuestManager::ListenToOthers();
	GamePlayManager::onSetUpLevel.Add<&DailyQuestManager::ResetProcessAddScore>(); // the last level's were shown
	// Another save may be in use now, and what waits to be shown belonged to the one before.
	for (auto newSave : {&GameEventManager::loggedIn, &GameEventManager::loggedOut, &GameEventManager::dataChosen})
		newSave->Add(100, DailyQuestManager::ResetProcessAddScore);
	UIEventMissOut::Add(
		{.order = 4, .button = "btnDailyQuest", .icon = "today", .term = "infor_missout_dailyquest", .atStake = [] {
			 return DailyQuestManager::NeedShowMissingIcon() ? std::optional(std::string()) : std::nullopt;
		 }});

	MapButtons::Add({.name = "btnDailyQuest",
		.icon = "today",
		.side = MapSide::Right,
		.order = 14,
		.onTap = Open,
		.tapReport = "ClickQuestBtn",
		.isShown = [] { return !tableDailyQuest->taskDatas.empty(); },
		.hasRedDot = HasNews,
		.opensAt = [] { return tableDailyQuest->unlock; }});
}
