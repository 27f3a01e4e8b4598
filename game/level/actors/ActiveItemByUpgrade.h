#pragma once
#include "engine/Object.h"
#include "game/eventbus/MapEvents.h"

// Something that is seen as soon as an upgrade is there; or, inverted, only before.
class ActiveItemByUpgrade : public Component {
public:
	std::string upgradeConfig;
	int requireExactlyUpgradeLevel = -1; // seen at this level of it alone
	bool invert = false;
	FIELDS_OF(Component, upgradeConfig, requireExactlyUpgradeLevel, invert)

	void CheckShowItem();
	void OnUpgrade(UpgradeUpdateUiEvent) { CheckShowItem(); }
	void Created() override;
	void Enabled() override { CheckShowItem(); }

private:
	Vec2 startScale;
};
