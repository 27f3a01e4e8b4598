#pragma once
#include "engine/ui/Localised.h"
#include "game/economy/shop/IAPItem.h"
#include "game/player/Countdown.h"
#include "game/ui/UIPopup.h"

// Gems are short for something that the player wants: two packs that are large enough, and the way to all others.
class IAPSmallController : public UIPopup {
public:
	Ref<Localised> txtTitle;
	std::vector<Ref<IAPItem>> items; // the last one leads to the shop
	Ref<Countdown> buy2Get1;
	FIELDS_OF(UIPopup, txtTitle, items, buy2Get1)

	static void Open(int gemNeed);
	static std::vector<IAPItemData> GetPacks(int gemNeed);

private:
	void Init(int gemNeed);
};
