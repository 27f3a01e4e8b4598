/*
 * Shows what a won level earned and leads on to the next one or the map. Open hands the reward to
 * InitData, which fills the lines, chooses the buttons, offers a video and reports the win. The
 * opening animation then keeps the buttons locked until the total has been counted up. Leave locks
 * them again, lets the coins fly and moves on after a delay.
 */
#include "game/level/popups/UIGameWin.h"
#include "engine/Preferences.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/LevelReport.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarCounter.h"
#include "game/services/WatchAdsManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/MoveLine.h"
#include "game/ui/PopupManager.h"

UIGameWin* UIGameWin::Open(const WinReward& reward) {
	auto* popup = PopupManager::Open<UIGameWin>("Prefabs/UI/GamePlay/UIGameWin");
	if (popup) popup->InitData(reward);
	return popup;
}

void UIGameWin::InitData(const WinReward& won) {
	// Kept as a member because the lines, the video offer, the report and the later animation all
	// read it.
	reward = won;
	ShowLines();
	// Once this is unlocked, Great stands alone in place of Next and Close.
	bool onlyMap = GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockGreatBtn);
	btnGreat->object->SetActive(onlyMap);
	btnNext->object->SetActive(!onlyMap);
	btnClose->object->SetActive(!onlyMap);
	OfferDouble();
	TrackWin();
}

void UIGameWin::OfferDouble() {
	// Taken by value now, so that pay needs nothing of the popup and still credits the right hotel
	// if another is current by then.
	int hotel = GamePlayManager::currentHotel, coins = reward.Total();
	// Nothing to double, a feature still locked or no video allowed: each of them hides the
	// button.
	btnWatchAd->object->SetActive(coins > 0 && GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->unlockAdsWin) &&
		WatchAdsManager::CanWatchAdsDoubleCoin());
	btnWatchAd->ShowReward("+" + std::to_string(coins), "coin");
	auto pay = [hotel, coins] {
		CurrencyManager::AddCoin(
			hotel, coins, false, {{"location", GameAnalytics::GetTrackingLocation()}, {"change_type", "GameWinAds"}});
		WatchAdsManager::CountWatchAdsDoubleCoin();
		coinsDoubled(coins);
	};
	btnWatchAd->Get<Button>()->OnTap([] { GameAnalytics::TrackEvent("WinAdsBtnClick"); });
	// Only the display belongs here, as pay has added the coins. With 100 won, pay adds another
	// 100 and the total counts on to 200.
	btnWatchAd->Offer(pay, [this, coins] {
		btnWatchAd->object->SetActive(false);
		CountTo(2 * coins);
	});
}

void UIGameWin::TrackWin() const {
	AnalyticsData report = LevelReport();
	report["coin_total"] = std::to_string(reward.Total());
	// Read before the count is deleted below; the other way round it would be 0 for every win.
	report["lose_times"] = std::to_string(Preferences::GetInt(GameAnalytics::GetLevelFormat()));
	GameAnalytics::TrackEventGamePlay("Win", report);
	GameAnalytics::TrackEventGamePlayOld("GameWin", report);
	GameAnalytics::SetProperty("LAST_LEVEL_WIN", GameAnalytics::GetLevelFormat());
	// The next loss of this level starts counting from 1 again.
	Preferences::Delete(GameAnalytics::GetLevelFormat()); // how often it was lost
}

void UIGameWin::ShowLines() {
	const LevelDataCount& count = GamePlayManager::dataCount;
	const GeneralData& general = GamePlayDataManager::generalData;
	// Lines for likes, smiles and keys depend on the feature being unlocked, so they may stand
	// there with 0 coins.
	auto showIfOpen = [](WinLine& line, const UnlockData& rule, int number, int coins) {
		line.object->SetActive(GameUtils::IsFeatureUnlocked(rule));
		line.Show(std::to_string(number), coins);
	};
	txtLevel->Show("GameWin/title", {{"NUM", std::to_string(GamePlayManager::currentLevel)}});
	lineGold->Show("", reward.gold);
	showIfOpen(*lineLike, general.unlockLike, count.likes, reward.like);
	showIfOpen(*lineSmile, general.unlockSmile, count.smiles, reward.smile);
	showIfOpen(*lineMatchKey, general.unlockMatchKey, count.match_keys, reward.matchKey);
	// Rule lines have no number to show and appear only if the rule brought coins.
	std::pair<WinLine&, int> rules[]{
		{*lineMissKey, reward.missKey}, {*lineMissOrder, reward.missOrder}, {*lineTrash, reward.trash}};
	for (auto& [line, coins] : rules) {
		line.object->SetActive(coins > 0);
		line.Show("", coins);
	}
	// Runs after all lines have been switched on or off, since it counts the hidden ones: two of
	// them move the result by 64.
	for (auto& line : {lineLike, lineSmile, lineMatchKey, lineMissKey, lineMissOrder, lineTrash})
		if (!line->object->Active()) result->at.y -= 32; // half a line: stays in the middle of the screen
}

