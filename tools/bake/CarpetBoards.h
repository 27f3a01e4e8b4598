#pragma once
#include "game/minigames/linkdot/LinkDotBoard.h"

// Floors of Carpet Day, dealt at random. There is exactly one way to cover each; the first is the one where least has to be tried out.
std::vector<LinkDot::LinkDotData> DealCarpets(int size, int colors, int boards);
