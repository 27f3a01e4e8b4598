#include <gtest/gtest.h>
#include <set>
#include "game/base/Dice.h"
#include "game/level/HotelFiles.h"
#include "game/minigames/ballsort/LevelConfig.h"
#include "game/minigames/cardgame/CardBoard.h"
#include "game/minigames/common/MiniGameGeneralData.h"
#include "game/minigames/common/MiniGameLevels.h"
#include "game/minigames/common/StageBar.h"
#include "game/minigames/memorygrid/MemoryBoard.h"
#include "tests/ScriptedPlayer.h"
#include "tools/bake/CarpetLayer.h"

// Plays whole runs of the mini-games as people would, on their boards alone, without boosters and second chances. `./levels games` prints what
// became of them: clocks and stages are set by that.
//
// Another game is a function that plays one of its boards, and a row in GetGames.

struct Gamer {
	const char* name;
	double pace;    // seconds for a move
	int cards;      // which he has in mind
	double windows; // which he remembers, with luck
	int ahead;      // moves that he thinks through
};
constexpr Gamer Gamers[]{{"hasty", 1, 3, 6, 1}, {"calm", 1.5, 5, 8, 3}, {"clever", 1.2, 9, 11, 4}};

struct Played { // a board
	bool isSolved = false;
	double seconds = 0;
	int points = 0;
};
struct Game {
	const char* name;
	std::vector<MiniGameStage> stages;
	std::function<std::optional<Played>(int number, const Gamer&)> play; // none: that was the last board
};

static bool Happens(double share) { return Dice::Between(1, 10000) <= share * 10000; }

// ---- Night Bell: with a window too many he mixes them up.

static std::optional<Played> RingAtNight(int number, const Gamer& gamer) {
	static const auto levels = MiniGameLevels::Read<MemoryGrid::LevelModel>("minigames/nightbell");
	if (number > static_cast<int>(levels.size())) return {};
	auto& level = levels[static_cast<size_t>(number - 1)];
	double seconds = level.num_item_active * gamer.pace;
	bool isSure = Happens(1 / (1 + std::exp(2 * (level.num_item_active - gamer.windows))));
	bool isSolved = isSure && seconds <= level.time;
	return Played{isSolved, level.time_show_result + seconds, isSolved ? level.Points() : 0};
}

// ---- Lost and Found: he turns a card that he doesn't know, and then its twin if he has seen it lately. Then both lie there for a moment.

static std::optional<Played> FindPairs(int number, const Gamer& gamer) {
	static const auto levels = MiniGameLevels::Read<CardGame::ModelLevel>("minigames/lostandfound");
	if (number > static_cast<int>(levels.size())) return {};
	auto& level = levels[static_cast<size_t>(number - 1)];
	CardGame::CardBoard board;
	board.Deal(level);
	std::vector<int> seen; // the latest last
	auto twinOf = [&](int card) {
		auto twin = std::ranges::find_if(
			seen, [&](int other) { return other != card && !board.IsShown(other) && board.CardId(other) == board.CardId(card); });
		return twin == seen.end() ? -1 : *twin;
	};
	auto unknown = [&] {
		std::vector<int> cards;
		for (int card = 0; card < board.Count(); ++card)
			if (!board.IsShown(card) && std::ranges::find(seen, card) == seen.end()) cards.push_back(card);
		for (int card = 0; card < board.Count() && cards.empty(); ++card)
			if (!board.IsShown(card)) return card;
		return cards[static_cast<size_t>(Dice::Between(0, static_cast<int>(cards.size()) - 1))];
	};
	double seconds = 0;
	while (!board.IsSolved() && (seconds += gamer.pace) <= level.time) {
		auto known = std::ranges::find_if(seen, [&](int card) { return !board.IsShown(card) && twinOf(card) >= 0; });
		int first = known == seen.end() ? unknown() : *known;
		board.Open(first);
		int twin = twinOf(first), second = twin >= 0 ? twin : unknown();
		seconds += board.Open(second) == CardGame::CardBoard::Turn::Wrong ? 1 : .6;
		board.EndTurn();
		for (int card : {first, second}) {
			std::erase(seen, card);
			if (!board.IsShown(card)) seen.push_back(card);
		}
		while (static_cast<int>(seen.size()) > gamer.cards) seen.erase(seen.begin());
	}
	return Played{board.IsSolved(), std::min<double>(seconds, level.time), board.IsSolved() ? level.score_add : 0};
}

// ---- Sundae Bar: he thinks a few moves ahead, and never back to what he had before. A move takes two taps.

