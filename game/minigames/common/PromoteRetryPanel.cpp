/*
 * Offers a lost promote board again through Retry, or leaves the game when closed. If the panel
 * can't open, the game ends at once, or the player would be stuck at a blocked board.
 */
#include "game/minigames/common/PromoteRetryPanel.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/ui/PopupManager.h"

void PromoteRetryPanel::Open(IMiniGame& newGame) {
	auto* panel = PopupManager::Open<PromoteRetryPanel>("Prefabs/UI/MiniGame/UIPromoteRetry");
	if (!panel) return MiniGameController::QuitGamePromote();
	panel->game = &newGame;
}
void PromoteRetryPanel::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnRetry->OnTap([this] {
		if (game) game->Retry();
		OnHideAnimation();
	});
}
void PromoteRetryPanel::OnClickBtnClose() {
	hideCallBack = MiniGameController::QuitGamePromote;
	OnHideAnimation();
}
