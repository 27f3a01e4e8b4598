/*
 * Keeps the claims of the daily gift under two keys of its own and leaves the counting of days to
 * DailyBonusManager::GetDay.
 */
#include "game/quests/calendar/DailyGiftManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/quests/calendar/DailyBonusManager.h"

constexpr auto LastDay = "db_last_idx", LastClaim = "db_next_time";
static DataCommon& Store() { return DataManager::Get().common; }

int DailyGiftManager::GetDayRewards() { return DailyBonusManager::GetDay(LastClaim, LastDay); }
int DailyGiftManager::GetLastIdxClaim() {
	auto& saved = Store().GetIntValuesDict();
	return saved.contains(LastDay) ? saved.at(LastDay) : -1;
}
void DailyGiftManager::SaveDailyBonusState() {
	// The day has to be worked out before the time is written: once the time is today's,
	// GetDayRewards gives -1.
	Store().SetInt(LastDay, GetDayRewards());
	Store().SetString(LastClaim, ToText(DateTimeUtils::GetTomorrowTimeStamp()));
}
