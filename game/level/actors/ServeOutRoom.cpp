/*
 * Serves a guest outside the rooms, either the one at this very place or the one LineItem finds,
 * and then removes the taps left on the place.
 */
#include "game/level/actors/ServeOutRoom.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/PlayerController.h"

CustomerController* ServeOutRoom::Guest() const {
	return findCusById ? CustomerManager::Instance()->GetSpecialCusInPos(nameCodeManagerCus, PositionId()) : LineItem::Guest();
}
std::optional<std::string> ServeOutRoom::ItemRequired() const {
	CustomerController* guest = Guest();
	return guest ? std::optional(guest->CurrentFood().nameCode) : std::nullopt;
}
void ServeOutRoom::DoWork() {
	UseItem();
	Guest()->Serve();
	PlayerController::Instance()->RemoveCachePositionWithId(PositionId());
}
