#pragma once
#include "game/level/actors/StaffItem.h"

// The waiter takes something here. There is always enough, unless it has pieces: see ActiveChildByUpgrade.
class InteractToPickUp : public StaffItem {
public:
	std::string itemTake;                     // its name code
	bool focusRoomDirtyWhileHandFull = false; // it is for cleaning: who has one and comes for more is shown where to go
	int touchHelperId = -1;                   // the place to point at when there is nothing left
	FIELDS_OF(StaffItem, itemTake, focusRoomDirtyWhileHandFull, touchHelperId)
	std::vector<Trade> Trades() const override { return {{itemTake, ""}}; }

protected:
	void DoWork() override;
	virtual void Prepare() { SetFoodToPlayer(itemTake); } // a hand is free
	void SetFoodToPlayer(const std::string& nameCode, bool madeInTime = false);
};
