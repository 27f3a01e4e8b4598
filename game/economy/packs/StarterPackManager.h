#pragma once
#include "game/economy/Offer.h"

ENUM(STARTER_PACK, NONE, WELCOME, SUPER, MEGA)

// Each hotel's own offers, one after the other: its welcome pack, and once that is over or bought, the super and the mega pack. Each
// opens by itself once, and can then be had for a while. The tables say which of them a hotel has, and from which level on.
namespace StarterPackManager {
std::vector<Offer> GetOffers();
STARTER_PACK GetRunningPack(int hotel);
int GetTimeLeft(int hotel, STARTER_PACK pack); // seconds; less than 1 if it is over, or hasn't begun
void OpenRunningPack();
bool ShowNext(); // an automatic popup
}
