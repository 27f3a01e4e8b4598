/*
 * Brings a room's guest its order, or the bag as long as that has an order of its own. The bag
 * goes first in each method, so the tap, the item asked for and the work agree.
 */
#include "game/level/actors/ServeInRoom.h"
#include "game/level/actors/BagOrderItem.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/actors/PlayerController.h"

static BagOrderItem* OpenBag(const InteractToMove& room) {
	BagOrderItem* bag = room.Bag();
	return bag && bag->HasOrder() ? bag : nullptr;
}
bool ServeInRoom::TakesTap() const { return OpenBag(Room()) || RoomService::TakesTap(); }

std::optional<std::string> ServeInRoom::ItemRequired() const {
	if (auto* bag = OpenBag(Room())) return bag->GetBagName();
	CustomerController* guest = CustomerManager::Instance()->GetCusInRoomId(PositionId());
	return guest ? std::optional(guest->CurrentFood().nameCode) : std::nullopt;
}
void ServeInRoom::DoWork() {
	// Closing the order changes what ItemRequired names, so the item is used up first.
	UseItem();
	if (auto* bag = OpenBag(Room()))
		bag->SetStatusOrderDone();
	else
		CustomerManager::Instance()->GetCusInRoomId(PositionId())->Serve();
	// The other taps on the room are used up, but those with the broom: they mean what the guest leaves behind.
	PlayerController& waiter = *PlayerController::Instance();
	auto* cleaning = Get<InteractToCleanRoom>();
	if (!cleaning) return waiter.RemoveCachePositionWithId(PositionId());
	const std::string& broom = cleaning->handRequireItem;
	// With the broom already in hand, the room's taps all stay. Otherwise the call is also told
	// where the broom is kept.
	if (!waiter.CheckHasItem(broom))
		waiter.RemoveCachePositionWithId(PositionId(), InteractItemManager::Instance()->GetPlaceOf(broom));
}
