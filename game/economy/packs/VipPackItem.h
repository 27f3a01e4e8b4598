#pragma once
#include "engine/ui/Localised.h"
#include "game/economy/ProductPrice.h"
#include "game/player/Countdown.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// One VIP pack: what it brings, and a button for what can be done with it now.
class VipPackItem : public Component {
public:
	Ref<Object> canBuyRoot;
	Ref<Button> btnBuy, btnGetNow, btnGetNowDis; // the last says when the next gift is there
	Ref<Text> txtNextClaim;
	Ref<ProductPrice> price;
	Ref<Countdown> timerRoot; // until it ends
	Ref<GameRewardArrow> instantReward, dailyReward;
	Ref<Localised> txtDaily, txtTotal;
	FIELDS_OF(Component, canBuyRoot, btnBuy, btnGetNow, btnGetNowDis, txtNextClaim, price, timerRoot, instantReward, dailyReward,
		txtDaily, txtTotal)

	void Init(int newNumber, UIPopup& newPopup);

private:
	void UpdateUi();
	void Buy();
	void Claim();
	void ExplainWait();

	int number = 1;
	Ref<UIPopup> popup;
};
