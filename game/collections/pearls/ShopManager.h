#pragma once
#include "game/collections/pearls/TableOcean.h"
#include "game/economy/Offer.h"

// The packs with seashells and fish cards. One with `chance` can be bought so many times in a run, one with -1 again and again.
namespace EventOcean::ShopTab::ShopManager {
std::vector<Offer> GetOffers();
Offer GetOffer(const IapItemConfig& pack);
std::vector<IapItemConfig> SortIapItemsByChancesUsed(); // those that aren't there for ever come first
int GetChanceLeft(const IapItemConfig& pack);
bool CanBuy(const IapItemConfig& pack);

// There are packs that won't be there for ever, and the player hasn't looked since the game began.
bool CanShowFakeNotification();
void ResetCanShowFakeNotification(bool hasLooked = true);
}
