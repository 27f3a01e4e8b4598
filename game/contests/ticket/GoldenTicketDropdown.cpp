/*
 * Shows the points that a win would bring after the present number of losses, and leads to the
 * ticket's popup, unless a level is being played or the event is over.
 */
#include "game/contests/ticket/GoldenTicketDropdown.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/contests/ticket/UIGoldenTicket.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

using namespace GoldenTicket;

void GoldenTicketDropdown::Init(bool isHardLevel) {
	txtScore->text = "+" + std::to_string(GoldenTicketManager::GetScorePerLoss(isHardLevel));
	btnGoldenTicket->OnTap([this] { OnClickBtnGoldenTicket(); });
}
void GoldenTicketDropdown::OnClickBtnGoldenTicket() {
	if (GamePlayManager::inGame) return;
	if (!GoldenTicketManager::HasTimeEvent()) return UIUtils::ShowTipPopup({.message = "GoldenTicket/event_ended"});
	// The goal popup is closed first, so that it doesn't stay open beneath the next one.
	if (auto* goal = PopupManager::Find<LevelGoalController>()) goal->OnClickBtnClose();
	UIGoldenTicket::Open();
}
