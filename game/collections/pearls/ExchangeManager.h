#pragma once
#include "game/collections/pearls/TableOcean.h"

// What the octopus gives for fish cards, each so many times in a run.
namespace EventOcean::ExchangeTab::ExchangeManager {
std::vector<ExchangeItemConfig> SortExchangeItemsByChancesUsed(); // what can be had now comes first
int GetChanceLeft(const ExchangeItemConfig& item);
int GetPrice(const ExchangeItemConfig& item);
bool CanExchange(const ExchangeItemConfig& item);
bool HasEnoughFishCards(); // for any of them
bool HasExchangedAllItems();
bool Exchange(const ExchangeItemConfig& item); // the player has it when this returns; false: he can't have it
void SetFull();                                // for testers: all swaps are made
}