namespace {
class Sorter {
public:
	Sorter(BallSort::BallBoard& board, int ahead) : board(board), ahead(ahead) { before.insert(State()); }
	bool Move() { // false: he is stuck
		Best best = Look(ahead);
		if (best.from < 0) return false;
		board.Move(best.from, best.to);
		before.insert(State());
		return true;
	}

private:
	struct Best {
		double worth = -1e9;
		int from = -1, to = -1;
	};
	using Glasses = std::array<uint16_t, 13>; // four bits for each scoop, sorted: one glass is like the other
	Glasses State() const {
		Glasses glasses{};
		auto glass = glasses.begin();
		for (auto& tube : board.Tubes()) {
			for (int flavour : tube.balls) *glass = static_cast<uint16_t>(*glass << 4 | flavour);
			++glass;
		}
		std::ranges::sort(glasses);
		return glasses;
	}
	double Worth() const { // of what is in the glasses now
		double worth = 0;
		for (auto& tube : board.Tubes()) {
			if (tube.IsTubeEmpty()) worth += 3;
			for (int i = 1; i < tube.Count(); ++i) worth -= tube.balls[i] != tube.balls[i - 1] ? 4 : 0;
		}
		return worth;
	}
	Best Look(int moves) {
		Best best;
		auto& tubes = board.Tubes();
		bool wasEmpty = false;
		for (int to = 0; to < static_cast<int>(tubes.size()); ++to) {
			if (tubes[to].IsTubeEmpty() && std::exchange(wasEmpty, true)) continue; // one is like the other
			for (int from = 0; from < static_cast<int>(tubes.size()); ++from) {
				bool isIdle = tubes[to].IsTubeEmpty() && tubes[from].SameOnTop() == tubes[from].Count();
				if (!board.CanMove(from, to) || isIdle) continue;
				board.Move(from, to);
				if (!before.contains(State())) {
					double worth = Worth() + Dice::Between(0, 9) * .01;
					if (moves > 1 && !board.CheckGameWin()) worth = std::max(worth - 2, Look(moves - 1).worth);
					if (worth > best.worth) best = {worth, from, to};
				}
				board.UndoMove();
			}
		}
		return best;
	}
	BallSort::BallBoard& board;
	int ahead;
	std::set<Glasses> before;
};
}
static std::optional<Played> SortScoops(int number, const Gamer& gamer) {
	static const auto config = BallSort::LevelConfig::Read();
	auto& mode = *config.GetLevelDifficulty(number);
	BallSort::LevelData level;
	BallSort::LevelConfig::ReadBoard(mode, Dice::Between(mode.min_level, mode.max_level), level);
	BallSort::BallBoard board;
	board.Deal(level, mode.point_each_tube);
	Sorter sorter(board, gamer.ahead);
	double seconds = 0;
	while (!board.CheckGameWin() && (seconds += gamer.pace + 1) <= mode.time)
		if (!sorter.Move()) seconds = mode.time;
	return Played{board.CheckGameWin(), std::min<double>(seconds, mode.time), board.Points()};
}

// ---- Carpet Day: he looks for the one way to cover the floor. Who thinks less looks more often.

static std::optional<Played> LayCarpets(int number, const Gamer& gamer) {
	static std::mt19937 random(1);
	std::string file = "minigames/carpetday/level_" + std::to_string(number) + ".json";
	LinkDot::LinkDotData level;
	if (!Assets::Exists(file) || !HotelFiles::Read(file, level)) return {};
	double looks = static_cast<double>(level.l.size()) + CarpetLayer(level).CountTries(random);
	double luck = std::exp(Dice::Between(-70, 70) * .01); // now it is seen at once, now it isn't
	double seconds = luck * gamer.pace * (looks * (1 + 1. / gamer.ahead) + level.r * level.r / 8.);
	bool isSolved = seconds <= level.time;
	return Played{isSolved, std::min<double>(seconds, level.time), isSolved ? level.p : 0};
}

static std::vector<Game> GetGames() {
	auto stages = [](const char* folder) { return MiniGameGeneralData::Read(folder).reward_datas; };
	return {{"Sundae Bar", BallSort::LevelConfig::Read().General().reward_datas, SortScoops},
		{"Night Bell", stages("minigames/nightbell"), RingAtNight},
		{"Lost and Found", stages("minigames/lostandfound"), FindPairs},
		{"Carpet Day", stages("minigames/carpetday"), LayCarpets}};
}

// ---- runs

namespace {
struct Sum {
	double boards = 0, seconds = 0, score = 0, rubies = 0;
	std::vector<double> reached; // the share of runs that came to each stage
};
}
static Sum PlayRuns(const Game& game, const Gamer& gamer, int runs) {
	Sum sum{.reached = std::vector<double>(game.stages.size())};
	for (int i = 0; i < runs; ++i) {
		int score = 0;
		for (int number = 1; auto played = game.play(number, gamer); ++number) {
			sum.seconds += played->seconds / runs;
			score += played->points;
			if (!played->isSolved) break;
			sum.boards += 1. / runs;
		}
		sum.score += static_cast<double>(score) / runs;
		int last = StageBar::StageOf(game.stages, score);
		for (int stage = 0; stage <= last; ++stage) sum.reached[static_cast<size_t>(stage)] += 1. / runs;
		if (last >= 0) sum.rubies += static_cast<double>(game.stages[static_cast<size_t>(last)].rewards[0].number) / runs;
	}
	return sum;
}

TEST(MiniGameRuns, EachGetsHardButNeverUnfair) {
	ScriptedPlayer files;
	bool isPrinted = std::getenv("SEEDS");
	for (auto& game : GetGames()) {
		Dice::Seed(1); // what one game draws is nothing to the others
		std::vector<Sum> sums;
		for (auto& gamer : Gamers) {
			Sum sum = sums.emplace_back(PlayRuns(game, gamer, isPrinted ? 200 : 100));
			if (!isPrinted) continue;
			std::printf("%-15s %-7s %4.1f boards, %4.0f s, %5.1f points, %4.1f rubies, stages:", game.name, gamer.name,
				sum.boards, sum.seconds, sum.score, sum.rubies);
			for (double share : sum.reached) std::printf(" %3.0f %%", share * 100);
			std::printf("\n");
		}
		SCOPED_TRACE(game.name);
		auto &calm = sums[1].reached, &clever = sums[2].reached;
		EXPECT_GE(calm[0], .85) << "nearly always";
		EXPECT_NEAR(calm[1], .5, .25) << "every second time";
		EXPECT_NEAR(clever.back(), .2, .15) << "one run of five";
	}
}
