/*
 * A popup that gives hearts for gems or for a watched video. Open ties it to one kind of hearts,
 * whose rules set price and amounts. Frame keeps the offers in step with the heart count, and Buy
 * or the end of a video closes the popup.
 */
#include "game/level/popups/BuyHeartController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

BuyHeartController* BuyHeartController::Open(const Hearts& hearts) {
	auto* popup = PopupManager::Open<BuyHeartController>(hearts.buyPopup);
	if (!popup) return nullptr;
	popup->hearts = &hearts;
	popup->btnBuy->SetPrice({.gems = hearts.rules().cost});
	TopBarManager::ShowTopBar(*popup, {.items = {hearts.counter, TopBarItem::Gem}});
	return popup;
}

// What the player gets of so many hearts: no more than he lacks.
int BuyHeartController::Gain(int number) const { return std::clamp(hearts->rules().max - hearts->GetHeart(), 0, number); }

void BuyHeartController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnBuy([this] { Buy(); });
	btnWatch->Offer([hearts = hearts, promised = promised] { hearts->AddPromised(*promised); }, [this] { OnHideAnimation(); });
}
void BuyHeartController::Frame(float) { // hearts grow meanwhile
	btnBuy->usable = btnWatch->Get<Button>()->usable = !hearts->IsFull();
	// With a maximum of 5, 4 hearts left and 3 on sale, Gain clamps 1 to the range 0 to 3 and the
	// text is "+1".
	txtNumHeart->text = "+" + std::to_string(Gain(hearts->rules().buyNum));
	// While the video button is busy, the promise stays as it was shown, even if a heart grows
	// back meanwhile.
	if (btnWatch->IsBusy()) return;
	*promised = Gain(hearts->rules().videoNum);
	btnWatch->ShowReward("+" + std::to_string(*promised), hearts->icon);
}

void BuyHeartController::Buy() {
	// Hearts may have filled up since the last frame, and then no gems are taken.
	if (hearts->IsFull()) return;
	hearts->AddHeart(hearts->rules().buyNum);
	AnalyticsData report = GameAnalytics::PurchaseReport(hearts->buyReport);
	if (hearts->run) report["event_id"] = hearts->run();
	CurrencyManager::CostGem(hearts->rules().cost, report);
	OnHideAnimation();
}
