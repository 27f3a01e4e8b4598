/*
 * Closes to go on, or to end the run; quitting waits in hideCallBack, which checks that the game
 * still exists.
 */
#include "game/minigames/common/PausePanel.h"
#include "game/ui/PopupManager.h"

void PausePanel::Open(IMiniGame& newGame) {
	if (auto* panel = PopupManager::Open<PausePanel>("Prefabs/UI/MiniGame/UIPause")) panel->game = &newGame;
}
void PausePanel::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnContinue->OnTap([this] { OnHideAnimation(); });
	btnQuit->OnTap([this] {
		hideCallBack = [game = game] {
			if (game) game->OnClickBtnQuit();
		};
		OnHideAnimation();
	});
}
