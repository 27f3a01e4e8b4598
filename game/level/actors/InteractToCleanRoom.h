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
	std::optional<std::string> ItemRequired() const override;

	void OnTouchButton() override;
	void OnUsingGenie(); // it is clean at once
	void Enabled() override;
	void Disabled() override;

protected:
	void DoWork() override;

private:
	void FinishWork();
	void CleanRoom();
};
