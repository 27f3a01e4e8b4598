/*
 * Runs two daily offers: a ladder of rewards for watching videos, with a break after several of
 * them, and a limited number of doubled coins. Their numbers stand in the save and are reached
 * through Today, which sets them back to 0 when their day is over. TakeStep counts the video,
 * begins a break if it is due, moves up the ladder and saves the reward.
 */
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

// The save, in which these numbers have begun anew if their day is over.
static DataCommon& Today(const std::string& day, std::initializer_list<std::string> numbers) {
	DataCommon& store = DataManager::Get().common;
	if (DateTimeUtils::SecondsLeftOfDay(store.GetString(day))) return store;
	store.SetString(day, DateTimeUtils::GetStringFormatExact(TimeUtils::GetGameClockTime()));
	for (auto& number : numbers) store.SetInt(number, 0);
	return store;
}

// ---- the ladder. A break goes on at midnight.

static DataCommon& Today() { return Today(DayBegun, {Progress, Count}); }

const std::vector<WatchAdsData>& WatchAdsManager::GetSteps() { return TableManager::Get().tableWatchAds->data; }
int WatchAdsManager::GetWatchAdsProgress() {
	// Equals the number of steps once all are taken. The clamp also covers a table that has become
	// shorter than the saved progress.
	return std::clamp(Today().GetInt(Progress), 0, static_cast<int>(GetSteps().size()));
}

static void BeginBreak(DataCommon& store) {
	store.SetString(BreakEnd, WaitClock::In(TableManager::Get().tableWatchAds->cool_down_watch));
}
int WatchAdsManager::GetTimeCoolDownWatch() {
	DataCommon& store = Today();
	DateTime end;
	if (!DateTimeUtils::TryParseExact(store.GetString(BreakEnd), end)) return 0;
	int64_t left = end - WaitClock::Now(), longest = TableManager::Get().tableWatchAds->cool_down_watch;
	if (left > longest) BeginBreak(store); // the clock was set back
	// Never more than a full break: if the break lasts 600 seconds and 4000 seem to be left, it
	// has just begun anew and 600 are returned.
	if (left > 0) return static_cast<int>(std::min(left, longest));
	store.SetString(BreakEnd, "");
	// Asking for the time is what ends a break. Until then the count stays at its limit, and
	// another TakeStep would begin the next break at once.
	store.SetInt(Count, 0);
	return 0;
}
int WatchAdsManager::GetTimeRemaingReset() { return DateTimeUtils::SecondsLeftOfDay(Today().GetString(DayBegun)); }

WatchAdsManager::Taken WatchAdsManager::TakeStep() {
	auto& steps = GetSteps();
	if (steps.empty()) return {};
	DataCommon& store = Today();
	store.SetInt(Count, store.GetInt(Count) + 1);
	// The video just watched is already counted: with a limit of 3, the third one starts the
	// break.
	if (store.GetInt(Count) >= TableManager::Get().tableWatchAds->cool_down_watch_count) BeginBreak(store);

	// At the top of the ladder the last step repeats: with 5 steps and a progress of 5, index 4 is
	// taken and 5 is stored again.
	Taken taken{std::min(GetWatchAdsProgress(), static_cast<int>(steps.size()) - 1), {}};
	store.SetInt(Progress, taken.step + 1);
	const WatchAdsData& step = steps[taken.step];
	taken.rewards = step.reward;
	// Type 1 draws one reward from the step's list; other types give the whole list.
	if (step.type == 1) taken.rewards = {Dice::Any(step.reward)};
	GameUtils::SaveListGameRewardItem(taken.rewards, false, {{"change_type", "WATCH_ADS_NEW"}, {"detail", taken.step + 1}});
	return taken;
}

// ---- double coins after a win

static DataCommon& DoubledToday() { return Today(DoubleDay, {DoubleCount}); }
bool WatchAdsManager::CanWatchAdsDoubleCoin() {
	int most = AllAdsManager::GetRules().limitAdsDoubleCoin;
	// -1 means no limit, while 0 allows none at all.
	return most == -1 || DoubledToday().GetInt(DoubleCount) < most;
}
void WatchAdsManager::CountWatchAdsDoubleCoin() {
	DataCommon& store = DoubledToday();
	store.SetInt(DoubleCount, store.GetInt(DoubleCount) + 1);
}
