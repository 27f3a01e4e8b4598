#pragma once
#include "game/minigames/linkdot/LinkDotBoard.h"

// A floor of Carpet Day, dealt at random; the same number deals the same one. There is exactly one way to cover it.
LinkDot::LinkDotData DealCarpets(int size, int colors, unsigned number);
