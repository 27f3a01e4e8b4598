/*
 * Sends event points through a server that loses requests and answers, and checks that each point
 * counts once. UnsentScore keeps points until the server has dealt with them, also across a
 * restart, and reports those that were accepted through booked. The test compares three things:
 * the server's total, the sum of what was booked, and the stored queue.
 */
#include <gtest/gtest.h>
#include "game/contests/UnsentScore.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

// Outside the fixture, because the listener is a plain function and can't reach its members.
static int booked;
static void Count(int points) { booked += points; }

struct BoardsTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	std::string Token() const { return DataLoginUtils::SyncToken.Get(); }
	// Asks the server directly with the player's token, so the total doesn't depend on what the
	// game believes.
	int Total(int event) const {
		return server.Ask("event-endless/get_me", Json{{"event_id", event}}.dump(), Token())["data"]["total_score"];
	}
	int GoToWeekend() {
		server.RunOnly({"event-endless"});
		server.GoToNext("event-endless");
		// Logs in again after the server has moved on to the next event.
		APIServerManager::Instance()->DoLogin();
		player.PlayUntil(APIServerManager::IsLoggedIn);
		return server.Ask("event-endless/get_current", "{}", Token())["data"]["id"];
	}
	void SetUp() override {
		player.WaitForMap(1, 6);
		player.PlayUntil(APIServerManager::IsLoggedIn);
	}
};

TEST_F(BoardsTest, PointsCountOnceWhateverGetsLost) {
	static UnsentScore score("test_score", "event-endless/add_score");
	score.booked.Add<&Count>();
	booked = 0;
	int event = GoToWeekend();
	// An empty queue is stored as an empty list, under the name given to the constructor.
	auto isEmpty = [] { return DataManager::Get().common.GetString("test_score") == "[]"; };

	// The first loss happens before the server counts, the second after it. To the game both look
	// alike, so it has to send again without the points counting twice.
	server.Plan("event-endless/add_score", R"({"drop": "request"})");
	server.Plan("event-endless/add_score", R"({"drop": "answer"})");
	score.Add(event, 5, 1);
	player.Wait(1);
	score.Add(event, 7, 1); // and the first one again, whose answer is lost
	// 5 + 7. Had the lost answer made points count again, the total would be higher.
	player.PlayUntil([&] { return Total(event) == 12; });
	player.Restart();
	player.WaitForMap(1, 6);
	player.PlayUntil(isEmpty);
	EXPECT_EQ(Total(event), 12);
	EXPECT_EQ(booked, 12);

	score.Add(event + 1, 100, 1); // it hasn't begun
	// Points for an event that hasn't begun are given up and not booked, and they must not hold up
	// the 3 that follow.
	player.PlayUntil([&] { return score.Waiting(event + 1) == 0; });
	score.Add(event, 3, 1);
	player.PlayUntil(isEmpty);
	EXPECT_EQ(Total(event), 15);
	EXPECT_EQ(booked, 15);

	// Calls with 30 and -30 cancel each other out, after which the clock is right again.
	auto turnBack = [&](int days) { server.Ask("test/clock", Json{{"seconds", days * 86400}, {"wrong", true}}.dump()); };
	turnBack(30);
	score.Add(event, 4, 1);
	// Nothing waits any more, yet the 4 points aren't lost: they must arrive once the clock is
	// right, making 15 + 4 = 19.
	player.PlayUntil([&] { return score.Waiting(event) == 0; });
	turnBack(-30);
	player.Restart();
	player.WaitForMap(1, 6);
	player.PlayUntil(isEmpty);
	EXPECT_EQ(Total(event), 19) << "the clock was wrong";
}
