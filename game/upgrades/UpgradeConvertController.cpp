/*
 * Offers the mixed price that PriceOf worked out for a player short of coins: the coins there are,
 * and gems for the rest. A tap closes the popup and hands the same price to Buy, which checks the
 * funds again.
 */
#include "game/upgrades/UpgradeConvertController.h"
#include "game/ui/PopupManager.h"

UpgradeConvertController* UpgradeConvertController::Open(int hotel, const UpgradeData& level, const UpgradeShop::Price& price) {
	auto* popup = PopupManager::Open<UpgradeConvertController>("Prefabs/UI/Upgrade/UIUpgradeConvert");
	if (!popup) return nullptr;
	popup->hotel = hotel;
	// Kept as a pointer, so the row must outlive the popup. Buy also compares its address with
	// that of the next level.
	popup->level = &level;
	popup->price = price;
	popup->txtCoinYouNeed->text = std::to_string(price.missingCoins);
	popup->plus->SetActive(price.coins > 0);
	popup->btnBuy->SetPrice({.coins = price.coins, .gems = price.gems, .hotel = hotel});
	return popup;
}
void UpgradeConvertController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnBuy([this] {
		OnHideAnimation();
		UpgradeShop::Buy(hotel, *level, price);
	});
}
