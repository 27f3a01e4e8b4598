#pragma once
#include "game/data/OwnTable.h"

namespace EventFindingTreasure {
// How many players drop out at a level.
struct LevelConfig {
	int level = 0, minPlayers = 0, maxPlayers = 0;
	FIELDS(level, minPlayers, maxPlayers)
};
}

// The treasure hunt. Times in seconds.
struct TableFindingTreasure {
	int totalPlayers = 0, totalLevels = 0, totalRewards = 0, timeShowEvent = 0, timeRound = 0, timeWaitRound = 0;
	std::vector<EventFindingTreasure::LevelConfig> levelConfigs;
	FIELDS(totalPlayers, totalLevels, totalRewards, timeShowEvent, timeRound, timeWaitRound, levelConfigs)
};
inline OwnTable<TableFindingTreasure> tableFindingTreasure("table_finding_treasure");
