/*
 * Lays a cover with holes over the screen and checks which callback answers a tap, a double tap or
 * a hold. Write makes callbacks that add a word to the log, so the log shows both what was called
 * and in which order. TapAt and Hold empty it first and return what their own gesture caused; what
 * comes later is read from the log after a wait.
 */
#include <gtest/gtest.h>
#include "game/ui/PopupManager.h"
#include "game/ui/UIFocusHelper.h"
#include "tests/ScriptedPlayer.h"

struct SpotlightTest : testing::Test {
	ScriptedPlayer player;
	SpotlightTest() { player.WaitForMap(); }
	std::string log;
	std::function<void()> Write(const std::string& text) {
		return [this, text] { log += text + " "; };
	}
	std::string TapAt(Vec2 place) {
		log.clear();
		player.TapAt(place);
		return log;
	}
	// The finger rests for a while.
	std::string Hold(double seconds) {
		log.clear();
		Input::Press({});
		player.Wait(seconds);
		Input::Release({});
		// Time for callbacks that come only after the finger is lifted.
		player.Wait(1);
		return log;
	}
};

TEST_F(SpotlightTest, OnlyHolesAndTheBackgroundTakeTaps) {
	PopupManager::OpenPopup("prefabs/kit/Popup")->hideCallBack = Write("closed");
	player.Wait(0.6);
	FocusModel left{.center = {-5, 0}, .size = {200, 100}, .OnClickFocusCallback = Write("left")};
	FocusModel right{.type = UIFocusType::Rect2, .center = {5, 0}, .size = {200, 100}, .OnClickFocusCallback = Write("right")};
	right.OnClickBackgroundCallback = Write("beside");
	UIFocusHelper::SetFocusOne(left);
	UIFocusHelper::AddOneFocus(right);
	// A centre of -5 is -500 for taps, and size counts from the centre outwards: this hole reaches
	// from -700 to -300.
	EXPECT_EQ(TapAt({-500, 0}), "left ");
	// It is 190 of 200 across and 90 of 100 up: .90 + .81 is more than 1, so outside the ellipse.
	// The same corner of the Rect2 hole is inside.
	EXPECT_EQ(TapAt({-310, 90}), "beside "); // the corner of a round one
	EXPECT_EQ(TapAt({690, 90}), "right ");
	EXPECT_EQ(TapAt({0, 0}), "beside ");
	EXPECT_THROW(player.Tap("btnClose"), std::runtime_error);

	UIFocusHelper::ChangeOldFocusPositionSize(UIFocusType::Circle1, {0, 3}, {50, 50});
	EXPECT_EQ(TapAt({-500, 0}), "beside ");
	EXPECT_EQ(TapAt({0, 300}), "left ");
	// This replaces the holes from within the callback of one of them.
	right.OnClickFocusCallback = [this] { UIFocusHelper::SetFocusOne({.OnClickBackgroundCallback = Write("anywhere")}); };
	UIFocusHelper::AddOneFocus(right);
	TapAt({500, 0});
	EXPECT_EQ(TapAt({500, 0}), ""); // a double tap
	player.Wait(.5);
	EXPECT_EQ(TapAt({500, 0}), "anywhere "); // a hole of no size
	UIFocusHelper::HideFocus();
	player.Tap("btnClose");
	player.Wait(0.5);
	// Tap doesn't empty the log as TapAt does, so the earlier word is still there.
	EXPECT_EQ(log, "anywhere closed ");
}

TEST_F(SpotlightTest, TellsTapsDoubleTapsAndHoldsApart) {
	FocusModel hole{.size = {100, 100}, .OnClickFocusCallback = Write("tap"), .OnDoubleClickFocusCallback = Write("double")};
	hole.OnHoldFinishCallback = Write("hold");
	hole.isCheckDoubleTap = true;
	UIFocusHelper::SetFocusOne(hole);
	// Where a double tap is possible, a single one is told only when no second has followed.
	EXPECT_EQ(TapAt({}), "");
	player.Wait(0.3);
	EXPECT_EQ(log, "tap ");
	TapAt({});
	player.TapAt({});
	player.Wait(0.5);
	EXPECT_EQ(log, "double ");

	hole.isCheckDoubleTap = false;
	hole.isCheckHold = true;
	UIFocusHelper::SetFocusOne(hole);
	// Too short for a hold, and with isCheckHold it isn't a tap either.
	EXPECT_EQ(Hold(0.3), "");
	EXPECT_EQ(Hold(0.6), "hold ");
}

TEST_F(SpotlightTest, AHoleMayWait) {
	UIFocusHelper::SetFocusOne({.size = {100, 100}, .delayCircleTime = 1, .OnClickFocusCallback = Write("tap")});
	EXPECT_EQ(TapAt({}), "");
	player.Wait(1);
	EXPECT_EQ(TapAt({}), "tap ");
}

TEST_F(SpotlightTest, TheHandIsSeenAtBothEdges) {
	for (float x : {-9.f, 9.f})
		for (auto side : {UIFocusHandDirection::BOTTOM_LEFT, UIFocusHandDirection::BOTTOM_RIGHT}) {
			UIFocusHelper::SetFocusOne(
				{.center = {x, 0}, .size = {50, 50}, .handIndex = UIFocusHandAnim::CLICK, .handDirection = side});
			// Whichever side is asked for, the hand's centre must be nearer the middle than the
			// hole is.
			EXPECT_LT(std::abs(FocusModel::Around({}, {&player.Find("finger")}).center.x), 9);
		}
}
