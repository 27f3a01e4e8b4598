#pragma once
#include "game/base/GameRewardItem.h"

// What lies under a tile.
struct TileReward {
	int tileId = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(tileId, reward)
};
