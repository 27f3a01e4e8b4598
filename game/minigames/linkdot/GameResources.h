#pragma once
#include "engine/Geometry.h"

// The dyes of the carpets. Their pictures "carpet-3" and "roll-3" are pale, and get these colours. The first one is for bare floor.
namespace LinkDot::GameResources {
inline constexpr Colour colors[]{{0, 0, 0, 0}, {255, 0, 0}, {0, 0, 255}, {239, 239, 0}, {0, 130, 0}, {243, 51, 114},
	{0, 128, 128}, {0, 255, 255}, {255, 125, 0}, {114, 0, 210}, {0, 255, 0}, {216, 13, 246}, {113, 113, 113}};
}
