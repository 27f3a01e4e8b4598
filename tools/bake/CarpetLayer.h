#pragma once
#include <random>
#include "game/minigames/linkdot/LinkDotBoard.h"

// Somebody who looks for the one way to cover a floor. He sees what is plain, like a corner that only one carpet can turn in, and tries out the
// rest: each try shows him a little more.
class CarpetLayer {
public:
	static constexpr int TooHard = 1000; // he would have to try several things at once

	explicit CarpetLayer(const LinkDot::LinkDotData& level);
	int CountTries(std::mt19937& random);

private:
	// Whether a carpet crosses the border between two squares.
	enum Known : char { No, Yes, Unknown };
	struct Border {
		int from = 0, to = 0;
		Known crossed = Unknown;
	};
	bool Look(); // false: it can't be so
	bool LookAtPieces();
	bool LookAtSquares();
	int Crossed(int cell, Known how) const;
	int Wanted(int cell) const { return rolls[cell] ? 1 : 2; }

	std::vector<int> rolls; // the colours of the squares that have one, from 1 on
	std::vector<Border> borders;
	std::vector<std::vector<int>> bordersOf; // each square
	bool isNew = false;                      // he saw something since he began to look
};
