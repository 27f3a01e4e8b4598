#include "game/services/WatchAdsManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/data/WaitClock.h"
#include "game/player/GameUtils.h"
#include "game/services/AllAdsManager.h"

static const std::string Progress = "wads_progress", Count = "wads_count", BreakEnd = "wads_cooldown",
						 DayBegun = "wads_timereset_new", DoubleCount = "ad_gw", DoubleDay = "ad_gw_t";

static std::string Written(DateTime time) { return DateTimeUtils::GetStringFormatExact(time); }

// The values of the ladder. With a new day they begin anew, but for a break.
static DataCommon& Today() {
	DataCommon& store = DataManager::Get().common;
	DateTime begun;
	if (DateTimeUtils::TryParseExact(store.GetString(DayBegun), begun) && TimeUtils::SecondsLeftOfDay(begun)) return store;
	store.SetString(DayBegun, Written(TimeUtils::GetGameClockTime()));
	store.SetInt(Progress, 0);
	store.SetInt(Count, 0);
	return store;
}

const std::vector<WatchAdsData>& WatchAdsManager::GetSteps() { return TableManager::Get().tableWatchAds->data; }
int WatchAdsManager::GetWatchAdsProgress() {
	return std::clamp(Today().GetInt(Progress), 0, static_cast<int>(GetSteps().size()));
}

static void BeginBreak(DataCommon& store) {
	store.SetString(BreakEnd, Written(WaitClock::Now() + TableManager::Get().tableWatchAds->cool_down_watch));
}
int WatchAdsManager::GetTimeCoolDownWatch() {
	DataCommon& store = Today();
	DateTime end;
	if (!DateTimeUtils::TryParseExact(store.GetString(BreakEnd), end)) return 0;
	int64_t left = end - WaitClock::Now(), longest = TableManager::Get().tableWatchAds->cool_down_watch;
	if (left > longest) BeginBreak(store); // the clock was set back
	if (left > 0) return static_cast<int>(std::min(left, longest));
	store.SetString(BreakEnd, "");
	store.SetInt(Count, 0);
	return 0;
}
int WatchAdsManager::GetTimeRemaingReset() {
	DateTime begun;
	DateTimeUtils::TryParseExact(Today().GetString(DayBegun), begun);
	return TimeUtils::SecondsLeftOfDay(begun);
}

WatchAdsManager::Taken WatchAdsManager::TakeStep() {
	auto& steps = GetSteps();
	if (steps.empty()) return {};
	DataCommon& store = Today();
	store.SetInt(Count, store.GetInt(Count) + 1);
	if (store.GetInt(Count) >= TableManager::Get().tableWatchAds->cool_down_watch_count) BeginBreak(store);

	Taken taken{std::min(GetWatchAdsProgress(), static_cast<int>(steps.size()) - 1), {}};
	store.SetInt(Progress, taken.step + 1);
	const WatchAdsData& step = steps[taken.step];
	taken.rewards = step.reward;
	if (step.type == 1) taken.rewards = {Dice::Any(step.reward)};
	GameUtils::SaveListGameRewardItem(taken.rewards, false, {{"change_type", "WATCH_ADS_NEW"}, {"detail", taken.step + 1}});
	return taken;
}

// ---- double coins after a win

static DataCommon& DoubledToday() {
	DataCommon& store = DataManager::Get().common;
	DateTime day;
	if (DateTimeUtils::TryParseExact(store.GetString(DoubleDay), day) && TimeUtils::SecondsLeftOfDay(day)) return store;
	store.SetInt(DoubleCount, 0);
	store.SetString(DoubleDay, Written(TimeUtils::GetGameClockTime()));
	return store;
}
bool WatchAdsManager::CanWatchAdsDoubleCoin() {
	int most = AllAdsManager::GetRules().limitAdsDoubleCoin;
	return most == -1 || DoubledToday().GetInt(DoubleCount) < most;
}
void WatchAdsManager::CountWatchAdsDoubleCoin() {
	DataCommon& store = DoubledToday();
	store.SetInt(DoubleCount, store.GetInt(DoubleCount) + 1);
}
