#pragma once
#include "game/level/actors/HotelRecords.h"
#include "game/level/actors/InteractItemBase.h"

// A room as its guest uses it.
class GuestRoom : public InteractItemBase {
public:
	virtual RoomInfor Infor() const = 0;
	// Order: the guest wants something. CheckIn: it doesn't. Dirty: it left. The room shows the same.
	virtual void ChangeStatus(ItemStatus status) = 0;
	// The guest lies in the bed, where it isn't seen otherwise, until GetUp. `asleep` also puts the light out.
	virtual void LieDown(const std::string& drawing, bool asleep) = 0;
	virtual void GetUp() = 0;
};
