/*
 * Offers to go on with a lost board for gems or a video, and tells the game what was chosen. The
 * value of how selects the offer, the texts and the counters of what this run has taken already.
 */
#include "game/minigames/common/ContinuePanel.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

void ContinuePanel::Open(IMiniGame& newGame, GoOn newHow) {
	auto* panel = PopupManager::Open<ContinuePanel>("Prefabs/UI/MiniGame/UIContinue");
	// With no panel to ask the player, the run goes straight to its end.
	if (!panel) return newGame.ShowGameFinish();
	panel->game = &newGame;
	panel->how = newHow;
	panel->InitData();
}
void ContinuePanel::InitData() {
	bool isTime = how == GoOn::MoreTime;
	auto& taken = isTime ? game->run.moreTime : game->run.secondChance;
	txtTitle->Show(isTime ? "MiniGame/more_time" : "MiniGame/second_chance");
	txtText->Show(!Offer().text.empty() ? Offer().text : isTime ? "MiniGame/more_time_text" : "MiniGame/second_chance_text");
	auto& prices = Offer().prices;
	btnGem->object->SetActive(!prices.empty());
	if (!prices.empty()) {
		// The price follows how often gems were paid in this run and stays at the last one: with
		// prices 10 and 20, the third time costs 20 as well. The list isn't empty here, so size()
		// - 1 can't wrap around.
		btnGem->SetPrice({.gems = prices[std::min<size_t>(taken.forGems, prices.size() - 1)]});
		TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}});
	}
	// With one video offered, the button is gone after the first.
	btnAds->object->SetActive(taken.forVideos < Offer().videos);
	btnAds->place = Offer().videoPlace;
	btnAds->ShowReward("", isTime ? "stopwatch" : "boost_second_chance");
}

void ContinuePanel::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnGem->OnBuy([this] { Buy(); });
	auto* watch = btnAds->Get<Button>();
	// Offer reads game and how, so both must be set before the buttons are.
	watch->OnTap([report = Offer().report] { GameAnalytics::TrackEvent(report); });
	btnAds->Offer([] {}, [this] { // not before he is back
		game->TakeGoOn(how, false);
		OnHideAnimation();
	});
	UIUtils::HoldBack(*btnGem); // taps may still be meant for the board
	UIUtils::HoldBack(*watch);
}
void ContinuePanel::Buy() {
	CurrencyManager::CostGem(btnGem->price.gems, {{"location", "MiniGame"}, {"change_type", Offer().purchase}});
	game->TakeGoOn(how, true);
	OnHideAnimation();
}
void ContinuePanel::OnClickBtnClose() {
	// Declining waits until the panel is hidden. The call holds copies of game and how, so it
	// doesn't need the panel, and checks that the game is still there.
	hideCallBack = [game = game, how = how] {
		if (game) game->DeclineGoOn(how);
	};
	OnHideAnimation();
}
