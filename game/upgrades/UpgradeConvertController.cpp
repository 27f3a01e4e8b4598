#include "game/upgrades/UpgradeConvertController.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/UIUtils.h"

void UpgradeConvertController::Init(int ofHotel, const UpgradeData& ofLevel, const UpgradeShop::Price& forPrice) {
	hotel = ofHotel;
	level = &ofLevel;
	price = forPrice;
	txtCoinYouNeed->text = std::to_string(price.missingCoins);
	txtCoin->text = std::to_string(price.coins);
	coins->SetActive(price.coins > 0);
	txtGem->text = std::to_string(price.gems);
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
