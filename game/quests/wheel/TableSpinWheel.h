/*
 * Describes the wheel's table: what turns cost and what the fields hold.
 */
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/data/OwnTable.h"
#include "game/data/UnlockData.h"

ENUM(SpinType, Normal = 0, Special = 1, Jackpot = 2)

// One field of the spin wheel.
struct ModelSpinWheel {
	std::string iconName;
	SpinType spinType{};
	// Must rise from field to field, as the draw takes the first limit not below its throw.
	int percentTo = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(iconName, spinType, percentTo, rewards)
};

// The spin wheel.
struct TableSpinWheel {
	// Indexed by the turns already taken today.
	std::vector<int> price;
	int priceUp = 100;
	UnlockData unlockData;
	std::vector<ModelSpinWheel> spinData;
	FIELDS(price, priceUp, unlockData, spinData)
};
inline OwnTable<TableSpinWheel> tableSpin("table_spin_wheel");
