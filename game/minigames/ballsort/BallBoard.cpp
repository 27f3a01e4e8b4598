/*
 * Keeps the rules of the scoop puzzle apart from pictures and sound. Deal fills the glasses,
 * CanMove judges a move, and Move carries it out and records it with its points, so that UndoMove
 * and Points need only that record. Move and UndoMove check nothing themselves. IsPlayable plays a
 * level's solution on a board of its own by the same rules.
 */
#include "game/minigames/ballsort/BallBoard.h"
#include <algorithm>
#include <map>

using namespace BallSort;

bool LevelData::IsPlayable() const {
	std::map<int, int> scoops;
	for (int flavour : bubbleTypes) ++scoops[flavour];
	auto isWhole = [](auto& entry) { return entry.first >= 1 && entry.first <= 10 && entry.second % Tube::MAX_BALL == 0; };
	// Every flavour comes in fours, so fewer scoops than places means at least one empty glass:
	// with 5 glasses, 16 scoops pass and 20 don't. This must precede Deal, which doesn't check its
	// indices.
	if (numStack < 5 || numStack > 12 || bubbleTypes.empty() || !std::ranges::all_of(scoops, isWhole) ||
		bubbleTypes.size() >= static_cast<size_t>(numStack * Tube::MAX_BALL))
		return false;
	BallBoard board;
	board.Deal(*this, 0);
	for (auto& step : solution) {
		auto isGlass = [this](int tube) { return tube >= 0 && tube < numStack; };
		// The range is tested before CanMove, which uses both numbers as indices.
		if (step.size() != 2 || !std::ranges::all_of(step, isGlass) || !board.CanMove(step[0], step[1])) return false;
		board.Move(step[0], step[1]);
	}
	return solution.empty() || board.CheckGameWin();
}

// Counts from the top until another flavour: 1, 2, 2 gives 2. An empty glass gives 0, as the test
// is then never called.
int Tube::SameOnTop() const {
	auto isOther = [this](int flavour) { return flavour != balls.back(); };
	return static_cast<int>(std::find_if(balls.rbegin(), balls.rend(), isOther) - balls.rbegin());
}

void BallBoard::Deal(const LevelData& newLevel, int newPoints) {
	level = newLevel;
	pointEachTube = newPoints;
	tubes.assign(level.numStack, {});
	Restart();
}
void BallBoard::Restart() {
	listStepMoved.clear();
	// Only the scoops go; an added glass keeps the size it has reached.
	for (Tube& tube : tubes) tube.balls.clear();
	for (size_t i = 0; i < level.bubbleTypes.size(); ++i) tubes[i / Tube::MAX_BALL].balls.push_back(level.bubbleTypes[i]);
}

bool BallBoard::CanMove(int from, int to) const {
	const Tube &a = tubes[from], &b = tubes[to];
	return from != to && !a.IsTubeEmpty() && !b.IsTubeFull() && (b.IsTubeEmpty() || a.balls.back() == b.balls.back()) &&
		!a.IsTubeResolved();
}
StepMove BallBoard::Move(int from, int to) {
	tubes[to].balls.push_back(tubes[from].balls.back());
	tubes[from].balls.pop_back();
	// The points are stored with the move, so undoing it takes back exactly what it brought.
	listStepMoved.push_back({from, to, tubes[to].IsTubeResolved() ? pointEachTube : 0});
	return listStepMoved.back();
}
StepMove BallBoard::UndoMove() {
	StepMove last = listStepMoved.back();
	listStepMoved.pop_back();
	tubes[last.tubeA].balls.push_back(tubes[last.tubeB].balls.back());
	tubes[last.tubeB].balls.pop_back();
	return last;
}
bool BallBoard::AddTube() {
	// A new glass starts at size 0 and grows below, so four calls succeed and the fifth returns
	// false.
	if (static_cast<int>(tubes.size()) == level.numStack) tubes.push_back({.currentBallMax = 0});
	Tube& added = tubes.back();
	if (added.currentBallMax == Tube::MAX_BALL) return false;
	++added.currentBallMax;
	return true;
}

bool BallBoard::CheckGameWin() const {
	return std::ranges::all_of(tubes, [](auto& tube) { return tube.IsTubeEmpty() || tube.IsTubeResolved(); });
}
int BallBoard::Points() const {
	int points = 0;
	for (auto& step : listStepMoved) points += step.point;
	return points;
}
