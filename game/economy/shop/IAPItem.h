#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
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
	Ref<Object> salex2Root; // there is a third one for two; so many are bought
	Ref<Localised> txtCurrentBuyCount;
	FIELDS_OF(Component, itemRoot, viewMore, imgIcon, txtGem, price, btnBuy, btnViewMore, salex2Root, txtCurrentBuyCount)

	virtual void Init(const IAPItemData& data);
	void ShowViewMore(bool on);
	int PackId() const { return packId; }
	void CountToThird(std::function<void()> then); // the second one has come

private:
	void UpdateBuy2Get1Ui(int secondsLeft);
	void ShowCount(int count);
	int packId = 0;
	bool isCounting = false;
};
