#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/data/ShopTables.h"
#include "game/player/PriceButton.h"
#include "game/ui/UIPopup.h"

// Sells a small pack of a booster that the player has run out of.
class BuyBoostController : public UIPopup {
public:
	Ref<Localised> txtTitle, txtDes;
	Ref<Image> imgIcon;
	Ref<Text> txtQuantity;
	Ref<PriceButton> btnBuy;
	FIELDS_OF(UIPopup, txtTitle, txtDes, imgIcon, txtQuantity, btnBuy)

	static BuyBoostController* Open(BoostType type);
	void SetupButtonsEvent() override;

private:
	void Init(BoostType type);
	void Report() const;
	void Buy();
	BoostData boostData;
};
