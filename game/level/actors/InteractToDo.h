#pragma once
#include "game/level/actors/InteractToPickUp.h"

// A machine: the waiter works at it for a while, then takes what it made.
class InteractToDo : public InteractToPickUp {
public:
	Ref<Object> itemShowWhenDoing;
	FIELDS_OF(InteractToPickUp, itemShowWhenDoing)

	void Enabled() override;

protected:
	void Prepare() override;
};
