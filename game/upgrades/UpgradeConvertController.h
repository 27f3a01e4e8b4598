#pragma once
#include "game/player/PriceButton.h"
#include "game/ui/UIPopup.h"
#include "game/upgrades/UpgradeShop.h"

// Coins are missing for an upgrade: offers to pay the rest in gems.
class UpgradeConvertController : public UIPopup {
public:
	Ref<PriceButton> btnBuy;
	Ref<Text> txtCoinYouNeed;
	Ref<Object> plus; // between coins and gems; the player may have no coins
	FIELDS_OF(UIPopup, btnBuy, txtCoinYouNeed, plus)

	static UpgradeConvertController* Open(int hotel, const UpgradeData& level, const UpgradeShop::Price& price);

	void SetupButtonsEvent() override;

private:
	int hotel = 0;
	const UpgradeData* level = nullptr;
	UpgradeShop::Price price;
};
