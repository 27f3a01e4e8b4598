#pragma once
#include "game/economy/UIOffer.h"

// The basket of Easter.
class UIEasterDayOffer : public UIOffer {
public:
	static UIEasterDayOffer* Open();
};
