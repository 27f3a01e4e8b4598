/*
 * Checks the price, the odds and the bookkeeping of the lucky wheel. Prices and fields are asked
 * directly from SpinManager, while the popup is used to see that a turn is booked at the click and
 * that no way of ending it changes the result. The number of turns taken today is stored under csp
 * and picks the next price, so tests set it to skip the free turn.
 */
#include <gtest/gtest.h>
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/quests/wheel/SpinController.h"
#include "game/quests/wheel/SpinManager.h"
#include "game/quests/wheel/TableSpinWheel.h"
#include "tests/ScriptedPlayer.h"

// The lucky wheel.
struct WheelTest : testing::Test {
	ScriptedPlayer player;
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	// All that the wheel can take or give.
	static std::vector<int> Owned() {
		// A snapshot to compare before and after, so a test needn't know which field was won.
		// Coins are those of the first hotel only.
		std::vector<int> owned{CurrencyManager::GetGem(), CurrencyManager::GetCoin(1), HeartManager::IsUnLimit()};
		for (auto booster :
			{BoostType::SuperStaff, BoostType::Rocket, BoostType::Genie, BoostType::SuperMachines, BoostType::DoubleIncome})
			owned.push_back(CurrencyManager::GetBoosterQuantity(booster));
		return owned;
	}
};

TEST_F(WheelTest, TurnsGetDearerUntilTheDayIsOver) {
	player.WaitForMap(1, 20);
	CurrencyManager::SetCoin(1, 99999);
	auto turn = [] {
		// Read before the turn, since the turn itself moves the price on.
		int price = SpinManager::GetPriceToSpin();
		SpinManager::Spin();
		return price;
	};
	player.Wait(1.1);
	EXPECT_TRUE(player.Sees("btnSpin/redDot"));
	for (int price : {0, 150, 300, 500, 800, 1200, 1700}) EXPECT_EQ(turn(), price);
	player.Wait(1.1);
	EXPECT_FALSE(player.Sees("btnSpin/redDot"));
	// Each jump must bring back the free turn. After 31 days the day of the month can be the same,
	// so that number isn't enough to tell a new day.
	for (int days : {1, 31, -40}) { // the last one: the clock is set back
		player.LetTimePass(days * 86400.);
		player.Wait(1.1);
		EXPECT_TRUE(player.Sees("btnSpin/redDot"));
		for (int price : {0, 150}) EXPECT_EQ(turn(), price) << days;
	}
	// Two turns were taken since the last jump, so the third price counts, and -7 is charged as 0.
	tableSpin->price = {0, 0, -7};
	EXPECT_EQ(turn(), 0); // a downloaded table pays nobody
}

TEST_F(WheelTest, EveryThrowHasItsField) {
	player.WaitForMap();
	auto& fields = tableSpin->spinData;
	ASSERT_EQ(fields.size(), 8u);
	// With less_equal equal neighbours count as unsorted too, so the limits must strictly rise and
	// no field is without a chance.
	EXPECT_TRUE(std::ranges::is_sorted(fields, std::less_equal(), &ModelSpinWheel::percentTo) && fields.back().percentTo == 99);
	// percentTo is the last throw that still belongs to a field: 19 gives field 0 and 20 already
	// field 1.
	constexpr std::pair<int, int> throws[]{
		{0, 0}, {19, 0}, {20, 1}, {34, 1}, {35, 2}, {64, 3}, {91, 5}, {97, 6}, {98, 7}, {99, 7}};
	for (auto [thrown, field] : throws) EXPECT_EQ(SpinManager::GetIndexRewardFromRand(thrown), field) << thrown;
	// A throw beyond the last limit falls to the last field instead of none.
	fields.back().percentTo = 90; // the odds end too early
	EXPECT_EQ(SpinManager::GetIndexRewardFromRand(99), 7);
	// With seven fields there is no wheel at all, and it can't be opened.
	fields.pop_back();
	EXPECT_FALSE(SpinManager::IsThere());
	EXPECT_FALSE(SpinController::Open());
}

