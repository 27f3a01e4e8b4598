#pragma once
#include "game/level/actors/DeskItem.h"

// Where guests pay when they leave.
class InteractToCheckOut : public DeskItem {
protected:
	CustomerController* Guest() const override;
	void Serve(CustomerController& guest) override;
};
