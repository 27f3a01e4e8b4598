#pragma once
#include "game/base/GameRewardItem.h"
#include "game/collections/board/TileReward.h"
#include "game/data/OwnTable.h"

// How many candies a level gives.
struct CandyPerLevel {
	int levelFrom = 0, levelTo = 0, minCandy = 0, maxCandy = 0;
	FIELDS(levelFrom, levelTo, minCandy, maxCandy)
};

// One board of the candy event.
struct StageData {
	int stageId = 0, numRow = 0, numTile = 0;
	std::vector<TileReward> tileReward;
	int pumpkinRequired = 0, candyRequired = 0;
	std::vector<GameRewardItem> pumpkinReward;
	FIELDS(stageId, numRow, numTile, tileReward, pumpkinRequired, candyRequired, pumpkinReward)
};

// Dishes that never bring candies.
struct FoodIgnoreCandy {
	int hotel_id = 1;
	std::vector<std::string> foods;
	FIELDS(hotel_id, foods)
};

// A pack of candies.
struct IapPack {
	int id = 0;
	std::string productId;
	float price = 0;
	int candyAdded = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(id, productId, price, candyAdded, rewards)
};

// The candy event.
struct HalloweenConfig {
	std::vector<CandyPerLevel> candyPerLvl;
	std::vector<StageData> stages;
	std::vector<FoodIgnoreCandy> foodIgnoreCandy;
	std::vector<IapPack> iapPacks;
	FIELDS(candyPerLvl, stages, foodIgnoreCandy, iapPacks)
};

// The candy event.
struct TableHalloween {
	HalloweenConfig halloweenConfig;
	std::string event_type = "halloween2023";
	FIELDS(halloweenConfig, event_type)
};
inline OwnTable<TableHalloween> tableHalloween("table_halloween", &TableHalloween::halloweenConfig);
