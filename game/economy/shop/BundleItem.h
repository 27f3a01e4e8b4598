#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/data/ShopTables.h"
#include "game/economy/ProductPrice.h"
#include "game/player/GameRewardArrow.h"

// A bundle in the shop: many gems, and helpers with them.
class BundleItem : public Component {
public:
	Ref<Localised> txtName;
	Ref<Image> imgIcon;
	Ref<Text> txtGem;
	Ref<GameRewardArrow> rewardArrow; // all but the gems
	Ref<ProductPrice> price;
	Ref<Button> btnBuy;
	Ref<Object> mostPopular, bestValue;
	FIELDS_OF(Component, txtName, imgIcon, txtGem, rewardArrow, price, btnBuy, mostPopular, bestValue)

	void Init(const BundleItemData& data);
};
