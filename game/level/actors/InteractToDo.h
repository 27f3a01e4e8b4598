#pragma once
#include "game/level/actors/InteractToPickUp.h"
#include "game/level/actors/ShowFoodTimer.h"

// A machine: the waiter works at it for a while, then takes what it made.
class InteractToDo : public InteractToPickUp {
public:
	Ref<ShowFoodTimer> timer;
	Ref<Object> itemShowWhenDoing;
	FIELDS_OF(InteractToPickUp, timer, itemShowWhenDoing)

	void Enabled() override;

protected:
	void Prepare() override;
};
