/*
 * Opens the shop at a tab, sells its offers and closes it. Tabs decides which page is active, and
 * OpenTab fills the active one, so a tab must be chosen before OpenTab runs. The gem page can be
 * told to show everything at once, which the jumps to certain packs depend on.
 */
#include "game/economy/shop/ShopController.h"
#include "engine/Tween.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/economy/IAPManager.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "game/ui/HintText.h"
#include "game/ui/PopupManager.h"

void ShopController::Open(SHOP_TAB tab, bool hideShowMoreBtn) {
	bool hasSale = tab == SHOP_TAB::GEM && EventBuy2Get1Manager::GetTimeRemaining() > 0;
	auto* shop = PopupManager::Find<ShopController>();
	if (shop) {
		shop->Get<Tabs>()->Choose(static_cast<int>(tab));
	} else {
		shop = PopupManager::Open<ShopController>("Prefabs/UI/Map/UIShop");
		if (!shop) return;
		auto* tabs = shop->Get<Tabs>();
		tabs->Choose(static_cast<int>(tab));
		// Set after the first Choose, so that this opening fills the page just once, with its own
		// flag below. Later changes of tab pass true.
		tabs->onChoose = [shop] { shop->OpenTab(true); };
		// During a sale everything is shown, since its packs may lie behind the card for more.
		shop->OpenTab(hideShowMoreBtn || hasSale);
	}
	if (hasSale) shop->bundleController->ScrollToGems();
}

void ShopController::OpenGemPacks() {
	Open(SHOP_TAB::GEM, true);
	// Looked up again, as the popup may not have opened.
	if (auto* shop = PopupManager::Find<ShopController>()) shop->bundleController->ScrollToGems();
}
void ShopController::OpenMiniGamePacks() {
	Open(SHOP_TAB::GEM, true);
	if (auto* shop = PopupManager::Find<ShopController>()) shop->bundleController->ScrollToIapItem();
}

void ShopController::Created() {
	TopBarManager::ShowTopBar(*this, {});
	DataManager& player = DataManager::Get();
	buy2Get1->Start(EventBuy2Get1Manager::GetTimeRemaining);
	// Just for players who haven't bought anything, and if sh_inter is set.
	txtNoAds->SetActive(player.currency.TotalBuyIAP < 1 && player.common.GetInt("sh_inter", 0) != 0);
}

void ShopController::OpenTab(bool hideShowMoreBtn) {
	HintText::Hide();
	if (bundleController->object->Active())
		bundleController->Init(hideShowMoreBtn);
	else
		boostController->Init();
}

// Does nothing unless the shop is open, since the purchase is tied to its popup.
void ShopController::BuyProduct(const Offer& offer) {
	if (auto* shop = PopupManager::Find<ShopController>())
		IAPManager::Instance()->BuyProduct(offer, *shop, [shop] { shop->txtNoAds->SetActive(false); });
}

void ShopController::OnHideAnimation() {
	// A second call while it is closing must not start the animation and the timer again.
	if (std::exchange(closing, true)) return;
	LockButtons();
	// The active page tells how long its items take to leave; the popup itself waits that long.
	float seconds = bundleController->object->Active() ? bundleController->HideAll() : boostController->HideAll();
	Later(this, seconds, [this] { SetHideCallBack(); }).Real(); // whatever is tapped meanwhile
}
