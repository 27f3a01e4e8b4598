/*
 * Presents the hunt with its prize and the time left to join, and starts it when the player taps.
 * The tap sets the round's data, then goes on to the popup that gathers the players, which leads
 * to the hunt itself.
 */
#include "game/collections/treasure/PopupFindingTreasureIntro.h"
#include "game/base/InternetManager.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/collections/treasure/PopupFindingPlayers.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

using namespace EventFindingTreasure;

UIPopup* PopupFindingTreasureIntro::Open() {
	return PopupManager::Open<PopupFindingTreasureIntro>("Prefabs/UI/EventFindingTreasurePopups/PopupFindingTreasureIntro");
}

void PopupFindingTreasureIntro::OnShow() {
	txtDesc->Show("FindTreasure/intro_content_2", {{"LEVEL", std::to_string(FindingTreasureManager::Chest)}});
	txtTotalPrize->text = std::to_string(FindingTreasureManager::GetConfigs().totalRewards);
	countdown->Start(FindingTreasureManager::GetEventTimeLeft);
	UIPopup::OnShow();
}
void PopupFindingTreasureIntro::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnStart->OnTap([this] { OnClickStart(); });
}
void PopupFindingTreasureIntro::OnClickStart() {
	// Comes before the lock, so that he can tap again once he is online.
	if (!InternetManager::HasInternet()) return UIUtils::NoInternetConnection();
	// One tap, one round: a second would set the round's data again.
	btnStart->locked = true;
	OnHideAnimation();
	FindingTreasureManager::SetDataOnStartRound();
	PopupFindingPlayers::Open();
}
