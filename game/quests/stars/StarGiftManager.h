#pragma once
#include "game/quests/stars/TableStarGift.h"

// Each won level brings a star for its hotel, and so many stars bring a gift. A hotel's gifts come in stages, each of which fills the bar
// on the map once.
namespace StarGiftManager {
using Gifts = std::vector<StarGiftData>;

bool IsUnLock();
const Gifts& GetGifts(int hotelId);            // empty: there are none
Gifts GetStage(const Gifts& gifts, int stage); // those of one stage
int GetStars(int hotelId);
bool IsClaimed(int hotelId, const StarGiftData& gift);
bool IsCompleteAllStage(int hotelId); // false without gifts

void AddStar(int hotelId);
inline int newStarIn = 0, newStars = 0; // what the map has still to show: in this hotel, 0 for none, and how many

// The next gift of the hotel's stage if it is reached: marks it as taken. The caller grants it at once.
const StarGiftData* TakeGift(int hotelId);
}
