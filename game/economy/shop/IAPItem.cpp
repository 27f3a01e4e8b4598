/*
 * Shows one gem pack, or the card that leads to more. Where the card has a part for "buy two, get
 * one", it listens to the offer's ticks and reads the count from EventBuy2Get1Manager.
 * CountToThird takes over that part while it plays.
 */
#include "game/economy/shop/IAPItem.h"
#include "engine/Tween.h"
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "game/eventbus/EventDispatcher.h"
#include "game/ui/UIUtils.h"

void IAPItem::Init(const IAPItemData& data) {
	imgIcon->sprite = data.image;
	txtGem->text = std::to_string(data.rewards[0].number);
	price->Show(data.productId);
	// Set before the update below, which asks about this pack.
	packId = data.id;
	if (!salex2Root) return;
	EventDispatcher::onBuy2Get1Update.Add<&IAPItem::UpdateBuy2Get1Ui>(this);
	UpdateBuy2Get1Ui(EventBuy2Get1Manager::GetTimeRemaining());
}
void IAPItem::ShowViewMore(bool on) {
	itemRoot->SetActive(!on);
	viewMore->SetActive(on);
}

// The seconds are ignored and the state is asked afresh, so any number will do.
void IAPItem::UpdateBuy2Get1Ui(int) {
	// By now the saved count is 0 and the pack claimed; a tick would hide the part in
	// mid-animation.
	if (isCounting) return;
	salex2Root->SetActive(EventBuy2Get1Manager::HasIAPPackSale(packId) != -1);
	ShowCount(EventBuy2Get1Manager::GetPurchaseCount(packId));
}
void IAPItem::ShowCount(int count) {
	txtCurrentBuyCount->Show(
		"Shop/buy2get1_number", {{"NUM1", std::to_string(count)}, {"NUM2", std::to_string(EventBuy2Get1Manager::Needed)}});
}
void IAPItem::CountToThird(std::function<void()> then) {
	constexpr int last = EventBuy2Get1Manager::Needed;
	constexpr auto Counting = "Buy2Get1";
	isCounting = true;
	UIUtils::ShowLoadIndicator(5, {}, Counting);
	salex2Root->SetActive(true);
	// With two needed it shows 1, grows, turns to 2 and shrinks back. The numbers are set by hand,
	// as the saved count has been reset.
	ShowCount(last - 1);
	auto end = [this, then = std::move(then)] {
		// Cleared first, or the update below would return early.
		isCounting = false;
		UIUtils::HideLoadIndicator(Counting);
		UpdateBuy2Get1Ui(0);
		then();
	};
	Animate(this)
		.ScaleTo(txtCurrentBuyCount->object, 1.5f, .4f)
		.Done([this] { ShowCount(last); })
		.ScaleTo(txtCurrentBuyCount->object, 1, .4f)
		.Done(end)
		.Real();
}
