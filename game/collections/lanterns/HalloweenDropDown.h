#pragma once
#include "engine/ui/Text.h"

// Before a level: how many sweets the player has, and what the last win brought.
class HalloweenDropDown : public Component {
public:
	Ref<Text> txtQuantity, txtAddAmount;
	Ref<Object> flyObject;
	float delayShow = 2.5f;
	FIELDS_OF(Component, txtQuantity, txtAddAmount, flyObject, delayShow)

	void Show();
};
