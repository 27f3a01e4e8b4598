/*
 * Puts the daily moments on the map with a button, a tutorial condition and an action, and adds
 * two cheats for testers. The button and the condition share IsFeatureUnlocked. The cheats change
 * the save directly, and the popup reads it when it is next built.
 */
#include "engine/Template.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/map/MapButtons.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/quests/moments/UIDailyHappiness.h"
#include "game/quests/moments/UIFillTextTask.h"
#include "game/quests/moments/UIReadAloudTask.h"
#include "game/quests/moments/UIWaitTask.h"
#include "game/services/CheatManager.h"

// ---- for testers

static bool ResetMoments(CheatInput&) {
	DailyHappinessManager::ResetData();
	return true;
}
static bool SetMoments(CheatInput& input) {
	DataCommon& save = DataManager::Get().common;
	DateTime drawn, end;
	// A field without a number leaves its value in the save as it is.
	if (auto stage = input.Number("inputCurrentStageDailyHappiness")) save.CurrentStageHappiness = *stage;
	if (auto day = input.Number("inputLastClaimedDayDailyHappiness")) save.LastClaimedDayHappiness = *day;
	// For a list drawn today, 1 turns it into yesterday's and 2 leaves a missed day between.
	if (auto days = input.Number("inputDateDailyHappiness");
		days && DateTimeUtils::TryParseShortDate(save.TimeStartNewTasks, drawn))
		save.TimeStartNewTasks = DateTimeUtils::ToShortDateStringExact(drawn + -86400LL * *days);
	// Brings the end of a running long wait nearer: 60 takes a minute off what is left.
	if (auto seconds = input.Number("inputWaitTaskLongDailyHappiness");
		seconds && DateTimeUtils::TryParseExact(save.TimeTaskWaitLongHappiness, end))
		save.TimeTaskWaitLongHappiness = ToText(end + -*seconds);
	return true;
}

void RegisterMoments() {
	Templates::Know<DayStreakController, UIDailyHappiness, UIFillTextTask, UIReadAloudTask, UIWaitTask>();
	// opensAt is a function, so the unlock value is read from the table when it is asked for, not
	// while registering.
	MapButtons::Add({.name = "btnDailyHappiness",
		.icon = "moment",
		.order = 38,
		.onTap = UIDailyHappiness::Open,
		.isShown = DailyHappinessManager::IsFeatureUnlocked,
		.hasRedDot = DailyHappinessManager::CanShowNoti,
		.opensAt = [] { return TableManager::Get().tableGlobal->unlockDailyHappiness; }});
	TutorialMapManager::AddCondition("mtut_happiness", DailyHappinessManager::IsFeatureUnlocked);
	TutorialMapManager::AddAction("open_daily_happiness", UIDailyHappiness::Open);
	CheatManager::Add({.order = 91, .name = "btnResetDataDailyHappiness", .run = ResetMoments});
	CheatManager::Add({.order = 92,
		.name = "btnSetDataDailyHappiness",
		.fields = {"inputCurrentStageDailyHappiness", "inputLastClaimedDayDailyHappiness", "inputDateDailyHappiness",
			"inputWaitTaskLongDailyHappiness"},
		.run = SetMoments});
}
