#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"

// One day of the daily bonus.
struct DailyBonusData {
	int id = 0;
	std::vector<GameRewardItem> reward;
	std::string icon;
	FIELDS(id, reward, icon)
};

// The seven-day bonus.
struct TableDailyBonus {
	int unlockAt = 0;
	std::vector<DailyBonusData> configs;
	FIELDS(unlockAt, configs)
};
inline OwnTable<TableDailyBonus> tableDailyBonus("table_dailybonus", &TableDailyBonus::configs);
