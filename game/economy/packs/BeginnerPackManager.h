#pragma once
#include "game/economy/Offer.h"

// An offer for new players. It opens by itself once; from then on it can be had for a while, and only once.
namespace BeginnerPackManager {
std::vector<Offer> GetOffers();
int GetTimeRemaining(); // seconds; less than 1 if it is over, or hasn't begun
bool CanShowButton();
bool ShowFirstTime(); // an automatic popup
}
