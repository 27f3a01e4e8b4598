/*
 * Fills a stop with its number, sign and two presents, and redraws them. Level 0 is the start,
 * with no number and its own sign.
 */
#include "game/contests/ticket/TicketItemCol.h"
#include "game/contests/ticket/DataGoldenTicket.h"

using namespace GoldenTicket;

void TicketItemCol::InitUI(const LevelConfig& stop) {
	level = stop.level;
	txtLevel->text = level ? std::to_string(level) : "";
	golden->Init(TicketType::GOLDEN, stop);
	free->Init(TicketType::FREE, stop);
	Refresh();
}
void TicketItemCol::Refresh() {
	bool isReached = level < dataGoldenTicket.AnimLevel;
	imgStar->sprite = !level ? "stop-sign-start" : isReached ? "stop-sign" : "stop-sign-off";
	golden->Refresh();
	free->Refresh();
}
