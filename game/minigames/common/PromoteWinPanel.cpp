/*
 * Pays for a solved promote board when the panel opens, and leaves the game after the claim. Open
 * grants the reward once per run, guarded by run.isPaid, even if no panel could be made. The claim
 * button just starts the flight to the top bar and lets the panel hide, with QuitGamePromote as
 * its hideCallBack.
 */
#include "game/minigames/common/PromoteWinPanel.h"
#include "game/data/TableManager.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/minigames/hub/MiniGamePromote.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

void PromoteWinPanel::Open(IMiniGame& game) {
	auto& rewards = TableManager::Get().tableGlobal->rewardMiniGamePromote;
	auto* panel = PopupManager::Open<PromoteWinPanel>("Prefabs/UI/MiniGame/UIPromoteWin");
	if (panel) TopBarManager::ShowTopBar(*panel, {.items = {TopBarItem::Gem}}); // with what the player had
	if (!std::exchange(game.run.isPaid, true)) {
		MiniGamePromote::SetKeyPlayMiniGame();
		const AnalyticsData report{{"score", game.run.score}, {"level", game.GetLevelReached()},
			{"detail", game.rules.claimDetail}, {"change_type", "REWARD_END_MINIGAME"}};
		GameUtils::SaveListGameRewardItem(rewards, !panel, report);
		GameAnalytics::TrackEvent(game.rules.claimReport, report);
	}
	if (!panel) return MiniGameController::QuitGamePromote();
	panel->rewardArrow->SetUIData(rewards, false);
}
void PromoteWinPanel::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnClaim->OnTap([this] { OnClickBtnClaim(); });
}
void PromoteWinPanel::OnClickBtnClaim() {
	// The first tap makes the button unusable, so a second one can't start another flight.
	if (!std::exchange(btnClaim->usable, false)) return;
	rewardArrow->FlyToTopbar();
	hideCallBack = MiniGameController::QuitGamePromote;
	Later(this, 1.6f, [this] { OnHideAnimation(); }).Real();
}
