#pragma once
#include "engine/Fields.h"

// How the last level ended: won, or what was missing.
ENUM(GamePreviousState, Win = 1, MissKey = 2, MissOrder = 3, Trash = 4, NotEnoughCoin = 5, NotEnoughLike = 6, NotEnoughSmile = 7,
	NotEnoughKey = 8, NotEnoughTime = 9, NotEnoughCus = 10, NotEnoughMatchKey = 11, None = 12)
