/*
 * Plays a board of hidden tiles on the real save, through a HiddenBoard whose callbacks lead to
 * the board's values, the purse and the stages of this test. A turn takes the price, gives what
 * lies under the tile and, with the last wanted treasure, finishes the stage and opens the next.
 * The tests also change the table between turns, since a newer one may arrive while a stage is
 * half played.
 */
#include "game/collections/board/HiddenBoard.h"
#include <gtest/gtest.h>
#include "engine/Contains.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/data/DataCurrency.h"
#include "game/player/CurrencyManager.h"
#include "tests/ScriptedPlayer.h"

using Turned = HiddenBoard::Turned;

static DataHalloween& Save() { return dataHalloween; }
// The board gets these through its callback, so a test can change the table under a board that
// exists already.
static std::vector<HiddenBoard::Stage> stages;
static int finished;

static TileReward Tile(RewardType type, int number) { return {.reward = {{.type = type, .number = number}}}; }

// Two stages of four tiles: two pearls are wanted, the other two tiles hold gems and shells.
struct HiddenBoardTest : testing::Test {
	ScriptedPlayer player;
	const HiddenBoard board{.stages = [] { return stages; },
		.values = []() -> BoardValues& { return Save().board; },
		.unlocked = []() -> SavedInt& { return Save().LastUnlockedStageIndex; },
		.purse = []() -> SavedInt& { return Save().Candy; },
		.currency = RewardType::Candy,
		.treasure = RewardType::PEARL,
		.onTooFew = [] {},
		.onTurned = [](int, int, int) {},
		.onFinished = [](int) { ++finished; },
		.tileReport = [](int) { return AnalyticsData(); },
		.presentReport = [](int) { return AnalyticsData(); }};

	void SetUp() override {
		HiddenBoard::Stage stage{1, 2, 3, 2,
			{Tile(RewardType::PEARL, 1), Tile(RewardType::PEARL, 1), Tile(RewardType::Gem, 7), Tile(RewardType::Candy, 2)},
			{{.type = RewardType::Gem, .number = 100}}};
		stages = {stage, stage};
		finished = 0;
	}
	// Tiles lists for each place the number of the tile that lies there, counted from 1. Searching
	// it lets a test name a tile without knowing its place.
	Turned Turn(int stage, int tile) {
		auto places = board.Tiles(stage);
		return board.Turn(stage, static_cast<int>(std::ranges::find(places, tile) - places.begin()));
	}
};

TEST_F(HiddenBoardTest, ATapTakesThePriceAndGivesWhatLiesThere) {
	// The rows build on each other: the purse is set anew for each, but turned tiles and opened
	// stages stay. A turn costs 3, so the tile with currency leaves 3 - 3 + 2 = 2, and the last
	// pearl brings the stage's 100 gems.
	struct {
		const char* what;
		int stage, tile, purse;
		Turned turned;
		int purseAfter, gems, pearls;
	} taps[]{{"a stage that is closed", 1, 3, 9, Turned::Nothing, 9, 0, 0},
		{"too little in the purse", 0, 3, 2, Turned::TooFew, 2, 0, 0}, {"just enough", 0, 3, 3, Turned::Tile, 0, 7, 0},
		{"the same again", 0, 3, 3, Turned::Nothing, 3, 0, 0}, {"some of the currency itself", 0, 4, 3, Turned::Tile, 2, 0, 0},
		{"a treasure", 0, 1, 4, Turned::Tile, 1, 0, 1}, {"the last one", 0, 2, 4, Turned::Stage, 1, 100, 2},
		{"the next stage is open now", 1, 3, 3, Turned::Tile, 0, 7, 0}, {"a treasure there", 1, 1, 3, Turned::Tile, 0, 0, 1},
		{"the very last one", 1, 2, 3, Turned::Stage, 0, 100, 2}};
	for (auto& tap : taps) {
		SCOPED_TRACE(tap.what);
		Save().Candy = tap.purse;
		int gems = CurrencyManager::GetGem();
		EXPECT_EQ(Turn(tap.stage, tap.tile), tap.turned);
		EXPECT_EQ(Save().Candy, tap.purseAfter);
		EXPECT_EQ(CurrencyManager::GetGem() - gems, tap.gems);
		if (tap.pearls) { EXPECT_EQ(Save().board.GetTreasures(tap.stage), tap.pearls); }
	}
	EXPECT_EQ(finished, 2);
	EXPECT_EQ(Save().LastUnlockedStageIndex, 1);
	// Both stages are finished, yet tile 4 of the second is still covered and can be bought.
	EXPECT_FALSE(board.HasFlipAllTiles());
	Save().Candy = 3;
	EXPECT_TRUE(board.CanFlip());
	EXPECT_EQ(Turn(1, 4), Turned::Tile);
	EXPECT_TRUE(board.HasFlipAllTiles());
	EXPECT_FALSE(board.CanFlip());

	// The last stage was finished before the table grew, so the first new one is open at once and
	// the second has to wait.
	stages.push_back(stages[0]); // a newer table
	stages.push_back(stages[0]);
	EXPECT_TRUE(board.IsOpen(2));
	EXPECT_FALSE(board.IsOpen(3));
}

TEST_F(HiddenBoardTest, ANewerTableLeavesTheRestInItsPlace) {
	auto places = board.Tiles(0);
	EXPECT_EQ(board.Tiles(0), places);
	stages[0].tiles.push_back(Tile(RewardType::Gem, 1));
	// A new tile goes to the end; the places before it stay.
	places.push_back(5);
	EXPECT_EQ(board.Tiles(0), places);
	stages[0].tiles.resize(3);
	auto fewer = board.Tiles(0);
	// Tiles that still exist keep their place if it still exists; the others fill the gaps, so 1
	// to 3 each occur once.
	for (size_t i = 0; i < 3; ++i)
		if (places[i] <= 3) { EXPECT_EQ(fewer[i], places[i]); }
	std::ranges::sort(fewer);
	EXPECT_EQ(fewer, (std::vector{1, 2, 3}));

	Save().Candy = 3;
	EXPECT_EQ(Turn(0, 1), Turned::Tile);
	// One pearl of two is found, so the stage isn't over.
	EXPECT_FALSE(board.Finish(0) || board.IsOpen(1));
	stages[0].tiles.resize(1);
	int gems = CurrencyManager::GetGem();
	EXPECT_TRUE(board.Finish(0)) << "nothing is left to be found";
	EXPECT_FALSE(board.Finish(0));
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 100);
	EXPECT_TRUE(board.IsOpen(1));
}

// Who asks for more treasures than there are gets them all turned; prices below 1 are 1.
TEST_F(HiddenBoardTest, WhatATableGetsWrongEndsNoStage) {
	stages[0].wanted = 9;
	stages[0].price = -5;
	Save().Candy = 10;
	for (int tile : {1, 2, 3}) EXPECT_EQ(Turn(0, tile), Turned::Tile);
	EXPECT_EQ(Turn(0, 4), Turned::Stage);
	// Four turns at a price of 1 leave 6, and tile 4 gives 2 back.
	EXPECT_EQ(Save().Candy, 8);
	EXPECT_TRUE(board.IsOpen(1));
}
