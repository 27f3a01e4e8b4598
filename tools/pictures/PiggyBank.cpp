/*
 * Registers the set "piggy-bank": the popup with 30, 85 and 110 gems written to the save, then
 * once more with its explanation.
 */
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/economy/piggy/PiggyBankManager.h"
#include "game/economy/piggy/UIPiggyBank.h"
#include "tools/pictures/Photographer.h"

static const Pictures piggyBank("piggy-bank", 1, 13, [](Photographer& player) {
	auto fill = [](int gems) {
		DataManager::Get().common.SetInt("pg_qty", gems);
		PiggyBankManager::AddAmount(false);
		UIPiggyBank::Open();
	};
	player.Show("piggy-bank", [=] { fill(30); });
	player.Show("piggy-bank-enough", [=] { fill(85); });
	player.Show("piggy-bank-full", [=] { fill(110); });
	// Opens without fill, so the amount is still the one left by fill(110).
	player.Show("piggy-bank-explained", [=, &player] {
		UIPiggyBank::Open();
		player.Wait(.6);
		player.Tap("btnInfor");
	});
});
