#pragma once
#include "game/economy/Offer.h"

// Two packs for players who were interrupted by an advertisement and have never bought anything. Any purchase ends interruptions for
// good: AllAdsManager sees to that.
namespace NoAdsManager {
std::vector<Offer> GetOffers();
bool CanShowButton();
void CountWinLevel();
bool ShowNowAndThen(); // an automatic popup
}
