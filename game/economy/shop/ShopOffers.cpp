#include "game/economy/shop/ShopOffers.h"
#include "game/data/TableManager.h"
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
Offer ShopOffers::Of(const IAPItemData& pack) {
	if (pack.item_type != IAPItemData::ForMiniGames) {
		Offer offer = Make(pack, "IAP", "BUY_IAP_GEM");
		offer.onBought = [pack] { EventBuy2Get1Manager::OnBought(pack); };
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
	for (auto& pack : tables.tableIAPItem->configs) offers.push_back(Of(pack));
	for (auto& pack : tables.tableIAPSmall->default_pack) offers.push_back(Of(pack));
	return offers;
}
