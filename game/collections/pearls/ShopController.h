#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Icon.h"
#include "game/collections/pearls/TableOcean.h"
#include "game/economy/ProductPrice.h"
#include "game/player/GameRewardArrow.h"

namespace EventOcean::ShopTab {
// A pack. Its name and its picture are called like its product.
class IapItem : public Component {
public:
	Ref<Localised> txtName, txtChance;
	Ref<Icon> imgPicture;
	Ref<GameRewardArrow> rewardRow;
	Ref<ProductPrice> price;
	Ref<Button> btnBuy, btnBuyDis;
	Ref<Text> txtPriceDis;
	FIELDS_OF(Component, txtName, txtChance, imgPicture, rewardRow, price, btnBuy, btnBuyDis, txtPriceDis)

	void Init(const IapItemConfig& pack);
	void Refresh();

private:
	void OnClickBtnBuy();
	IapItemConfig itemConfig;
};

// The packs of the event, side by side.
class ShopController : public Component {
public:
	Ref<Object> packs;
	FIELDS_OF(Component, packs)

	void Created() override;
	void Refresh();
};
}
