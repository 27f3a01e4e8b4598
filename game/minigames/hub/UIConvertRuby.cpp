/*
 * Sells a prize for the rubies there are, plus gems for the rest. The price is worked out again
 * every frame, and once more by PrizeCounter when the player pays.
 */
#include "game/minigames/hub/UIConvertRuby.h"
#include "game/minigames/hub/PrizeCounter.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

void UIConvertRuby::Open(const ShopMiniGameModel& prize, std::function<void()> onBuyCallBack) {
	auto* popup = PopupManager::Open<UIConvertRuby>("Prefabs/UI/MiniGame/UIConvertRuby");
	if (!popup) return;
	popup->prize = prize;
	popup->onBuyCallBack = std::move(onBuyCallBack);
	// Fills in the price at once; the prize must be set before.
	popup->Frame(0);
	TopBarManager::ShowTopBar(*popup, {.items = {TopBarItem::Gem, TopBarItem::Ruby}});
}
void UIConvertRuby::Frame(float) { // he may buy gems or rubies meanwhile
	Price price = PrizeCounter::PriceOf(prize);
	txtRubyYouNeed->text = std::to_string(PrizeCounter::MissingRubies(prize));
	plus->SetActive(price.rubies > 0 && price.gems > 0);
	btnBuy->SetPrice(price);
}
void UIConvertRuby::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnBuy->OnBuy([this] {
		// The callback runs only after a real purchase, but the popup closes either way.
		if (PrizeCounter::Buy(prize)) onBuyCallBack();
		OnHideAnimation();
	});
}
