#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/data/ShopTables.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/player/PriceButton.h"

// A pack of a booster in the shop, for gems.
class BoostItem : public Component {
public:
	Ref<Localised> txtName, txtYouHave, txtUnlock;
	Ref<Image> imgIcon, imgQuantity;
	Ref<Button> btnInfor, lockRoot; // the latter lies over it until the booster is open
	Ref<PriceButton> btnBuy;
	FIELDS_OF(Component, txtName, txtYouHave, txtUnlock, imgIcon, imgQuantity, btnInfor, lockRoot, btnBuy)

	void Init(const BoostData& data);
	void OnBoostChange(BoostChangeEvent) { UpdateQuantity(); }

private:
	void UpdateQuantity();
	void Buy();
	BoostData boostData;
};
