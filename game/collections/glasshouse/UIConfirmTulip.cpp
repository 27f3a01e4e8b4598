/*
 * Offers another try at a level for gems or a video before its loss is counted. Ask opens the
 * popup only when won levels of the stage are at stake. Both ways to try again go through Forgive
 * and TryAgain, which opens the goal of the same level. btnBack merely closes the popup, while the
 * close button gives up and passes the loss on.
 */
#include "game/collections/glasshouse/UIConfirmTulip.h"
#include "engine/Tween.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/LevelItem.h"
#include "game/collections/glasshouse/TableEventTulip.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UISecondChance.h"
#include "game/player/CurrencyManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

using namespace EventTulip;

bool UIConfirmTulip::Ask() {
	return APIManager::IsShowNSC() && PopupManager::Open<UIConfirmTulip>("Prefabs/UI/EventTulip/UIConfirmTulip");
}

// The level is over, and costs nothing: neither a heart nor the stage, whatever happens to the game next.
static void Forgive() { GamePlayManager::hasGameResult = APIManager::playTulip = true; }
static void TryAgain() {
	GameAnalytics::TrackEventGamePlay("RetryGameLoseTulip");
	PopupManager::CloseAllPopups();
	// All popups are closed by now, so if the goal doesn't open either, the map is the only way
	// on.
	if (!LevelGoalController::Open(GamePlayManager::currentLevel, LevelModeType::Tulip)) GamePlayManager::ReturnToMap();
}

void UIConfirmTulip::OnShow() {
	LevelItem::ShowAll(*rootLevel, GamePlayManager::currentLevel, LevelItem::After::Question);
	int first = APIManager::GetCurrentStageData().level_from;
	TextParameters level{{"LEVEL", std::to_string(first)}};
	txtMsg->Show("TulipEvent/content_confirm", level);
	txtGiveUp->Show("TulipEvent/give_up", level);
	btnGem->SetPrice({.gems = std::max(tableEventTulip->costGemNSC, 0)});
	btnWatch->ShowReward(Localisation::Term("TulipEvent/on_tiptoe"));
	// In a stage from 6, the video is offered with 6 or 7 levels won, so with one or two to lose;
	// from 8 on it takes gems.
	btnWatch->object->SetActive(APIManager::GetCurrentLevel() - first < 2);
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Gem}, .showAdd = true});
}
// It comes in the middle of the work: taps may still be meant for the house.
void UIConfirmTulip::NoticeFirst() {
	auto let = [this](bool on) { btnGem->usable = btnWatch->Get<Button>()->usable = btnClose->usable = on; };
	let(false);
	Later(this, 1.5f, [let] { let(true); }).Real();
}
void UIConfirmTulip::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	// With the second chance still open there is something to go back to. Without it the popup
	// came straight out of the game, so btnBack goes and the other buttons wait.
	bool isOffered = PopupManager::Find<UISecondChance>();
	btnBack->object->SetActive(isOffered);
	if (!isOffered) NoticeFirst();
	btnBack->OnTap([this] { OnHideAnimation(); });
	btnGem->OnBuy([this] {
		CurrencyManager::CostGem(btnGem->price.gems, GameAnalytics::PurchaseReport("NSCTulip"));
		// Before TryAgain, which leaves the running level: by then it must count as decided.
		Forgive();
		TryAgain();
	});
	btnWatch->Offer(
		[] {
			Forgive();
			GameAnalytics::TrackEventGamePlay("WatchAdsNSCTulip");
		},
		TryAgain);
}
void UIConfirmTulip::OnClickBtnClose() {
	// If the second chance is still open, its Decline takes over the loss. Otherwise nobody else
	// does, and the game is released from its pause and lost here.
	auto* offer = PopupManager::Find<UISecondChance>();
	OnHideAnimation();
	if (offer) return offer->Decline();
	GamePlayManager::Instance()->UnPause();
	GamePlayManager::Instance()->HandleGameLose();
}
