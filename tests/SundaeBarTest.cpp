/*
 * Tests the sorting game in two layers: first the rules on a bare board, without a screen, then
 * the whole game as a player taps it. The game tests open it through Begin and play with the
 * solution that comes with each board, which they also use to stop at a chosen point. Check
 * compares what is seen with what the board holds, so it can follow any step. Dice are seeded, so
 * the random boards and taps are the same in each run.
 */
#include "game/base/Dice.h"
#include "game/minigames/ballsort/GameManager.h"
#include "game/player/CurrencyManager.h"
#include "tests/GamesRoomVisit.h"

using namespace BallSort;

// ---- the board alone

static const LevelData Small{5, {1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 1}, {}};

// The scoops are dealt four to a glass and the last one is on top: glass 0 is 1, 1, 1, 2, and
// glasses 3 and 4 start empty. Five moves sort all three flavours.
TEST(BallBoardTest, AScoopGoesToItsFlavourOrIntoAnEmptyGlass) {
	BallBoard board;
	board.Deal(Small, 3);
	EXPECT_FALSE(board.CanMove(0, 1)) << "full";
	EXPECT_FALSE(board.CanMove(3, 4)) << "empty";
	EXPECT_FALSE(board.CanMove(0, 0));
	EXPECT_TRUE(board.CanMove(0, 3));
	EXPECT_EQ(board.Move(0, 3).point, 0);
	EXPECT_FALSE(board.CanMove(1, 3)) << "another flavour";
	// This is the fourth scoop of flavour 1, so glass 0 is finished and pays the 3 points given to
	// Deal.
	EXPECT_EQ(board.Move(2, 0).point, 3);
	EXPECT_FALSE(board.CanMove(0, 4)) << "a finished glass stays";
	board.Move(1, 2);
	board.Move(3, 1);
	EXPECT_TRUE(board.CheckGameWin());
	// Three finished glasses at 3 points each; taking back the last move takes its 3 points back
	// as well.
	EXPECT_EQ(board.Points(), 9);

	board.UndoMove();
	EXPECT_FALSE(board.CheckGameWin());
	EXPECT_EQ(board.Points(), 6);
	board.Restart();
	EXPECT_EQ(board.Points(), 0);
	EXPECT_EQ(board.Tubes()[0].balls, (std::vector{1, 1, 1, 2}));
}
TEST(BallBoardTest, AnExtraGlassGrowsUntilItIsLikeTheOthers) {
	BallBoard board;
	board.Deal(Small, 1);
	for (int size = 1; size <= 4; ++size) {
		EXPECT_TRUE(board.AddTube());
		EXPECT_EQ(board.Tubes().size(), 6u);
		EXPECT_EQ(board.Tubes()[5].currentBallMax, size);
		if (size == 1) board.Move(0, 5);
		// At size 1 the extra glass is full. Later it has room, but it holds a 2 while a 1 is on
		// top of glass 0.
		EXPECT_EQ(board.CanMove(0, 5), false);
		EXPECT_EQ(board.Tubes()[5].IsTubeFull(), size == 1);
	}
	EXPECT_FALSE(board.AddTube());
	// Restart empties the extra glass but leaves it there at its full size.
	board.Restart();
	EXPECT_TRUE(board.Tubes()[5].IsTubeEmpty());
	EXPECT_EQ(board.Tubes()[5].currentBallMax, 4);
}
TEST(BallBoardTest, ABoardThatCannotBePlayedIsRefused) {
	// In turn: nothing at all, too few glasses, too many, scoops that don't fill a glass, flavour
	// 11, no empty glass left, a solution that names a glass that isn't there, and one that stops
	// before the board is solved.
	const LevelData bad[]{{}, {4, Small.bubbleTypes}, {13, Small.bubbleTypes}, {5, {1, 1, 1}}, {5, {11, 11, 11, 11}},
		{5, std::vector(20, 1)}, {5, Small.bubbleTypes, {{0, 9}}}, {5, Small.bubbleTypes, {{0, 3}}}};
	EXPECT_TRUE(Small.IsPlayable());
	for (auto& level : bad) EXPECT_FALSE(level.IsPlayable()) << &level - bad;
}

// ---- the game

struct SundaeBarTest : GamesRoomVisit {
	void SetUp() override {
		GamesRoomVisit::SetUp();
		Dice::Seed(1);
	}

