/*
 * Steps a small world by hand to check where a Route has brought its object after a given time,
 * with rests, with and without a way back, and with too few points.
 */
#include "game/map/Route.h"
#include <gtest/gtest.h>
#include "engine/Log.h"
#include "engine/World.h"

struct RouteTest : testing::Test {
	World world;
	// Everything is set before Adopt puts the traveller into the world, which is when the lost
	// one's error is expected. At speed 10, 20 units take 2 seconds.
	Object* Send(std::vector<Vec2> way, std::vector<float> rests, bool back) {
		auto traveller = std::make_unique<Object>("traveller");
		Route* route = traveller->Add<Route>();
		route->way = std::move(way);
		route->rests = std::move(rests);
		route->back = back;
		route->speed = 10;
		return world.root.Adopt(std::move(traveller));
	}
	// Twenty steps make a second. Time adds up over the calls of a test.
	float After(float seconds, Object* traveller) {
		for (int i = 0; i < seconds * 20; ++i) world.Step(.05);
		return traveller->at.x;
	}
};

TEST_F(RouteTest, LeadsThereAndBackWithItsRests) {
	Object* walker = Send({{0, 0}, {20, 0}, {40, 0}}, {0, 0, 3}, true);
	// It arrives at 4 seconds, rests until 7, is back at 20 by 9 and at the start by 11, so at 13
	// it heads out again.
	EXPECT_NEAR(After(3, walker), 30, 4);
	EXPECT_EQ(After(3, walker), 40);
	EXPECT_NEAR(After(3, walker), 20, 8);
	EXPECT_NEAR(After(4, walker), 20, 12); // on its way again
	EXPECT_EQ(walker->at.y, 0);
}

TEST_F(RouteTest, WhoDoesntReturnBeginsAnew) {
	Object* car = Send({{0, 0}, {20, 0}}, {0, 2}, false);
	EXPECT_NEAR(After(1, car), 10, 4);
	// At 2 seconds it jumps back to the start and spends the last point's rest there, until 4.
	EXPECT_EQ(After(2, car), 0);
	EXPECT_GT(After(2, car), 0);
}

TEST_F(RouteTest, AWayThatLeadsNowhereIsToldAndLeft) {
	Log::ClearErrors();
	Object* lost = Send({{5, 0}}, {}, true);
	EXPECT_EQ(Log::Errors().size(), 1u);
	EXPECT_EQ(After(1, lost), 0);
}
