#pragma once
#include <vector>
#include "game/base/BoostType.h"
#include "game/base/RewardType.h"

// What the player carries with him: helpers, and cards, of which so many become one helper.
namespace BackPackManager {
std::vector<RewardType> GetKinds(); // that it shows, in this order
bool IsUnLockRewardItem(RewardType type);

RewardType GetHelperOf(RewardType card); // Coin: they can't become any
int GetCardsForOne();
int GetConvertible(RewardType card); // how many helpers there are cards for
bool HasBoostToConvert();
int Convert(RewardType card); // all at once. The bus isn't told yet.

bool ShowCardTutorial(); // an automatic popup, once there are enough cards of a kind
}