// ---- showing it

static void PopIn(Component* owner, Ref<Object> item, float delay = 0) {
	// Starts from nothing, swings over to 1.05 and back to 0.95, and settles at 1 after 0.45
	// seconds plus the delay.
	item->scale = {};
	Animate(owner).Wait(delay).ScaleTo(item, 1.05f, 0.15f).ScaleTo(item, 0.95f, 0.15f).ScaleTo(item, 1, 0.15f).Real();
}

void UIGameWin::OnShowAnimation() {
	// ShowTotal unlocks them once the counting is over, so nobody can leave before the full total
	// is seen.
	LockButtons();
	panelWin->SetActive(false);
	mainChar->SetActive(false);
	PopIn(this, star, 0.4f);
	auto showPanel = [this] {
		panelWin->SetActive(true);
		PopIn(this, panelWin);
		// The buttons stay invisible until ShowTotal pops them in.
		groupBtn->scale = {};
	};
	auto showCharacter = [this] {
		mainChar->SetActive(true);
		// The moves add up to zero: 700 back, 725 forward, 25 back. She overshoots a little and
		// ends at her place.
		mainChar->at.x -= 700;
		Animate(this).MoveBy(mainChar, {725, 0}, 0.3f).MoveBy(mainChar, {-25, 0}, 0.1f).Real();
	};
	// The panel comes after 1.2 seconds, the character and the counting 0.6 seconds later.
	Animate(this).Wait(1.2f).Call(showPanel).Wait(0.6f).Call(showCharacter).Call([this] { ShowTotal(); }).Real();
}

// Each step writes the number into shownCoins, so a later count goes on from what is on the
// screen. The tween is returned for callers to attach what follows.
Tween UIGameWin::CountTo(int coins) {
	Tween count = Animate(this);
	count.Count(shownCoins, coins, 0.6f, [this](int now) { txtTotalCoin->text = std::to_string(shownCoins = now); }).Real();
	return count;
}
void UIGameWin::ShowTotal() {
	auto offerButtons = [this] {
		PopIn(this, groupBtn);
		UnLockButtons();
	};
	// A single reward is counted in one go. This also keeps 0 from reaching the division below.
	if (reward.times < 2) {
		CountTo(reward.Total()).Done(offerButtons);
		return;
	}
	auto countOn = [this, offerButtons] { CountTo(reward.Total()).Done(offerButtons); };
	// For a total of 300 at three times, it counts to 100, plays the multiplier and then counts on
	// to 300.
	CountTo(reward.Total() / reward.times).Done([this, countOn] { animDouble->ShowAnim(reward.times, countOn); });
}

// ---- leaving

void UIGameWin::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnNext->OnTap([this] { Leave("WinNextBtnClick", false); });
	btnGreat->OnTap([this] { OnClickBtnClose(); });
}

void UIGameWin::SetTouchable(bool on) {
	// The video button is included, so no offer can be taken while the popup is opening or
	// leaving.
	for (Button* button : {btnNext.Get(), btnGreat.Get(), btnClose.Get(), btnWatchAd->Get<Button>()}) button->locked = !on;
}

void UIGameWin::Leave(const char* report, bool toMap) {
	LockButtons();
	GameAnalytics::TrackEventGamePlay(report);
	FlyCoins();
	// Must start before the wait below, which gives the coins time to land.
	auto leave = [this, toMap] {
		int next = LevelManager::GetNextLevelPlay(GamePlayManager::currentHotel);
		OnHideAnimation();
		// For the map, the goal popup isn't even tried. If it can't open for the next level, the
		// map is the way out too.
		if (toMap || !LevelGoalController::Open(next)) GamePlayManager::ReturnToMap();
	};
	Later(this, 1.7f, leave).Real();
}

void UIGameWin::FlyCoins() {
	auto* counter = TopBarCounter::Latest(TopBarItem::Coin);
	Vec2 from = txtTotalCoin->object->WorldAt(), target = counter->imgIcon->object->WorldAt();
	float delay = 0;
	for (auto& coin : listMoveLine) {
		// Copies everything, since the loop has moved on by the time a delayed coin starts.
		auto fly = [=] {
			coin->SetActive(true);
			coin->SetWorldAt(from);
			MoveLine(*coin, target, 0.6f).Real().Done([coin] { coin->SetActive(false); });
		};
		Later(this, delay, fly).Real();
		// Coins start 0.05 seconds apart: the fifth sets off at 0.2 and lands at 0.8.
		delay += 0.05f;
	}
	// Timed for the first coin's landing, as its flight takes 0.6 seconds. The counter may be gone
	// by then, hence the Ref and the check.
	auto arrive = [counter = Ref(counter)] {
		EventManager::Fire(CoinChangeEvent{});
		if (counter) counter->Pulse();
	};
	Later(this, 0.6f, arrive).Real();
	AudioManager::PlayAudio("Collect_Coin");
	Animate(this).MoveBy(mainChar, {-700, 0}, 0.3f).Real();
}
