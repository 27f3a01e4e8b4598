/*
 * Holds the rules of the octopus's swaps: how often an offer can still be had, what it costs and
 * how a swap is booked. Offers come from tableOcean, while the fish cards and the times used come
 * from dataOcean. The chances left aren't stored but worked out from the two, and sorting,
 * checking and booking share that result.
 */
#include "game/collections/pearls/ExchangeManager.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/TableOcean.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/GameUtils.h"

using namespace EventOcean;
using namespace EventOcean::ExchangeTab;

static const std::vector<ExchangeItemConfig>& Items() { return tableOcean->exchange; }
static DataOcean& Save() { return dataOcean; }

int ExchangeManager::GetChanceLeft(const ExchangeItemConfig& item) {
	// An offer without a reward counts as used up, so CanExchange refuses it before Exchange reads
	// the first reward. If the table allows 3 and 5 were used, the result is 0, not -2.
	return item.exchangedItem.empty() ? 0 : std::max(item.chance - Save().GetExchangeChance(item.id), 0);
}
int ExchangeManager::GetPrice(const ExchangeItemConfig& item) { return std::max(item.requiredFishCard, 1); }
bool ExchangeManager::CanExchange(const ExchangeItemConfig& item) {
	return GetChanceLeft(item) > 0 && Save().FishCard >= GetPrice(item);
}

// One that costs all that the player has stands behind those that leave him something.
std::vector<ExchangeItemConfig> ExchangeManager::SortExchangeItemsByChancesUsed() {
	constexpr float EXCHANGEABLE = 1, UNEXCHANGEABLE = 2, OUT_OF_CHANCE = 3;
	std::vector<ExchangeItemConfig> sorted = Items();
	std::erase_if(sorted, [](auto& item) { return item.exchangedItem.empty(); });
	for (auto& item : sorted) {
		bool leavesSome = GetPrice(item) < Save().FishCard;
		// With 10 cards a price of 9 sorts into the first group and a price of 10 into the second,
		// though CanExchange accepts both. Within a group the stable sort keeps the table's order.
		item.exchangeStatus = !GetChanceLeft(item) ? OUT_OF_CHANCE : leavesSome ? EXCHANGEABLE : UNEXCHANGEABLE;
	}
	std::ranges::stable_sort(sorted, {}, &ExchangeItemConfig::exchangeStatus);
	return sorted;
}

bool ExchangeManager::HasEnoughFishCards() { return std::ranges::any_of(Items(), CanExchange); }
bool ExchangeManager::HasExchangedAllItems() {
	return std::ranges::none_of(Items(), [](auto& item) { return GetChanceLeft(item) > 0; });
}

bool ExchangeManager::Exchange(const ExchangeItemConfig& item) {
	if (!CanExchange(item)) return false;
	int before = Save().GetExchangeChance(item.id);
	Save().SetExchangeChance(item.id);
	Save().SubtractFishCard(GetPrice(item));
	AnalyticsData report = OceanManager::Report("OCEAN_EXCHANGE_ITEM");
	report["detail"] = std::to_string(item.id);
	GameUtils::SaveGameRewardItem(item.exchangedItem[0], false, report);
	GameAnalytics::TrackEvent("OCEAN_EXCHANGE_ITEM", {{"exchangeItemId", item.id}, {"numExchange", before}});
	// Fired last, when the count, the cards and the reward are all booked. SubtractFishCard raises
	// no event of its own.
	EventManager::Fire(FishCardChangeEvent{});
	return true;
}
void ExchangeManager::SetFull() {
	for (auto& item : Items())
		while (GetChanceLeft(item)) Save().SetExchangeChance(item.id);
}
