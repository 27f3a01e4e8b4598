#pragma once
#include "engine/Fields.h"
#include "engine/Geometry.h"

namespace Social {
// What an emblem's icon can be coloured with: eight colours, each from dark to light.
ENUM(ColorName, RED_1, RED_2, RED_3, RED_4, BROWN_1, BROWN_2, BROWN_3, BROWN_4, YELLOW_1, YELLOW_2, YELLOW_3, YELLOW_4, GREEN_1,
	GREEN_2, GREEN_3, GREEN_4, BLUE_1, BLUE_2, BLUE_3, BLUE_4, OCEAN_1, OCEAN_2, OCEAN_3, OCEAN_4, PURPLE_1, PURPLE_2, PURPLE_3,
	PURPLE_4, BLACK_1, BLACK_2, BLACK_3, BLACK_4)

constexpr int ColorCount = 32;
Colour ColorByName(ColorName name); // an unknown one is white
}
