/*
 * Describes two tables with task types of their own: one for the happiness popup, one for the
 * daily tasks and the stages of the streak.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

ENUM(HappinessTaskType, timer = 0, read_text = 1, fill_text = 2)

// A task of the happiness popup.
struct HappinessTaskData {
	int task_id = 0;
	HappinessTaskType task_type{};
	int time = 0;
	FIELDS(task_id, task_type, time)
};

// The happiness popup.
struct HappinessConfig {
	std::vector<HappinessTaskData> tasks;
	int limit = 5, duration = 0;
	FIELDS(tasks, limit, duration)
};

// UIDailyHappiness builds the icon from these names, as in moment-WAIT, so renaming one asks for
// another sprite.
ENUM(TaskType, WAIT = 0, FILL_TEXT = 1, READ_ALOUD = 2, WAIT_LONG = 3)

// A daily happiness task.
struct TaskConfig {
	int id = 0;
	TaskType type{};
	int time = 0;
	// The first item is the one shown and given; more are ignored.
	std::vector<GameRewardItem> reward;
	FIELDS(id, type, time, reward)
};

// A stage of the day streak.
struct StageConfig {
	// day is the total at which the stage ends, numDay its length; StartNewDay needs the rows in
	// order and stage numbers one apart.
	int stage = 0, day = 0, numDay = 0;
	std::vector<int> taskList;
	std::vector<GameRewardItem> rewards;
	FIELDS(stage, day, numDay, taskList, rewards)
};

// The happiness popup.
struct TableHappiness {
	HappinessConfig configs;
	FIELDS(configs)
};

// The daily happiness tasks.
struct TableDailyHappiness {
	std::vector<TaskConfig> taskConfigs;
	std::vector<StageConfig> stageConfigs;
	std::vector<int> listQuoteIdMulti{100, 101, 102, 103, 104, 105, 106};
	int maxTaskPerDay = 4;
	FIELDS(taskConfigs, stageConfigs, listQuoteIdMulti, maxTaskPerDay)
};
inline OwnTable<TableHappiness> tableHappiness("table_happiness", &TableHappiness::configs);
inline OwnTable<TableDailyHappiness> tableDailyHappiness("table_daily_happiness");
