/*
 * Checks that changes to the save reach the server soon, together and in spite of failures, and
 * that a killed game doesn't get back what it spent. The tests change gems locally, script the
 * server's answers with Plan, and poll Kept until the server's own copy shows the number. SetUp
 * waits for the login, since Kept needs its token.
 */
#include <gtest/gtest.h>
#include "engine/Log.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/DataSyncUtils.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

struct PushTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	DataCurrency& currency = DataManager::Get().currency;
	void SetUp() override { player.PlayUntil(APIServerManager::IsLoggedIn); }

	// What another device of this player would get.
	Json Kept(const std::string& category) {
		return server.Ask("player/get_client_data", "{}", DataLoginUtils::SyncToken.Get())["data"][category];
	}
	void PlayUntilKept(int gems) {
		// The condition itself lets 0.3 seconds pass, so the game runs on between two questions to
		// the server.
		player.PlayUntil([&] {
			player.Wait(.3);
			return Kept("cr_i")["pg"] == gems;
		});
	}
};

TEST_F(PushTest, WhatChangesIsOnTheServerSoon) {
	currency.SetGems(111);
	PlayUntilKept(111);
	server.Plan("player/merge_client_data", R"({"delay": 0.3})");
	currency.SetGems(112);
	player.Wait(4); // it is on its way
	// The answer for 112 is still outstanding. When it arrives it must not mark 113 as sent.
	currency.SetGems(113);
	PlayUntilKept(113);
}

TEST_F(PushTest, WhatFailsIsSentAgain) {
	currency.SetGems(111);
	PlayUntilKept(111);
	// The waits between tries are 5, 7, 10, 14 and 14 seconds, so five lost requests take at least
	// 50.
	struct {
		const char* what;
		int times;
		double atLeast; // seconds until it is there
	} cases[] = {
		{R"({"answer": {"success": 0}})", 1, 5},
		{R"({"answer": "?"})", 2, 5 + 7},
		{R"({"drop": "request"})", 5, 5 + 7 + 10 + 14 + 14},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.what);
		server.Plan("player/merge_client_data", c.what);
		// The first try goes to merge_client_data, the repeats to set_client_data. Five failures
		// are thus one plan above and four here.
		for (int i = 1; i < c.times; ++i) server.Plan("player/set_client_data", c.what);
		double before = World::Get().realTime;
		currency.SetGems(currency.Gems() + 1);
		PlayUntilKept(currency.Gems());
		EXPECT_GE(World::Get().realTime - before, c.atLeast);
	}
	EXPECT_TRUE(Log::Errors().empty());
}

// Another device may take the save over at any moment.
TEST_F(PushTest, WhatChangesTogetherArrivesTogether) {
	currency.SetGems(111);
	PlayUntilKept(111);
	for (int i = 0; i < 2; ++i) server.Plan("player/merge_client_data", R"({"drop": "request"})");
	currency.SetGems(112);
	player.PlayUntil([] { return !DataSyncUtils::IsNeedSync(); });
	player.PlayUntil(DataSyncUtils::IsNeedSync); // it failed
	currency.SetGems(113);
	DataManager::Get().common.SetInt("test", 1);
	PlayUntilKept(113);
	// Asked at once, without another wait: gems and this value lie in different categories but
	// must come in one delivery.
	EXPECT_EQ(Kept("common_i")["test"], 1);
}

TEST_F(PushTest, AnOutageCostsNothing) {
	// With 100 seconds as the second wait, the limit of 90 below shows whether a success puts the
	// waits back to their start.
	APIConstants::DEFAULT_TIME_RETRY = {10, 100};
	server.Stop();
	currency.SetGems(111);
	player.Wait(15);
	DataManager::Get().common.SetInt("test", 1);
	server.Start();
	PlayUntilKept(111);
	EXPECT_EQ(Kept("common_i")["test"], 1);
	double before = World::Get().realTime;
	currency.SetGems(112);
	PlayUntilKept(112);
	EXPECT_LT(World::Get().realTime - before, 90); // the usual rhythm
}

// Who spends something and leaves at once gets nothing back.
TEST_F(PushTest, WhatWasSpentStaysSpent) {
	for (const char* last : {"", R"({"drop": "request"})", R"({"drop": "answer"})"}) {
		SCOPED_TRACE(last);
		currency.SetGems(100);
		PlayUntilKept(100);
		player.Wait(4);
		if (*last) {
			server.Plan("player/merge_client_data", last);
			currency.SetGems(90);
			player.PlayUntil([] { return !DataSyncUtils::IsNeedSync(); });
			player.PlayUntil(DataSyncUtils::IsNeedSync); // it failed
		}
		// By now the server holds 100, or 90 if just the answer was lost. After the restart the
		// local 40 has to win over either.
		currency.SetGems(40);
		player.Wait(.04);
		player.Kill();
		player.Restart();
		PlayUntilKept(40);
		EXPECT_EQ(currency.Gems(), 40);
	}
}
