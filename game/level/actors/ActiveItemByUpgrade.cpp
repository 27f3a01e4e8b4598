/*
 * Shows or hides its object through the scale, which leaves it switched on, whenever it is enabled
 * or an upgrade changes.
 */
#include "game/level/actors/ActiveItemByUpgrade.h"
#include "game/eventbus/EventManager.h"
#include "game/level/APIManager.h"
#include "game/level/actors/ResourceFile.h"

void ActiveItemByUpgrade::Created() {
	// Has to be taken before the first check, which may set the scale to zero.
	startScale = object->scale;
	EventManager::Subscribe<&ActiveItemByUpgrade::OnUpgrade>(this);
}
void ActiveItemByUpgrade::CheckShowItem() {
	bool isThere = ResourceFile::IsUnlock(*object, upgradeConfig);
	if (requireExactlyUpgradeLevel != -1)
		isThere = isThere && APIManager::GetLevelUpgradeByConfigName(upgradeConfig) == requireExactlyUpgradeLevel;
	object->scale = isThere != invert ? startScale : Vec2();
}
