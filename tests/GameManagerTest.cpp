/*
 * Checks what has to go on in the background whatever else happens: steps that run in order
 * although one throws, hearts that refill, reactions to the window, and the log of what players
 * do. The steps and the window's events write into one shared string, which shows their order.
 */
#include "game/base/GameManager.h"
#include <gtest/gtest.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "game/data/TableManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "tests/ScriptedPlayer.h"

static std::string done;

TEST(GameManagerTest, OneFailingStepDoesntStopTheOthers) {
	Steps<> steps;
	steps.Add(30, [] { done += "third "; });
	steps.Add(10, [] { done += "first "; });
	steps.Add(20, [] { throw std::runtime_error("the second one fails"); });
	done.clear();
	// The second run shows that the failure in the first one left the list of steps as it was.
	steps.Run();
	steps.Run();
	EXPECT_EQ(done, "first third first third ");
}

TEST(GameManagerTest, HeartsGrowBackByThemselves) {
	ScriptedPlayer player;
	player.WaitForMap();
	HeartManager::Minus();
	World::Get().timeScale = 0; // somebody paused
	// Five seconds before the interval ends the heart is still missing; six more pass the end by
	// one. All that time the game's own clock stands still.
	player.Wait(TableManager::Get().tableGlobal->heartInterval - 5);
	EXPECT_FALSE(HeartManager::IsFull());
	player.Wait(6);
	EXPECT_TRUE(HeartManager::IsFull());
}

TEST(GameManagerTest, FollowsTheWindow) {
	ScriptedPlayer player;
	player.WaitForMap();
	done.clear();
	GameManager::paused.Add(1000, [] { done += "paused "; });
	GameManager::resumed.Add(1000, [] { done += "resumed "; });
	GameManager::quitting.Add(1000, [] { done += "quitting "; });
	App::Paused()();
	App::Resumed()();
	// A restart ends the running game first, and that is where the third word comes from.
	player.Restart();
	EXPECT_EQ(done, "paused resumed quitting ");
}

TEST(GameManagerTest, WhatPlayersDoStandsInALog) {
	ScriptedPlayer player;
	CurrencyManager::SetGem(120);
	CurrencyManager::CostGem(30);
	std::string log = Files::Read(App::DataFolder() + "analytics.log").value_or("");
	EXPECT_NE(log.find(" GemChange "), log.npos) << log;
	EXPECT_NE(log.find(" value_after=90 "), log.npos);
	EXPECT_NE(log.find(" player GEM=90\n"), log.npos);
}
