#pragma once
#include "game/economy/shop/IAPItem.h"
#include "game/economy/shop/ShopPage.h"

// The shop's gems: bundles, then columns of two packs. At first a card leads to those that cost more.
class BundleController : public ShopPage {
public:
	void Init(bool hideShowMoreBtn); // true: everything is there at once
	void ShowMore();
	void ScrollToIapItem(); // to the end, where the packs for the games room are

private:
	void AddBundles();
	void AddPacks();
	Ref<IAPItem> more; // the pack in whose place the card is
};
