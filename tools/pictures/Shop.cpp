/*
 * Registers a group of pictures in which each Show opens one popup of the shop and names its
 * picture. The shop comes three times, with other arguments each time.
 */
#include "game/economy/PracticeSheet.h"
#include "game/economy/UIOffer.h"
#include "game/economy/shop/IAPSmallController.h"
#include "game/economy/shop/ShopController.h"
#include "game/ui/PopupManager.h"
#include "tools/pictures/Photographer.h"

static const Pictures shop("shop", 1, 13, [](Photographer& player) {
	// The last argument answers 86399 at each call, so it can't differ between runs.
	auto offer = [] {
		PopupManager::Open<UIOffer>("prefabs/kit/Offer")
			->SetOffer({.productId = "gems_2",
						   .sale = 30,
						   .rewards = {{.type = RewardType::Gem, .number = 200}, {.type = RewardType::Rocket, .number = 5}}},
				[] { return 86399; });
	};
	player.Show("shop", [] { ShopController::Open(); });
	player.Show("shop-all", [] { ShopController::Open(SHOP_TAB::GEM, true); });
	player.Show("shop-helpers", [] { ShopController::Open(SHOP_TAB::BOOST); });
	player.Show("small-offer", [] { IAPSmallController::Open(12); });
	player.Show("offer", offer);
	player.Show("practice-sheet", [] { PracticeSheet::Open("$2.99"); });
});
