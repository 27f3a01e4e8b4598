#include "game/level/popups/UIGamePause.h"
#include "game/core/AudioManager.h"
#include "game/core/GameAnalytics.h"
#include "game/core/PopupManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelPopups.h"

void UIGamePause::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	boosterController->CheckRecomentBoost(GamePlayManager::Instance()->currentLevelData);
	btnContinue->OnTap([this] { GoOn("PauseContinue"); });
	btnQuit->OnTap([this] { OnClickBtnQuit(); });
	btnHelp->OnTap([] {
		AudioManager::PlayButtonAudio();
		PopupManager::OpenPopup(LevelPopups::UIHelp);
		GameAnalytics::TrackEventGamePlay("ClickHelpButton");
	});
}
void UIGamePause::GoOn(const char* report) {
	GamePlayManager::Instance()->UnPause();
	OnHideAnimation();
	boosterController->Use();
	GameAnalytics::TrackEventGamePlay(report);
}
void UIGamePause::OnClickBtnQuit() {
	OnHideAnimation();
	PopupManager::OpenPopup(LevelPopups::UILoseHeart);
}
