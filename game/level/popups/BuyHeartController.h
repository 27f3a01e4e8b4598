#pragma once
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// Sells hearts to a player who has none left, or wants more.
class BuyHeartController : public UIPopup {
public:
	Ref<PriceButton> btnBuy;
	Ref<VideoButton> btnWatch;
	Ref<Text> txtNumHeart;
	FIELDS_OF(UIPopup, btnBuy, btnWatch, txtNumHeart)

	static BuyHeartController* Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void Frame(float) override;

private:
	void Buy();
};
