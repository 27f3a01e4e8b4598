#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

// An offer of the tulip event.
struct TulipPackData {
	int id = 0, sale = 0;
	std::vector<GameRewardItem> reward;
	float product_price = 0;
	std::string product_id;
	FIELDS(id, sale, reward, product_price, product_id)
};

// Offers of the tulip event.
struct TableTulipPack {
	std::vector<TulipPackData> configs;
	FIELDS(configs)
};
inline OwnTable<TableTulipPack> tableTulipPack("table_tulip_pack", &TableTulipPack::configs);
