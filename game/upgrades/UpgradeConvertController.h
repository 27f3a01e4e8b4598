#pragma once
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"
#include "game/upgrades/UpgradeShop.h"

// Coins are missing for an upgrade: offers to pay the rest in gems.
class UpgradeConvertController : public UIPopup {
public:
	Ref<Button> btnBuy;
	Ref<Text> txtCoinYouNeed, txtCoin, txtGem;
	Ref<Object> coins; // of the price; the player may have none
	FIELDS_OF(UIPopup, btnBuy, txtCoinYouNeed, txtCoin, txtGem, coins)

	static UpgradeConvertController* Open(int hotel, const UpgradeData& level, const UpgradeShop::Price& price);

	void SetupButtonsEvent() override;

private:
	void OnClickBtnBuy();

	int hotel = 0;
	const UpgradeData* level = nullptr;
	UpgradeShop::Price price;
};
