/*
 * Sells a fixed number of coins for a video. The amount is read once, when the buttons are set up,
 * so the label, the payment and the reward popup agree even if the rules change meanwhile.
 */
#include "game/videos/UIFreeCoin.h"
#include "game/base/CurrentHotel.h"
#include "game/data/TableManager.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/PopupManager.h"

UIFreeCoin* UIFreeCoin::Open() {
	GameAnalytics::TrackEvent("AdsFreeCoinOpen");
	return PopupManager::Open<UIFreeCoin>("Prefabs/UI/Map/UIFreeCoin");
}
bool UIFreeCoin::IsOffered() {
	return AllAdsManager::GetRules().numCoinWatchAdsFree > 0 &&
		GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockFreeCoinTopBar);
}

void UIFreeCoin::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// The coins belong to the hotel that is current now, not to the one at the end of the video.
	GameRewardItem coins{.number = AllAdsManager::GetRules().numCoinWatchAdsFree, .hotel_id = HotelDataManager::currentHotel};
	btnWatch->ShowReward("+" + std::to_string(coins.number), "coin");
	btnWatch->Get<Button>()->OnTap([] { GameAnalytics::TrackEvent("ClickWatchAdsFreeCoin"); });
	// Captures no popup, so it can pay even when that is gone.
	auto pay = [coins] {
		const AnalyticsData report{{"type", "FreeCoinTopbar"}};
		GameUtils::SaveGameRewardItem(coins, false, report);
		GameAnalytics::TrackEvent("AdsFreeCoinTopbar", report);
	};
	// Runs when the player claims the reward in the other popup. This one may have been closed by
	// then, hence the Ref.
	auto close = [popup = Ref(this)] {
		if (popup) popup->OnHideAnimation();
	};
	btnWatch->Offer(pay, [this, coins, close] {
		UIGameReward::Open({.rewards = {coins}, .onClaim = close, .addReward = false, .from = btnWatch->object});
	});
}