	// The cast to a reference throws if another game is open, so a test can't go on with the wrong
	// one.
	static GameManager& Game() { return dynamic_cast<GameManager&>(*IMiniGame::Instance()); }
	void Begin(bool isPromote = false) {
		Open(1, isPromote);
		// The glasses come some time after the game has opened, and taps need them.
		player.WaitUntil([] { return !Game().tubeRoot->tubeList.empty(); });
		player.Wait(.3);
	}
	void TapGlass(int number) {
		Object& glass = *Game().tubeRoot->tubeList[number]->object;
		// Tap finds its target by name, so the glass gets one of its own. This is done at each tap
		// because a new board may bring new glasses.
		glass.name = "glass" + std::to_string(number);
		player.Tap(glass.name);
	}
	void Solve(size_t moves = 1000) { // as fast as fingers are
		// A copy, since the last move may bring the next board and with it another solution while
		// this loop still runs.
		auto solution = Game().levelData.solution;
		for (size_t i = 0; i < std::min(moves, solution.size()); ++i)
			for (int glass : solution[i]) TapGlass(glass);
	}
	// The scoops that can be seen are those of the board, and none is lost.
	static void Check() {
		// Glass by glass the pictures must match the board, in order. Sorted together they must
		// also be the scoops that were dealt, which would show one lost or doubled on both sides
		// alike.
		auto& tubes = Game().board.Tubes();
		std::vector<int> all, dealt = Game().levelData.bubbleTypes;
		ASSERT_EQ(Game().tubeRoot->tubeList.size(), tubes.size());
		for (size_t i = 0; i < tubes.size(); ++i) {
			std::vector<int> seen;
			for (auto* scoop : Game().tubeRoot->tubeList[i]->ballObjects)
				seen.push_back(std::stoi(scoop->ballImage->sprite.substr(6)));
			ASSERT_EQ(seen, tubes[i].balls);
			all.insert(all.end(), seen.begin(), seen.end());
		}
		std::ranges::sort(all);
		std::ranges::sort(dealt);
		ASSERT_EQ(all, dealt);
	}
};

TEST_F(SundaeBarTest, ItsFilesCanBePlayed) {
	LevelConfig config = LevelConfig::Read();
	EXPECT_GE(config.General().reward_datas.size(), 2u);
	for (auto& mode : config.level_dificulty)
		for (int stage = mode.min_level; stage <= mode.max_level; ++stage) {
			LevelData board;
			EXPECT_TRUE(LevelConfig::ReadBoard(mode, stage, board)) << mode.source_dir << stage;
			EXPECT_FALSE(board.solution.empty()) << mode.source_dir << stage;
		}
	for (int level = 1; level < 100; ++level) EXPECT_TRUE(config.GetLevelDifficulty(level)) << level;
	// A mode without time is thrown out by MakeSound, so level 1 then has no mode, and the log
	// says so.
	config.level_dificulty[0].time = 0; // as a server may send it
	config.MakeSound();
	EXPECT_FALSE(config.GetLevelDifficulty(1));
	EXPECT_FALSE(Log::Errors().empty());
	Log::ClearErrors();
}

TEST_F(SundaeBarTest, ARunGoesFromBoardToBoard) {
	Begin();
	EXPECT_EQ(Save().BallSortFirstTimePlay, 1);
	int score = 0;
	for (int board = 1; board <= 4; ++board) {
		EXPECT_EQ(player.Read("txtLevel"), "Delivery " + std::to_string(board));
		// Two glasses start empty and each of the others is one flavour: a board of 5 glasses pays
		// three times. It is added up before Solve, which brings the next board with its own
		// values.
		score += Game().difficultyConfig.point_each_tube * (Game().levelData.numStack - 2);
		Solve();
		player.WaitUntil([&] { return Game().run.level > board; });
		player.Wait(.3);
		EXPECT_EQ(Game().run.score, score);
	}
	player.Tap("btnPause");
	player.Wait(.6);
	player.Tap("btnQuit");
	player.WaitFor("UIFinish(Clone)");
	EXPECT_EQ(Save().BallSortBestScore, score);
}

TEST_F(SundaeBarTest, NoBoardComesTwiceRunning) {
	Begin();
	for (int i = 0; i < 300; ++i) {
		auto before = Game().levelData.bubbleTypes;
		Game().PrepareDataLevel();
		// The first repeat ends the test, as the later ones would tell nothing new.
		ASSERT_NE(Game().levelData.bubbleTypes, before) << i;
	}
}

TEST_F(SundaeBarTest, TimeIsUp) {
	CurrencyManager::SetGem(100);
	Begin();
	float all = static_cast<float>(Game().difficultyConfig.time);
	Solve(3);
	player.Wait(1);
	// The number of moves made so far, to be compared after more time is bought.
	auto tubes = Game().board.Moves().size();
	player.WaitFor("UIContinue(Clone)", all);
	player.Wait(1.7);
	player.Tap("btnGem");
	EXPECT_EQ(CurrencyManager::GetGem(), 95);
	EXPECT_EQ(Game().board.Moves().size(), tubes) << "more time leaves the board as it is";
	player.Wait(.6);
	// For 5 gems the clock gets half of the board's time.
	EXPECT_NEAR(Game().clock->SecondsLeft(), all / 2, 1);

	// The last scoop is on its way when time is up: that wins.
	for (size_t i = 3; i < Game().levelData.solution.size(); ++i) {
		bool isLast = i + 1 == Game().levelData.solution.size();
		// With less than .2 seconds left the scoop is still in the air when the clock runs out.
		if (isLast) player.WaitUntil([] { return Game().clock->SecondsLeft() < .2; }, all);
		for (int glass : Game().levelData.solution[i]) TapGlass(glass);
		if (!isLast) player.Wait(.4);
	}
	player.Wait(2);
	EXPECT_EQ(Game().run.level, 2);
	EXPECT_FALSE(IMiniGame::IsCovered());

	int score = Game().run.score;
	Solve(8);
	player.WaitFor("UIContinue(Clone)", 100);
	player.Wait(1.3);
	// Turning down more time leads to a second offer, which costs 10 gems: 95 - 10 = 85. It starts
	// the board over and sets the score back to where the board began.
	player.Tap("UIContinue(Clone)/btnClose");
	player.Wait(1.7);
	player.Tap("UIContinue(Clone)/btnGem"); // the second chance
	player.Wait(.6);
	EXPECT_EQ(CurrencyManager::GetGem(), 85);
	EXPECT_TRUE(Game().board.Moves().empty());
	EXPECT_EQ(Game().run.score, score) << "the board's own points are gone";
	Check();
}

