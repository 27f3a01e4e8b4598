#pragma once
#include "engine/Fields.h"

// When a feature opens: once its hotel is open and this level is the next to play there. Without a rule of its own, its button on
// the map follows the feature.
struct UnlockData {
	int level = 0, region = 0, hotel = 0;
	int level_btn = -1, hotel_btn = -1, region_btn = -1;
	FIELDS(level, region, hotel, level_btn, hotel_btn, region_btn)

	static UnlockData At(int region, int hotel, int level) { return {.level = level, .region = region, .hotel = hotel}; }
};
