#pragma once
#include "game/quests/moments/TableDailyHappiness.h"

// The moments for the player himself: four small things each day. Whole days in a row count, and the last day of each stage brings a gift;
// who misses a day begins that stage anew.
namespace DailyHappinessManager {
bool IsFeatureUnlocked();
bool CanShowNoti(); // something can still be done today

void CheckResetDayStreak();         // a new day begins, if it is time for that
std::vector<TaskConfig> GetTasks(); // of the present day, as drawn
bool IsDone(int taskId);

// Marks it as done and gives its reward. The last one of the day counts the day, and gives the gift of a stage that ends with it.
struct Finished {
	bool isNew = false; // false: it was done before
	bool isDayComplete = false;
	std::vector<GameRewardItem> gift;
};
Finished Finish(const TaskConfig& task);

// ---- the one that takes a while, also when the game is closed
void StartWaitLong(const TaskConfig& task);
int GetTimeLeftWaitLongTask(); // seconds; below 1: none runs
bool IsWaitLongOver();         // and can be claimed

// ---- the streak
const StageConfig* GetCurrentStageData();
int GetDay(); // days in all
int GetDayInStage();

void ResetData();
}
