#include "engine/Template.h"
#include "game/Features.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/upgrades/UpgradeClaimController.h"
#include "game/upgrades/UpgradeController.h"
#include "game/upgrades/UpgradeConvertController.h"
#include "game/upgrades/UpgradeDropDownController.h"

static bool ShowUpgrades() { return UpgradeManager::CanAutoShowUpgrade() && UpgradeController::Open(); }
static bool ShowDelivered() { return UpgradeClaimController::OpenIfDelivered(GamePlayManager::currentHotel); }

void RegisterUpgrades() {
	Templates::Know<UpgradeClaimController, UpgradeController, UpgradeConvertController, UpgradeDetailController,
		UpgradeDropDownController, UpgradeItem, UpgradePoints, UpgradePropertyItem>();
	MapButtons::Add({.name = "btnUpgrade",
		.icon = "wrench",
		.order = 10,
		.onTap = UpgradeController::Open,
		.hasRedDot = [] { return UpgradeUtils::CanMakeUpgrade(GamePlayManager::currentHotel); },
		.opensAt = [] { return TableManager::Get().tableGlobal->upgradeUnlock; }});
	MapController::AddAutoPopup(8, ShowUpgrades);
	MapController::AddAutoPopup(9, ShowDelivered, true);
}
