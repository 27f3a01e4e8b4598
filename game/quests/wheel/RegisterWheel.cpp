/*
 * Puts the lucky wheel on the map and lets tutorials wait for a free turn, open the popup and
 * press its button.
 */
#include "engine/Template.h"
#include "game/map/MapButtons.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/quests/wheel/SpinController.h"
#include "game/quests/wheel/SpinManager.h"
#include "game/quests/wheel/TableSpinWheel.h"

static bool IsFree() {
	// The price follows from the saved count of turns, so yesterday's count has to go before
	// asking.
	SpinManager::CheckResetNewDay();
	return SpinManager::GetPriceToSpin() == 0;
}

void RegisterWheel() {
	Templates::Know<SpinController, SpinItem>();
	MapButtons::Add({.name = "btnSpin",
		.icon = "spin_wheel",
		.order = 36,
		.onTap = SpinController::Open,
		.isShown = SpinManager::IsThere,
		.hasRedDot = IsFree,
		.opensAt = [] { return tableSpin->unlockData; }});
	TutorialMapManager::AddCondition("mtut_spin", [] { return SpinManager::IsThere() && IsFree(); });
	TutorialMapManager::AddAction("open_spinwheel", SpinController::Open);
	TutorialMapManager::AddAction("start_spin_wheel", [] {
		// With the popup closed this step does nothing.
		if (auto* popup = PopupManager::Find<SpinController>()) popup->OnClickBtnSpin();
	});
}
