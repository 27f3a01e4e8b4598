#pragma once
#include "game/level/actors/RoomService.h"

// What lies about in a room that its guest has left. The waiter needs a free hand for it, and a place to throw it away: InteractToTrash.
class InteractToCollectGarbage : public RoomService {
public:
	std::string itemTake;
	FIELDS_OF(RoomService, itemTake)
	InteractToCollectGarbage() : RoomService(ItemStatus::Dirty, ItemStatus::Free) {}
	std::optional<std::string> ItemRequired() const override;

	void OnUsingGenie(); // it is gone
	void Enabled() override;
	void Disabled() override;

protected:
	void DoWork() override;
};
