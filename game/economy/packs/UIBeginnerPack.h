#pragma once
#include "game/economy/UIOffer.h"

// A suitcase full of helpers, for new players.
class UIBeginnerPack : public UIOffer {
public:
	static UIBeginnerPack* Open();
};
