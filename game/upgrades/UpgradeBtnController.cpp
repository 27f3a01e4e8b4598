/*
 * Shows the button to the upgrades once the feature is unlocked, opens the list on a tap, and
 * judges the dot anew at the start and on every UpgradeItemEvent.
 */
#include "game/upgrades/UpgradeBtnController.h"
#include "game/core/GameUtils.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/upgrades/UpgradeController.h"

void UpgradeBtnController::Started() {
	// The unlock is looked up only here; later events refresh the dot alone.
	object->SetActive(GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->upgradeUnlock));
	Get<Button>()->OnTap([] { UpgradeController::Open(); });
	EventManager::Subscribe<&UpgradeBtnController::OnUpgradeItem>(this);
	UpdateRedDot();
}
void UpgradeBtnController::UpdateRedDot() { redDot->SetActive(CanUpgrade()); }

bool UpgradeBtnController::CanUpgrade() {
	int hotel = GamePlayManager::currentHotel;
	return UpgradeUtils::CanMakeUpgrade(hotel, true) && !UpgradeUtils::IsFullUpgrade(hotel, true);
}
