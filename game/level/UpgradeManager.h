#pragma once
#include "game/level/UpgradeData.h"

// Which upgrades a hotel has, and which are in force. A level that was bought counts once it is delivered and claimed.
class UpgradeManager {
public:
	static const UpgradeConfig* GetUpgradeDatas(int hotel); // none: it has no readable file
	// The row in force for this name; -1 means the hotel and the level that are played. None: no such thing.
	static const UpgradeData* GetUpgradeData(const std::string& configName, int hotel = -1, int level = -1);
	static int GetLevelUnlock(const std::string& configName, int hotel = -1); // -1: no such thing

	static bool CanAutoShowUpgrade(); // the map should open the upgrades by itself
	static void ResetCountLose();
	static void CountLoseTime();
};
