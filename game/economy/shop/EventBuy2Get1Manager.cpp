/*
 * Runs the offer that gives a gem pack once more after two purchases. Run starts a tick each
 * second that tells listeners the seconds left, until time or packs run out. OnBought counts
 * purchases in the saved data, under the offer's and the pack's id, and saves the third one's
 * rewards before anything is shown. ShowThird is mere display.
 */
#include "game/economy/shop/EventBuy2Get1Manager.h"
#include "engine/Contains.h"
#include "engine/Tween.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/economy/shop/IAPItem.h"
#include "game/eventbus/EventDispatcher.h"
#include "game/player/GameUtils.h"
#include "game/player/OnTheWay.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"

// Key("iapc", 7, 3) gives "iapc_7_3". With the offer's id in it, each new offer counts from 0.
static std::string Key(const char* what, int offer, int pack) {
	return std::string(what) + "_" + std::to_string(offer) + "_" + std::to_string(pack);
}
static DataItemBase& Store() { return DataManager::Get().common; }

// ---- the offer

void EventBuy2Get1Manager::Run(const Buy2Get1Offer& newOffer) {
	offer = newOffer;
	// One chain of ticks at most: if one is going, its next tick picks up the new offer.
	if (!std::exchange(isTicking, true)) Tick();
}
void EventBuy2Get1Manager::Tick() {
	int left = GetTimeRemaining();
	// Raised before the chain stops, so listeners also get the final -1.
	EventDispatcher::RaiseBuy2Get1Event(left);
	isTicking = left > 0;
	if (isTicking) Later(this, 1, [this] { Tick(); }).Real();
}

int EventBuy2Get1Manager::GetTimeRemaining() {
	const Buy2Get1Offer& offer = Instance()->offer;
	int left = DateTimeUtils::SecondsUntil(offer.until, TimeUtils::GetStableServerTime());
	// With packs 3 and 4 on offer, the claim of 3 leaves it running; once 4 is claimed too, it
	// ends before its time.
	auto isOpen = [&](const IAPItemData& pack) { return Contains(offer.packs, pack.id) && !IsClaimReward(offer.id, pack.id); };
	return left > 0 && std::ranges::any_of(TableManager::Get().tableIAPItem->configs, isOpen) ? left : -1;
}
int EventBuy2Get1Manager::HasIAPPackSale(int pack) {
	const Buy2Get1Offer& offer = Instance()->offer;
	return GetTimeRemaining() > 0 && Contains(offer.packs, pack) && !IsClaimReward(offer.id, pack) ? offer.id : -1;
}
int EventBuy2Get1Manager::GetPurchaseCount(int pack) { return Store().GetInt(Key("iapc", Instance()->offer.id, pack)); }
bool EventBuy2Get1Manager::IsClaimReward(int offer, int pack) { return Store().GetInt(Key("iaprw", offer, pack)) == 1; }

// ---- what is bought

// When the present of the second purchase is closed. Whoever sees the pack sees it counted.
static void ShowThird(const IAPItemData& pack, std::shared_ptr<OnTheWay> third, std::function<void()> atLast) {
	auto show = [rewards = pack.rewards, third, atLast] {
		third->Release(); // the box keeps them now
		// OnBought has saved these rewards already, so the box must not add them again.
		UIGameReward::Open({.rewards = rewards, .onClaim = atLast, .headerText1 = "buy2get1_giftbox_title", .addReward = false});
	};
	IAPItem* card = nullptr;
	PopupManager::UiCanvas().EachBelow<IAPItem>([&](auto& item) {
		if (item.PackId() == pack.id && item.object->Live()) card = &item;
	});
	// Without a live card on screen there is nothing to count on, and the box opens at once.
	card ? card->CountToThird(show) : show();
}

void EventBuy2Get1Manager::OnBought(int offer, const IAPItemData& pack) {
	// One third per pack and offer: later purchases aren't even counted.
	if (IsClaimReward(offer, pack.id)) return;
	std::string count = Key("iapc", offer, pack.id);
	int bought = Store().GetInt(count) + 1;
	// The first purchase stores 1 and ends here. The second stores 0, marks the claim and goes on.
	Store().SetInt(count, bought < Needed ? bought : 0);
	if (bought < Needed) return;
	Store().SetInt(Key("iaprw", offer, pack.id), 1);
	AnalyticsData report = GameAnalytics::PurchaseReport("BUY2GET1");
	report["detail"] = pack.productId;
	GameUtils::SaveListGameRewardItem(pack.rewards, false, report);
	// Shared, because the callbacks that hold it are copied.
	auto third = std::make_shared<OnTheWay>(pack.rewards);
	auto* present = PopupManager::Find<UIGameReward>();
	if (!present) return ShowThird(pack, third, {});
	// The present's own callback isn't lost: it moves on to the third's box and runs when that is
	// claimed.
	present->hideCallBack = [pack, third, atLast = present->hideCallBack] { ShowThird(pack, third, atLast); };
}
