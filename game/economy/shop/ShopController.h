#pragma once
#include "game/economy/Offer.h"
#include "game/economy/shop/BoostController.h"
#include "game/economy/shop/BundleController.h"
#include "game/player/Countdown.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIPopup.h"

enum class SHOP_TAB { GEM, BOOST };

// The shop, on the whole screen: gems for money, boosters for gems. It stays open after a purchase.
class ShopController : public UIPopup {
public:
	Ref<BundleController> bundleController;
	Ref<BoostController> boostController;
	Ref<Object> txtNoAds; // for who has met advertisements, and never bought anything
	Ref<Countdown> buy2Get1;
	FIELDS_OF(UIPopup, bundleController, boostController, txtNoAds, buy2Get1)

	// Leads to that tab if the shop is open already; and to gems of which there is a third one for two.
	static void Open(SHOP_TAB tab = SHOP_TAB::GEM, bool hideShowMoreBtn = false);
	static void OpenGemPacks(); // without the bundles before them
	static void OpenMiniGamePacks();
	static void BuyProduct(const Offer& offer); // in the open shop

	void Created() override;
	void OnHideAnimation() override;

private:
	void OpenTab(bool hideShowMoreBtn);
	bool closing = false;
};
