/*
 * The menu of a paused level. Continue, close and a tap outside all end in GoOn, which resumes
 * play with the chosen boosters and differs only in the report. Quitting depends on the mode.
 */
#include "game/level/popups/UIGamePause.h"
#include "game/base/GameAnalytics.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/UIHelp.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

UIGamePause* UIGamePause::Open() { return PopupManager::Open<UIGamePause>("Prefabs/UI/GamePlay/UIGamePause"); }

void UIGamePause::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	boosterController->CheckRecomentBoost(GamePlayManager::Instance()->currentLevelData, GamePlayManager::currentMode);
	btnContinue->OnTap([this] { GoOn("PauseContinue"); });
	btnQuit->OnTap([this] { OnClickBtnQuit(); });
	if (GamePlayManager::IsEndless()) btnQuit->object->GetBelow<Localised>()->Show("Endless/call_it_a_night");
	btnHelp->OnTap([] {
		AudioManager::PlayButtonAudio();
		UIHelp::Open();
		GameAnalytics::TrackEventGamePlay("ClickHelpButton");
	});
}
void UIGamePause::GoOn(const char* report) {
	GamePlayManager::Instance()->UnPause();
	OnHideAnimation();
	// After UnPause, so the boosters are turned on in a level that runs again.
	boosterController->Use();
	GameAnalytics::TrackEventGamePlay(report);
}
void UIGamePause::OnClickBtnQuit() {
	OnHideAnimation();
	// A level with an end asks through UILoseHeart first, and isn't unpaused here. Endless play
	// skips the question and ends through the usual path of a lost game.
	if (!GamePlayManager::IsEndless()) return void(UILoseHeart::Open());
	GamePlayManager::Instance()->UnPause(); // what he has by now counts
	GamePlayManager::Instance()->HandleGameLose();
}
