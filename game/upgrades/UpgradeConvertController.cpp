#include "game/upgrades/UpgradeConvertController.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

UpgradeConvertController* UpgradeConvertController::Open(int hotel, const UpgradeData& level, const UpgradeShop::Price& price) {
	auto* popup = PopupManager::Open<UpgradeConvertController>("Prefabs/UI/Upgrade/UIUpgradeConvert");
	if (!popup) return nullptr;
	popup->hotel = hotel;
	popup->level = &level;
	popup->price = price;
	popup->txtCoinYouNeed->text = std::to_string(price.missingCoins);
	popup->txtCoin->text = std::to_string(price.coins);
	popup->coins->SetActive(price.coins > 0);
	popup->txtGem->text = std::to_string(price.gems);
	return popup;
}
void UpgradeConvertController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnTap([this] { OnClickBtnBuy(); });
}

void UpgradeConvertController::OnClickBtnBuy() {
	int missing = price.gems - CurrencyManager::GetGem();
	if (missing > 0) return UIUtils::OpenSmallIAP(missing, *btnBuy->object);
	btnBuy->locked = true; // while the popup leaves
	OnHideAnimation();
	UpgradeShop::Buy(hotel, *level, price);
}
