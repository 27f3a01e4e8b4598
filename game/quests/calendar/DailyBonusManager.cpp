/*
 * Decides which day of the calendar can be claimed, and gives its reward. It all rests on two
 * saved values, the number of the last claimed day and the end of the day on which that happened.
 * GetDay derives the claimable day from them, FindToday looks up its row, and Claim pays and
 * writes both anew.
 */
#include "game/quests/calendar/DailyBonusManager.h"
#include "engine/Localisation.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/player/GameUtils.h"
#include "game/player/LocalNotificationManager.h"
#include "game/quests/calendar/TableDailyBonus.h"

constexpr auto LastDay = "dailybonus_idx", LastClaim = "dailybonus_time";
constexpr int64_t Day = 86400;

static DataCommon& Store() { return DataManager::Get().common; }

int DailyBonusManager::GetDay(const char* claimKey, const char* dayKey) {
	DateTime last, today = DateTimeUtils::GetTomorrowTimeStamp();
	DateTimeUtils::TryParseExact2(Store().GetString(claimKey), last);
	if (last - today >= 7 * Day)
		Store().SetString(claimKey, ToText(last = today)); // nobody waits for months because the clock was wrong once
	// Both times are ends of days. A claim yesterday gives 86400, so day 4 follows day 3; a claim
	// two days ago gives 172800 and starts at 1 again, as does a last day of 7.
	int64_t since = today - last;
	if (since < Day) return -1; // today, or the clock was set back since
	int lastDay = Store().GetInt(dayKey);
	bool goesOn = since < 2 * Day && lastDay > 0 && lastDay < TOTAL_DAY_REWARD;
	return goesOn ? lastDay + 1 : 1;
}
int DailyBonusManager::GetDayRewards() { return GetDay(LastClaim, LastDay); }

const DailyBonusData* DailyBonusManager::FindToday() {
	auto& days = tableDailyBonus->configs;
	auto today = std::ranges::find(days, GetDayRewards(), &DailyBonusData::id);
	return today == days.end() ? nullptr : &*today;
}

std::vector<GameRewardItem> DailyBonusManager::Claim(int times) {
	// The row is looked up before the claim is written, since afterwards GetDayRewards gives -1.
	const DailyBonusData* today = FindToday();
	if (!today) return {};
	std::vector<GameRewardItem> rewards = today->reward;
	for (auto& reward : rewards) reward.number *= times;
	Store().SetInt(LastDay, today->id);
	Store().SetString(LastClaim, ToText(DateTimeUtils::GetTomorrowTimeStamp()));
	GameUtils::SaveListGameRewardItem(rewards, false,
		{{"change_type", times > 1 ? "DAILY_BONUS_X2" : "DAILY_BONUS"}, {"detail", "day" + std::to_string(today->id)},
			{"location", "Map"}});
	Claimed(today->id);
	return rewards;
}

// They come before the calendar has opened, too, so they promise nothing.
void DailyBonusManager::CheckPushNotification() {
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	DateTime now = TimeUtils::GetGameClockTime(), claimed;
	bool isNew = !DateTimeUtils::TryParseExact(Store().GetString(LastClaim), claimed);
	if (isNew) claimed = DateTimeUtils::GetTomorrowTimeStamp();
	// With dailyBonusNotifyDay 3, a claim on Monday plans eight o'clock on Tuesday and on
	// Wednesday. Who never claimed also gets today's, whatever the setting. Mornings gone by are
	// left out.
	for (int day = isNew ? 0 : 1; day == 0 || day < table.dailyBonusNotifyDay; ++day) {
		DateTime morning = claimed.Date() + (day * Day + 8 * 3600);
		if (morning > now)
			LocalNotificationManager::SendNotification(morning - now, Localisation::Term("push_noti_daily_bonus_title"),
				Localisation::Term("push_noti_daily_bonus_content"));
	}
}
