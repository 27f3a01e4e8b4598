/*
 * Asks for confirmation before a level is left. The message and the heart icon come from the
 * current LevelMode. Yes reports, charges the heart through Pay and returns to the map; no, the X
 * and a tap outside all lead back to the pause popup.
 */
#include "game/level/popups/UILoseHeart.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelMode.h"
#include "game/level/LevelReport.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/level/popups/UIGamePause.h"
#include "game/ui/PopupManager.h"

UILoseHeart* UILoseHeart::Open() { return PopupManager::Open<UILoseHeart>("Prefabs/UI/GamePlay/UILoseHeart"); }

void UILoseHeart::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnYes->OnTap([this] { OnClickBtnYes(); });
	btnNo->OnTap([this] { OnClickBtnNo(); });
	const LevelMode& mode = LevelMode::Current();
	if (mode.hearts) iconHeart->sprite = mode.hearts->icon;
	// A mode without hearts counts as free, just like unlimited hearts.
	bool isFree = !mode.hearts || mode.hearts->IsUnLimit();
	txtMsg->Show(isFree ? mode.leaveFreeText : mode.leaveText, mode.leaveParameters ? mode.leaveParameters() : TextParameters());
}

void UILoseHeart::SetTouchable(bool on) {
	UIPopup::SetTouchable(on);
	btnYes->locked = !on;
}

void UILoseHeart::Pay() {
	if (!GamePlayManager::inGame || GamePlayManager::hasGameResult) return; // it was paid for
	// Clearing inGame makes a further call return above, so one level costs one heart at most.
	GamePlayManager::inGame = false;
	if (Hearts* hearts = LevelMode::Current().hearts) hearts->Minus();
}

void UILoseHeart::OnClickBtnYes() {
	// If the bubble is shown, the tap ends here: nothing is charged and the popup stays.
	if (UIEventMissOut::CheckShowBubble()) return;
	const LevelMode& mode = LevelMode::Current();
	if (mode.leaveReport) GameAnalytics::TrackEventGamePlayOld(mode.leaveReport, LevelReport());
	Pay();
	if (mode.givenUp) mode.givenUp();
	OnHideAnimation();
	GamePlayManager::ReturnToMap();
}
void UILoseHeart::OnClickBtnNo() {
	GameAnalytics::TrackEventGamePlay("LoseHeartBtnNo");
	OnHideAnimation();
	UIGamePause::Open();
}
