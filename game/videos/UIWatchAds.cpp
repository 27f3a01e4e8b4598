/*
 * Shows the ladder of videos and plays the way to the next step after a video. A repeating
 * UpdateUi keeps the timers and the progress current. When a video is earned, TakeStep changes the
 * saved progress first; then Play shows the old progress, fills the path, lights the star and ends
 * in ShowReward. Meanwhile isPlayAnimation keeps UpdateUi from jumping ahead to the new progress.
 */
#include "game/videos/UIWatchAds.h"
#include "engine/Template.h"
#include "game/base/ComponentExtensions.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/services/AllAdsManager.h"
#include "game/ui/PopupManager.h"

UIWatchAds* UIWatchAds::Open() {
	// Without steps there would be no items, and ShowProgress would use index -1.
	if (WatchAdsManager::GetSteps().empty()) return nullptr;
	return PopupManager::Open<UIWatchAds>("Prefabs/UI/Map/UIWatchAds");
}
void UIWatchAds::OpenOnMap() {
	GameAnalytics::TrackEvent("CLICK_WATCH_ADS_MAP_BUTTON");
	auto* popup = Open();
	if (!popup || !AllAdsManager::GetRules().enableClickBtnAdsShowAds) return;
	// The video starts by itself a second later, unless the cooldown is shown by then.
	Later(popup, 1, [popup] {
		if (popup->available->Active()) popup->btnWatchAds->Watch();
	}).Real();
}

void UIWatchAds::Created() {
	UIPopup::Created();
	auto& steps = WatchAdsManager::GetSteps();
	for (auto& step : steps) {
		bool isLast = &step == &steps.back();
		listWatchAdsItem.push_back(Templates::Open("prefabs/ui/ads/WatchAdsItem", *scrollRect->content)->Get<WatchAdsItem>());
		listWatchAdsItem.back()->Init(step, isLast);
	}
}
void UIWatchAds::OnShow() {
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem, TopBarItem::Boost}});
}
void UIWatchAds::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnWatchAds->Get<Button>()->OnTap([this] { GameAnalytics::TrackEvent("CLICK_WATCH_ADS_POPUP_BUTTON", {{"detail", shown}}); });
	// Carries the result of TakeStep from the moment of earning to the animation.
	auto taken = std::make_shared<WatchAdsManager::Taken>();
	btnWatchAds->Offer(
		[taken] {
			*taken = WatchAdsManager::TakeStep();
			GameAnalytics::TrackEvent("WATCH_ADS_SUCCESS_NEW", {{"detail", taken->step + 1}});
		},
		[this, taken] { Play(*taken); });
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { UpdateUi(); }, 0, 1);
}

void UIWatchAds::UpdateUi() {
	int wait = WatchAdsManager::GetTimeCoolDownWatch(), steps = WatchAdsManager::GetWatchAdsProgress();
	txtTimer->text = GameUtils::GetTimeStringFormat2(WatchAdsManager::GetTimeRemaingReset());
	available->SetActive(wait < 1);
	coolDown->SetActive(wait > 0);
	txtWatchAdsDis->Show("Popup/watch_ads_available_after", {{"TIME", GameUtils::GetTimeString(wait)}});
	if (!isPlayAnimation && shown != steps) ShowProgress(steps); // a new day, too
}

void UIWatchAds::ShowProgress(int steps) {
	shown = steps;
	// When the whole ladder is done there is no next step, so the last item stays in view.
	int next = std::min(steps, static_cast<int>(listWatchAdsItem.size()) - 1);
	// An item gets the steps counted from its own place: with 2 taken out of 3, they get 2, 1 and
	// 0. 0 marks the one that is next, and a negative number those after it.
	for (int i = 0; i < static_cast<int>(listWatchAdsItem.size()); ++i) listWatchAdsItem[i]->ShowProgress(steps - i);
	scrollRect->BringIntoView(*listWatchAdsItem[next]->object);
	const WatchAdsItem& item = *listWatchAdsItem[next];
	// A chest has "?" as its amount, which would look odd behind a plus.
	btnWatchAds->ShowReward(item.txtAmount->text == "?" ? "" : "+" + item.txtAmount->text, item.imgIcon->sprite);
}

// The player has the reward; here it is on its way.
void UIWatchAds::Play(const WatchAdsManager::Taken& taken) {
	// Set before anything is drawn, or the UpdateUi below would show the new progress at once.
	isPlayAnimation = true;
	ShowProgress(taken.step);
	auto reach = [this, taken] { listWatchAdsItem[taken.step]->PlayRotateAnim([this, taken] { ShowReward(taken); }); };
	// The path to a star belongs to the item before it, so the first step has none and begins with
	// its star.
	taken.step > 0 ? listWatchAdsItem[taken.step - 1]->PlayAnimSlider(reach) : reach();
	UpdateUi();
}
void UIWatchAds::ShowReward(const WatchAdsManager::Taken& taken) {
	Object& from = *listWatchAdsItem[taken.step]->btnReward->object;
	// Cleared first, so that the UpdateUi at the end may show the new progress.
	isPlayAnimation = false;
	// A chest opens the reward popup, other rewards fly to the top bar. TakeStep has them already,
	// hence addReward = false.
	if (WatchAdsManager::GetSteps()[taken.step].type == 1)
		UIGameReward::Open({.rewards = taken.rewards, .addReward = false, .from = &from});
	else
		for (auto& reward : taken.rewards) FlyingReward::ToTopBar(reward, from);
	UpdateUi();
}
