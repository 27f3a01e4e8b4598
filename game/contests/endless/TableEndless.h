/*
 * Holds the reward table of the endless event: prizes by rank for the two boards, and prizes for a
 * player's own score.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

namespace EventEndless {
// What a range of ranks gets.
struct RewardData {
	// The board counts rank_from in and rank_to out: 1 to 4 covers ranks 1, 2 and 3.
	int rank_from = 0, rank_to = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(rank_from, rank_to, rewards)
};

// What an own score gives.
struct RewardMeData {
	int goal = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(goal, rewards)
};
}

ENUM(EndlessType, MaxId = 1, RandomOpen = 2, RandomFix = 3, RandomClick = 4)

// The endless leaderboard.
struct TableEndless {
	EndlessType endlessType = EndlessType::RandomFix;
	std::vector<EventEndless::RewardData> reward_best, reward_total;
	std::map<std::string, std::vector<EventEndless::RewardMeData>> reward_me;
	FIELDS(endlessType, reward_best, reward_total, reward_me)
};
inline OwnTable<TableEndless> tableEndless("table_endless");
