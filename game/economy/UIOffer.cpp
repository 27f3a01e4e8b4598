/*
 * Fills a popup with one offer's rewards, price and countdown, and keeps a copy of the offer for
 * the buy button.
 */
#include "game/economy/UIOffer.h"
#include "game/economy/IAPManager.h"

void UIOffer::SetOffer(const Offer& newOffer, std::function<int()> secondsLeft) {
	offer = newOffer;
	rewards->SetUIData(offer.rewards, false);
	price->Show(offer.productId, offer.sale);
	countdown->format = GameUtils::GetTimeStringFormat2;
	if (secondsLeft) countdown->Start(std::move(secondsLeft));
}
void UIOffer::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// Without a last step of its own, the popup closes after the purchase.
	btnBuy->OnTap([this] { IAPManager::Instance()->BuyProduct(offer, *this); });
}
