/*
 * Checks the card game in two layers: the rules of the board alone, then the whole game as a
 * player taps through it. A turn is two cards; EndTurn turns a wrong pair back and leaves a right
 * one open. In the game the turn ends by itself after a moment, which is why the tests wait
 * between pairs. Since the cards are shuffled, TwinOf and OtherThan look up which card to tap
 * next.
 */
#include "game/base/Dice.h"
#include "game/minigames/cardgame/GamePlayController.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/common/MiniGameLevels.h"
#include "game/player/CurrencyManager.h"
#include "tests/GamesRoomVisit.h"

using namespace CardGame;

// The card must have a twin on the board, or the search has no end.
static int TwinOf(const CardBoard& board, int card) {
	int twin = 0;
	while (twin == card || board.CardId(twin) != board.CardId(card)) ++twin;
	return twin;
}
// A card that is face down, with another picture.
static int OtherThan(const CardBoard& board, int card) {
	// There must be such a card left: the search doesn't stop at the end of the board.
	int other = 0;
	while (board.IsShown(other) || board.CardId(other) == board.CardId(card)) ++other;
	return other;
}

// ---- the board alone

struct CardBoardTest : testing::Test {
	CardBoard board;
	// Three pairs.
	void SetUp() override { board.Deal({.num_row = 3, .num_card = 6}); }
	std::string State() const { // what can be seen
		std::string state;
		for (int card = 0; card < board.Count(); ++card) state += board.IsShown(card) ? 'o' : '.';
		return state;
	}
};
TEST_F(CardBoardTest, TwoCardsAreATurn) {
	using enum CardBoard::Turn;
	int twin = TwinOf(board, 0), other = OtherThan(board, 0);
	// One game, step by step. Card 0 and another are wrong, and a third tap does nothing until the
	// turn ends and hides both. Then the twin and card 0 make a pair, which stays open: 2 shown. A
	// tap on a solved card does nothing, and the next pair makes it 4.
	struct {
		int card;
		CardBoard::Turn turn;
		bool ends;
		int shown;
	} const cases[]{{0, First, false, 1}, {0, Nothing, false, 1}, {other, Wrong, false, 2}, {twin, Nothing, true, 0},
		{twin, First, false, 1}, {0, Pair, false, 2}, {other, Nothing, true, 2}, {0, Nothing, false, 2}, {other, First, false, 3},
		{TwinOf(board, other), Pair, true, 4}};
	for (auto& [card, turn, ends, shown] : cases) {
		EXPECT_EQ(board.Open(card), turn) << &turn - &cases[0].turn;
		if (ends) board.EndTurn();
		EXPECT_EQ(std::ranges::count(State(), 'o'), shown) << card;
	}
	auto last = board.Hint();
	board.Open(last[0]);
	// The pair that completes the board reports Solved instead of Pair.
	EXPECT_EQ(board.Open(last[1]), Solved);
	EXPECT_TRUE(board.IsSolved());
}
TEST_F(CardBoardTest, AHintMakesAPair) {
	auto pair = board.Hint();
	ASSERT_EQ(pair.size(), 2u);
	EXPECT_EQ(TwinOf(board, pair[0]), pair[1]);
	board.Open(0);
	// With one card open the hint is only its twin.
	EXPECT_EQ(board.Hint(), std::vector{TwinOf(board, 0)});
	board.Open(OtherThan(board, 0));
	EXPECT_TRUE(board.Hint().empty()) << "the turn has its two cards";
	board.EndTurn();
	while (!board.IsSolved()) {
		for (int card : board.Hint()) board.Open(card);
		// Without it the turn would still have its two cards and the next hint would be empty.
		board.EndTurn();
	}
	EXPECT_TRUE(board.Hint().empty());
}

// ---- the game

struct LostAndFoundTest : GamesRoomVisit {
	void SetUp() override {
		GamesRoomVisit::SetUp();
		// The same shuffles in each run.
		Dice::Seed(1);
	}

