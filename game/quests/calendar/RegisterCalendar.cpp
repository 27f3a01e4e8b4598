/*
 * Hooks the calendar into the game: its templates, its popup on the map, its notifications, and a
 * cheat that makes the next day claimable.
 */
#include "engine/Template.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/map/MapController.h"
#include "game/player/LocalNotificationManager.h"
#include "game/quests/calendar/DailyBonusController.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/quests/calendar/DailyGiftController.h"
#include "game/services/CheatManager.h"

static bool MoveOneDayBack(CheatInput&) {
	DataCommon& save = DataManager::Get().common;
	DateTime last;
	if (!DateTimeUtils::TryParseExact(save.GetString("dailybonus_time"), last)) return false;
	// A day claimed today then looks claimed yesterday, so after day 3 day 4 is due at once. A
	// second step back leaves a gap and starts at 1.
	save.SetString("dailybonus_time", ToText(last + -86400));
	return true;
}

void RegisterCalendar() {
	Templates::Know<DailyBonusController, DailyBonusItem, DailyGiftController, DailyGiftItem>();
	MapController::AddAutoPopup(AutoPopup::DailyBonus, DailyBonusController::OpenIfDue);
	LocalNotificationManager::planning.Add(10, DailyBonusManager::CheckPushNotification);
	CheatManager::Add({.order = 90, .name = "btnSetDailyBonusDate", .run = MoveOneDayBack});
}
