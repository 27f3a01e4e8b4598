#pragma once
#include "game/data/ShopTables.h"
#include "game/economy/ProductPrice.h"
#include "game/player/Countdown.h"
#include "game/player/GameRewardArrow.h"
#include "game/player/PriceButton.h"
#include "game/ui/UIPopup.h"

// A failure pack with what it costs: gems or money. It fills a popup of its own, or is a row among others.
class FailurePackItem : public Component {
public:
	Ref<GameRewardArrow> rewards;
	Ref<ProductPrice> price;
	Ref<Countdown> countdown;
	Ref<Button> btnBuy;
	Ref<PriceButton> btnBuyGem;
	FIELDS_OF(Component, rewards, price, countdown, btnBuy, btnBuyGem)

	// `onTaken` comes when the player has seen what he bought.
	void InitData(const FailurePackData& packData, UIPopup& popup, std::function<void()> onTaken);

private:
	void ShowGemPrice(const FailurePackData& pack, int sale);
};
