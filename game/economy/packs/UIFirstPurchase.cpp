/*
 * One popup with two faces, chosen by IsWaiting when it is shown: an invitation that leads to the
 * shop, or thanks with a button to claim the bonus. The claim button, the close button and a tap
 * outside all end in Leave.
 */
#include "game/economy/packs/UIFirstPurchase.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/packs/FirstPurchaseManager.h"
#include "game/economy/shop/ShopController.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"

UIFirstPurchase* UIFirstPurchase::Open() { return PopupManager::Open<UIFirstPurchase>("Prefabs/UI/Map/UIFirstPurchase"); }

void UIFirstPurchase::OnShow() {
	bool isWaiting = FirstPurchaseManager::IsWaiting();
	rewardArrow->SetUIData(TableManager::Get().tableFirstPurchase->rewards, false);
	txtDes->Show(isWaiting ? "FirstPurchase/thanks" : "FirstPurchase/invitation");
	btnClaim->object->SetActive(isWaiting);
	btnBuy->object->SetActive(!isWaiting);
	UIPopup::OnShow();
}
void UIFirstPurchase::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { Leave(); });
	btnBuy->OnTap([this] {
		OnHideAnimation();
		ShopController::Open();
	});
}

void UIFirstPurchase::Leave() {
	if (!FirstPurchaseManager::IsWaiting()) return OnHideAnimation();
	// The mark is cleared before the reward opens, not when the player claims it there.
	DataManager::Get().common.BuyFirstTime = 0;
	AnalyticsData report{{"change_type", "CLAIM_REWARD_FIRST_PURCHASE"}};
	GameAnalytics::TrackEvent("CLAIM_REWARD_FIRST_PURCHASE", report);
	// The popup stays open under the reward and closes with the claim. It may be gone by then, so
	// the Ref is tested.
	auto close = [popup = Ref(this)] {
		if (popup) popup->OnHideAnimation();
	};
	UIGameReward::Open({.rewards = TableManager::Get().tableFirstPurchase->rewards, .onClaim = close}, report);
}
