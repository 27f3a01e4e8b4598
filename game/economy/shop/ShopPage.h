#pragma once
#include "engine/ui/ScrollView.h"

// A tab of the shop: what it sells stands side by side, and appears one after the other.
class ShopPage : public ScrollView {
public:
	void PlayShowAnim(); // from the left end
	float HideAll();     // in so many seconds
};
