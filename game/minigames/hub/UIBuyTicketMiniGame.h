#pragma once
#include "engine/ui/Localised.h"
#include "game/player/PriceButton.h"
#include "game/services/VideoButton.h"
#include "game/ui/UIPopup.h"

// Sells tickets to who has none left, or wants more.
class UIBuyTicketMiniGame : public UIPopup {
public:
	Ref<PriceButton> btnBuy, btnStone;
	Ref<VideoButton> btnWatch;
	Ref<Text> txtNumTicket;
	Ref<Localised> txtCost, txtCostStone; // how many each of them brings
	Ref<Localised> txtText;
	FIELDS_OF(UIPopup, btnBuy, btnStone, btnWatch, txtNumTicket, txtCost, txtCostStone, txtText)

	static void Open();
	void OnShow() override;
	void SetupButtonsEvent() override;
	void Frame(float) override;

private:
	void Buy();
	void OnClickBtnStone();
};
