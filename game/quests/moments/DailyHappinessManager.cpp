/*
 * Draws the tasks of a day, records which are done and counts whole days into stages, with its
 * state kept in DataCommon. CheckResetDayStreak has to run before GetTasks: it compares the day of
 * the last draw with today and goes on, falls back to the start of the stage, or leaves the list
 * alone. Finish marks a task, gives its reward and, with the last one, counts the day. The stage
 * moves on at the next new day, not in Finish.
 */
#include "game/quests/moments/DailyHappinessManager.h"
#include "engine/Contains.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/player/GameUtils.h"
#include "game/quests/moments/TableDailyHappiness.h"

static DataCommon& Store() { return DataManager::Get().common; }
static const TableDailyHappiness& Table() { return *tableDailyHappiness; }
static size_t CountDone() { return Store().ClaimedDayListHappiness.Get().size(); }

bool DailyHappinessManager::IsFeatureUnlocked() {
	return !Table().taskConfigs.empty() && !Table().stageConfigs.empty() &&
		GameUtils::IsFeatureActiveBtn(TableManager::Get().tableGlobal->unlockDailyHappiness);
}

// ---- days

static int64_t DaysSinceDraw() {
	DateTime drawn;
	DateTimeUtils::TryParseShortDate(Store().TimeStartNewTasks, drawn);
	// A list drawn on the 3rd gives 0 on that day, 1 on the 4th and 3 on the 6th.
	return TimeUtils::SecondsLeftOfDay(drawn) ? 0 : (TimeUtils::GetGameClockTime().Date() - drawn) / 86400;
}
bool DailyHappinessManager::CanShowNoti() {
	return CountDone() < static_cast<size_t>(Table().maxTaskPerDay) || DaysSinceDraw() > 0;
}

const StageConfig* DailyHappinessManager::GetCurrentStageData() {
	auto& stages = Table().stageConfigs;
	if (stages.empty()) return nullptr;
	auto stage = std::ranges::find(stages, static_cast<int>(Store().CurrentStageHappiness), &StageConfig::stage);
	return stage == stages.end() ? &stages.back() : &*stage; // a newer table had more
}
int DailyHappinessManager::GetDay() { return Store().LastClaimedDayHappiness; }
int DailyHappinessManager::GetDayInStage() {
	auto* stage = GetCurrentStageData();
	// A stage's day is the total on which it ends. One of 4 days that ends on day 7 starts after
	// day 3, so day 5 is 5 - (7 - 4) = 2.
	return stage ? GetDay() - (stage->day - stage->numDay) : 0;
}

// At most one of them takes long, and the third is always to read aloud.
static std::vector<int> GetRandomTasks() {
	std::vector<TaskConfig> waits, others;
	const TaskConfig* readAloud = nullptr;
	for (auto& task : Table().taskConfigs) {
		if (task.type == TaskType::READ_ALOUD)
			readAloud = readAloud ? readAloud : &task;
		else
			(task.type == TaskType::WAIT ? waits : others).push_back(task);
	}
	std::vector<int> drawn;
	auto draw = [&drawn](std::vector<TaskConfig>& from) {
		if (from.empty()) return;
		auto task = from.begin() + Dice::Between(0, static_cast<int>(from.size()) - 1);
		// Read before the erase, which leaves task invalid.
		bool isLong = task->type == TaskType::WAIT_LONG;
		drawn.push_back(task->id);
		from.erase(task);
		// The save has room for one end time and one claim mark, so a second long wait can't be
		// drawn.
		if (isLong) std::erase_if(from, [](auto& other) { return other.type == TaskType::WAIT_LONG; });
	};
	draw(waits);
	draw(others);
	if (readAloud) drawn.push_back(readAloud->id);
	// One time in three the fourth is a second WAIT task; a list that has run empty adds nothing,
	// and the day is shorter.
	draw(Dice::Between(0, 2) == 0 ? waits : others);
	return drawn;
}
// The wait and its claim mark go with the old list, or a new long task could be claimed without
// waiting.
static void DrawTasks() {
	Store().ClaimPendingHappiness = 0;
	Store().TimeTaskWaitLongHappiness = "";
	Store().ClaimedDayListHappiness.Set({});
	Store().ListRandomTask.Set(GetRandomTasks());
	Store().TimeStartNewTasks = DateTimeUtils::ToShortDateStringExact(TimeUtils::GetGameClockTime());
}