	// Throws if another game is open.
	static GamePlayController& Game() { return dynamic_cast<GamePlayController&>(*IMiniGame::Instance()); }
	void Begin(bool isPromote = false) {
		Open(3, isPromote);
		// The cards are dealt some time after the game opens.
		player.WaitUntil([] { return Game().board.Count() > 0; });
		player.Wait(.6);
	}
	void TapCard(int number) {
		Object& card = *Game().myGrid->object->Children()[number];
		// Tap finds things by name, so the card gets one of its own. The children of the grid are
		// in the order of the board.
		card.name = "card" + std::to_string(number);
		player.Tap(card.name);
	}
	void TapPair(int card) {
		TapCard(card);
		TapCard(TwinOf(Game().board, card));
	}
	void Solve() {
		int level = Game().run.level;
		// Stops when the level changes, because the board then holds new cards.
		for (int card = 0; card < Game().board.Count() && Game().run.level == level; ++card) {
			if (Game().board.IsShown(card)) continue;
			TapPair(card);
			// Lets the turn end before the next pair.
			player.Wait(.7);
		}
		player.Wait(.6);
	}
};

TEST_F(LostAndFoundTest, ItsFilesCanBePlayed) {
	auto levels = MiniGameLevels::Read<ModelLevel>("minigames/lostandfound");
	ASSERT_EQ(levels.size(), 15u);
	MiniGameGeneralData general = MiniGameGeneralData::Read("minigames/lostandfound");
	EXPECT_FALSE(general.price_nsc.empty() || general.price_nmt.empty());
	int points = 0;
	for (auto& level : levels) points += level.score_add;
	// The highest reward must be within reach of somebody who solves everything.
	EXPECT_GE(points, general.reward_datas.back().goal_score);
	// Nothing at all, an odd number of cards, too many cards, and no rows.
	const ModelLevel bad[]{{}, {.num_row = 3, .num_card = 7}, {.num_row = 3, .num_card = 42}, {.num_card = 6}};
	for (auto& level : bad) EXPECT_FALSE(level.IsPlayable()) << &level - bad;
}

TEST_F(LostAndFoundTest, ARunFromTheFirstDrawerToTheFinish) {
	CurrencyManager::SetGem(100);
	Begin();
	EXPECT_EQ(Save().GetInt("tut_card"), 1);
	for (int level = 1; level <= 4; ++level) {
		EXPECT_EQ(player.Read("txtLevel"), "Drawer " + std::to_string(level));
		Solve();
	}
	EXPECT_EQ(Game().run.score, 22);

	// Time is up: more of it leaves the cards as they are, a second chance deals them anew.
	TapPair(0);
	// One pair of the fifth drawer is open; whether it still is tells the two offers apart.
	player.Wait(1);
	float all = static_cast<float>(Game().currentLevel.time);
	player.WaitFor("UIContinue(Clone)", all);
	player.Wait(1);
	player.Tap("btnGem"); // this was still meant for a drawer
	EXPECT_EQ(CurrencyManager::GetGem(), 100);
	player.Wait(.7);
	player.Tap("btnGem");
	EXPECT_EQ(CurrencyManager::GetGem(), 95);
	// The first offer costs 5 gems, keeps the pair and gives half the time.
	EXPECT_TRUE(Game().board.IsShown(0));
	EXPECT_NEAR(Game().clock->SecondsLeft(), all / 2, .5);
	player.Wait(1);
	player.WaitFor("UIContinue(Clone)", all);
	player.Wait(1.2);
	EXPECT_EQ(player.Read("UIContinue(Clone)/txtPrice"), "10");
	// Closing the offer of more time brings the second chance, for 10 gems: 95 - 10 = 85.
	player.Tap("UIContinue(Clone)/btnClose");
	player.Wait(1.7);
	player.Tap("UIContinue(Clone)/btnGem"); // the second chance
	player.Wait(.6);
	EXPECT_EQ(CurrencyManager::GetGem(), 85);
	EXPECT_FALSE(Game().board.IsShown(0));
	EXPECT_EQ(Game().run.level, 5);
	// The same drawer, with new cards and its full time.
	EXPECT_NEAR(Game().clock->SecondsLeft(), all, 1);
	player.WaitFor("UIContinue(Clone)", all + 1);
	// Both offers are declined, one after the other, before the run is over.
	for (int offer = 0; offer < 2; ++offer) {
		player.Wait(1.2);
		player.Tap("UIContinue(Clone)/btnClose");
	}
	player.WaitFor("UIFinish(Clone)");
	EXPECT_EQ(Save().Ruby, 10);
	EXPECT_EQ(Save().GetInt("best_score_card"), 22);
	player.Wait(.6);
	player.Tap("btnClaim");
	player.Wait(2);
	player.Tap("btnReplay");
	player.Wait(1);
	EXPECT_EQ(player.Read("txtLevel"), "Drawer 1");
	// A replay begins from nothing, with the 8 cards of the first drawer.
	EXPECT_EQ(player.Read("txtCurrentScore"), "0");
	EXPECT_EQ(Game().board.Count(), 8);
}

