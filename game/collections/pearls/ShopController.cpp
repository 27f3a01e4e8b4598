/*
 * Builds a row for each pack and starts its purchase. The order is fixed when the page is created;
 * Refresh only updates the rows in place, so a pack that sells out stays where it is.
 */
#include "game/collections/pearls/ShopController.h"
#include "engine/Template.h"
#include "game/collections/pearls/OceanController.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/ShopManager.h"
#include "game/economy/IAPManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/TipText.h"

using namespace EventOcean;
using namespace EventOcean::ShopTab;

void ShopTab::ShopController::Created() {
	for (auto& pack : ShopManager::SortIapItemsByChancesUsed())
		Templates::Open("prefabs/ui/eventocean/IapItem", *packs)->Get<IapItem>()->Init(pack);
}
void ShopTab::ShopController::Refresh() {
	packs->EachBelow<IapItem>([](auto& row) { row.Refresh(); });
}

// The row keeps its own copy of the pack, which Refresh and the buy button need, so this must run
// before either.
void IapItem::Init(const IapItemConfig& pack) {
	itemConfig = pack;
	txtName->Show("Ocean/" + pack.productId);
	imgPicture->sprite = pack.productId;
	rewardRow->SetUIData(pack.rewards, false);
	price->Show(pack.productId, pack.sale);
	btnBuy->OnTap([this] { OnClickBtnBuy(); });
	btnBuyDis->OnTap([this] {
		// The grey button stands for two cases, and the tip names the one that applies.
		bool isOver = OceanManager::Divers().TimeLeft() < 1;
		TipText::Create(*btnBuyDis->object, isOver ? "Ocean/event_finish" : "Ocean/txt_iap_buy_limit_tip");
	});
	Refresh();
}
void IapItem::Refresh() {
	bool canBuy = ShopManager::CanBuy(itemConfig);
	btnBuy->object->SetActive(canBuy);
	btnBuyDis->object->SetActive(!canBuy);
	txtPriceDis->text = price->txtPrice->text;
	// A pack with -1 has no limit, so it shows no number of chances.
	txtChance->object->SetActive(itemConfig.chance >= 1);
	txtChance->Show("Ocean/txt_iap_buy_limit", {{"LIMIT", std::to_string(ShopManager::GetChanceLeft(itemConfig))}});
}
void IapItem::OnClickBtnBuy() {
	auto* popup = PopupManager::Find<OceanController>();
	// Asked again on the tap, as the time may have run out since the last Refresh.
	if (!popup || !ShopManager::CanBuy(itemConfig)) return;
	IAPManager::Instance()->BuyProduct(ShopManager::GetOffer(itemConfig), *popup, [] {});
}
