/*
 * Holds the settings of the daily quests: when they open, the tasks, and one more model kept apart
 * from them. With no tasks the map button stays hidden.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"
#include "game/data/UnlockData.h"

// One daily quest.
struct DailyQuestModel {
	int id = 0;
	std::vector<GameRewardItem> rewards;
	int goal = 0;
	float percentDone = 0;
	FIELDS(id, rewards, goal, percentDone)
};

// The daily quests.
struct TableDailyQuest {
	UnlockData unlock;
	DailyQuestModel complete;
	std::vector<DailyQuestModel> taskDatas;
	FIELDS(unlock, complete, taskDatas)
};
inline OwnTable<TableDailyQuest> tableDailyQuest("table_daily_quest");
