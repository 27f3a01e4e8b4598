/*
 * Sells an outfit for the thread the player has, with gems for the rest. Frame keeps working out
 * the split anew, and the purchase does so once more, so that it uses the current amount.
 */
#include "game/decorate/outfits/UIFashionCardConvertController.h"
#include "game/decorate/outfits/FashionManager.h"
#include "game/ui/PopupManager.h"

void UIFashionCardConvertController::Open(const Fashion::FashionData& outfit, std::function<void()> onBought) {
	auto* popup = PopupManager::Open<UIFashionCardConvertController>("Prefabs/UI/Fashion/UIFashionCardConvert");
	if (!popup) return;
	popup->outfit = outfit;
	popup->onBought = std::move(onBought);
	// Fills in the texts and the price at once, now that the outfit is known.
	popup->Frame(0);
}
void UIFashionCardConvertController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnBuy([this] {
		FashionManager::Buy(outfit, FashionManager::GetPayment(outfit));
		// Handed on as the hide callback, so the buyer is told when the popup hides.
		hideCallBack = std::move(onBought);
		OnHideAnimation();
	});
}
void UIFashionCardConvertController::Frame(float) {
	auto payment = FashionManager::GetPayment(outfit);
	txtMissing->Show("Fashion/missing_cards", {{"NUM", std::to_string(payment.missing)}});
	txtCards->text = std::to_string(payment.cards) + "/" + std::to_string(outfit.number_card);
	btnBuy->SetPrice({.gems = payment.gems});
}
