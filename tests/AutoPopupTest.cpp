/*
 * A scripted player enters the map and the tests compare what opened, and in which order.
 * Callbacks are registered with MapController before the map loads and run there in turn: true
 * means that something is open and the rest must wait, false lets the next one run. Callbacks made
 * by Say leave a letter in the shared string, which SetUp empties for each test.
 */
#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeSteps.h"
#include "game/map/MapController.h"
#include "game/map/UIMap.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeShop.h"
#include "tests/ScriptedPlayer.h"

static std::string heard; // from the popups of these tests

// What opens by itself on the map: one after the other, in its order.
struct AutoPopupTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		heard.clear();
		Log::ClearErrors();
	}

	// The letter is a template argument, so each Say<'x'> is a plain function that fits as a
	// callback without capturing anything.
	template <char Name> static bool Say() {
		heard += Name;
		return false;
	}
};

TEST_F(AutoPopupTest, AfterTheLastLevelOfAHotel) {
	// Level 10 is the last one once total_level is 11, as levels count from 0.
	DataManager::Get().currency.SetLevelMap(1, 10);
	player.WaitForMap();
	TableManager::Get().tableMap->datas[0].total_level = 11;
	CurrencyManager::SetCoin(1, 1000);
	const UpgradeData& bed = *UpgradeSteps(1, 3).next;
	ASSERT_TRUE(UpgradeShop::Buy(1, bed, *UpgradeShop::PriceOf(1, bed)));
	player.Tap("btnPlay2");
	player.Wait(1);
	player.Tap("UILevelGoal(Clone)/btnPlay");
	// The delivery time runs out before the player is back on the map, so the bed is ready to be
	// claimed there.
	player.LetTimePass(bed.timeDelivery);
	player.WaitUntil([] { return GamePlayManager::inGame; });
	GamePlayManager::Instance()->HandleGameWin();
	player.WaitFor("UIGameWin(Clone)");
	player.Wait(5);
	player.Hit(Key::Escape);
	player.WaitUntil(GameUtils::InSceneMap);
	// The loading popup can still be in front when the scene is already the map.
	player.WaitUntil([&] { return player.FrontPopup() != "UILoading"; });
	EXPECT_EQ(player.LookAround(), "UIUpgradeClaim UICompletedHotel UINavi UIUpgrade UILevelGoal ");
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(AutoPopupTest, NothingDisturbsWhatFliesAndNothingWaitsForWhatFails) {
	// Blocks touches for 12 seconds and returns true: after 11 seconds nothing may have been
	// heard, one second later everything has.
	MapController::AddAutoPopup(AutoPopup::EventScores, [] {
		UIMap::Instance()->ShowPreventTouch();
		Later(UIMap::Instance(), 12, [] { UIMap::Instance()->HidePreventTouch(); });
		return true;
	});
	// An exception costs only this popup its turn: it is logged under the popup's name and the
	// others still run.
	MapController::AddAutoPopup(AutoPopup::DailyBonus, []() -> bool { throw std::runtime_error("no days"); });
	MapController::AddAutoPopup(AutoPopup::PiggyBank, [] {
		MapController::Instance()->Drop(AutoPopup::Rate);
		MapController::Instance()->AskAgain(AutoPopup::StarGift);
		return Say<'p'>();
	});
	MapController::AddAutoPopup(AutoPopup::Rate, Say<'r'>);
	MapController::AddAutoPopup(AutoPopup::StarGift, Say<'s'>);
	MapController::AddAutoPopup(AutoPopup::JoinTeam, Say<'j'>);
	player.WaitForMap();
	EXPECT_THROW(player.Tap("btnPlay2"), std::runtime_error);
	EXPECT_THROW(player.Tap("btnPlus"), std::runtime_error); // beside the hearts
	player.Wait(11);
	EXPECT_FALSE(player.Sees("handTouch"));
	EXPECT_EQ(heard, "");
	player.Wait(1);
	// There is no r because PiggyBank dropped Rate, and s comes twice because it asked for
	// StarGift again.
	EXPECT_EQ(heard, "spsj");
	ASSERT_EQ(Log::Errors().size(), 1u);
	EXPECT_NE(Log::Errors()[0].find("DailyBonus"), std::string::npos) << Log::Errors()[0];
	player.Tap("btnPlay2");
}

// A server's answer may come together with the map.
static void AskEarly(const std::string&) { MapController::AskAgain(AutoPopup::Rate); }
TEST_F(AutoPopupTest, WhoAsksAgainTooEarlyKeepsHisPlace) {
	MapController::AddAutoPopup(AutoPopup::EventScores, Say<'e'>);
	MapController::AddAutoPopup(AutoPopup::Rate, Say<'r'>);
	// Added before the map loads, so the request comes before Rate has had its turn. It must
	// neither move ahead of e nor be heard twice.
	Scenes::Loaded().Add<&AskEarly>();
	player.WaitForMap();
	player.LookAround();
	EXPECT_EQ(heard, "er");
}

TEST_F(AutoPopupTest, AnotherHotelHasItsOwn) {
	MapController::AddAutoPopup(AutoPopup::VipPack, [] { return PopupManager::OpenPopup("prefabs/kit/Popup") != nullptr; });
	MapController::AddAutoPopup(AutoPopup::StarterPack, Say<'s'>);
	MapController::AddAutoPopup(AutoPopup::Rate, Say<'r'>);
	player.WaitForMap();
	ASSERT_EQ(player.FrontPopup(), "Popup");
	for (int hotel : {2, 1, 2}) {
		MapController::Instance()->OnChooseHotel(hotel, 1, [hotel] { heard += std::to_string(hotel); });
		player.Wait(.3);
	}
	player.Wait(1);
	// All three choices called back, but the open Popup still holds up StarterPack; its s comes
	// only during LookAround.
	EXPECT_EQ(heard, "212");
	EXPECT_EQ(player.LookAround(), "Popup UIGiftBox ");
	EXPECT_EQ(heard, "212s");
}
