/*
 * Adds sweets to the save and reports it; the event is fired last, so listeners already find the
 * new total.
 */
#include "game/collections/lanterns/DataHalloween.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"

void DataHalloween::AddCandy(int numCandy, const AnalyticsData& data, bool raiseEvent) {
	Candy += numCandy;
	GameAnalytics::TrackEvent("HALLOWEEN_CANDY_CHANGE", data);
	if (raiseEvent) EventManager::Fire(EventHalloween::CandyChangeEvent{});
}
