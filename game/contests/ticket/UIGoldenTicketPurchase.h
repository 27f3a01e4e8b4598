#pragma once
#include "engine/ui/Localised.h"
#include "game/economy/UIOffer.h"

// Sells first class: all that lies in the lounges, and how far the player has come. Who passed a stop gets what was in its lounge, too.
class UIGoldenTicketPurchase : public UIOffer {
public:
	Ref<Localised> txtStops;
	FIELDS_OF(UIOffer, txtStops)

	static UIGoldenTicketPurchase* Open();
	void SetupButtonsEvent() override;

private:
	void OnBuySuccess();
};
