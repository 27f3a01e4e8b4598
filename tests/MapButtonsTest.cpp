#include "game/map/MapButtons.h"
#include <gtest/gtest.h>
#include "game/data/DataManager.h"
#include "tests/ScriptedPlayer.h"

struct MapButtonsTest : testing::Test {
	ScriptedPlayer player;
};

TEST_F(MapButtonsTest, AFeatureIsOfferedBeforeItOpens) {
	static int opened = 0, seconds = 0;
	MapButtons::Add({.name = "btnLater",
		.icon = "gift",
		.onTap = [] { ++opened; },
		.opensAt = [] { return UnlockData{.level = 6, .hotel = 1, .level_btn = 4, .hotel_btn = 1}; }});
	MapButtons::Add({.name = "btnOffer",
		.icon = "bag",
		.side = MapSide::Right,
		.isShown = [] { return seconds > 10; },
		.hasRedDot = [] { return seconds < 4000; },
		.timeLeft = [] { return seconds; }});
	auto& levels = DataManager::Get().currency;
	levels.SetLevelMap(1, 2);
	player.WaitForMap();
	EXPECT_FALSE(player.Sees("btnLater"));
	EXPECT_FALSE(player.Sees("btnOffer"));

	levels.SetLevelMap(1, 3);
	seconds = 3720;
	player.Wait(1.1);
	player.Tap("btnLater");
	EXPECT_EQ(player.Read("txtMsg"), "Opens after level 5 of Pebble Bay Hotel");
	EXPECT_EQ(opened, 0);
	EXPECT_EQ(player.Read("btnOffer/txtTimeLeft"), "01h 02m");
	EXPECT_TRUE(player.Sees("btnOffer/redDot"));

	levels.SetLevelMap(1, 5);
	seconds = 5;
	player.Wait(1.1);
	player.Tap("btnLater");
	EXPECT_EQ(opened, 1);
	EXPECT_FALSE(player.Sees("btnOffer"));
}
