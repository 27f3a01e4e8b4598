/*
 * Offers first class while it can be sold, and otherwise shows a tip. What is displayed is a
 * changed copy of the manager's offer, while the purchase uses the manager's own. The popup goes
 * when the season's time runs out or after buying.
 */
#include "game/contests/ticket/UIGoldenTicketPurchase.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/contests/ticket/TableGoldenTicket.h"
#include "game/contests/ticket/TicketPurchaseSuccess.h"
#include "game/economy/IAPManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

using namespace GoldenTicket;

static std::vector<GameRewardItem> TotalReward() {
	std::vector<GameRewardItem> all;
	// Index 1 is the golden present, as in TicketItem.
	for (auto& stop : GoldenTicketManager::Table().level_rewards) all.push_back(stop.rewards[1]);
	return GoldenTicketManager::MergeRewards(all);
}

UIGoldenTicketPurchase* UIGoldenTicketPurchase::Open() {
	if (!GoldenTicketManager::CanShowGoldenTicketInShop()) {
		UIUtils::ShowTipPopup({.message = "GoldenTicket/event_ended"});
		return nullptr;
	}
	auto* popup = PopupManager::Open<UIGoldenTicketPurchase>("Prefabs/UI/GoldenTicket/UIGoldenTicketPurchase");
	if (!popup) return nullptr;
	Offer shown = GoldenTicketManager::GetOffers()[0];
	shown.rewards = TotalReward(); // they wait in the lounges
	popup->SetOffer(shown);
	popup->countdown->Start([] { return GoldenTicketManager::Season().TimeLeft(); }, [popup] { popup->OnHideAnimation(); });
	popup->txtStops->Show("GoldenTicket/reached",
		{{"NUM", std::to_string(GoldenTicketManager::GetReachedLevel())},
			{"ALL", std::to_string(GoldenTicketManager::Table().maxLevel)}});
	return popup;
}
void UIGoldenTicketPurchase::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// The offer is fetched anew, so the rewards put in for display don't get into the purchase.
	btnBuy->OnTap(
		[this] { IAPManager::Instance()->BuyProduct(GoldenTicketManager::GetOffers()[0], *this, [this] { OnBuySuccess(); }); });
}
void UIGoldenTicketPurchase::OnBuySuccess() {
	btnBuy->object->SetActive(false);
	auto* shop = PopupManager::Find<ShopController>();
	// Without a shop this popup simply hides. Over a shop it stays beneath the success popup,
	// which hides it when it goes.
	if (!shop) return OnHideAnimation();
	shop->Release();
	TicketPurchaseSuccess::Open();
	AudioManager::PlayAudio("Open_Gift");
}
