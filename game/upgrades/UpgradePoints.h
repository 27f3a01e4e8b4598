#pragma once
#include "engine/Tween.h"
#include "game/level/UpgradeSteps.h"

// A dot for each level above the first. The one that is on its way blinks.
class UpgradePoints : public Component {
public:
	int size = 22; // or 30
	FIELDS_OF(Component, size)

	void Show(const UpgradeSteps& steps);

private:
	void Blink(int dot); // -1: none

	int blinking = -1;
	Tween blink;
};
