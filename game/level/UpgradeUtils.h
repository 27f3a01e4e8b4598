#pragma once
#include "game/level/UpgradeData.h"

ENUM(Upgrade_State, Invalid, Lock, Count_Down, NotClaim, Available, Full)

// What screens and quests ask about a hotel's upgrades. A hotel without any has nothing to buy and isn't full either.
namespace UpgradeUtils {
// Of the thing whose present and next levels these are; at the highest level they are the same row.
Upgrade_State GetUpgradeStateEnum(int hotel, const UpgradeData& current, const UpgradeData& next);
bool CanMakeUpgrade(int hotel, bool checkEnoughCoinGem);          // something has a next level (that can be paid)
bool IsFullUpgrade(int hotel, bool checkDeliveryTime);            // everything is at its highest level (and there)
const UpgradeData* FindRecommendData(int hotel);                  // none: there is nothing to recommend
std::vector<const UpgradeData*> GetListItemsNeedClaim(int hotel); // delivered and waiting

std::string GetItemNameI18N(int hotel, int itemId);
std::string GetItemDescriptionTerm(int hotel, int itemId); // for what shows terms
}
