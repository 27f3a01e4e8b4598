/*
 * Plays levels, lets hours pass and taps through the popups to check how the piggy bank fills,
 * runs out of time, is sold and is replaced. Each test starts with SetUp, which brings the player
 * to the map at hotel 1, level 9. Win then adds gems, Button reads the state off the map button,
 * and OpenAndPay buys what has been saved. TearDown fails a test that logged an error.
 */
#include <gtest/gtest.h>
#include "game/base/InternetManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/DataSyncUtils.h"
#include "game/economy/PracticeShop.h"
#include "game/economy/piggy/UIPiggyBank.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/player/CurrencyManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// The piggy bank, on a clock that the test sets.
struct PiggyBankTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
		ComeBack();
	}
	// The text after << is evaluated only when the expectation fails, so an empty list is never
	// indexed.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void Win(int levels, int hardOnes = 0) {
		DataManager::Get().GetDataHotel(1)->StarClaimIndex = 9; // no gifts for stars any more
		for (int i = 0; i < levels; ++i) {
			GamePlayManager::currentLevel = 9;
			GamePlayManager::Instance()->currentLevelData.is_hard = i < hardOnes;
			LevelManager::OnGameWin({});
		}
	}
	std::string Button() {
		player.Wait(1.1);
		if (!player.Sees("btnPiggyBank")) return "";
		std::string time = player.Sees("btnPiggyBank/timeLeft") ? " " + player.Read("btnPiggyBank/txtTimeLeft") : "";
		return player.Read("btnPiggyBank/txtLook") + time;
	}
	std::string ComeBack(double hours = 0) { // what opens by itself
		player.LetTimePass(hours * 3600);
		player.Restart();
		player.WaitForMap(1, 9);
		return player.LookAround();
	}
	void OpenAndPay() {
		player.Wait(1.1);
		player.Tap("btnPiggyBank");
		player.Wait(1);
		player.Tap("btnBuy");
		player.Wait(.6);
		player.Tap("btnPay");
	}
};

TEST_F(PiggyBankTest, FillsWithEachWinAndIsEmptiedInTheEnd) {
	EXPECT_EQ(Button(), "");
	Win(1);
	EXPECT_EQ(Button(), "10");
	// A hard level brings 20 gems instead of 10: 10 + 20 + 4 * 10 = 70.
	Win(5, 1);
	EXPECT_EQ(Button(), "70");
	player.Tap("btnPiggyBank");
	player.Wait(1);
	EXPECT_FALSE(player.Sees("btnBuy"));
	player.Tap("btnBuyDis");
	player.Wait(.6);
	EXPECT_EQ(player.Read("UIMsgBox(Clone)/txtMessage"), "It still lacks 10 gems. Win some levels to fill it!");
	player.LookAround();
	// Adds 2 * 20 + 2 * 10 to the 70, which is enough to fill it. From now on 48 hours run, and a
	// further win doesn't start them again: 40 hours later not quite 8 are left.
	Win(4, 2);
	EXPECT_EQ(Button(), "full 1d 23h");
	Win(1);
	EXPECT_EQ(ComeBack(40), "");
	DataManager::Get().GetDataHotel(1)->SetLevel(9);
	for (std::string opens : {"UIPiggyBank ", ""}) {
		GamePlayManager::ReturnToMap();
		player.Wait(2);
		EXPECT_EQ(player.LookAround(), opens);
	}
	EXPECT_EQ(Button(), "full 7h 59m");

	player.Tap("btnPiggyBank");
	player.Wait(1);
	player.LetTimePass(8 * 3600);
	player.Tap("btnBuy"); // too late
	player.Wait(1);
	EXPECT_FALSE(player.Sees("btnPay"));
	player.LookAround();
	EXPECT_EQ(Button(), "0");
}

TEST_F(PiggyBankTest, IsFollowedByALargerOneTheNextDay) {
	Win(10);
	OpenAndPay();
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetGem(), 100);
	player.LookAround();
	EXPECT_EQ(Button(), "");
	// This win falls into the pause and is lost: the nine of the next day alone make 9 * 20 = 180.
	Win(1);
	EXPECT_EQ(Button(), "");
	player.LetTimePass(24 * 3600);
	Win(9);
	EXPECT_EQ(Button(), "180");
	player.Tap("btnPiggyBank");
	player.Wait(1);
	EXPECT_EQ(player.Read("txtPrice"), "$1.99");
}

TEST_F(PiggyBankTest, BringsWhatWasInItWhenItWasPaidFor) {
	Win(9);
	PracticeShop::plan.answerAfter = 60;
	OpenAndPay();
	player.Wait(6);
	PopupManager::CloseAllPopups();
	// Comes after the payment, so it isn't in the 90 gems expected below.
	Win(1);
	player.Kill();
	PracticeShop::plan = {};
	player.Restart();
	ASSERT_TRUE(DataSyncUtils::DeleteAllKeyWithIgnore()); // another save has come meanwhile
	player.WaitForMap(1, 10);
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetGem(), 90);
	EXPECT_EQ(Button(), "");
	EXPECT_TRUE(PracticeShop::Unfinished().empty());

	// Early games noted it in the save, if that is still the same one. Else it is the least that can be in it.
	for (auto [paid, gems] : {std::pair(0, 170), {100, 270}}) {
		// With 0 noted, 80 gems come on top of the 90; with 100 noted, 100 come on top of the 170.
		DataManager::Get().common.SetInt("pg_paid", paid);
		std::string payment = R"({"id": )" + std::to_string(gems) + R"(, "productId": "piggy_bank_1"})";
		Preferences::SetText(PracticeShop::Entry, "{\"unfinished\": [" + payment + "]}");
		player.Restart();
		player.WaitForMap();
		player.TakePresent();
		EXPECT_EQ(CurrencyManager::GetGem(), gems);
	}
}
