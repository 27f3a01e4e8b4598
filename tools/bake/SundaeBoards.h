#pragma once
#include "game/minigames/ballsort/BallBoard.h"

// Boards of the Sundae Bar, dealt at random. All can be solved; the first is the one in which players get stuck least.
std::vector<BallSort::LevelData> DealSundaes(int flavours, int boards);
