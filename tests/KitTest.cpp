/*
 * Drives the parts that popups share through a scripted player: a price button, a countdown and a
 * row of tabs. Each test opens a popup or overlay, lets game time pass with Wait and compares what
 * is shown with the balances or callbacks behind it.
 */
#include <gtest/gtest.h>
#include "game/level/popups/BuyBoostController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/player/Countdown.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/Tabs.h"
#include "game/ui/UIUtils.h"
#include "tests/ScriptedPlayer.h"

// The pieces that many popups are made of.
struct KitTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override { player.WaitForMap(1, 20); }
};

TEST_F(KitTest, APriceIsPaidOnceByWhoHasTheGems) {
	CurrencyManager::SetGem(0);
	CurrencyManager::SetBooster(BoostType::Genie, 0);
	PriceButton& button = *BuyBoostController::Open(BoostType::Genie)->btnBuy;
	player.Wait(.6);
	EXPECT_EQ(button.txtPrice->colour, button.tooDear);
	player.Tap("btnBuy");
	EXPECT_EQ(player.Read("UISmallIAP(Clone)/txtTitle"), "Gems you still need: " + std::to_string(button.price.gems));
	CurrencyManager::SetGem(1000);
	player.Wait(.1);
	EXPECT_EQ(button.txtPrice->colour, Text().colour);
	int left = 1000 - button.price.gems;
	button.Tap();
	// Lands while the popup is closing. The balance may fall by one price only, so left is worked
	// out before the first tap.
	button.Tap(); // the popup leaves
	EXPECT_EQ(CurrencyManager::GetGem(), left);
	EXPECT_GT(CurrencyManager::GetBoosterQuantity(BoostType::Genie), 0);
}

TEST_F(KitTest, ACountdownEndsWhileItIsWatched) {
	CurrencyManager::AddBoostUnlimit(BoostType::SuperStaff, 3);
	LevelGoalController::Open(20);
	player.Wait(1);
	EXPECT_TRUE(player.Sees("superStaff/timeLeft"));
	EXPECT_FALSE(player.Sees("superStaff/quantityRoot"));
	// One of the three seconds had passed, so 3.5 are over now and the quantity must be back.
	player.Wait(2.5);
	EXPECT_FALSE(player.Sees("superStaff/timeLeft"));
	EXPECT_TRUE(player.Sees("superStaff/quantityRoot"));

	int seconds = 2, ends = 0;
	player.Find("superStaff")
		.Get<Countdown>()
		->Start([&] { return seconds; },
			[&] {
				++ends;
				// Closes the popup that holds this very countdown, from inside its own callback;
				// ends must still stay at 1.
				PopupManager::CloseAllPopups();
			});
	player.Wait(1);
	EXPECT_EQ(player.Read("superStaff/txtTimeLeft"), "02");
	seconds = 0;
	player.Wait(1);
	EXPECT_EQ(ends, 1);
	EXPECT_FALSE(player.Sees("superStaff"));
}

TEST_F(KitTest, ATabShowsItsPage) {
	Tabs& tabs = *UIUtils::OpenOverlay("prefabs/kit/Parts")->GetBelow<Tabs>();
	int changes = 0;
	tabs.onChoose = [&] { ++changes; };
	EXPECT_TRUE(player.Sees("hotelPage"));
	EXPECT_FALSE(player.Sees("staffPage"));
	// The second tap hits the tab that is already chosen, which must not call onChoose again.
	for (int tap = 0; tap < 2; ++tap) player.Tap("tabs/Tab"); // the last one
	EXPECT_FALSE(player.Sees("hotelPage"));
	EXPECT_TRUE(player.Sees("staffPage"));
	EXPECT_TRUE(tabs.tabs[1]->On() && !tabs.tabs[0]->On());
	EXPECT_EQ(changes, 1);
}
