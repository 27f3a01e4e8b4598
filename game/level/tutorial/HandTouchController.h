#pragma once
#include "engine/Object.h"

// A hand that points at the desk when a guest waits there who can be served, and the player hasn't touched the screen for a while.
class HandTouchController : public Component {
public:
	Ref<Object> handIcon;
	Ref<Object> objFocusIn, objFocusOut; // the two ends of the desk
	FIELDS_OF(Component, handIcon, objFocusIn, objFocusOut)

	void Enabled() override;
	void Frame(float seconds) override;

private:
	const Object* WhereToTap() const;
	float idle = 0; // seconds
};
