#pragma once
#include <vector>
#include "engine/Fields.h"

namespace BallSort {
// One board of the Sundae Bar.
struct LevelData {
	int numStack = 0;                       // the glasses
	std::vector<int> bubbleTypes;           // every scoop's flavour, four to a glass from its bottom; the last glasses are empty
	std::vector<std::vector<int>> solution; // from which glass to which, for testers
	FIELDS(numStack, bubbleTypes, solution)

	bool IsPlayable() const; // and solved by its solution, if it has one
};

// A scoop went from one glass to another, which brought so many points.
struct StepMove {
	int tubeA = 0, tubeB = 0, point = 0;
};

// A glass, with its scoops from the bottom.
struct Tube {
	static constexpr int MAX_BALL = 4;
	std::vector<int> balls;
	int currentBallMax = MAX_BALL;

	int Count() const { return static_cast<int>(balls.size()); }
	bool IsTubeFull() const { return Count() >= currentBallMax; }
	bool IsTubeEmpty() const { return balls.empty(); }
	int SameOnTop() const; // how many scoops of one flavour lie uppermost
	bool IsTubeResolved() const { return Count() == MAX_BALL && SameOnTop() == MAX_BALL; }
};

// The glasses, and what may be done with them. The same rules for the game, tests and tools.
class BallBoard {
public:
	void Deal(const LevelData& level, int pointEachTube);
	void Restart(); // the same scoops; an added glass stays, and is empty

	bool CanMove(int from, int to) const;
	StepMove Move(int from, int to);
	StepMove UndoMove(); // takes back the last move, which there must be
	// An empty glass for one scoop; later calls make it larger. False: it is as large as the others.
	bool AddTube();

	bool CheckGameWin() const;
	int Points() const; // of the moves made so far
	const std::vector<Tube>& Tubes() const { return tubes; }
	const std::vector<StepMove>& Moves() const { return listStepMoved; }

private:
	LevelData level;
	int pointEachTube = 0;
	std::vector<Tube> tubes; // more than the level has, when one was added
	std::vector<StepMove> listStepMoved;
};
}
