#pragma once
#include "engine/ui/Text.h"
#include "game/level/UpgradeSteps.h"

ENUM(Upgrade_Property, Production_Time, Tidying_Time, Food_Price, Bonus_Patience, Checkin_Cost, Checkout_Cost, Quantity)

// One value of a thing, and what its next level makes of it. It is there only if that level changes it.
class UpgradePropertyItem : public Component {
public:
	Upgrade_Property property = Upgrade_Property::Production_Time;
	Ref<Text> txtBefore, txtAfter;
	Ref<Object> arrow;
	FIELDS_OF(Component, property, txtBefore, txtAfter, arrow)

	void Show(const UpgradeSteps& steps);
};
