/*
 * Keeps the puffs in step with whether the event is available, by asking on a repeating timer and
 * at each map change event.
 */
#include "game/contests/ticket/GoldenTicketSteam.h"
#include "game/base/ComponentExtensions.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/eventbus/EventManager.h"

void GoldenTicketSteam::Started() {
	EventManager::Subscribe<&GoldenTicketSteam::OnMapChange>(this);
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Refresh(); }, 0, 1);
}
void GoldenTicketSteam::Refresh() { puffs->SetActive(GoldenTicket::GoldenTicketManager::IsEventAvailable()); }
