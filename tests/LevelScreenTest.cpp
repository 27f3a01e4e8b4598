#include <gtest/gtest.h>
#include "engine/App.h"
#include "engine/ui/Screen.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/ui/UiTopbarGameplay.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// What surrounds a running level: its clock, the goal, pausing, leaving, and the offer to go on.
struct LevelScreenTest : testing::Test {
	ScriptedPlayer player;
	GamePlayManager& level = *GamePlayManager::Instance();

	void SetUp() override { player.WaitForMap(); }
	void TearDown() override { GamePlayManager::Instance()->RefreshLevel(); }
	void Begin(int number) {
		level.RefreshLevel();
		GamePlayManager::currentLevel = number;
		ASSERT_TRUE(level.SetUpLevel());
		level.StartLevel();
	}
	void BeginPlay(int number) {
		Begin(number);
		player.WaitUntil(PopupManager::IsNoActivePopup);
	}
	int TimeLeft() { return UiTopbarGameplay::Instance()->GetTimeRemain(); }
};

TEST_F(LevelScreenTest, TheClockStartsWhenTheGoalHasBeenShown) {
	Begin(5);
	const LevelData data = level.currentLevelData;
	EXPECT_EQ(player.Read("txtTime"), APIManager::GetTimeFormat(data.time_limit));
	EXPECT_EQ(player.Read("txtNumCus"), std::to_string(data.num_cus));
	EXPECT_EQ(player.Read("UIGoal(Clone)/txtGoal"), "Earn " + std::to_string(data.gold) + " coins");
	EXPECT_TRUE(player.Sees("groupMissKey"));
	EXPECT_FALSE(player.Sees("groupTrash"));
	player.Wait(3.5);
	EXPECT_EQ(TimeLeft(), data.time_limit);
	player.WaitUntil(PopupManager::IsNoActivePopup, 2);
	EXPECT_TRUE(player.Sees("cake_stand/shine")); // it is new, and comes first
	EXPECT_FALSE(player.Sees("room_1/shine"));
	EXPECT_EQ(GamePlayManager::dataCount.num_cus, 0);
	player.Wait(0.5);
	EXPECT_EQ(GamePlayManager::dataCount.num_cus, 1);
	player.Wait(3.1);
	EXPECT_EQ(player.Read("txtTime"), APIManager::GetTimeFormat(data.time_limit - 3));
	level.AddCoin(data.gold - 1);
	EXPECT_FALSE(player.Sees("imgGoalDone"));
	level.AddCoin(2);
	EXPECT_EQ(player.Read("txtCurrentScore"), std::to_string(data.gold + 1));
	EXPECT_TRUE(player.Sees("imgGoalDone"));
	player.Wait(1.5);
	player.TapAt({0, -500}); // there is no time to wait for it
	player.Wait(1);
	EXPECT_EQ(player.Read("UIHintText(Clone)/txtMsg"), "Done! But until the end:\nNobody leaves without a room");
	Object& hint = player.Find("UIHintText(Clone)/txtMsg");
	EXPECT_FALSE(Screen::Get().Reaches(hint, Screen::MiddleOf(hint))) << "there are rooms behind it";

	Begin(2); // in the same place
	player.Wait(1);
	player.TapAt({0, -500}); // who has read it needn't wait
	player.Wait(.4);
	EXPECT_EQ(player.Find("UIGoal(Clone)/btnOutSide").alpha, 1) << "a level that takes no taps yet doesn't look ready";
	player.WaitUntil(PopupManager::IsNoActivePopup, 1);
	EXPECT_FALSE(player.Sees("shine")); // once is enough
	EXPECT_EQ(TimeLeft(), level.currentLevelData.time_limit);
	EXPECT_EQ(player.Read("txtCurrentScore"), "0");
	EXPECT_FALSE(player.Sees("imgGoalDone"));
	EXPECT_FALSE(player.Sees("iconMissKey"));
}

TEST_F(LevelScreenTest, TimeStandsStillInAPauseAndForTheRocket) {
	DataManager::Get().GetDataHotel(1)->SetLevel(9); // rockets are open, and known
	Begin(10);
	int before = TimeLeft();
	App::Focused()(false); // the player looks at another window, while the goal is still shown
	player.Wait(10);
	player.Tap("btnContinue");
	player.Wait(0.2);
	EXPECT_EQ(TimeLeft(), before);
	player.Tap("btnPause");
	player.Wait(5);
	player.Tap("btnContinue");
	player.Wait(2.1);
	EXPECT_EQ(TimeLeft(), before - 2);

	CurrencyManager::SetBooster(BoostType::Rocket, 1);
	player.Tap("btnRocket");
	player.Tap("btnRocket");
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::Rocket), 0);
	EXPECT_EQ(player.FrontPopup(), "") << "a double tap doesn't want to buy the next one";
	player.Wait(5);
	App::Focused()(true);
	App::Focused()(false); // the rocket's time waits too
	player.Wait(20);
	player.Tap("btnContinue");
	player.Wait(4);
	EXPECT_EQ(TimeLeft(), before - 2);
	player.Wait(3.1);
	EXPECT_EQ(TimeLeft(), before - 4);
}

TEST_F(LevelScreenTest, NobodyMissesTheBeginning) {
	GamePlayManager::LoadToGameplay(2);
	player.Wait(0.5);
	App::Focused()(false); // while it loads
	player.Wait(60);
	EXPECT_EQ(TimeLeft(), level.currentLevelData.time_limit);
	App::Focused()(true);
	player.Tap("btnContinue");
	App::Focused()(false); // while the pause closes
	player.Wait(60);
	App::Focused()(true);
	player.Tap("btnContinue");
	player.Wait(3.5);
	EXPECT_EQ(TimeLeft(), level.currentLevelData.time_limit - 3);
	EXPECT_GT(GamePlayManager::dataCount.num_cus, 0);
}

