/*
 * Fills the backpack with boosters and cards, then photographs it as it opens, with a card
 * selected and after a conversion. The boosters have to be set before the first popup opens.
 */
#include "game/economy/backpack/UIBackPack.h"
#include "game/player/CurrencyManager.h"
#include "tools/pictures/Photographer.h"

static const Pictures backPack("backpack", 1, 13, [](Photographer& player) {
	constexpr std::pair<BoostType, int> contents[]{{BoostType::SuperStaff, 3}, {BoostType::Rocket, 1},
		{BoostType::SuperMachines, 12}, {BoostType::CardGenie, 15}, {BoostType::CardSuperStaff, 4}};
	for (auto& [what, number] : contents) CurrencyManager::SetBooster(what, number);
	player.Show("backpack", [] { UIBackPack::Open(); });
	player.Show("backpack-cards", [] { UIBackPack::Open()->AutoSelectItem(RewardType::CardGenie); });
	player.Show("backpack-converted", [&] {
		UIBackPack::Open()->AutoSelectItem(RewardType::CardGenie);
		// Gives the popup time to open before the button is tapped.
		player.Wait(.6);
		player.Tap("btnConvert");
	});
});
