/*
 * Offers a few packs to a player who is short of gems. GetPacks picks them by the number needed: a
 * table row names the packs, and ForOldCustomer may swap the first one. Init puts them on the
 * cards and keeps the last card as the way to the full shop.
 */
#include "game/economy/shop/IAPSmallController.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"
#include "game/economy/IAPManager.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "game/economy/shop/ShopController.h"
#include "game/economy/shop/ShopOffers.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

void IAPSmallController::Open(int gemNeed) {
	if (auto* popup = PopupManager::Open<IAPSmallController>("Prefabs/UI/Map/UISmallIAP")) popup->Init(gemNeed);
}

// Who has paid before gets more for the smallest price, unless this very pack still brings him the third for two.
static const IAPItemData* ForOldCustomer(const IAPItemData& pack) {
	// One purchase already counts here; a swapped pack has its own count, and the player would
	// lose sight of the one that is nearly free.
	if (EventBuy2Get1Manager::HasIAPPackSale(pack.id) != -1 && EventBuy2Get1Manager::GetPurchaseCount(pack.id) > 0)
		return nullptr;
	DataCurrency& player = DataManager::Get().currency;
	if (player.TotalBuyIAP < 1 || pack.price != .99f) return nullptr;
	float spent = player.TotalMoneySpent;
	// The lower end is excluded and the upper included: in a row from 5 to 20, a total of 5
	// doesn't fit but 20 does.
	return FindRow(TableManager::Get().tableIAPSmall->default_pack,
		[&](auto& row) { return row.money_spent_from < spent && spent <= row.money_spent_to; });
}

std::vector<IAPItemData> IAPSmallController::GetPacks(int gemNeed) {
	TableManager& tables = TableManager::Get();
	auto& rows = tables.tableIAPSmall->configs;
	// Here it is the other way round: in a row from 100 to 300, a need of 100 fits and 300 belongs
	// to the next.
	auto* row = FindRow(rows, [&](auto& r) { return r.gem_need_from <= gemNeed && gemNeed < r.gem_need_to; });
	// A need that no row covers gets the last row. An empty table gives no packs.
	if (!row && !rows.empty()) row = &rows.back();
	std::vector<IAPItemData> packs;
	if (!row) return packs;
	// Packs keep the row's order, and ids that the pack table doesn't know are skipped.
	for (int id : row->pack_recommend)
		if (auto* pack = FindRow(tables.tableIAPItem->configs, [id](auto& p) { return p.id == id; })) packs.push_back(*pack);
	if (auto* better = packs.empty() ? nullptr : ForOldCustomer(packs[0])) packs[0] = *better;
	return packs;
}

void IAPSmallController::Init(int gemNeed) {
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}});
	buy2Get1->Start(EventBuy2Get1Manager::GetTimeRemaining);
	txtTitle->Show("missing_gems", {{"NUM", std::to_string(gemNeed)}});
	auto packs = GetPacks(gemNeed);
	// The last card is left out: with three cards, i is 0 and 1. Cards without a pack are hidden.
	for (size_t i = 0; i + 1 < items.size(); ++i) {
		items[i]->object->SetActive(i < packs.size());
		if (i >= packs.size()) continue;
		items[i]->Init(packs[i]);
		items[i]->btnBuy->OnTap([this, pack = packs[i]] {
			Offer offer = ShopOffers::Of(pack, EventBuy2Get1Manager::HasIAPPackSale(pack.id));
			// Replaces the shop's own values, so that sales from here can be told apart in the
			// reports.
			offer.code = offer.name = "SMALL_IAP";
			offer.report["change_type"] = "BUY_IAP_SMALL";
			IAPManager::Instance()->BuyProduct(offer, *this);
		});
	}
	items.back()->ShowViewMore(true);
	items.back()->btnViewMore->OnTap([this] {
		OnHideAnimation();
		// The flag asks for all packs at once, as the player has already tapped for more.
		ShopController::Open(SHOP_TAB::GEM, true);
	});
}