TEST_F(LevelScreenTest, LeavingCostsAHeart) {
	HeartManager::SetFullHeart();
	BeginPlay(2);
	player.Tap("btnPause");
	player.Wait(0.6);
	player.Tap("btnQuit");
	player.Wait(0.6);
	player.Tap("btnNo"); // back to the pause
	player.Wait(0.6);
	EXPECT_TRUE(level.IsPause());
	EXPECT_TRUE(HeartManager::IsFull());
	player.Tap("btnQuit");
	player.Wait(0.6);
	int hearts = HeartManager::GetHeart();
	for (int i = 0; i < 2; ++i) { // first he is asked what he forgot
		player.Tap("btnYes");
		player.Wait(1);
	}
	EXPECT_EQ(HeartManager::GetHeart(), hearts - 1);

	BeginPlay(2);
	player.Restart(); // so does closing the window
	EXPECT_EQ(HeartManager::GetHeart(), hearts - 2);
	player.WaitForMap();
	player.Restart();
	EXPECT_EQ(HeartManager::GetHeart(), hearts - 2);
}

TEST_F(LevelScreenTest, AfterManyLossesInARowAHandPointsAtTheHelpers) {
	DataManager::Get().GetDataHotel(1)->SetLevel(7); // the shoes are open
	auto handAfterLoss = [&] {
		HeartManager::SetFullHeart();
		player.WaitUntil(PopupManager::IsNoActivePopup);
		level.HandleGameLose();
		player.WaitFor("UIGameLose(Clone)");
		player.Wait(1);
		return player.Sees("UIGameLose(Clone)/hand");
	};
	for (int i = 0; i < 4; ++i) { // the player catches his breath on the map
		BeginPlay(4);
		EXPECT_FALSE(handAfterLoss());
		GamePlayManager::ReturnToMap();
		player.Wait(5);
		player.LookAround();
	}
	BeginPlay(4);
	for (bool hand : {false, false, true}) {
		EXPECT_EQ(handAfterLoss(), hand);
		player.Tap("UIGameLose(Clone)/btnPlay");
	}
}

// Four more guests are for sale, and each gets one key.
TEST_F(LevelScreenTest, ASecondChanceCanWin) {
	DataManager::Get().GetDataHotel(1)->SetLevel(5);
	for (int more : {4, 5}) {
		HeartManager::SetFullHeart();
		BeginPlay(6);
		LevelData& rules = level.currentLevelData;
		rules.likes = rules.smiles = rules.gold = rules.match_keys = 0;
		rules.keys = rules.num_cus + more;
		rules.time_limit = 3;
		player.WaitUntil([&] { return player.Sees("UISecondChance(Clone)") || GamePlayManager::hasGameResult; });
		EXPECT_EQ(player.Sees("UISecondChance(Clone)"), more == 4);
		player.Wait(2);
		GamePlayManager::ReturnToMap();
		player.Wait(5);
		player.LookAround();
	}
}

TEST_F(LevelScreenTest, ASecondChanceGivesTimeAndGuests) {
	DataManager::Get().GetDataHotel(1)->SetLevel(5);
	CurrencyManager::SetGem(60);
	BeginPlay(6);
	level.currentLevelData.time_limit = 3;
	player.WaitFor("UISecondChance(Clone)");
	int guests = UiTopbarGameplay::Instance()->GetCusRemain();
	for (int i = 0; i < 5; ++i) { // the player was busy with guests who pay: they stand where the buttons are,
		for (Vec2 guest : {Vec2{0, -190}, {150, -280}}) player.TapAt(guest);
		player.Hit(Key::Escape); // nor does he lose in the first second
		player.Wait(0.05);
	}
	for (int i = 0; i < 50; ++i) { // and then with others
		for (float x : {-400.f, 0.f, 400.f}) player.TapAt({x, 150});
		player.Wait(0.05);
	}
	EXPECT_EQ(CurrencyManager::GetGem(), 60);
	player.Wait(0.6);
	EXPECT_EQ(player.Read("txtPrice"), "30");
	player.Tap("btnBuy");
	EXPECT_EQ(CurrencyManager::GetGem(), 30);
	EXPECT_GT(TimeLeft(), 40);
	EXPECT_GE(UiTopbarGameplay::Instance()->GetCusRemain(), guests + 3); // one may have come at once

	player.WaitUntil(PopupManager::IsNoActivePopup);
	for (int i = 0; i < level.currentLevelData.num_cus; ++i) level.HandleCusGoOut();
	EXPECT_TRUE(PopupManager::IsNoActivePopup()); // the added guests are still to come
	level.currentLevelData.time_limit = -40;
	player.WaitFor("UISecondChance(Clone)");
	player.Wait(1.1);
	player.Tap("btnOpenPopup");
	player.Wait(0.6);
	EXPECT_EQ(player.Read("txtPrice"), "50");
	player.Tap("btnBuy"); // too dear now
	player.Wait(.6);
	EXPECT_EQ(player.Read("UISmallIAP(Clone)/txtTitle"), "Gems you still need: 20");
	player.Hit(Key::Escape);
	player.Wait(.3);
	EXPECT_EQ(CurrencyManager::GetGem(), 30);
	EXPECT_FALSE(GamePlayManager::hasGameResult);
	player.Tap("btnClose");
	player.Wait(1);
	EXPECT_FALSE(GamePlayManager::hasGameResult); // first he is asked what he forgot
	player.Tap("btnClose");
	EXPECT_TRUE(GamePlayManager::hasGameResult);
}
