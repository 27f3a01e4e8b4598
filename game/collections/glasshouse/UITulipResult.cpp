/*
 * Shows how a level of the event ended, and then leads to the map: after closing, or at once if
 * the popup can't be opened, so that nobody is left in a finished level.
 */
#include "game/collections/glasshouse/UITulipResult.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/LevelItem.h"
#include "game/level/GamePlayManager.h"
#include "game/ui/PopupManager.h"

using namespace EventTulip;

void UITulipResult::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnOk->OnTap([this] { OnClickBtnClose(); });
}
void UITulipResult::OnClickBtnClose() {
	OnHideAnimation();
	GamePlayManager::ReturnToMap();
}

void UIGameWinTulip::Open() {
	if (!PopupManager::Open<UIGameWinTulip>("Prefabs/UI/EventTulip/UIGameWinTulip")) GamePlayManager::ReturnToMap();
}
void UIGameWinTulip::OnShow() {
	// The levels and the text are filled in before the base class shows the popup.
	LevelItem::ShowAll(*rootLevel, GamePlayManager::currentLevel, LevelItem::After::Win);
	// A win that also completed the stage has its own words.
	txtMsg->Show(APIManager::stageWon ? "TulipEvent/won_stage" : "TulipEvent/won_text");
	UIPopup::OnShow();
}

void UIGameLoseTulip::Open() {
	if (!PopupManager::Open<UIGameLoseTulip>("Prefabs/UI/EventTulip/UIGameLoseTulip")) GamePlayManager::ReturnToMap();
}
void UIGameLoseTulip::OnShow() {
	LevelItem::ShowAll(*rootLevel, GamePlayManager::currentLevel, LevelItem::After::Loss);
	UIPopup::OnShow();
}
