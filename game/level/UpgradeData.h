#pragma once
#include "engine/Fields.h"

// One level of one thing in a hotel that can be made better: a machine, a dish or a room.
struct UpgradeData {
	int id = 0;             // of the thing
	std::string configName; // by which the hotel's scene and orders call it
	std::string img;
	float productionTime = 0, bonusPatience = 0; // seconds
	// What guests pay by their mood.
	int foodPrice = 0, foodSadPrice = 0, foodAngryPrice = 0;
	int checkinPrice = 0, checkinSadPrice = 0, checkinAngryPrice = 0;
	int checkoutPrice = 0, checkoutSadPrice = 0, checkoutAngryPrice = 0;
	int checkinBonus = 0;       // for the kind of room that was asked for
	std::vector<int> targetIds; // hidden things that follow this one
	int quantity = 0;           // how many there are
	int costCoin = 0, costGem = 0;
	int timeDelivery = 0;                  // seconds; 0: at once
	int coinDelivery = 0, gemDelivery = 0; // worn down by videos
	int unlockAt = 0;                      // the level from which on it is there
	int level = 0;
	int hide = 0;      // 1: follows another one
	int recommend = 0; // the lowest is recommended first; 0: never
	FIELDS(id, configName, img, productionTime, bonusPatience, foodPrice, foodSadPrice, foodAngryPrice, checkinPrice,
		checkinSadPrice, checkinAngryPrice, checkoutPrice, checkoutSadPrice, checkoutAngryPrice, checkinBonus, targetIds,
		quantity, costCoin, costGem, timeDelivery, coinDelivery, gemDelivery, unlockAt, level, hide, recommend)
};

// All that can be made better in a hotel, the levels of each thing in ascending order.
struct UpgradeConfig {
	int auto_upgrade = 0;     // 1: things get better with the hotel's levels, by `recommend`, whatever was bought
	std::string prefix_multi; // before the names of its texts
	std::vector<UpgradeData> data;
	FIELDS(auto_upgrade, prefix_multi, data)
};
