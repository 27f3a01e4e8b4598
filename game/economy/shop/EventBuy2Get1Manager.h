#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/data/ShopTables.h"

struct Buy2Get1Offer {
	int id = 0;             // no two are alike
	std::vector<int> packs; // of the shop's gems
	std::string until;      // on the server's clock
};

// "Buy two, get one": while such an offer runs, whoever has bought one of its gem packs twice gets it once more. Others know when it
// runs; EventDispatcher tells the seconds that are left.
//
// What a purchase counts for is noted with the payment, so that it counts also if it arrives after a restart.
class EventBuy2Get1Manager : public SingletonPersistent<EventBuy2Get1Manager> {
public:
	static constexpr int Needed = 2;

	void Run(const Buy2Get1Offer& newOffer); // as often as one likes
	static int GetTimeRemaining();           // seconds; -1: none runs, or all its packs have come for the last time
	static int HasIAPPackSale(int pack);     // the offer that this pack can still profit from, or -1
	static int GetPurchaseCount(int pack);   // in it

	static bool IsClaimReward(int offer, int pack);

	static void OnBought(int offer, const IAPItemData& pack); // in the frame that brings what was paid for

private:
	void Tick();
	Buy2Get1Offer offer;
	bool isTicking = false;
};
