/*
 * Checks a puzzle in which carpets are drawn over a square floor, first the bare board and its
 * path search, then the whole game through its screens. The board tests build a small level, play
 * strokes written as text and compare the floor as text. The game tests start from the room, read
 * each solution from the board and send it as presses and moves at places in the window. Between
 * floors they wait until the next one is ready, or their touches would meet the wrong board.
 */
#include <gtest/gtest.h>
#include "engine/ui/Screen.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/hub/TicketMiniGameManager.h"
#include "game/minigames/linkdot/AStar.h"
#include "game/minigames/linkdot/GamePlayManager.h"
#include "tests/GamesRoomVisit.h"

using namespace LinkDot;

// ---- the board alone

// bbbb
// aaab
// caab   Its rolls: a 02 and 11, b 03 and 31, c 01 and 30.
// cccc
static const LinkDotData Small{.r = 4,
	.l = {{{{0, 2}, {1, 2}, {2, 2}, {2, 1}, {1, 1}}}, {{{0, 3}, {1, 3}, {2, 3}, {3, 3}, {3, 2}, {3, 1}}},
		{{{0, 1}, {0, 0}, {1, 0}, {2, 0}, {3, 0}}}}};

// Strokes like "02 22, ?": a press in the column 0 and the row 2, on to 22 at once, a release, and then a hint.
static void Draw(LinkDotBoard& board, const std::string& strokes) {
	std::istringstream words(strokes);
	bool isDown = false;
	for (std::string word; words >> word;) {
		if (word[0] == '?') {
			board.OnUseBoost();
			continue;
		}
		Vec2 at{static_cast<float>(word[0] - '0') + .5f, static_cast<float>(word[1] - '0') + .5f};
		// The old value of isDown decides: the first point of a stroke presses, a later one moves.
		// So "02 22" is a press and one jump over two squares.
		std::exchange(isDown, true) ? board.MoveTo(at) : board.Press(at);
		// The blanks are eaten first so that eof() tells whether another word follows. That way
		// the last stroke is released although no comma ends it.
		words >> std::ws;
		if (!word.ends_with(',') && !words.eof()) continue;
		board.Release();
		isDown = false;
	}
}
// Its rows from above, with a letter for each carpet.
static std::string Floor(const LinkDotBoard& board) {
	std::string floor;
	for (int row = board.Size() - 1; row >= 0; --row) {
		// Cells count from the lower left, row by row, so on a floor of four the first letter
		// written is that of cell 12.
		for (int cell = row * board.Size(); cell < (row + 1) * board.Size(); ++cell) {
			floor += '.';
			for (int color = 0; color < board.Colors(); ++color)
				if (std::ranges::count(board.PathOf(color), cell)) floor.back() = static_cast<char>('a' + color);
		}
		floor += ' ';
	}
	return floor;
}

TEST(LinkDotBoardTest, TheFingerUnrollsCarpets) {
	struct Case {
		const char *about, *strokes, *floor;
		bool isLinked; // the first carpet
	};
	// The floors are written from the top row down. "02 22" gives "aaa." as the second group,
	// because row 2 is the second from above, and it isn't linked, since the other roll lies on
	// 11.
	const Case cases[]{
		{"square by square", "02 12 22 21 11", ".... aaa. .aa. ....", true},
		{"a fast finger", "02 22 21 11", ".... aaa. .aa. ....", true},
		{"let go just before the other roll", "02 22 21", ".... aaa. .aa. ....", true},
		{"let go on the way", "02 22", ".... aaa. .... ....", false},
		{"from the other end", "11 21 22 02", ".... aaa. .aa. ....", true},
		{"only a tap", "02", ".... .... .... ....", false},
		{"beside the rolls", "00 10", ".... .... .... ....", false},
		{"going back", "03 33 13", "bb.. .... .... ....", false},
		{"going back to the roll", "02 12 02", ".... .... .... ....", false},
		{"past the other roll", "02 22 21 11 10", ".... aaa. .aa. ....", true},
		{"another one's roll", "02 01 00 10", ".... .... .... ....", false},
		{"a roll whose carpet lay", "02 22 21 11, 02", ".... .... .... ....", false},
		{"a carpet that lay: it takes the short way", "02 22 21 11, 12", ".... aa.. .a.. ....", true},
		{"on from an open end", "02 22, 22 21 11", ".... aaa. .aa. ....", true},
		{"diagonally, along the row first", "02 12 23", "..a. aaa. .... ....", false},
		{"diagonally, round another carpet", "30 20 22, 02 12 23", ".aa. aac. ..c. ..cc", false},
		{"diagonally, back over its own corner", "31 33 23, 02 12 13 22", "..bb aaab ...b ....", false},
		{"diagonally to the other roll, over itself", "03 33 32 22 31", "bbbb ...b ...b ....", false},
		{"across another one", "03 33 31, 30 20 23", "bbc. ..c. ..c. ..cc", false},
		{"what was crossed stays short", "03 33 31, 30 20 23 20", "bb.. .... .... ..cc", false},
		{"across another one's beginning", "03 33 31, 30 20 22 12 13", ".c.. .cc. ..c. ..cc", false},
		{"a hint before: it can't be crossed", "? 30 20 22", ".... aaa. .aa. ..cc", true},
		{"nor rolled up", "? 02 12, 22 12", ".... aaa. .aa. ....", true},
		{"a hint between: it lies over what was wrong", "30 20 22, ? 03 33 31", "bbbb aaab .aab ..cc", true},
		{"a hint after: the missing one", "02 22 21 11, 03 33 31, ?", "bbbb aaab caab cccc", true},
		{"all", "02 22 21 11, 03 33 31, 01 00 30", "bbbb aaab caab cccc", true},
		{"all are linked, but some floor is bare", "02 12 11, 03 33 31, 01 00 30", "bbbb aa.b ca.b cccc", true},
	};
	for (auto& [about, strokes, floor, isLinked] : cases) {
		LinkDotBoard board;
		board.Build(Small);
		Draw(board, strokes);
		EXPECT_EQ(Floor(board), std::string(floor) + ' ') << about;
		EXPECT_EQ(board.IsLinked(0), isLinked) << about;
		// Linked carpets aren't enough. The last case links all three but leaves 21 and 22 bare,
		// so it isn't won, and a hint still has something to do.
		bool isSolved = std::string(floor).find('.') == std::string::npos;
		EXPECT_EQ(board.CheckWin(), isSolved) << about;
		EXPECT_EQ(board.OnUseBoost(), !isSolved) << about;
	}
}

