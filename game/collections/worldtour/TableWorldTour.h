#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

namespace EventWT {
// What a step of the world tour gives, free and to VIPs.
struct RewardStage {
	std::vector<GameRewardItem> reward_free, reward_buy;
	FIELDS(reward_free, reward_buy)
};
}

// The world tour.
struct TableWorldTour {
	int maxLevel = 6, maxHotelId = 8;
	std::string productId;
	float price = 0;
	int sale = 0;
	std::map<int, EventWT::RewardStage> reward_data;
	std::map<std::string, std::vector<int>> dicLevelData;
	std::string EVENT_TYPE = "wt";
	FIELDS(maxLevel, maxHotelId, productId, price, sale, reward_data, dicLevelData, EVENT_TYPE)
};
inline OwnTable<TableWorldTour> tableWorldTour("table_world_tour");
