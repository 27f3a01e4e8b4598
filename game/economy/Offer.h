#pragma once
#include "game/base/GameAnalytics.h"
#include "game/base/GameRewardItem.h"
#include "game/player/TopBarCounter.h"

// Whatever is sold for money. The feature that sells it lists it for IAPManager::AddOffers, so that the product id alone tells what the
// player gets.
struct Offer {
	std::string productId;
	std::string code, name;              // what reports call it: "STARTER_PACK", "STARTER_PACK_1"
	float price = 0;                     // in dollars, for the reports; players see the store's
	int sale = 0;                        // per cent
	std::vector<GameRewardItem> rewards; // none: no present opens, and onBought gives what was bought
	std::function<bool()> canArrive;     // what was paid for waits until it is true; none: always
	AnalyticsData report;                // of the rewards
	std::vector<TopBarItem> topBar;      // where they arrive; empty: at coins, gems and the backpack
	std::function<void()> onBought;      // marks it as bought, in the frame that brings the rewards
	std::string note; // stands with the payment, if the product id alone doesn't tell the offer: IAPManager::AddNotedOffers
};
