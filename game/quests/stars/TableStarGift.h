#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

// One gift of the star box.
struct StarGiftData {
	int stage = 0, gift_id = 0, require_star = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(stage, gift_id, require_star, reward)
};

// The star box, by hotel.
struct TableStarGift {
	std::map<std::string, std::vector<StarGiftData>> data;
	FIELDS(data)
};
inline OwnTable<TableStarGift> tableStarGift("table_star_gift", &TableStarGift::data);
