/*
 * Makes the shop known to the game: its templates, its offers, the small popup for missing gems
 * and the ways in. The plus at the gems and the map button share one opener and one unlock rule.
 */
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/economy/packs/FirstPurchaseManager.h"
#include "game/economy/shop/BoostItem.h"
#include "game/economy/shop/BundleItem.h"
#include "game/economy/shop/IAPMiniGameItem.h"
#include "game/economy/shop/IAPSmallController.h"
#include "game/economy/shop/ShopController.h"
#include "game/economy/shop/ShopOffers.h"
#include "game/map/MapButtons.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarCounter.h"
#include "game/ui/UIUtils.h"

// A function, so that the table is read when someone asks and not at registration.
static const UnlockData& Opens() { return TableManager::Get().tableGlobal->shopUnlock; }

void RegisterShop() {
	Templates::Know<BoostController, BoostItem, BundleController, BundleItem, IAPItem, IAPMiniGameItem, IAPSmallController,
		ShopController>();
	IAPManager::AddOffers(ShopOffers::GetAll);
	IAPManager::AddNotedOffers(ShopOffers::Noted);
	UIUtils::OpenSmallIAP = IAPSmallController::Open;
	// Wrapped, because a function pointer wouldn't carry Open's default arguments.
	auto open = [] { ShopController::Open(); };
	TopBarCounter::SetPlus(TopBarItem::Gem, open, [] { return GameUtils::IsFeatureUnlocked(Opens()); });
	// Asked anew at each look, so the gift disappears from the picture once nothing is promised.
	auto look = [] { return MapButtonLook{FirstPurchaseManager::IsPromised() ? "shop_gift" : "shop"}; };
	MapButtons::Add({.name = "btnShop", .order = 20, .onTap = open, .look = look, .opensAt = Opens});
}
