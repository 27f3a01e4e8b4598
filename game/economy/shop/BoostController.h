#pragma once
#include "game/economy/shop/ShopPage.h"

// The shop's boosters.
class BoostController : public ShopPage {
public:
	void Init();
};
