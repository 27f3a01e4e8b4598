#pragma once
#include "engine/ui/Text.h"
#include "game/ui/UIPopup.h"

// Sells hearts to a player who has none left, or wants more.
class BuyHeartController : public UIPopup {
public:
	Ref<Button> btnBuy;
	Ref<Text> txtCost, txtNumHeart;
	FIELDS_OF(UIPopup, btnBuy, txtCost, txtNumHeart)

	static BuyHeartController* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void Frame(float) override;

private:
	void OnClickBtnBuy();
};
