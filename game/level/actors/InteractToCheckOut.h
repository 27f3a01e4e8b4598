#pragma once
#include "game/level/actors/DeskItem.h"

// Where guests pay when they leave.
class InteractToCheckOut : public DeskItem {
protected:
	void DoWork() override;
};
