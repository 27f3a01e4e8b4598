#pragma once
#include "game/economy/Offer.h"

// A basket around Easter. The table says when; the server's clock decides.
namespace EasterDayManager {
std::vector<Offer> GetOffers();
int GetTimeRemaining(); // seconds
bool CanShowButton();
bool ShowFirstTime(); // an automatic popup
}
