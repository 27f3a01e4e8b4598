/*
 * Lays out a single offer as a row whose button buys it, once Init has filled it in.
 */
#pragma once
#include "game/economy/Offer.h"
#include "game/economy/ProductPrice.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// One of the packs that end advertisements.
class NoAdsItem : public Component {
public:
	Ref<GameRewardArrow> rewards;
	Ref<ProductPrice> price;
	Ref<Button> btnBuy;
	FIELDS_OF(Component, rewards, price, btnBuy)

	void Init(const Offer& offer, UIPopup& popup);
};
