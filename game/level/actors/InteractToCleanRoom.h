#pragma once
#include "game/level/actors/RoomService.h"
#include "game/level/actors/ShowFoodTimer.h"

// The waiter cleans the room after its guest has left.
class InteractToCleanRoom : public RoomService {
public:
	std::string handRequireItem; // the tool
	Ref<ShowFoodTimer> timer;
	FIELDS_OF(RoomService, handRequireItem, timer)
	InteractToCleanRoom() : RoomService(ItemStatus::Dirty, ItemStatus::Free) {}

	void OnUsingGenie(); // it is clean at once
	void Enabled() override;
	void Disabled() override;

protected:
	std::string ItemRequired() const override { return handRequireItem; }
	void Serve() override;

private:
	void FinishWork();
	void CleanRoom();
};
