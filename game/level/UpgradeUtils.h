#pragma once
#include "game/level/UpgradeSteps.h"

// What screens and quests ask about a hotel's upgrades. A hotel without any has nothing to buy and isn't full either.
namespace UpgradeUtils {
std::vector<UpgradeSteps> GetItems(int hotel); // all that players see, in their order
// The player can pay for something's next level; `atOnce`: without waiting for the one before.
bool CanMakeUpgrade(int hotel, bool atOnce = false);
bool IsFullUpgrade(int hotel);                                    // everything is at its highest level, and there
const UpgradeData* FindRecommendData(int hotel);                  // none: there is nothing to recommend
std::vector<const UpgradeData*> GetListItemsNeedClaim(int hotel); // delivered and waiting

std::string GetItemNameI18N(int hotel, int itemId);
std::string GetItemDescriptionTerm(int hotel, int itemId); // for what shows terms
}
