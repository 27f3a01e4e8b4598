/*
 * Plays the game through a scripted player to check who gets the cheat button and what cheats do.
 * Cheats are reached in two ways: by tapping and typing in the panel, or straight through
 * CheatManager::Run with the input fields passed as a map, where false means the cheat was
 * refused. Results are read from the managers or from what is on screen. The last test adds a
 * server and a restart, to see that a wipe holds on both sides.
 */
#include <gtest/gtest.h>
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/services/CheatManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// Only a server that calls this device a tester's opens the panel.
TEST(Cheats, OnlyTestersSeeThem) {
	// Without a TestServer nobody can vouch for the device, so the button has to stay away.
	ScriptedPlayer player;
	player.WaitForMap();
	CheatManager& manager = *CheatManager::Instance();
	manager.CheckShowCheatBtn();
	player.Wait(2);
	EXPECT_FALSE(CheatManager::IsEnableCheat()) << "without a server";

	TestServer server;
	// The planned answers are used up in order, one by each check in the loop below, whose labels
	// name them in the same order.
	server.Plan("player/utc", R"({"answer": {"success": 1, "data": {"t": 0}}})");
	server.Plan("player/utc", R"({"answer": {"success": 0, "data": {"t": 1}}})");
	server.Plan("player/utc", R"({"drop": "answer"})");
	for (std::string_view answer : {"no", "a refusal", "none"}) {
		manager.CheckShowCheatBtn();
		int frames = 0; // the answer is there long before
		player.PlayUntil([&] { return ++frames > 300; });
		EXPECT_FALSE(CheatManager::IsEnableCheat()) << answer;
	}
	// The plans are used up, so this fourth check gets the server's usual answer, which enables
	// the cheats.
	manager.CheckShowCheatBtn();
	player.PlayUntil(CheatManager::IsEnableCheat);
	EXPECT_TRUE(player.Sees("btnCheat"));
	EXPECT_FALSE(player.Sees("cheatRoot"));
	manager.HideCheat();
	EXPECT_FALSE(player.Sees("btnCheat"));
}

TEST(Cheats, FillThePurseSetLevelsAndEndThem) {
	ScriptedPlayer player;
	player.WaitForMap(1, 5);
	CheatManager::Instance()->ShowCheatBtn();
	player.Wait(.1);
	player.Tap("btnCheat");
	player.Tap("inputGem");
	player.Type("70");
	player.Tap("inputPlayRate");
	// "x" is no number: applying empties this field but still carries out the valid gem field
	// beside it.
	player.Type("x");
	int gems = CurrencyManager::GetGem();
	player.Tap("btnApply");
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 70);
	EXPECT_EQ(player.Read("inputGem"), "70");
	EXPECT_EQ(player.Read("inputPlayRate"), "");
	player.Picture("cheats");
	player.Tap("btnCheat");

	// On the map there is no level to win, so the cheat is refused.
	EXPECT_FALSE(CheatManager::Run("btnWin"));
	EXPECT_FALSE(CheatManager::Run("btnAddLevel", {{"inputHotel", "1"}, {"inputLevel", "12a"}}));
	EXPECT_FALSE(CheatManager::Run("btnAddLevel", {{"inputHotel", "99"}, {"inputLevel", "12"}}));
	EXPECT_TRUE(CheatManager::Run("btnAddLevel", {{"inputHotel", "1"}, {"inputLevel", "12"}}));
	// The number given is that of levels done, so 12 makes 13 the next one to play.
	EXPECT_EQ(player.Read("txtLevel"), "Level 13");
	EXPECT_TRUE(CheatManager::Run("btnFullUpgrade"));
	EXPECT_TRUE(UpgradeUtils::IsFullUpgrade(1));
	EXPECT_TRUE(CheatManager::Run("btnResetUpgrade"));
	EXPECT_FALSE(UpgradeUtils::IsFullUpgrade(1));

	for (std::string end : {"btnWin", "btnLose"}) {
		EXPECT_FALSE(CheatManager::Run("btnPlay", {{"inputLevel", ""}}));
		EXPECT_TRUE(CheatManager::Run("btnPlay", {{"inputLevel", "3"}}));
		player.WaitFor("UILevelGoal(Clone)/btnPlay");
		player.Wait(.6);
		player.Tap("UILevelGoal(Clone)/btnPlay");
		player.WaitUntil([] { return GameUtils::InSceneGamePlay() && GamePlayManager::inGame; });
		player.Wait(5);
		player.Tap("btnCheat");
		player.Tap(end);
		EXPECT_FALSE(player.Sees("cheatRoot"));
		player.WaitFor(end == "btnWin" ? "UIGameWin(Clone)" : "UIGameLose(Clone)");
		// The level has already ended, though its scene is still there, so it can't be ended
		// twice.
		EXPECT_FALSE(CheatManager::Run(end));
		GamePlayManager::ReturnToMap();
		player.WaitUntil(GameUtils::InSceneMap);
		player.Wait(2);
	}
}

TEST(Cheats, WhatWasWipedStaysAwayAfterTheNextLogin) {
	ScriptedPlayer player;
	TestServer server;
	// The player was created before the server, so the game starts anew with the server there to
	// log in to.
	player.Restart();
	player.WaitForMap(1, 9);
	player.PlayUntil(APIServerManager::IsLoggedIn);
	CurrencyManager::SetGem(500);
	// Waits until the 500 gems are synced; otherwise the server would hold nothing that could come
	// back later.
	player.PlayUntil([] { return !DataSyncUtils::IsNeedSync(); });
	GamePlayManager::SetMode(LevelModeType::Endless, 3); // he has played a night
	ASSERT_TRUE(CheatManager::Run("btnResetAllData"));
	player.PlayUntil([] { return CurrencyManager::GetGem() != 500; });
	// The wipe itself has to be synced before the restart, or the login could meet the old
	// progress.
	player.PlayUntil([] { return !DataSyncUtils::IsNeedSync(); });
	player.Wait(10);
	EXPECT_EQ(GamePlayManager::currentMode, LevelModeType::Normal);
	EXPECT_EQ(GamePlayManager::currentNumber, 0);
	player.Restart();
	player.PlayUntil(APIServerManager::IsLoggedIn);
	player.Wait(10);
	EXPECT_EQ(DataManager::Get().currency.GetLevelMap(1), 0);
	EXPECT_NE(CurrencyManager::GetGem(), 500);
	// A choice between two sets of data would mean that device and server still disagree.
	EXPECT_FALSE(player.Sees("UIChooseData(Clone)"));
}
