#pragma once
#include "game/base/GameAnalytics.h"
#include "game/events/TimedEvent.h"

// Pearl Divers: the lady's necklace has snapped, and its pearls rolled off the pier and into the clams. Tasks bring seashells, for which
// clams open, and fish cards, for which the octopus gives what he has found in wrecks. Whatever is saved belongs to one run, until that
// is settled.
namespace EventOcean::OceanManager {
TimedEvent& Divers();
bool IsOn(); // and there are reefs. What the player has can still be spent when its time is up.
bool IsUnlocked();
bool CanTakeGoods();                          // what is bought for this run can still be spent
AnalyticsData Report(const char* changeType); // of whatever it gives

// ---- the end: first a last look, for who has something left to do, and then the rest is settled
bool IsLastTimeDue();
void SetKeyShowLastTime();
bool IsConvertDue();

// What is left, if it can't be used for anything any more, and the gems for it.
struct Leftovers {
	int seashells = 0, fishCards = 0;
	int totalGemSeashell = 0, totalGemFishCard = 0;
	int Gems() const { return totalGemSeashell + totalGemFishCard; }
};
Leftovers GetLeftovers();
void Convert(); // gives these gems, and forgets the run
}
