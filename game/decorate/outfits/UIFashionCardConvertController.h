#pragma once
#include "engine/ui/Localised.h"
#include "game/data/OutfitTables.h"
#include "game/player/PriceButton.h"
#include "game/ui/UIPopup.h"

// There isn't enough thread for an outfit: gems make up for the rest.
class UIFashionCardConvertController : public UIPopup {
public:
	Ref<Localised> txtMissing;
	Ref<Text> txtCards;
	Ref<PriceButton> btnBuy;
	FIELDS_OF(UIPopup, txtMissing, txtCards, btnBuy)

	static void Open(const Fashion::FashionData& outfit, std::function<void()> onBought);
	void SetupButtonsEvent() override;
	void Frame(float) override; // thread may arrive meanwhile

private:
	Fashion::FashionData outfit;
	std::function<void()> onBought;
};