TEST_F(LostAndFoundTest, CardsTurnBackBehindThePausePanel) {
	Begin();
	const CardBoard& board = Game().board;
	TapCard(0);
	TapCard(OtherThan(board, 0));
	player.Wait(.3);
	int third = OtherThan(board, 0);
	TapCard(third);
	EXPECT_FALSE(board.IsShown(third)) << "two are enough";
	player.Wait(1);
	EXPECT_TRUE(board.IsShown(third)) << "it was kept for the next turn";
	TapCard(OtherThan(board, third));
	// Comes while two wrong cards lie open, so it is kept for later. The pause must drop it, or
	// one card would be open at the end.
	TapCard(TwinOf(board, third));
	float left = Game().clock->SecondsLeft();
	player.Tap("btnPause");
	player.Wait(5);
	for (int card = 0; card < board.Count(); ++card) EXPECT_FALSE(board.IsShown(card));
	// The clock stands still behind the panel.
	EXPECT_NEAR(Game().clock->SecondsLeft(), left, .2);
	player.Tap("btnContinue");
	player.Wait(.6);

	// The last pair, and the pause at once: the points are his, and the next drawer waits.
	while (board.Count() - std::ranges::count_if(std::vector{0, 1, 2, 3, 4, 5, 6, 7}, [&](int card) {
		return board.IsShown(card);
	}) > 2) {
		// The loop goes on until just two of the eight cards are face down.
		int card = 0;
		while (board.IsShown(card)) ++card;
		TapPair(card);
		player.Wait(.8);
	}
	int last = 0;
	while (board.IsShown(last)) ++last;
	TapPair(last);
	player.Tap("btnPause");
	player.Wait(5);
	EXPECT_EQ(Game().run.level, 1);
	EXPECT_EQ(Game().run.score, 4);
	player.Tap("btnContinue");
	player.Wait(1.5);
	EXPECT_EQ(Game().run.level, 2);
	// Going on mustn't count the last pair again.
	EXPECT_EQ(Game().run.score, 4);
}

TEST_F(LostAndFoundTest, AHintIsSpentWhenItTurnsACard) {
	Begin();
	TapCard(0);
	player.Tap("btnHint");
	player.Wait(.3);
	EXPECT_TRUE(Game().board.IsShown(TwinOf(Game().board, 0)));
	// A hint that turned a card costs one.
	EXPECT_EQ(Save().MiniGameHint, 2);
	player.Tap("btnHint"); // the pair still lies there
	EXPECT_EQ(Save().MiniGameHint, 2);
	player.Wait(1);
	// By now the pair's turn is over, so this one finds cards to turn and is spent.
	player.Tap("btnHint");
	player.Wait(1);
	EXPECT_EQ(Save().MiniGameHint, 1);
	Game().SolveBoard(); // what testers press
	player.Wait(1);
	EXPECT_EQ(Game().run.level, 2);
}

TEST_F(LostAndFoundTest, AHelpingHandIsOneDrawer) {
	CurrencyManager::SetGem(0);
	Begin(true);
	int cards = Game().board.Count();
	// A single drawer, larger than the 8 cards a usual run begins with.
	EXPECT_GE(cards, 12);
	player.WaitFor("UIPromoteRetry(Clone)", 60);
	player.Wait(.6);
	// Trying again has to work without any gems.
	player.Tap("btnRetry");
	player.Wait(1);
	EXPECT_EQ(Game().board.Count(), cards);
	Solve();
	player.WaitFor("UIPromoteWin(Clone)");
	// He began with none, so these 5 are the prize.
	EXPECT_EQ(CurrencyManager::GetGem(), 5);
}
