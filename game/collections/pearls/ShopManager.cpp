/*
 * Turns the packs of the table into offers and counts how often each was bought. GetChanceLeft is
 * the base for the sorting and the shop's dot, while CanBuy adds the time and the packs without a
 * limit.
 */
#include "game/collections/pearls/ShopManager.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/TableOcean.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"

using namespace EventOcean;
using namespace EventOcean::ShopTab;

static const std::vector<IapItemConfig>& Packs() { return tableOcean->shop; }
static DataOcean& Save() { return dataOcean; }

// A pack with 3 chances that was bought once has 2 left. One with -1 comes out as 0, so it is
// sorted last and never causes a dot, and CanBuy has to treat it separately.
int ShopManager::GetChanceLeft(const IapItemConfig& pack) { return std::max(pack.chance - Save().GetBuyChance(pack.id), 0); }
bool ShopManager::CanBuy(const IapItemConfig& pack) {
	return OceanManager::Divers().TimeLeft() >= 1 && (pack.chance == -1 || GetChanceLeft(pack) > 0);
}

Offer ShopManager::GetOffer(const IapItemConfig& pack) {
	AnalyticsData report = OceanManager::Report("OCEAN_BUY_IAP");
	report["detail"] = std::to_string(pack.id);
	report["des"] = pack.productId;
	// Takes the id by value because it runs after the purchase, when the pack may be gone. The
	// count is saved before the event, so that listeners see the new number.
	auto count = [id = pack.id] {
		Save().SetBuyChance(id);
		EventManager::Fire(IapItemChangeEvent{});
	};
	return {.productId = pack.productId,
		.code = "OCEAN_IAP",
		.name = "OCEAN_IAP_" + std::get<std::string>(report["event_id"]),
		.price = pack.price,
		.sale = pack.sale,
		.rewards = pack.rewards,
		.canArrive = OceanManager::CanTakeGoods,
		.report = report,
		.topBar = {TopBarItem::Gem, TopBarItem::Boost, TopBarItem::FishCard, TopBarItem::Seashell},
		.onBought = count};
}
std::vector<Offer> ShopManager::GetOffers() {
	std::vector<Offer> offers;
	for (auto& pack : Packs()) offers.push_back(GetOffer(pack));
	return offers;
}

std::vector<IapItemConfig> ShopManager::SortIapItemsByChancesUsed() {
	constexpr int PURCHASEABLE = 1, OUT_OF_CHANCE = 2;
	// A copy, since the status is written into it and the table must stay as it is. The stable
	// sort keeps the table's order within each group.
	std::vector<IapItemConfig> sorted = Packs();
	for (auto& pack : sorted) pack.purchaseStatus = GetChanceLeft(pack) ? PURCHASEABLE : OUT_OF_CHANCE;
	std::ranges::stable_sort(sorted, {}, &IapItemConfig::purchaseStatus);
	return sorted;
}

// Not saved, so it is true again with each start of the game.
static bool canShowFakeNoti = true;
bool ShopManager::CanShowFakeNotification() { return canShowFakeNoti && std::ranges::any_of(Packs(), GetChanceLeft); }
void ShopManager::ResetCanShowFakeNotification(bool hasLooked) { canShowFakeNoti = !hasLooked; }
