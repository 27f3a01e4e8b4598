#pragma once
#include "game/level/actors/StaffItem.h"

// The waiter takes something here. There is always enough.
class InteractToPickUp : public StaffItem {
public:
	std::string itemTake;                     // its name code
	bool focusRoomDirtyWhileHandFull = false; // it is for cleaning: who has one and comes for more is shown where to go
	FIELDS_OF(StaffItem, itemTake, focusRoomDirtyWhileHandFull)

protected:
	void DoWork() override;
	virtual void Prepare() { SetFoodToPlayer(); } // a hand is free
	void SetFoodToPlayer();
};
