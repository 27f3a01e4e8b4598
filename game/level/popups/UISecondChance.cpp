/*
 * Offers to continue a level that is about to be lost, for gems or, in endless mode, for a video.
 * Open fills in the reason, the progress and the price, while SetupButtonsEvent locks the buttons
 * and starts the timers that release them step by step. Buying and watching both end in Grant,
 * which hands the pack's contents to the running level. Closing goes through Decline, which
 * unpauses the level and has it handle the loss, unless a bubble or the level mode steps in first.
 */
#include "game/level/popups/UISecondChance.h"
#include "engine/Localisation.h"
#include "game/base/GamePreviousState.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelReport.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/level/ui/UiTopbarGameplay.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UISecondChance* UISecondChance::Open(const GamePlay::RewardPackData& pack, int number) {
	auto* popup = PopupManager::Open<UISecondChance>("Prefabs/UI/GamePlay/UISecondChance");
	if (popup) popup->InitData(pack, number);
	return popup;
}

constexpr float NoticeFirst = 1.5f;             // seconds until it can be closed or paid: taps may still be meant for the hotel
constexpr float ReadFirst = 2, LookFirst = .5f; // until the offer comes, and until it can be taken

static void Report() {
	AnalyticsData report = LevelReport();
	report["score"] = std::to_string(UiTopbarGameplay::Instance()->GetCurrentScore());
	GameAnalytics::TrackEventGamePlayOld("SHOW_NSC", report);
}

namespace {
// What went wrong: a rule was broken, or the goal wasn't reached in time.
struct Reason {
	std::string title, icon, text;
};
}
static Reason ReasonOf(GamePreviousState state) {
	// A broken rule takes precedence; only without one are the end text and the goal used.
	if (auto* broken = APIManager::GetBrokenRule(state)) return {broken->text, broken->icon, broken->rule};
	const LevelData& level = GamePlayManager::Instance()->currentLevelData;
	return {APIManager::GetEndText(UiTopbarGameplay::Instance()->GetTimeRemain() < 1), APIManager::GetIconGoal(level),
		APIManager::GetTextGoalLevel(level)};
}

void UISecondChance::InitData(const GamePlay::RewardPackData& pack, int number) {
	packData = pack;
	auto& config = TableManager::Get().tableSecondChance->datas;
	// The first offer costs priceDefault alone; the third adds priceAddNextTime twice.
	btnBuy->SetPrice({.gems = config.priceDefault + config.priceAddNextTime * (number - 1)});

	auto* bar = UiTopbarGameplay::Instance();
	Reason reason = ReasonOf(GamePlayManager::previousState);
	txtTitle->Show(reason.title);
	iconFail->sprite = reason.icon;
	txtContentFail->Show(reason.text, {{"NUM", std::to_string(bar->GetGoal())}});
	iconGoal->sprite = bar->iconGoal->sprite;
	iconGoal->object->SetActive(iconFail->sprite != iconGoal->sprite); // once is enough
	txtGoal->text = bar->GetScoreText();
	// The goal counts as at least 1, so that a goal of 0 doesn't divide by zero, and the bar stops
	// at full: 12 of 10 gives 1, not 1.2.
	imgProcess->fill =
		std::min(static_cast<float>(bar->GetCurrentScore()) / static_cast<float>(std::max(bar->GetGoal(), 1)), 1.f);

	txtContentReward->Show(pack.contentReward);
	listRewardItem->SetUIData(pack.rewards, false);
	AudioManager::PlayAudio("Second_Chance");
	Report();
}
void UISecondChance::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnOpenPopup->OnTap([this] { OnClickBtnOpenPopup(); });
	btnBuy->OnBuy([this] { Buy(); });
	// The video is offered in endless mode only, and no more once isFilmWatched is set, which the
	// first callback below does.
	btnWatch->object->SetActive(GamePlayManager::IsEndless() && !GamePlayManager::isFilmWatched);
	btnWatch->ShowReward(Localisation::Term("SecondChance/go_on"));
	btnWatch->Offer([] { GamePlayManager::isFilmWatched = true; }, [this] { // the guests wait until he is back
		Grant();
		OnHideAnimation();
	});
	auto* watch = btnWatch->Get<Button>();
	watch->OnTap([] { GameAnalytics::TrackEvent("WATCH_NSC_ENDLESS_CLICK"); });
	btnOpenPopup->locked = btnBuy->locked = watch->locked = true;
	panelPopup->SetActive(false);
	btnClose->object->SetActive(false);
	// The offer can be opened by hand after 1.5 - 0.5 = 1 second. Opening it takes another
	// LookFirst to unlock the buttons, so paying is possible after 1.5 seconds at the earliest,
	// the same moment the X appears. Without a tap the offer opens at 2 seconds and can be taken
	// at 2.5.
	Later(this, NoticeFirst - LookFirst, [this] { btnOpenPopup->locked = false; }).Real();
	Later(this, NoticeFirst, [this] { btnClose->object->SetActive(true); }).Real();
	Later(this, ReadFirst, [this] { OnClickBtnOpenPopup(); }).Real();
}
void UISecondChance::OnClickBtnOpenPopup() {
	// Both the tap and the timer call this; whichever comes second finds the panel open and must
	// not start another unlock.
	if (panelPopup->Active()) return;
	panelPopup->SetActive(true);
	btnOpenPopup->object->SetActive(false);
	Later(this, LookFirst, [this] { btnBuy->locked = btnWatch->Get<Button>()->locked = false; }).Real();
}

void UISecondChance::OnClickBtnClose() {
	const LevelMode& mode = LevelMode::Current();
	// The order matters: while the bubble is shown, the mode's declined isn't even asked. If
	// either returns true, the popup stays and the level isn't lost yet.
	if (UIEventMissOut::CheckShowBubble() || (mode.declined && mode.declined())) return;
	Decline();
}
void UISecondChance::Decline() {
	OnHideAnimation();
	GamePlayManager::Instance()->UnPause();
	GamePlayManager::Instance()->HandleGameLose();
}
void UISecondChance::Buy() {
	CurrencyManager::CostGem(
		btnBuy->price.gems, {{"location", GameAnalytics::GetTrackingLocation()}, {"change_type", "BUY_NSC"}});
	++GamePlayManager::dataCount.countUsingNSC;
	Grant();
	Report();
	OnHideAnimation();
}

// Works in two passes. Guests are summed and time is added first, so that TakeSecondChance is
// called once with the total, 0 if the pack has none: two NMC rewards of 2 and 3 make one call
// with 5. The boosters follow after it and are used at once instead of being added to the player's
// stock.
void UISecondChance::Grant() {
	int guests = 0;
	for (auto& reward : packData.rewards) {
		if (reward.type == RewardType::NMC) guests += reward.number;
		if (reward.type == RewardType::NMT) UiTopbarGameplay::Instance()->AddTime(reward.number);
	}
	auto* level = GamePlayManager::Instance();
	level->TakeSecondChance(guests);
	for (auto& reward : packData.rewards) {
		if (reward.type == RewardType::Genie) GamePlayManager::onUsingGenie(), HelperUsed(BoostType::Genie);
		if (reward.type == RewardType::Rocket) GamePlayManager::onUsingRocket(), HelperUsed(BoostType::Rocket);
		if (reward.type == RewardType::SuperStaff)
			level->OnBoostUnlimited({BoostType::SuperStaff, true}), HelperUsed(BoostType::SuperStaff);
	}
}
