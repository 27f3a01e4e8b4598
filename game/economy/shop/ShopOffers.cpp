/*
 * Turns rows of the bundle and pack tables into Offers, through Make, which fills what they have
 * in common. A pack bought while a buy-2-get-1 offer runs carries that offer's number in its note.
 * GetAll builds plain offers without it, and Noted rebuilds the offer from a payment's note, with
 * its onBought.
 */
#include "game/economy/shop/ShopOffers.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"
#include "game/economy/PracticeShop.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"

template <class Row> static Offer Make(const Row& row, const char* code, const char* changeType) {
	AnalyticsData report = GameAnalytics::PurchaseReport(changeType);
	report["detail"] = row.productId;
	return {.productId = row.productId,
		.code = code,
		.name = row.name,
		.price = row.price,
		.rewards = row.rewards,
		.report = std::move(report)};
}

Offer ShopOffers::Of(const BundleItemData& bundle) {
	Offer offer = Make(bundle, "BUNDLE", "BUY_IAP_BUNDLE");
	offer.sale = bundle.sale;
	return offer;
}
static const std::string Buy2Get1 = "buy2get1_"; // the offer that ran when the player tapped
Offer ShopOffers::Of(const IAPItemData& pack, int buy2Get1) {
	// Mini-game packs ignore buy2Get1: they get neither note nor onBought, but a top bar of their
	// own.
	if (pack.item_type != IAPItemData::ForMiniGames) {
		Offer offer = Make(pack, "IAP", "BUY_IAP_GEM");
		if (buy2Get1 == -1) return offer;
		// With offer 7 running the note is "buy2get1_7". Noted looks for the same prefix, so
		// changing it cuts off payments noted before.
		offer.note = Buy2Get1 + std::to_string(buy2Get1);
		// The row is captured by value, so the callback doesn't depend on the caller's reference.
		offer.onBought = [pack, buy2Get1] { EventBuy2Get1Manager::OnBought(buy2Get1, pack); };
		return offer;
	}
	Offer offer = Make(pack, "IAP_MINIGAME", "BUY_MINI_GAME_PACK");
	offer.topBar = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost, TopBarItem::Ruby, TopBarItem::Stone};
	return offer;
}

std::vector<Offer> ShopOffers::GetAll() {
	TableManager& tables = TableManager::Get();
	std::vector<Offer> offers;
	for (auto& bundle : tables.tableBundleItem->configs)
		if (!bundle.IsSoldElsewhere()) offers.push_back(Of(bundle));
	for (auto packs : {&tables.tableIAPItem->configs, &tables.tableIAPSmall->default_pack})
		for (auto& pack : *packs) offers.push_back(Of(pack));
	return offers;
}
std::optional<Offer> ShopOffers::Noted(const Payment& payment) {
	auto buy2Get1 = payment.Noted(Buy2Get1);
	if (!buy2Get1) return {};
	TableManager& tables = TableManager::Get();
	// The first row with the product's id wins, so the small table goes before the large one if
	// both have it.
	for (auto packs : {&tables.tableIAPSmall->default_pack, &tables.tableIAPItem->configs})
		if (auto* pack = FindRow(*packs, [&](auto& row) { return row.productId == payment.productId; }))
			return Of(*pack, std::atoi(buy2Get1->c_str()));
	return {};
}
