#pragma once
#include "game/player/PriceButton.h"
#include "game/ui/UIPopup.h"

// Sells hearts to a player who has none left, or wants more.
class BuyHeartController : public UIPopup {
public:
	Ref<PriceButton> btnBuy;
	Ref<Text> txtNumHeart;
	FIELDS_OF(UIPopup, btnBuy, txtNumHeart)

	static BuyHeartController* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void Frame(float) override;

private:
	void Buy();
};
