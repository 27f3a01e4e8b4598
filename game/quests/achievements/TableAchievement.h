/*
 * Describes the achievements as their table gives them. The type says what is counted, and so what
 * a goal means; goals and rewards belong together by their index.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

// An argument of a go button.
struct GoButtonActionData {
	std::string key, value;
	FIELDS(key, value)
};

// Normal rows are counted by their id, the others by their hotel.
ENUM(AchievementType, Normal = 0, CountFood = 1, CountUpgrade = 2, CountWinLevel = 3)

ENUM(GoButtonAction, PLAY_POPUP = 0, UPGRADE_POPUP = 1, WATCH_ADS_POPUP = 2, SHOP_POPUP = 3, MINIGAME_POPUP = 4,
	MINIGAME_SHOP_POPUP = 5)

// One achievement with its steps.
struct AchievementData {
	int id = 0, hotelId = -1;
	float percentDone = 0;
	std::string prefix_multi;
	// For CountUpgrade these are levels that things must have, otherwise scores to reach.
	std::vector<int> goals;
	std::vector<GameRewardItem> rewards;
	AchievementType type{};
	// How many things must have that level; only CountUpgrade uses it.
	int maxItemUpgrade = 7;
	std::vector<std::string> triggerFood;
	GoButtonAction go_action_type{};
	std::vector<GoButtonActionData> go_action_data;
	FIELDS(
		id, hotelId, percentDone, prefix_multi, goals, rewards, type, maxItemUpgrade, triggerFood, go_action_type, go_action_data)
};

// The achievements.
struct TableAchievement {
	std::vector<AchievementData> configs;
	FIELDS(configs)
};
inline OwnTable<TableAchievement> tableAchievement("table_achievement", &TableAchievement::configs);