TEST_F(SundaeBarTest, BoostersHelp) {
	Begin();
	player.Tap("btnUndo"); // there is nothing to take back
	player.Tap("btnReset");
	// Three of each at the start; a tap that changes nothing must not use one up.
	EXPECT_EQ(Save().MiniGameUndo + Save().MiniGameReset, 6);
	auto isResolved = [](auto& tube) { return tube.IsTubeResolved(); };
	size_t moves = 0;
	// Plays the solution until the first glass is finished, so that the undo below has a point to
	// take back.
	while (std::ranges::none_of(Game().board.Tubes(), isResolved)) {
		for (int glass : Game().levelData.solution[moves]) TapGlass(glass);
		player.Wait(.5);
		++moves;
	}
	EXPECT_EQ(Game().run.score, 1);
	player.Tap("btnUndo");
	player.Wait(.6);
	EXPECT_EQ(Game().run.score, 0);
	EXPECT_EQ(Game().board.Moves().size(), moves - 1);
	EXPECT_EQ(Save().MiniGameUndo, 2);

	// An extra glass while a scoop is lifted: that falls back.
	TapGlass(Game().levelData.solution[moves - 1][0]);
	player.Tap("btnAddTube");
	player.Wait(.6);
	Check();
	TapGlass(Game().levelData.solution[moves - 1][0]);
	// The dealt glasses are 0 to numStack - 1, so numStack is the number of the extra one.
	TapGlass(Game().levelData.numStack);
	player.Wait(.6);
	EXPECT_EQ(Game().board.Tubes().back().Count(), 1);
	Save().MiniGameAddTube = 4;
	for (int i = 0; i < 4; ++i) {
		player.Tap("btnAddTube");
		player.Wait(.5);
	}
	// It has size 1 already and three taps make it 4. The fourth tap changes nothing and is not
	// charged: 4 - 3 = 1.
	EXPECT_EQ(Save().MiniGameAddTube, 1) << "it grows three times";
	player.Tap("btnReset");
	player.Wait(.3);
	EXPECT_TRUE(Game().board.Tubes().back().IsTubeEmpty());
	Check();
}

TEST_F(SundaeBarTest, NoScoopIsEverLost) {
	Begin();
	int before = 0, board = 1;
	for (int i = 0; i < 400; ++i) {
		// Filled up in each round, so that the boosters never run out.
		for (auto* booster : {&Save().MiniGameUndo, &Save().MiniGameReset, &Save().MiniGameAddTube}) *booster = 3;
		// Of 40 throws one resets, one adds a glass, five undo, and 33 tap some glass.
		int what = Dice::Between(1, 40);
		if (what == 1)
			player.Tap("btnReset");
		else if (what == 2)
			player.Tap("btnAddTube");
		else if (what < 8)
			player.Tap("btnUndo");
		else
			TapGlass(Dice::Between(0, static_cast<int>(Game().tubeRoot->tubeList.size()) - 1));
		// From no wait to half a second, so that many taps come while scoops are still moving.
		player.Wait(Dice::Between(0, 5) * .1);
		if (IMiniGame::IsCovered()) {
			player.Wait(1);
			// When time is up, either way of going on is taken, without a popup's button being
			// tapped.
			Game().TakeGoOn(Dice::Between(0, 1) ? GoOn::MoreTime : GoOn::SecondChance, false);
			PopupManager::CloseAllPopups();
			player.Wait(.6);
		}
		Check();
		// The score at which a new board is first seen is kept, since only the points of the
		// current board can still be taken back.
		if (Game().run.level > board) board = Game().run.level, before = Game().run.score;
	}
	player.Wait(1);
	EXPECT_EQ(Game().run.score, before + Game().board.Points());
}

TEST_F(SundaeBarTest, AHelpingHandIsOneEasyBoard) {
	CurrencyManager::SetGem(0);
	Begin(true);
	EXPECT_EQ(Game().levelData.numStack, 5);
	EXPECT_FALSE(player.Sees("boosters"));
	Solve(4);
	// Four moves don't solve the board, so time runs out. The whole solution works after the retry
	// only because the board starts from its beginning.
	player.WaitFor("UIPromoteRetry(Clone)", 60);
	player.Wait(.6);
	player.Tap("btnRetry");
	player.Wait(1);
	Solve();
	player.WaitFor("UIPromoteWin(Clone)");
	EXPECT_EQ(CurrencyManager::GetGem(), 5);
}
