#pragma once
#include "game/economy/Offer.h"
#include "game/economy/ProductPrice.h"
#include "game/player/Countdown.h"
#include "game/player/GameRewardArrow.h"
#include "game/ui/UIPopup.h"

// A popup that sells one offer. Its template holds the part "Offer"; a feature's own popup derives from it, and says what it sells:
//
//   popup->SetOffer(offer, BeginnerPackManager::GetTimeRemaining);
class UIOffer : public UIPopup {
public:
	Ref<GameRewardArrow> rewards;
	Ref<ProductPrice> price;
	Ref<Countdown> countdown;
	Ref<Button> btnBuy;
	FIELDS_OF(UIPopup, rewards, price, countdown, btnBuy)

	void SetOffer(const Offer& newOffer, std::function<int()> secondsLeft = {}); // without them it has no end
	void SetupButtonsEvent() override;

private:
	Offer offer;
};
