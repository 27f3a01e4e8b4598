/*
 * Gives a random reward for a video, started by the player or, if the rules say so, by itself soon
 * after opening. Either way Draw picks and saves the reward when it is earned, and the popup
 * merely shows it later.
 */
#include "game/videos/UIBubbleAds.h"
#include "game/base/Dice.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/PopupManager.h"
#include "game/videos/UIRewardBubbleInfor.h"

UIBubbleAds* UIBubbleAds::Open() {
	if (TableManager::Get().tableBubbleAds->rewards.empty()) return nullptr;
	return PopupManager::Open<UIBubbleAds>("Prefabs/UI/Map/UIBubbleAds");
}

void UIBubbleAds::OnShow() {
	btnWatch->ShowReward("", "gift");
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}});
}

// Picks one entry of the list, so a reward that is listed twice has twice the chance. It is saved
// here, which is why ShowReward passes addReward = false: otherwise it would be granted twice.
static GameRewardItem Draw() {
	auto& rewards = TableManager::Get().tableBubbleAds->rewards;
	GameRewardItem reward = Dice::Any(rewards);
	GameUtils::SaveGameRewardItem(reward, false, {{"change_type", "ClaimBubbleAds"}, {"location", "Map"}});
	return reward;
}

void UIBubbleAds::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnInfo->OnTap(UIRewardBubbleInfor::Open);
	btnBox->OnTap([this] { btnWatch->Watch(); });
	btnWatch->Get<Button>()->OnTap([] { GameAnalytics::TrackEvent("ClickWatchAdsBubbleMap"); });
	// Shared by both callbacks: the first one fills it in, the second one shows it.
	auto drawn = std::make_shared<GameRewardItem>();
	btnWatch->Offer([drawn] { *drawn = Draw(); },
		[this, drawn] {
			box->SetActive(false);
			opened->SetActive(true);
			// The box gives one reward for the player's own video; after that neither button may
			// start another.
			btnWatch->Get<Button>()->usable = btnBox->usable = false;
			ShowReward(*drawn);
		});
	if (AllAdsManager::GetRules().enableClickBubbleShowAds) Later(this, .5f, [this] { ShowAdsWhenOpen(); }).Real();
}
void UIBubbleAds::ShowReward(const GameRewardItem& reward) {
	UIGameReward::Open({.rewards = {reward}, .addReward = false, .from = btnBox->object});
}

// By itself, and the box can still be opened for another one.
void UIBubbleAds::ShowAdsWhenOpen() {
	auto drawn = std::make_shared<GameRewardItem>();
	auto earn = [drawn] {
		*drawn = Draw();
		// BubbleAds listens for this place and hides its bubble.
		AllAdsManager::Watched(Place);
	};
	// The popup may be closed before the video ends. The Ref tells, and nothing but the display is
	// lost then.
	auto finish = [popup = Ref(this), drawn](bool watched) {
		if (popup && watched) popup->ShowReward(*drawn);
	};
	AllAdsManager::Instance()->ShowRewardedVideo(finish, Place, {}, earn);
}