// Follows a complete day. With stages that end on days 3 and 7, day 3 leads to stage 2, day 5
// keeps its stage, and day 7 starts again at stage 1 with day 0.
static void StartNewDay() {
	const StageConfig &present = *DailyHappinessManager::GetCurrentStageData(), &last = Table().stageConfigs.back();
	int day = DailyHappinessManager::GetDay();
	if (day >= last.day) {
		Store().CurrentStageHappiness = 1;
		Store().LastClaimedDayHappiness = 0;
	} else if (day == present.day)
		Store().CurrentStageHappiness = present.stage + 1;
	DrawTasks();
}
static void ResetDataOnSkipDay() {
	const StageConfig& stage = *DailyHappinessManager::GetCurrentStageData();
	// Day 5 in a stage of 4 days that ends on day 7 falls back to 7 - 4 = 3; the stage number
	// stays.
	Store().LastClaimedDayHappiness = stage.day - stage.numDay;
	DrawTasks();
}

void DailyHappinessManager::CheckResetDayStreak() {
	int64_t days = DaysSinceDraw();
	if (days == 0 || !GetCurrentStageData()) return;
	int left = Table().maxTaskPerDay - static_cast<int>(CountDone());
	if (days == 1) {
		// Who still waits, or has only to collect, ends yesterday first.
		bool isWaiting = !std::string(Store().TimeTaskWaitLongHappiness).empty() || Store().ClaimPendingHappiness == 1;
		// The old list stays for today, so that its last task can still be claimed; the check
		// after that starts the new day.
		if (left == 1 && isWaiting) return;
		return left < 1 ? StartNewDay() : ResetDataOnSkipDay();
	}
	// A day was missed, or the clock set back. A stage that was complete stays so.
	left < 1 && GetCurrentStageData()->day == GetDay() ? StartNewDay() : ResetDataOnSkipDay();
}

// ---- tasks

std::vector<TaskConfig> DailyHappinessManager::GetTasks() {
	std::vector<TaskConfig> tasks;
	for (int id : Store().ListRandomTask.Get())
		std::ranges::copy_if(Table().taskConfigs, std::back_inserter(tasks), [id](auto& task) { return task.id == id; });
	return tasks;
}
bool DailyHappinessManager::IsDone(int taskId) { return Contains(Store().ClaimedDayListHappiness.Get(), taskId); }

DailyHappinessManager::Finished DailyHappinessManager::Finish(const TaskConfig& task) {
	if (IsDone(task.id)) return {};
	Store().ClaimedDayListHappiness.Add(task.id);
	if (task.type == TaskType::WAIT_LONG) Store().ClaimPendingHappiness = 0;
	if (!task.reward.empty())
		GameUtils::SaveGameRewardItem(
			task.reward[0], false, {{"change_type", "DAILY_HAPPINESS_CLAIM_TASK"}, {"location", "Map"}, {"taskId", task.id}});
	GameAnalytics::TrackEvent(
		"ClaimDailyHappinessTask", {{"taskId", std::to_string(task.id)}, {"detail", "Claim Daily Happiness Task"}});

	Finished finished{.isNew = true};
	finished.isDayComplete = std::ranges::all_of(GetTasks(), [](auto& other) { return IsDone(other.id); });
	if (!finished.isDayComplete) return finished;
	Store().LastClaimedDayHappiness += 1;
	// Still the stage that the counted day belongs to. If it ends on day 3, going from 2 to 3
	// gives the gift, and going from 1 to 2 returns without one.
	const StageConfig& stage = *GetCurrentStageData();
	if (GetDay() < stage.day) return finished;
	finished.gift = stage.rewards;
	const AnalyticsData report{{"dayId", std::to_string(stage.day)}, {"detail", "Claim Daily Happiness Day"}};
	GameUtils::SaveListGameRewardItem(stage.rewards, false, report);
	GameAnalytics::TrackEvent("ClaimDailyHappinessDay", report);
	return finished;
}

void DailyHappinessManager::StartWaitLong(const TaskConfig& task) {
	Store().TimeTaskWaitLongHappiness = WaitClock::In(task.time);
}
int DailyHappinessManager::GetTimeLeftWaitLongTask() { return WaitClock::SecondsUntil(Store().TimeTaskWaitLongHappiness); }
// Changes the save as well: an end that has passed is turned into the claim mark, which stays
// until Finish, a new draw or ResetData clears it.
bool DailyHappinessManager::IsWaitLongOver() {
	if (!std::string(Store().TimeTaskWaitLongHappiness).empty() && GetTimeLeftWaitLongTask() <= 0) {
		Store().TimeTaskWaitLongHappiness = "";
		Store().ClaimPendingHappiness = 1;
	}
	return Store().ClaimPendingHappiness == 1;
}

void DailyHappinessManager::ResetData() {
	DataCommon& save = Store();
	save.LastClaimedDayHappiness = 0;
	save.CurrentStageHappiness = 1;
	save.ClaimPendingHappiness = 0;
	save.TimeStartNewTasks = "";
	save.TimeTaskWaitLongHappiness = "";
	save.ClaimedDayListHappiness.Set({});
	save.ListRandomTask.Set({});
}
