/*
 * Photographs the daily calendar, the wheel, the happy moments with three of their tasks, and the
 * star box. The calendar needs some history first, so three days are claimed before it opens.
 */
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/quests/calendar/DailyBonusController.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/quests/moments/TableDailyHappiness.h"
#include "game/quests/moments/UIDailyHappiness.h"
#include "game/quests/moments/UIFillTextTask.h"
#include "game/quests/moments/UIReadAloudTask.h"
#include "game/quests/moments/UIWaitTask.h"
#include "game/quests/wheel/SpinController.h"
#include "tools/pictures/Photographer.h"

static const Pictures daily("daily", 1, 13, [](Photographer& player) {
	DataManager::Get().common.SetString("dailybonus_time", "");
	// Each claim is followed by a day of 86400 seconds, so the calendar opens on the fourth day
	// with three claims behind it.
	for (int day = 0; day < 3; ++day) {
		DailyBonusManager::Claim();
		player.LetTimePass(86400);
	}
	player.Show("calendar", DailyBonusController::Open);
	player.Show("wheel", SpinController::Open);
	// Needs at least six tasks, as moments[5] is used below.
	auto& moments = tableDailyHappiness->taskConfigs;
	player.Show("moments", UIDailyHappiness::Open);
	player.Show("moment-wait", [&] { UIWaitTask::Open(moments[0], {}); });
	player.Show("moment-write", [&] { UIFillTextTask::Open(moments[5], {}); });
	player.Show(
		"moment-read", [] { UIReadAloudTask::Open({}); }, 9);
	player.Show(
		"stars", [&] { player.Tap("UIStarGiftBox/boxBig"); }, .7);
});
