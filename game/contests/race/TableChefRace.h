/*
 * Holds the race's settings as plain data: the rewards, the goals with their modes, and how the
 * opponents score. Each struct names its members in FIELDS, and the values given here are the
 * defaults.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

namespace EventChefRace {
ENUM(GoalMode, WIN_LEVEL = 0, COLLECT_COIN = 1, COLLECT_COIN_COMBO = 2, COLLECT_COIN_TIP = 3, SERVE_GUEST = 4, SERVE_DISH = 5)

// A goal of the race.
struct GoalConfig {
	int goal = 0;
	GoalMode goalMode{};
	FIELDS(goal, goalMode)
};

// How an opponent scores over time.
struct BotConfig {
	int bot_id = 0, goal_mode = 0;
	std::vector<int> score;
	int time_max = 0, score_max = 0;
	FIELDS(bot_id, goal_mode, score, time_max, score_max)
};
}

// The race.
struct TableChefRace {
	std::vector<std::vector<GameRewardItem>> rewards;
	std::vector<EventChefRace::GoalConfig> goalConfig;
	std::vector<EventChefRace::BotConfig> botConfig;
	std::string EVENT_TYPE = "chef_race";
	int DEFAULT_RANDOM_BOTS = 4;
	FIELDS(rewards, goalConfig, botConfig, EVENT_TYPE, DEFAULT_RANDOM_BOTS)
};
// Being inline, it is one and the same table for whoever includes this header.
inline OwnTable<TableChefRace> tableChefRace("table_chef_race");
