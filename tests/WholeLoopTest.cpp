#include <gtest/gtest.h>
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeController.h"
#include "tests/LevelBot.h"

// What the player does all day: plays, earns, makes the hotel better, runs out of hearts, waits, and moves on to the next hotel.
struct WholeLoopTest : testing::Test {
	ScriptedPlayer player;
	LevelBot bot{player};
	void SetUp() override { Log::ClearErrors(); }
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void TapIn(const std::string& popup, const std::string& button, double atMost = 20) {
		player.WaitFor(popup + "/" + button, atMost);
		player.Wait(3); // until all of it is there
		player.Tap(popup + "/" + button);
	}
	static int InForce(int hotel, const char* thing) { return UpgradeManager::GetUpgradeData(thing, hotel)->level; }
	void Play(int hotel, int level) {
		player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
		EXPECT_EQ(GamePlayManager::currentHotel, hotel);
		EXPECT_EQ(GamePlayManager::currentLevel, level);
		EXPECT_TRUE(bot.PlayOn().won);
	}
	// Looks at whatever the map shows by itself, until it is quiet.
	void LookAround() {
		player.WaitUntil(GameUtils::InSceneMap, 30);
		for (double quiet = 0; quiet < 2; quiet += .5) {
			player.Wait(.5);
			if (player.FollowHand()) quiet = 0;
			if (PopupManager::IsNoActivePopup()) continue;
			player.Hit(Key::Escape);
			quiet = 0;
		}
	}
	void GoHome() {
		player.WaitFor("UIGameWin(Clone)");
		player.Wait(5);
		player.Hit(Key::Escape);
		LookAround();
	}
	void StartFromMap() {
		player.Tap("btnPlay2");
		player.Wait(1);
		if (player.Sees("UILevelGoal(Clone)")) TapIn("UILevelGoal(Clone)", "btnPlay");
	}
	void GiveUp() {
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
		player.Wait(1);
		player.Tap("btnPause");
		TapIn("UIGamePause(Clone)", "btnQuit");
		for (int i = 0; i < 2; ++i) TapIn("UILoseHeart(Clone)", "btnYes"); // and is asked what he forgot
		LookAround();
	}
};

TEST_F(WholeLoopTest, PlaysEarnsUpgradesWaitsAndMovesOn) {
	Play(1, 1);
	TapIn("UIGameWin(Clone)", "btnNext");
	TapIn("UILevelGoal(Clone)", "btnPlay");
	Play(1, 2);
	GoHome();

	// no hearts are left, until one is back
	while (HeartManager::GetHeart() > 0) {
		StartFromMap();
		GiveUp();
	}
	player.Tap("btnPlay2");
	player.WaitFor("UIBuyHeart(Clone)");
	player.Wait(1);
	player.Hit(Key::Escape);
	player.LetTimePass(HeartManager::GetTimeRecoverTimeLeft());
	player.Wait(1);
	EXPECT_EQ(HeartManager::GetHeart(), 1);
	StartFromMap();
	Play(1, 3);
	GoHome();

	EXPECT_EQ(InForce(1, "coffee_machine"), 2); // the tutorial led there
	StartFromMap();
	Play(1, 4);
	GoHome();

	// a better room, which takes its time
	UpgradeController::Open()->AutoSelectItem(3);
	player.Wait(1);
	player.Tap("upgradeDetail/btnUpgrade");
	player.Wait(2);
	EXPECT_EQ(InForce(1, "room_1"), 1);
	player.LetTimePass(60);
	player.Restart();
	LookAround();
	EXPECT_EQ(InForce(1, "room_1"), 2);

	// the last level, and the next hotel
	TableManager::Get().tableMap->datas[0].total_level = 5;
	StartFromMap();
	Play(1, 5);
	GoHome();
	EXPECT_EQ(CurrencyManager::GetCoin(2), 0);
	StartFromMap();
	Play(2, 1);
	GoHome();
	EXPECT_GT(CurrencyManager::GetCoin(2), 0);
}
