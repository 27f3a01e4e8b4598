#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/ShopTables.h"
#include "game/economy/ProductPrice.h"

// A card that sells gems; or, with its other face, leads to more of them.
class IAPItem : public Component {
public:
	Ref<Object> itemRoot, viewMore;
	Ref<Image> imgIcon;
	Ref<Text> txtGem;
	Ref<ProductPrice> price;
	Ref<Button> btnBuy, btnViewMore;
	FIELDS_OF(Component, itemRoot, viewMore, imgIcon, txtGem, price, btnBuy, btnViewMore)

	virtual void Init(const IAPItemData& data);
	void ShowViewMore(bool on);
};
