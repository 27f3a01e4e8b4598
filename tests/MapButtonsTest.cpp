/*
 * Puts made-up buttons on the map and plays with them as a user would, to check when a button
 * shows, opens, changes its look or disappears, and how the columns at the sides scroll. In most
 * tests the buttons are added before WaitForMap. Their lambdas read static variables, so a test
 * changes a number and then either waits, calls RefreshAll or fires a map change to see the
 * effect. The last tests check which hotel, level and coin the map shows.
 */
#include "game/map/MapButtons.h"
#include <gtest/gtest.h>
#include "engine/ui/Image.h"
#include "engine/ui/Screen.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/map/AutoCheckScrollBtn.h"
#include "game/map/MapController.h"
#include "game/player/TopBarCounter.h"
#include "tests/ScriptedPlayer.h"

static void AddButtons(MapSide side, int count) {
	for (int i = 1; i <= count; ++i)
		MapButtons::Add({.name = "btn" + std::to_string(i), .icon = "gift", .side = side, .order = i, .onTap = [] {}});
}

struct MapButtonsTest : testing::Test {
	ScriptedPlayer player;
};

TEST_F(MapButtonsTest, AFeatureIsOfferedBeforeItOpens) {
	// Static, so the lambdas reach them without a capture and hold no reference to a local that is
	// gone.
	static int opened = 0, seconds = 0;
	// These are levels to be played, not levels done. With 3 done the button shows, as level_btn
	// is 4; with 5 done it opens, as level is 6. Hence the message says "after level 5".
	MapButtons::Add({.name = "btnLater",
		.icon = "gift",
		.onTap = [] { ++opened; },
		.opensAt = [] { return UnlockData{.level = 6, .hotel = 1, .level_btn = 4, .hotel_btn = 1}; }});
	MapButtons::Add({.name = "btnOffer",
		.side = MapSide::Right,
		.onTap = [] { ++opened; },
		.isShown = [] { return seconds > 10; },
		.look =
			[] {
				return MapButtonLook{seconds > 3600 ? "bag" : "gift", seconds > 3600 ? "120" : "full"};
			},
		.hasRedDot = [] { return seconds < 4000; },
		.timeLeft = [] { return seconds; }});
	auto& levels = DataManager::Get().currency;
	player.WaitForMap(1, 3);
	EXPECT_FALSE(player.Sees("btnLater"));
	EXPECT_FALSE(player.Sees("btnOffer"));

	levels.SetLevelMap(1, 3);
	// 3720 seconds are 1h 02m, which is above 3600 and so gives the second look, and below 4000
	// and so gives the red dot.
	seconds = 3720;
	// Nobody asks for a refresh here; the map has to notice the change by itself within this time.
	player.Wait(1.1);
	player.Tap("btnLater");
	EXPECT_EQ(player.Read("txtMsg"), "Opens after level 5\nof Pebble Bay Hotel");
	EXPECT_EQ(opened, 0);
	player.TapAt({}); // too soon to be meant
	EXPECT_TRUE(player.Sees("txtMsg"));
	player.Wait(0.5);
	player.TapAt({});
	EXPECT_FALSE(player.Sees("txtMsg"));
	EXPECT_EQ(player.Read("btnOffer/txtTimeLeft"), "1h 02m");
	EXPECT_TRUE(player.Sees("btnOffer/redDot"));

	EXPECT_EQ(player.Read("btnOffer/txtLook"), "120");
	// Exactly 3600 isn't more than 3600, so the first look must be back.
	seconds = 3600;
	MapButtons::RefreshAll();
	EXPECT_EQ(player.Read("btnOffer/txtLook"), "full");
	EXPECT_EQ(player.Find("btnOffer/imgIcon").Get<Image>()->sprite, "gift");

	// The button should be hidden now, but no refresh has run, so it still stands there. The tap
	// itself has to ask again before it opens anything.
	seconds = 5;
	player.Tap("btnOffer"); // it has just ended
	EXPECT_EQ(opened, 0);
	EXPECT_FALSE(player.Sees("btnOffer"));
	levels.SetLevelMap(1, 5);
	player.Wait(1.1);
	player.Tap("btnLater");
	EXPECT_EQ(opened, 1);
}

TEST_F(MapButtonsTest, ALongColumnLeadsOn) {
	AddButtons(MapSide::Right, 11);
	MapButtons::Add({.name = "btnHidden", .icon = "gift", .side = MapSide::Right, .isShown = [] { return false; }});
	player.WaitForMap();
	auto& column = *player.Find("rightButtonPanel").Get<AutoCheckScrollBtn>();
	// Returns "up ", "down", both or nothing; the blank after "up" is part of the expected text.
	auto arrows = [&] {
		player.Wait(0.3);
		Screen::Get().LayoutNow();
		player.Wait(0.1);
		return std::string(player.Sees("btnUp") ? "up " : "") + (player.Sees("btnDown") ? "down" : "");
	};
	EXPECT_EQ(arrows(), "down");
	// Tap throws when the button can't be reached, which proves that the last one is out of sight.
	EXPECT_THROW(player.Tap("btn11"), std::runtime_error);
	player.Tap("btnDown");
	EXPECT_EQ(arrows(), "up down");
	player.Tap("btnDown");
	EXPECT_EQ(arrows(), "up ");
	player.Tap("btn11");

	// Jumps in both directions and ends at 2, so the next check knows where the column stands.
	for (int button : {1, 3, 7, 11, 2}) {
		column.ScrollToBtn("btn" + std::to_string(button));
		player.Wait(0.2);
		player.Tap("btn" + std::to_string(button));
	}
	// A hidden button is no place to scroll to; btn2 must still be within reach.
	column.ScrollToBtn("btnHidden");
	player.Wait(0.2);
	player.Tap("btn2");
	player.Tap("btnDown");
	// A map change takes the column back to its top, whatever was scrolled before.
	EventManager::Fire(OnMapChangeEvent{1, 1});
	EXPECT_EQ(arrows(), "down");
	player.Tap("btn1");
}

