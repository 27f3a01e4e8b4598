/*
 * Keeps the hearts of the tulip ladder and the world tour, each in its own store under the same
 * name.
 */
#include "game/data/LadderStores.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"

static void SetHeartsOf(DataItemBase& store, int value) {
	store.SetInt("heart", value);
	// Fired after the value is stored, so listeners that read it get the new one.
	EventManager::Fire(HeartChangeEvent{});
}
int DataTulip::Hearts() { return GetInt("heart", TableManager::Get().tableGlobal->heartMaxTulip); }
void DataTulip::SetHearts(int value) { SetHeartsOf(*this, value); }
int DataWorldTour::Hearts() { return GetInt("heart", TableManager::Get().tableGlobal->heartMax); }
void DataWorldTour::SetHearts(int value) { SetHeartsOf(*this, value); }
