#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

// One day of the daily gift.
struct DailyGiftData {
	int id = 0;
	std::string img;
	std::vector<GameRewardItem> rewards;
	FIELDS(id, img, rewards)
};

// The daily gift.
struct TableDailyGift {
	int unlockAt = 0;
	std::vector<DailyGiftData> configs;
	FIELDS(unlockAt, configs)
};
inline OwnTable<TableDailyGift> tableDailyGift("table_daily_gift", &TableDailyGift::configs);
