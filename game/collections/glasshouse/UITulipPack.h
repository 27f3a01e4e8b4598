#pragma once
#include "game/economy/UIOffer.h"

// A flowerpot full of helpers, while the Glasshouse is open.
class UITulipPack : public UIOffer {
public:
	static UITulipPack* Open(); // the one on sale, if there is one
};
