#pragma once
#include "engine/ui/Button.h"
#include "game/eventbus/MapEvents.h"

// Leads to the upgrades from the popups around a level. It has a dot while the player can pay for one.
class UpgradeBtnController : public Component {
public:
	Ref<Object> redDot;
	FIELDS_OF(Component, redDot)

	static bool CanUpgrade(); // there is one to buy, and the money for it

	void Started() override;
	void OnUpgradeItem(UpgradeItemEvent) { UpdateRedDot(); }

private:
	void UpdateRedDot();
};
