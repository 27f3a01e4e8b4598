#include <gtest/gtest.h>
#include "game/base/InternetManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/PracticeShop.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// Offers that come and go on the map, on a clock that the test sets.
struct PacksTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
		player.WaitForMap();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	// What opens when the player comes back after so many hours, and the offers' buttons then, with the time that they show.
	std::string ComeBack(int hotel, int level, double hours = 0) {
		player.LetTimePass(hours * 3600);
		player.Restart();
		player.WaitForMap(hotel, level);
		std::string seen = player.LookAround();
		return seen + Buttons();
	}
	std::string Buttons() {
		player.Wait(1.1);
		std::string shown = "|";
		for (std::string button : {"btnBeginner"}) {
			if (!player.Sees(button)) continue;
			bool ends = player.Sees(button + "/txtTimeLeft");
			shown += " " + button + (ends ? " " + player.Read(button + "/txtTimeLeft") : "");
		}
		return shown;
	}
	void Buy(const std::string& button = "btnBuy") {
		player.Wait(.6);
		player.Tap(button);
		player.Wait(.6);
		player.Tap("btnPay");
		player.WaitFor("UIGiftBox(Clone)/txtTap");
		player.TapAt({700, -300});
		player.Wait(3);
	}
};

TEST_F(PacksTest, TheBeginnerPackCanBeHadForADay) {
	EXPECT_EQ(ComeBack(1, 10), "|");
	EXPECT_EQ(ComeBack(1, 11), "UIBeginnerPack | btnBeginner 23h 59m");
	EXPECT_EQ(ComeBack(1, 11, 22), "| btnBeginner 01h 59m");
	player.Tap("btnBeginner");
	player.Picture("beginner-pack");
	EXPECT_EQ(player.LookAround(), "UIBeginnerPack ");
	EXPECT_EQ(ComeBack(1, 12, 2), "|");
	EXPECT_EQ(ComeBack(1, 12, -30), "| btnBeginner 01d 05h"); // the clock was set back
	player.Tap("btnBeginner");
	Buy();
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	EXPECT_EQ(CurrencyManager::GetGem(), 150);
	EXPECT_EQ(Buttons(), "|");
	EXPECT_EQ(ComeBack(1, 12), "|");
}