TEST(LinkDotBoardTest, ABoardThatCannotBePlayedIsRefused) {
	EXPECT_TRUE(Small.IsPlayable());
	auto changed = [](auto&& change) {
		LinkDotData level = Small;
		change(level);
		return level.IsPlayable();
	};
	EXPECT_FALSE(LinkDotData().IsPlayable());
	// 25 squares would need a carpet, and the three cover 5 + 6 + 5 = 16.
	EXPECT_FALSE(changed([](auto& level) { level.r = 5; })) << "bare floor is left";
	EXPECT_FALSE(changed([](auto& level) { level.r = 1000000; }));
	EXPECT_FALSE(changed([](auto& level) { level.time = 0; }));
	EXPECT_FALSE(changed([](auto& level) { level.l[0].v[1] = {9, 0}; })) << "beside the floor";
	// The way then runs 22, 12, 02, 21. The squares are the same, but 02 and 21 aren't neighbours.
	EXPECT_FALSE(changed([](auto& level) { std::swap(level.l[0].v[0], level.l[0].v[2]); })) << "a carpet with a gap";
	EXPECT_FALSE(changed([](auto& level) { level.l.push_back({{{0, 0}, {1, 0}}}); })) << "two carpets on a square";
}

TEST(AStarTest, GoesOnFromWhereItIsNearest) {
	std::string floor; // 3 x 3, from the lower left square
	auto isFree = [&](int cell) { return floor[cell] == '.'; };
	auto find = [&](const char* free) {
		floor = free;
		// From the middle, 4, to the upper right corner, 8, on a floor three wide. The way leaves
		// out the start and ends with the goal.
		return AStar::FindPath(4, 8, 3, isFree);
	};
	EXPECT_EQ(find("........."), (std::vector{5, 8})) << "along the row first";
	EXPECT_EQ(find(".....#..."), (std::vector{7, 8}));
	// 5 and 7 are the only neighbours of the goal; with both taken, the answer is an empty way.
	EXPECT_EQ(find(".....#.#."), std::vector<int>());
}

// ---- the game

struct CarpetDayTest : GamesRoomVisit {
	static GamePlayManager& Game() { return dynamic_cast<GamePlayManager&>(*IMiniGame::Instance()); }
	static Vec2 PlaceOf(int cell) {
		const Object& floor = *Game().boardRoot->object;
		Point square = Game().boardRoot->board.PointOf(cell);
		Vec2 part{static_cast<float>(square.x) + .5f, static_cast<float>(square.y) + .5f};
		// If four squares lie on a floor 400 wide, each takes 100, and the middle of column 1, row
		// 2 is 150 and 250 from the corner. The width serves for both axes, so the floor has to be
		// square.
		return floor.ToWorld() * (floor.Corner() + part * (floor.Size().x / static_cast<float>(Game().currentLevelData.r)));
	}
	void Begin() {
		TapRoom();
		player.WaitFor("LinkDot/btnPlay");
		player.Wait(.6);
		player.Tap("LinkDot/btnPlay");
		WaitForFloor(1);
	}
	void WaitForFloor(int level) {
		// The level number keeps a wait after Solve() from ending on the old floor, and blockTouch
		// has to be gone before the next touch.
		player.WaitUntil(
			[&] { return MiniGameController::IsPlaying() && Game().run.level == level && !player.Sees("blockTouch"); });
		player.Wait(.3);
	}
	// As a finger would; it looks at the window only now and then.
	void Draw(int color) {
		// This is a copy, so a board that is built anew during the waits can't change the way
		// under the loop.
		std::vector<int> way = Game().boardRoot->board.ResultOf(color);
		Screen::Get().LayoutNow();
		Input::Press(PlaceOf(way.front()));
		player.Wait(.05);
		for (int cell : way) {
			Input::Move(PlaceOf(cell));
			player.Wait(.02);
		}
		Input::Release(PlaceOf(way.back()));
		player.Wait(.05);
	}
	void Solve() {
		for (int color = 0; color < Game().boardRoot->board.Colors(); ++color) Draw(color);
	}
};

