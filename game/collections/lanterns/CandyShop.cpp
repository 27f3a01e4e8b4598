/*
 * Turns the packs of the table into offers and shows them on the cards of the shop. A card and its
 * offer share one index, the place of the pack in the table: the first sells sweets, the second
 * the scarf. Buying needs the open event window, which is refreshed afterwards.
 */
#include "game/collections/lanterns/CandyShop.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/collections/lanterns/HalloweenController.h"
#include "game/collections/lanterns/TableHalloween.h"
#include "game/economy/IAPManager.h"
#include "game/ui/PopupManager.h"

using namespace EventHalloween;

static const std::vector<IapPack>& Packs() { return tableHalloween->halloweenConfig.iapPacks; }

std::vector<Offer> CandyShop::GetOffers() {
	std::vector<Offer> offers;
	for (auto& pack : Packs()) {
		// Decided by place alone, so swapping the two rows of the table would give the scarf to
		// the other product.
		bool isScarf = !offers.empty();
		std::string code = isScarf ? "HALLOWEEN_IAP2" : "HALLOWEEN_IAP1";
		Offer offer{.productId = pack.productId, .code = code, .name = code, .price = pack.price, .rewards = pack.rewards};
		offer.report = {{"change_type", isScarf ? "BUY_IAP2_HALLOWEEN" : "BUY_IAP1_HALL0WEEN"}, {"detail", pack.productId},
			{"location", GameAnalytics::GetTrackingLocation()}};
		offer.topBar = {TopBarItem::Gem, TopBarItem::Boost, TopBarItem::Candy};
		// After the last look nobody could spend them: then they wait for the next run.
		offer.canArrive = [] { return APIManager::IsOn() && dataHalloween.LastTimeShow != 1; };
		if (isScarf) {
			// The scarf works on sweets served in levels, so it needs time on the clock, while
			// plain sweets can still arrive during the last look.
			offer.canArrive = [] { return APIManager::IsOn() && APIManager::Lanterns().TimeLeft() >= 1; };
			offer.onBought = [] { dataHalloween.DoubleCandy = 1; };
		}
		offers.push_back(std::move(offer));
		// Further packs in the table are not offered.
		if (isScarf) break;
	}
	return offers;
}

void CandyShop::Started() {
	for (size_t i = 0; i < packs.size(); ++i) packs[i]->btnBuy->OnTap([this, i] { Buy(i); });
}
// Runs again whenever time or a purchase changes something; a card without a pack is hidden.
void CandyShop::Init() {
	bool isOpen = APIManager::Lanterns().TimeLeft() >= 1 && !APIManager::HasClaimedAllReward(),
		 hasScarf = APIManager::HasDoubleCandy();
	for (size_t i = 0; i < packs.size(); ++i) {
		packs[i]->object->SetActive(i < Packs().size());
		// The scarf, at index 1, can't be bought twice.
		if (i < Packs().size()) packs[i]->Show(Packs()[i], isOpen && !(i == 1 && hasScarf), hasScarf ? 0 : 1);
	}
}
void CandyShop::Buy(size_t pack) {
	// Built anew at each tap, so that the report has the present location.
	auto offers = GetOffers();
	auto* popup = PopupManager::Find<HalloweenController>();
	if (popup && pack < offers.size()) IAPManager::Instance()->BuyProduct(offers[pack], *popup, [popup] { popup->Refresh(); });
}