TEST_F(MapButtonsTest, AnArrowStandsWhereAButtonIsOutOfSight) {
	AddButtons(MapSide::Right, 18);
	player.WaitForMap();
	Screen::Get().LayoutNow();
	auto& column = *player.Find("rightButtonPanel").Get<AutoCheckScrollBtn>();
	std::vector<Object*> buttons;
	// Hidden children are left out, so that front and back are the first and last buttons a player
	// could see.
	for (auto& button : column.content->Children())
		if (button->Active()) buttons.push_back(button.get());
	auto isReached = [](Object& button) { return Screen::Get().Reaches(button, Screen::MiddleOf(button)); };
	for (float part = 0; part <= 1; part += .05f) {
		SCOPED_TRACE(part);
		column.scrolled.y = part * column.Range().y;
		player.Wait(.1);
		Screen::Get().LayoutNow();
		// The arrow must stand exactly while the middle of the outermost button can't be tapped,
		// at each position from the top towards the end.
		EXPECT_EQ(player.Sees("btnUp"), !isReached(*buttons.front()));
		EXPECT_EQ(player.Sees("btnDown"), !isReached(*buttons.back()));
	}
}

TEST_F(MapButtonsTest, ADotOnTheArrowLeadsToWhatIsNew) {
	static bool isNew = true;
	AddButtons(MapSide::Left, 9);
	MapButtons::Add(
		{.name = "btnNews", .icon = "gift", .order = 10, .onTap = [] { isNew = false; }, .hasRedDot = [] { return isNew; }});
	AddButtons(MapSide::Left, 20);
	player.WaitForMap();
	auto leadsDown = [&] {
		player.Wait(.3);
		Screen::Get().LayoutNow();
		player.Wait(.1);
		return player.Sees("leftButtonPanel/newsBelow");
	};
	EXPECT_TRUE(leadsDown());
	// The limit ends the test with a failure at btnNews, not in an endless loop, if the mark never
	// goes out.
	for (int page = 1; page < 9 && leadsDown(); ++page) player.Tap("leftButtonPanel/btnDown");
	player.Tap("btnNews");
	EXPECT_FALSE(isNew);
}

TEST_F(MapButtonsTest, NothingNewHidesBehindAnArrow) {
	static int news = 0, opened = 0;
	for (int i = 1; i <= 12; ++i)
		MapButtons::Add({.name = "btn" + std::to_string(i),
			.icon = "gift",
			.side = MapSide::Right,
			.order = i,
			.onTap = [i] { opened = i; },
			.hasRedDot = [i] { return i == news || i == 12; }});
	player.WaitForMap();
	// The loop counts with the static itself, so the red dot moves along. Button 12 always has one
	// too, and the arrow must not run past the nearer dot to that one.
	for (news = 1; news <= 12; ++news) {
		MapButtons::RefreshAll();
		EventManager::Fire(OnMapChangeEvent{1, 1});
		player.Wait(.3);
		for (int taps = 0; taps < 12 && opened != news; ++taps) {
			try {
				// A throw means out of sight, and then the arrow is tapped. It only goes down, so
				// a button that was skipped would never be reached.
				player.Tap("btn" + std::to_string(news));
			} catch (const std::runtime_error&) {
				player.Tap("rightButtonPanel/btnDown");
				player.Wait(.3);
			}
		}
		EXPECT_EQ(opened, news);
	}
}

TEST_F(MapButtonsTest, AShortColumnStays) {
	AddButtons(MapSide::Left, 3);
	player.WaitForMap();
	player.Tap("btn3");
	player.Wait(0.2);
	EXPECT_FALSE(player.Sees("btnDown"));
}

TEST_F(MapButtonsTest, TheMapSaysWhichHotelAndLevelComeNext) {
	player.WaitForMap(1, 12);
	EXPECT_EQ(player.Read("txtHotel") + ", " + player.Read("txtLevel"), "Pebble Bay Hotel, Level 12");
	MapController::Instance()->OnChooseHotel(2, 1);
	EXPECT_EQ(player.Read("txtHotel") + ", " + player.Read("txtLevel"), "Snowy Pines Lodge, Level 1");
}

TEST_F(MapButtonsTest, TheGameBeginsInTheNewestHotel) {
	player.WaitForMap(2, 1);
	EXPECT_EQ(player.Read("txtHotel"), "Snowy Pines Lodge");
	EXPECT_EQ(TopBarCounter::Latest(TopBarItem::Coin)->imgIcon->sprite, "coin2");
}