TEST_F(CarpetDayTest, ARunFromTheRoomAndBack) {
	int tickets = TicketMiniGameManager::GetHeart();
	Begin();
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets - 1);
	int score = 0;
	for (int floor = 1; floor <= 4; ++floor) {
		EXPECT_EQ(player.Read("txtLevel"), "Floor " + std::to_string(floor));
		// Added before Solve(), because afterwards currentLevelData belongs to the next floor.
		score += Game().currentLevelData.p;
		Solve();
		WaitForFloor(floor + 1);
		EXPECT_EQ(player.Read("txtCurrentScore"), std::to_string(score));
	}

	// Time is up. A film brings as much again, and the seconds of a pause; the carpets stay.
	Draw(0);
	player.Tap("btnPause");
	player.Wait(5);
	player.Hit(Key::Escape);
	player.WaitFor("UIContinue(Clone)", 60);
	EXPECT_FALSE(player.Sees("UIContinue(Clone)/btnGem"));
	player.Wait(1.7);
	player.Tap("btnAds");
	player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
	player.Tap("PracticeFilm(Clone)/btnClose");
	player.Wait(1);
	// The pause took five seconds, so the clock shows the full time of the level and about five
	// more.
	EXPECT_NEAR(Game().clock->SecondsLeft(), Game().currentLevelData.time + 5, 1.5);
	EXPECT_TRUE(Game().boardRoot->board.IsLinked(0));

	// Who is still drawing when time is up doesn't go on behind the panel.
	Input::Press(PlaceOf(Game().boardRoot->board.ResultOf(1)[0]));
	player.WaitFor("UIContinue(Clone)", 60);
	Input::Move(PlaceOf(Game().boardRoot->board.ResultOf(1)[1]));
	player.Wait(.1);
	Input::Move(PlaceOf(Game().boardRoot->board.ResultOf(1)[2]));
	player.Wait(1.2);
	Input::Release({});
	// A press alone lays nothing, as in "only a tap". Had the two moves reached the board, squares
	// would lie here.
	EXPECT_TRUE(Game().boardRoot->board.PathOf(1).empty());
	player.Tap("UIContinue(Clone)/btnClose");
	player.WaitFor("UIFinish(Clone)");
	EXPECT_EQ(Save().Ruby, 2);
	EXPECT_EQ(Save().GetInt("ld_bs"), score);
	player.Wait(.6);
	player.Tap("btnClaim");
	player.Wait(2);
	player.Tap("btnReplay");
	WaitForFloor(1);
	EXPECT_EQ(TicketMiniGameManager::GetHeart(), tickets - 1) << "another run is free";
	EXPECT_EQ(player.Read("txtCurrentScore"), "0");
	player.Tap("btnPause");
	player.Wait(.6);
	player.Tap("btnQuit");
	player.WaitFor("UIFinish(Clone)/btnQuit");
	player.Wait(.6);
	player.Tap("btnQuit");
	player.Wait(.6);
	EXPECT_EQ(player.FrontPopup(), "UIMiniGame");
	EXPECT_EQ(Save().Ruby, 2);
}

TEST_F(CarpetDayTest, AHintLaysACarpet) {
	Begin();
	Save().MiniGameHint = 3;
	int colors = Game().boardRoot->board.Colors();
	for (int color = 0; color < colors; ++color) {
		player.Tap("btnHint");
		player.Wait(.5);
		EXPECT_TRUE(Game().boardRoot->board.IsPathLocked(color));
	}
	// Each hint costs one of the three, so this works only while the first floor has three carpets
	// at most.
	EXPECT_EQ(Save().MiniGameHint, 3 - colors);
	WaitForFloor(2);
}

TEST_F(CarpetDayTest, EveryFloorCanBeCovered) {
	Begin();
	int points = 0, floors = 0;
	std::vector<MiniGameStage> stages = Game().rules.stages;
	for (; !player.Sees("UIFinish(Clone)"); ++floors) {
		EXPECT_EQ(Game().run.level, floors + 1);
		points += Game().currentLevelData.p;
		Solve();
		// No floor follows the last one, so WaitForFloor() would wait in vain there; the end panel
		// has to count as well.
		player.WaitUntil([&] { return player.Sees("UIFinish(Clone)") || !player.Sees("blockTouch"); });
	}
	EXPECT_EQ(floors, 30);
	EXPECT_EQ(Game().run.score, points);
	// This one must stop the test, because back() on an empty list is undefined.
	ASSERT_EQ(stages.size(), 4u);
	EXPECT_GE(points, stages.back().goal_score);
	// The rubies are those of the highest stage alone, not the sum of the four.
	EXPECT_EQ(Save().Ruby, stages.back().rewards[0].number);
}
