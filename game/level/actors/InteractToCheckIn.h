#pragma once
#include "game/level/actors/DeskItem.h"

// Where guests ask for a room: the receptionist talks with the first one, and all rooms show whether they are free.
class InteractToCheckIn : public DeskItem {
protected:
	CustomerController* Guest() const override;
	void Serve(CustomerController& guest) override;
};