TEST_F(WheelTest, ATurnIsPaidAndWonOnceWhateverHappens) {
	for (std::string end : {"watched", "popups closed", "killed"}) {
		SCOPED_TRACE(end);
		player.WaitForMap(1, 20);
		CurrencyManager::SetCoin(1, 1000);
		DataManager::Get().common.SetInt("csp", 1); // the free one is gone
		auto* wheel = SpinController::Open();
		player.Wait(1);
		auto before = Owned();
		wheel->OnClickBtnSpin();
		// Taken right after the click, while the wheel has hardly begun to turn: price and prize
		// are both booked by then, and the turning is only shown.
		auto after = Owned();
		EXPECT_NE(before, after);
		// Neither a second click nor Escape may count as another turn, so the number of turns goes
		// from 1 to 2.
		wheel->OnClickBtnSpin();
		player.Wait(.1);
		player.Hit(Key::Escape); // it turns
		EXPECT_EQ(Owned(), after);
		EXPECT_EQ(DataManager::Get().common.GetInt("csp"), 2);
		if (end == "killed") {
			player.Kill();
			player.Restart();
			player.WaitForMap();
		} else if (end == "popups closed") {
			PopupManager::CloseAllPopups();
			player.Wait(9);
		} else {
			player.WaitFor("UIGiftBox(Clone)/txtTap", 12);
			player.TakePresent();
			EXPECT_EQ(player.Read("btnSpin/txtPrice"), "300");
			player.Hit(Key::Escape);
			player.Wait(1);
			EXPECT_TRUE(PopupManager::IsNoActivePopup());
		}
		// The same as right after the click: the prize is neither lost by an early end nor given
		// again with the present.
		EXPECT_EQ(Owned(), after);
	}
}

TEST_F(WheelTest, CoinsOfAnotherHotelAreOffered) {
	player.WaitForMap(2, 5);
	GamePlayManager::currentHotel = 2;
	DataManager::Get().common.SetInt("csp", 1);
	// One coin is missing for the price of 150. Yes leads to the first hotel only if its coins are
	// enough. The case without coins comes first because the other one changes the current hotel.
	for (int inHotel1 : {0, 150}) {
		CurrencyManager::SetCoin(1, inHotel1);
		CurrencyManager::SetCoin(2, 149);
		SpinController::Open();
		player.Wait(1);
		player.Tap("UISpinWheel(Clone)/btnSpin");
		player.Wait(1);
		player.Tap("UIMsgBox(Clone)/btnYes");
		player.Wait(3);
		EXPECT_EQ(GamePlayManager::currentHotel, inHotel1 ? 1 : 2);
		EXPECT_EQ(player.FrontPopup(), "UISpinWheel");
		EXPECT_EQ(CurrencyManager::GetCoin(2), 149);
		PopupManager::CloseAllPopups();
	}
}

TEST_F(WheelTest, ATutorialGivesTheFreeTurn) {
	player.WaitForMap(1, 20);
	// Puts the three tutorials back to not done, so that entering the map again starts the first.
	for (auto tutorial : {"mtut_spin", "mtut_spin_end", "mtut_spin_cb"}) DataManager::Get().tutorial.SetInt(tutorial, 0);
	GamePlayManager::ReturnToMap();
	player.WaitUntil([] { return TutorialMapManager::IsRunning("mtut_spin"); });
	// Does what the hand shows until the tutorial ends, which includes the turn: csp is 1
	// afterwards.
	while (TutorialMapManager::IsRunning("mtut_spin")) {
		player.Wait(.5);
		player.FollowHand();
	}
	EXPECT_EQ(DataManager::Get().common.GetInt("csp"), 1);
	player.WaitFor("UIGiftBox(Clone)/txtTap", 12);
	player.TakePresent();
	// The second tutorial waits for the present to be taken; one tap anywhere ends it.
	EXPECT_TRUE(TutorialMapManager::IsRunning("mtut_spin_end"));
	player.Wait(1);
	player.TapAt({0, 0});
	player.Wait(1);
	EXPECT_FALSE(TutorialMapManager::IsRunning()); // whose coins it costs matters in the second hotel
}
