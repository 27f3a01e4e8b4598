/*
 * Keeps the mini-game tickets by joining the save to the general rules of a growing stock. An
 * unlimited period lets the player in without a ticket and takes none.
 */
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/minigames/DataMiniGame.h"
#include "game/player/GrowingStock.h"

static DataMiniGame& Store() { return dataMiniGame; }
// Built anew for each call from the save and the table. It holds no count of its own, so nothing
// can go stale between calls.
static GrowingStock Stock() {
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	return {Store(), [] { return Store().GetTicket(); }, [](int tickets) { Store().SetInt("ticket", tickets); },
		table.ticketMiniGameMax, table.ticketMiniGameInterval};
}

int TicketMiniGameManager::GetHeart() { return Store().GetTicket(); }
bool TicketMiniGameManager::IsFull() { return Stock().IsFull(); }
bool TicketMiniGameManager::CanPlay() { return IsUnLimit() || GetHeart() > 0; }
void TicketMiniGameManager::Minus() {
	if (!IsUnLimit()) Stock().Take();
}
void TicketMiniGameManager::AddTicket(int num) { Stock().Add(num); }
void TicketMiniGameManager::Regenerate() { Stock().Regenerate(); }
int TicketMiniGameManager::GetTimeRecoverTimeLeft() { return Stock().TimeLeft(); }

bool TicketMiniGameManager::IsUnLimit() { return WaitClock::SecondsUntil(Store().GetString("time_unlimit")) > 0; }
