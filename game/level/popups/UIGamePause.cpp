#include "game/level/popups/UIGamePause.h"
#include "game/base/GameAnalytics.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelPopups.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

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
