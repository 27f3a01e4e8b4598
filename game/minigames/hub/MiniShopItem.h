#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Localised.h"
#include "game/minigames/MiniGameTables.h"
#include "game/player/PriceButton.h"

// A prize at the counter of the games room.
class MiniShopItem : public Component {
public:
	Ref<Localised> txtName, txtHave;
	Ref<Text> txtNumBuy;
	Ref<Image> imgIcon;
	Ref<PriceButton> btnBuy;
	FIELDS_OF(Component, txtName, txtHave, txtNumBuy, imgIcon, btnBuy)

	void InitData(const ShopMiniGameModel& model);
	void Frame(float) override; // tickets grow meanwhile, and are sold elsewhere, too

private:
	void OnClickBtnBuy();
	void ShowBought();
	ShopMiniGameModel modelShop;
};
