#pragma once
#include "game/eventbus/MapEvents.h"
#include "game/upgrades/UpgradeDetailController.h"

// Beside the popups before and after a level: the upgrade that would help most now, to be bought right there. The popup makes room
// for it. It isn't there while there is nothing to recommend.
class UpgradeDropDownController : public Component {
public:
	Ref<Object> itemRoot;
	Ref<UpgradeDetailController> upgradeSideBar;
	Ref<Button> btnUpgrades; // leads to all others
	FIELDS_OF(Component, itemRoot, upgradeSideBar, btnUpgrades)

	void Created() override;
	void Started() override;
	void OnBuy(UpgradeItemEvent) {
		Refresh();
		ShowDelivered();
	}
	void OnClaim(UpgradeUpdateUiEvent) { Recommend(); }

private:
	bool Recommend(); // false: there is nothing
	void Refresh();
	void ShowDelivered();
};
