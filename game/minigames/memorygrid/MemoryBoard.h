#pragma once
#include <vector>
#include "engine/Fields.h"

namespace MemoryGrid {
// One board of the Night Bell.
struct LevelModel {
	int num_row = 0; // the windows of a row
	int num_square = 0, square_size = 150;
	int num_item_active = 0;  // how many guests have rung
	int time = 20;            // seconds to find them
	int score_add = -1;       // -1: a point for each of them
	int time_show_result = 3; // seconds for which their windows are lit
	FIELDS(num_row, num_square, square_size, num_item_active, time, score_add, time_show_result)

	int Points() const { return score_add == -1 ? num_item_active : score_add; }
	bool IsPlayable() const;
};

// The windows of the house, of which some were lit. The same rules for the game, tests and tools.
class MemoryBoard {
public:
	enum class Tap { Nothing, Right, Solved, Wrong }; // Nothing: that window was tapped before

	void Draw(const LevelModel& level); // other guests ring
	void Restart();                     // the same ones
	Tap Open(int window);
	int Hint() const; // a window that is still to be found; -1: none

	bool IsLit(int window) const;
	bool IsOpen(int window) const;
	const std::vector<int>& Lit() const { return lit; } // from left to right
	int Found() const { return found; }

private:
	std::vector<int> lit, open;
	int found = 0;
};
}
