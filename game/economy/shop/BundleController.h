#pragma once
#include "game/economy/shop/IAPItem.h"
#include "game/economy/shop/ShopPage.h"

// The shop's gems: bundles, then columns of two packs. At first a card leads to those that cost more.
class BundleController : public ShopPage {
public:
	// Bundles that a feature sells elsewhere: the shop only leads there. Without a feature that knows its `bundle_object`, a row isn't shown.
	struct Kind {
		const char* prefab;
		bool (*isShown)();
	};
	static void AddKind(int bundleObject, const Kind& kind); // in the feature's Register function

	void Init(bool hideShowMoreBtn); // true: everything is there at once
	void ShowMore();
	void ScrollToIapItem(); // to the end, where the packs for the games room are
	void ScrollToGems();    // to the packs; if there is a third one for two, to those

private:
	void AddBundles();
	void AddPacks();
	Ref<IAPItem> more; // the pack in whose place the card is
};
