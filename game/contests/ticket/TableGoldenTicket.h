#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"
#include "game/data/UnlockData.h"

namespace GoldenTicket {
// So many points for so many losses.
struct PointConfig {
	int loss = 0, point = 0;
	FIELDS(loss, point)
};

ENUM(GameMode, NORMAL = 0, HARD = 1)

// Points by losses before the win.
struct PointPerLoss {
	GameMode mode{};
	std::vector<GoldenTicket::PointConfig> points;
	FIELDS(mode, points)
};

// One level of the season pass.
struct LevelConfig {
	int level = 0, points = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(level, points, rewards)
};
}

// The season pass.
struct TableGoldenTicket {
	float price = 0;
	std::string product_id;
	std::vector<GoldenTicket::PointPerLoss> loss_points;
	std::vector<GoldenTicket::LevelConfig> level_rewards;
	std::string EVENT_TYPE = "golden_pass";
	int maxPoints = 0;
	UnlockData featureUnlock, dropdownUnlock;
	int maxLevel = 30;
	FIELDS(price, product_id, loss_points, level_rewards, EVENT_TYPE, maxPoints, featureUnlock, dropdownUnlock, maxLevel)
};
inline OwnTable<TableGoldenTicket> tableGoldenTicket("table_golden_ticket");
