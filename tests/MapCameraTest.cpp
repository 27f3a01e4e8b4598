/*
 * Drags and zooms the map to check that the town stops at its edges and keeps within its limits of
 * scale.
 */
#include <gtest/gtest.h>
#include "engine/ui/Screen.h"
#include "tests/ScriptedPlayer.h"

TEST(MapCamera, ShowsTheTownButNeverItsEdge) {
	ScriptedPlayer player;
	player.WaitForMap();
	Object& town = player.Find("town");
	Screen::Get().LayoutNow();
	auto drag = [&](Vec2 way) {
		// Ten steps of a thousandth end at a hundredth of the given way, so calls can use the
		// units of town.at.
		Input::Press({});
		for (int i = 1; i <= 10; ++i) {
			player.Wait(.03);
			Input::Move(way * (i * .001f));
		}
		Input::Release(way * .01f);
		player.Wait(.1);
	};
	drag({200, 0});
	EXPECT_NEAR(town.at.x, 180, 21); // the finger moves a little before it drags
	drag({5000, -5000});
	EXPECT_NEAR(town.at.x, 480, .1);
	EXPECT_NEAR(town.at.y, -260, .1);
	Input::Turn({}, -50);
	player.Wait(.1);
	EXPECT_NEAR(town.scale.x, 1080 / 1600., .01);
	EXPECT_NEAR(town.at.y, 0, .01);
	Input::Turn({}, 50);
	player.Wait(.1);
	EXPECT_FLOAT_EQ(town.scale.x, 1.7f);
}
