#pragma once
#include "engine/ui/Button.h"
#include "game/collections/board/ScoreBoard.h"
#include "game/collections/lanterns/TableHalloween.h"
#include "game/economy/Offer.h"
#include "game/economy/ProductPrice.h"

// One of the two packs in the shop of Lantern Nights.
class CandyPack : public Component {
public:
	Ref<Text> txtCandy;
	Ref<GameRewardArrow> rewards; // what else is in it
	Ref<ProductPrice> price;
	Ref<Localised> txtBuyLimit;
	Ref<Button> btnBuy;
	FIELDS_OF(Component, txtCandy, rewards, price, txtBuyLimit, btnBuy)

	void Show(const IapPack& pack, bool canBuy, int left);
};
