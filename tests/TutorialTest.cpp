#include <gtest/gtest.h>
#include "engine/App.h"
#include "engine/World.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/ui/UiTopbarGameplay.h"
#include "game/ui/FocusHole.h"
#include "tests/ScriptedPlayer.h"

// Somebody plays for the first time, and does what the hand shows.
struct TutorialTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override { Log::ClearErrors(); }
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void WaitForStep(const std::string& says) {
		player.WaitUntil(
			[&] { return player.Sees("txtContent") && player.Read("txtContent").find(says) != std::string::npos; }, 40);
	}
	static int TimeLeft() { return UiTopbarGameplay::Instance()->GetTimeRemain(); }
	static bool SomebodyWaits() { return CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn"); }
	void GiveKey(const std::string& room) {
		player.WaitUntil(SomebodyWaits);
		player.Tap("desk_in");
		player.WaitFor(room + "/enable");
		player.Tap(room);
	}
	// The second level, where nothing is taught.
	static void PlayNextLevel() {
		GamePlayManager& level = *GamePlayManager::Instance();
		level.RefreshLevel();
		++GamePlayManager::currentLevel;
		ASSERT_TRUE(level.SetUpLevel());
		level.StartLevel();
	}
};

TEST_F(TutorialTest, TheFirstLevelIsWonByFollowingTheHand) {
	for (const char* says : {"desk", "room", "machine", "room", "bell", "broom", "room"}) {
		WaitForStep(says);
		App::Focused()(false); // somebody looks away, and comes back
		player.Wait(60);       // nobody hurries
		App::Focused()(true);
		ASSERT_FALSE(player.Sees("btnContinue"));
		player.TapAt({900, 0});
		player.Hit(Key::Escape);
		ASSERT_TRUE(player.FollowHand());
		if (!player.Sees("btnPause")) continue;
		player.Hit(Key::Escape); // the music may be turned off even here
		player.Wait(30);
		EXPECT_FALSE(player.Sees("txtContent"));
		player.Tap("btnContinue");
	}
	WaitForStep("three keys");
	EXPECT_EQ(TimeLeft(), 105);
	EXPECT_EQ(GamePlayManager::dataCount.num_cus, 1);
	EXPECT_EQ(GamePlayManager::dataCount.num_cus_checkout, 1);
	EXPECT_EQ(GamePlayManager::dataCount.no_expire, 0);
	player.TapAt({});

	GiveKey("room_1");
	EXPECT_LT(TimeLeft(), 105);
	GiveKey("room_2");
	player.WaitFor("UIGameWin(Clone)", 120);

	auto& people = *CustomerManager::Instance();
	EXPECT_NE(PlayerController::Instance()->PositionId(), people.mainCharStart);
	PlayNextLevel();
	EXPECT_EQ(PlayerController::Instance()->PositionId(), people.mainCharStart);
}

TEST_F(TutorialTest, WhoExplainsHidesNobody) {
	WaitForStep("desk");
	player.Wait(1);
	auto place = [](const Object& thing) { return FocusModel::Around({}, {&thing}); };
	auto& guest = CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn")->Figure();
	EXPECT_FALSE(place(*World::Get().root.Find("bubble/face")).Touches(place(*guest.object)));
}

// While it loads, under the goal's banner, before a step, in it, and between two: a tap leads on.
TEST_F(TutorialTest, OneMayLookAwayAtAnyMoment) {
	for (double moment = 0; moment < 8; moment += 0.4) {
		SCOPED_TRACE(moment);
		GamePlayManager::Instance()->RefreshLevel(); // as if the program had ended, too
		player.Restart();
		player.Wait(moment);
		App::Focused()(false);
		player.Wait(30);
		App::Focused()(true);
		if (player.Sees("btnContinue")) player.Tap("btnContinue");
		WaitForStep("desk");
		ASSERT_TRUE(player.FollowHand());
		player.Wait(moment / 4);
		App::Focused()(false);
		player.Wait(30);
		App::Focused()(true);
		WaitForStep("room");
		ASSERT_TRUE(player.FollowHand());
		EXPECT_EQ(TimeLeft(), 105);
	}
}

TEST_F(TutorialTest, WhoLeavesBeginsAnew) {
	WaitForStep("desk");
	player.FollowHand();
	WaitForStep("room");
	player.Restart();
	WaitForStep("desk");
	player.FollowHand();
	WaitForStep("room");

	PlayNextLevel();
	player.Wait(1);
	EXPECT_FALSE(player.Sees("UIFocus(Clone)"));
	EXPECT_FALSE(player.Sees("txtContent"));
	GiveKey("room_1");
}

TEST_F(TutorialTest, AHandHelpsWhoHesitates) {
	WaitForStep("desk");
	PlayNextLevel();
	player.WaitUntil(SomebodyWaits);
	auto makeRooms = [&](ItemStatus status) {
		for (auto room : {"room_1", "room_2"}) player.Find(room).Get<InteractToMove>()->ChangeStatus(status);
	};
	makeRooms(ItemStatus::CheckIn);
	player.Wait(11);
	EXPECT_FALSE(player.Sees("handIcon")); // nobody can help this guest now
	makeRooms(ItemStatus::Free);
	player.Wait(9);
	EXPECT_FALSE(player.Sees("handIcon"));
	player.Wait(2);
	EXPECT_TRUE(player.Sees("handIcon"));
	player.TapAt({0, -500});
	EXPECT_FALSE(player.Sees("handIcon"));
}
