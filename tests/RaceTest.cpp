#include <gtest/gtest.h>
#include "engine/Painter.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/UIChefRace.h"
#include "game/data/DataManager.h"
#include "game/data/EventTables.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using namespace EventChefRace;
namespace Race = EventChefRace::APIManager;

static DataChefRace& Save() { return DataManager::Get().chefRace; }

// A weekend with the cousins, on the real server.
struct RaceTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		Log::ClearErrors();
		server.RunOnly({"chef_race"});
		server.GoToNext("chef_race");
		Arrive();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void Arrive() {
		player.WaitForMap(2, 9);
		player.PlayUntil([] { return Race::Race().IsKnown(); });
	}
	void Begin(GoalMode goal, std::array<int, 4> bots) {
		Race::ResetData();
		Save().CurrentGoalMode = static_cast<int>(goal);
		Save().IsGoalModeSet = 1;
		Race::FakeGetPlayersData();
		for (int i = 0; i < 4; ++i) Save().SetBotId(Race::FirstCousin + i, bots[static_cast<size_t>(i)]);
	}
	void BeganAgo(int minutes) { Save().RoundStartTime = DateTimeUtils::GetStringFormatExact(WaitClock::Now() + -60 * minutes); }
	std::string Standings() { // "5#1 0#3 ...", the player first
		std::string all;
		for (auto& racer : ChefRaceManager::GetRacers()) all += std::to_string(racer.sc) + "#" + std::to_string(racer.rank) + " ";
		return all;
	}
};

TEST_F(RaceTest, WhereOpponentsAreFollowsFromTheTime) {
	struct {
		int minutes, score;
		const char* standings;
	} cases[]{
		{0, 0, "0#1 0#2 0#3 0#4 0#5 "},
		{6, 1, "1#2 4#1 0#3 0#4 0#5 "},
		{26, 0, "0#3 4#1 1#2 0#4 0#5 "},
		{27, 4, "4#2 5#1 1#3 0#4 0#5 "},
		{24 * 60, 4, "4#3 5#1 5#2 3#4 0#5 "},
		{66 * 60 + 30, 4, "4#5 5#1 5#2 5#3 5#4 "},
		{-30, 0, "0#1 0#2 0#3 0#4 0#5 "}, // daylight saving ended, or somebody corrected the clock
		{-61, 0, "0#5 5#1 5#2 5#3 5#4 "}, // somebody set it back
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.minutes);
		Begin(GoalMode::WIN_LEVEL, {1, 2, 3, 4});
		BeganAgo(c.minutes);
		Save().SetScore(ChefRaceManager::myId, c.score);
		ChefRaceManager::CheckAddScoreBotOnWin();
		EXPECT_EQ(Standings(), c.standings);
	}
}
