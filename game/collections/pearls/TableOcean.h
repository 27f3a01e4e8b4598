/*
 * Describes the table that the event runs on: the tasks, the reefs, the exchange and the packs,
 * with the rates for what is left over. The managers read it through the one shared tableOcean at
 * the end. Defaults apply where a value isn't set, so they have to make sense on their own.
 */
#pragma once
#include "game/base/BoostType.h"
#include "game/base/GameRewardItem.h"
#include "game/collections/board/TileReward.h"
#include "game/data/OwnTable.h"

namespace EventOcean::MissionTab {
// An argument of a mission's go button.
struct MissionGoActionData {
	std::string key, value;
	FIELDS(key, value)
};

// Counting begins at 1, so a countType that was never set is 0 and matches none of these.
ENUM(MissionCountType, USE_BOOST = 1, MATCH_KEY = 2, WATCH_ADS = 3, COLLECT_SMILE = 4, WIN_SPECIFIC_CONDITIONS = 5, SPEND_GEM = 6)

ENUM(MissionGoActionType, PLAY = 1, OPEN_SHOP = 2, WATCH_ADS = 3)

// One mission with its steps.
struct MissionItemConfig {
	int id = 0;
	float percentDone = 0;
	std::vector<int> goals;
	int regionId = 0, restId = 0;
	MissionCountType countType{};
	BoostType boostType{};
	std::vector<std::string> foodType;
	// One list for each step, as a step can bring several things at once.
	std::vector<std::vector<GameRewardItem>> rewards;
	MissionGoActionType goActionType{};
	std::vector<EventOcean::MissionTab::MissionGoActionData> goActionData;
	FIELDS(id, percentDone, goals, regionId, restId, countType, boostType, foodType, rewards, goActionType, goActionData)
};
}

namespace EventOcean::GameTab {
using TileReward = ::TileReward;

// One board of the ocean event.
struct GameTabStageConfig {
	int stageId = 0, numRow = 0, numTile = 0, pearlRequired = 0, seashellRequired = 0;
	std::vector<EventOcean::GameTab::TileReward> tileReward;
	std::vector<GameRewardItem> pearlReward;
	FIELDS(stageId, numRow, numTile, pearlRequired, seashellRequired, tileReward, pearlReward)
};
}

namespace EventOcean::ExchangeTab {
// What fish cards can be exchanged for.
struct ExchangeItemConfig {
	int id = 0, chance = 0, requiredFishCard = 0;
	float exchangeStatus = 0;
	std::vector<GameRewardItem> exchangedItem;
	FIELDS(id, chance, requiredFishCard, exchangeStatus, exchangedItem)
};
}

namespace EventOcean::ShopTab {
// A pack of the event's shop.
struct IapItemConfig {
	int id = 0;
	std::string productId;
	float price = 0;
	// For chance, -1 means no limit, while the default of 0 makes a pack that can't be bought.
	// ShopManager writes purchaseStatus into its own copies to sort them.
	int sale = 0, chance = 0, purchaseStatus = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(id, productId, price, sale, chance, purchaseStatus, rewards)
};
}

// The ocean event.
struct TableOcean {
	std::vector<EventOcean::MissionTab::MissionItemConfig> mission;
	// If this is empty the whole event counts as off: IsOn is false and the popup doesn't open.
	std::vector<EventOcean::GameTab::GameTabStageConfig> gameStage;
	std::vector<EventOcean::ExchangeTab::ExchangeItemConfig> exchange;
	std::vector<EventOcean::ShopTab::IapItemConfig> shop;
	// How many make one gem. At 10, 25 seashells give 2.5, which is rounded to 3.
	int convertSeashellRatio = 10, convertFishCardRatio = 10;
	std::string EVENT_TYPE = "ocean";
	FIELDS(mission, gameStage, exchange, shop, convertSeashellRatio, convertFishCardRatio, EVENT_TYPE)
};
// Being inline, it is one object for all files that include this header.
inline OwnTable<TableOcean> tableOcean("table_ocean");
