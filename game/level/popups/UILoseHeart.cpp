#include "game/level/popups/UILoseHeart.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/LevelReport.h"
#include "game/level/popups/UIGamePause.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"

UILoseHeart* UILoseHeart::Open() { return PopupManager::Open<UILoseHeart>("Prefabs/UI/GamePlay/UILoseHeart"); }

void UILoseHeart::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnYes->OnTap([this] { OnClickBtnYes(); });
	btnNo->OnTap([this] { OnClickBtnNo(); });
	txtMsg->Show(HeartManager::IsUnLimit() ? "LoseHeart/free" : "LoseHeart/text");
}

void UILoseHeart::Pay() {
	if (!GamePlayManager::inGame || GamePlayManager::hasGameResult) return; // it was paid for
	GamePlayManager::inGame = false;
	HeartManager::Minus();
}

void UILoseHeart::OnClickBtnYes() {
	GameAnalytics::TrackEventGamePlayOld("BackMap", LevelReport());
	Pay();
	LevelManager::OnGiveUp();
	OnHideAnimation();
	GamePlayManager::ReturnToMap();
}
void UILoseHeart::OnClickBtnNo() {
	GameAnalytics::TrackEventGamePlay("LoseHeartBtnNo");
	OnHideAnimation();
	UIGamePause::Open();
}
