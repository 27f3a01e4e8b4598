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

int DailyBonusManager::GetDay(const std::string& lastClaim, int lastDay) {
	DateTime last;
	DateTimeUtils::TryParseExact2(lastClaim, last);
	int64_t since = DateTimeUtils::GetTomorrowTimeStamp() - last;
	// Today, or the clock was set back since. But nobody waits for a month because it was wrong once.
	if (since < Day && since > -7 * Day) return -1;
	bool goesOn = since >= Day && since < 2 * Day && lastDay > 0 && lastDay < TOTAL_DAY_REWARD;
	return goesOn ? lastDay + 1 : 1;
}
int DailyBonusManager::GetDayRewards() { return GetDay(Store().GetString(LastClaim), Store().GetInt(LastDay)); }

const DailyBonusData* DailyBonusManager::FindToday() {
	auto& days = tableDailyBonus->configs;
	auto today = std::ranges::find(days, GetDayRewards(), &DailyBonusData::id);
	return today == days.end() ? nullptr : &*today;
}

std::vector<GameRewardItem> DailyBonusManager::Claim(int times) {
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
	for (int day = isNew ? 0 : 1; day == 0 || day < table.dailyBonusNotifyDay; ++day) {
		DateTime morning = claimed.Date() + (day * Day + 8 * 3600);
		if (morning > now)
			LocalNotificationManager::SendNotification(morning - now, Localisation::Term("push_noti_daily_bonus_title"),
				Localisation::Term("push_noti_daily_bonus_content"));
	}
}
