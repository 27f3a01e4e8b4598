/*
 * Photographs the upgrades in the kitchen's own popup and beside a level's goal. The coins are set
 * before each purchase, so that one picture doesn't depend on what another has spent.
 */
#include "game/level/popups/LevelGoalController.h"
#include "game/player/CurrencyManager.h"
#include "game/upgrades/UpgradeController.h"
#include "game/upgrades/UpgradeShop.h"
#include "tools/pictures/Photographer.h"

static const Pictures upgrades("upgrades", 1, 13, [](Photographer& player) {
	auto show = [](int item) { UpgradeController::Open()->AutoSelectItem(item); };
	auto order = [=](int item) {
		CurrencyManager::SetCoin(1, 1250);
		// Takes whatever step comes next for the item, at its own price.
		const UpgradeData& next = *UpgradeSteps(1, item).next;
		UpgradeShop::Buy(1, next, *UpgradeShop::PriceOf(1, next));
		show(item);
	};
	auto payInGems = [=, &player] {
		// Few coins, so that the button leads to paying in gems.
		CurrencyManager::SetCoin(1, 100);
		show(1);
		player.Wait(.6);
		player.Tap("btnUpgrade");
	};
	player.Show("upgrade", [=] { show(4); });
	player.Show("upgrade-gems", payInGems);
	player.Show("upgrade-ordered", [=] { order(3); });
	auto showBeside = [&] {
		LevelGoalController::Open(13);
		player.Wait(1);
		player.Find("upgradeSideBar").Get<UpgradeDetailController>()->Select(1, 3);
	};
	player.Show("goal-delivery", showBeside);
	player.Show(
		"upgrade-delivered", [=] { order(2); }, 5);
});
