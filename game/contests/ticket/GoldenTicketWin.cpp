/*
 * Shows the last win's steam once, when started, and hides it at zero.
 */
#include "game/contests/ticket/GoldenTicketWin.h"
#include "game/contests/ticket/GoldenTicketManager.h"

void GoldenTicketWin::Started() {
	int steam = GoldenTicket::GoldenTicketManager::GetLastWin();
	goldenTicket->SetActive(steam > 0);
	txtGoldenTicket->text = "+" + std::to_string(steam);
}
