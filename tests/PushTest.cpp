#include <gtest/gtest.h>
#include "engine/Log.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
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
		player.PlayUntil([&] { return Kept("cr_i")["pg"] == gems; });
	}
};

TEST_F(PushTest, WhatChangesIsOnTheServerSoon) {
	currency.SetGems(111);
	PlayUntilKept(111);
}
