#pragma once
#include "game/collections/worldtour/TableWorldTour.h"
#include "game/economy/Offer.h"
#include "game/events/TimedEvent.h"
#include "game/player/Hearts.h"

// The Grand Tour: a holiday that begins anew each week. The waiter calls at houses that the player has reached, and everywhere he helps
// for an evening, which is one of their levels. Each evening that is won brings a gift, and a second one with the second suitcase.
// Whatever is saved belongs to one run.
namespace EventWT {
// A stop of the tour, and which of its gifts the player has taken.
struct LevelPlayData {
	int hotelId = 0, level = 0, claimFree = 0, claimVip = 0;
	FIELDS(hotelId, level, claimFree, claimVip)
};

namespace EventManagers {
constexpr int MostStops = 6; // there is room for so many postcards and stickers

TimedEvent& Tour();
Hearts& TravelHearts();
bool IsOn();       // and has its stops
int GetMaxLevel(); // how many they are
std::vector<Offer> GetOffers();

// Stops are counted from 1, their places in the list from 0.
int GetCurrentLevel();                  // the next one; after the last it is one more than there are
std::vector<LevelPlayData> GetLevels(); // none: no tour is on
const EventWT::RewardStage& RewardsOf(int index);
std::optional<LevelPlayData> GetCurrentLevelPlay(); // none: he has been everywhere

void LevelUp();
void CountLoss(); // also of an evening that was given up
bool HasNewWin(); // the ladder hasn't shown it yet
void ForgetWin();

// For QuestReward: whether the player may have the gift now. If so, it counts as taken.
bool SetClaimFree(int index);
bool SetClaimVip(int index);
bool HasGift(); // that lies there

bool IsVipUser(); // the second suitcase is packed
}
}
