#pragma once
#include <vector>
#include "engine/Fields.h"
#include "engine/Geometry.h"

namespace LinkDot {
// A square of a floor, from the lower left one.
struct Point {
	int x = 0, y = 0;
	FIELDS(x, y)
	bool operator==(const Point&) const = default;
};
// How a carpet lies when all is done; the first and the last square are its two rolls.
struct Line {
	std::vector<Point> v;
	FIELDS(v)
};

// One floor of Carpet Day.
struct LinkDotData {
	int r = 0, c = 0;    // its rows, and as many columns
	int p = 1;           // points
	int time = 20;       // seconds
	std::vector<Line> l; // the carpets, by their colours
	FIELDS(r, c, p, time, l)

	bool IsPlayable() const; // the carpets cover it
	std::vector<int> Cells(const Line& line) const;
};

// The floor, and what the player's finger does to it. The same rules for the game, tests and tools. A square's number is its column + its row ×
// the floor's size; places are in squares from the floor's lower left corner.
class LinkDotBoard {
public:
	void Build(const LinkDotData& level);

	void Press(Vec2 at);  // on a roll, or on a carpet, which is rolled up to there
	void MoveTo(Vec2 at); // unrolls the carpet along the finger's way
	void Release();
	bool OnUseBoost();     // lays a carpet as it belongs there, for good; false: none is missing
	bool CheckWin() const; // no bare floor is left

	int Size() const { return size; }
	int CellAt(Vec2 at) const;                  // -1: beside the floor
	int PickColor() const { return pickColor; } // the carpet under the finger; -1: none
	int Colors() const { return static_cast<int>(paths.size()); }
	Point PointOf(int cell) const { return {cell % size, cell / size}; }
	// The squares that a carpet covers, from the roll at which it began; and those that it shall cover.
	const std::vector<int>& PathOf(int color) const { return paths[color]; }
	const std::vector<int>& ResultOf(int color) const { return resultPaths[color]; }
	bool IsLinked(int color) const { return paths[color].size() > 1 && IsDot(paths[color].back()); }
	bool IsPathLocked(int color) const { return pathLocked[color]; } // it lies for good

private:
	bool IsDot(int cell) const { return dots[cell] >= 0; }
	bool IsLocked(int cell) const; // no other carpet may lie there
	int ColorOf(int cell) const;   // -1: it is bare
	void PointerOver(int cell);
	void LinkPath(int last, int cell);
	void AddToPath(int cell);
	void CutAt(int cell); // a carpet that covers it ends before it

	int size = 0, pickColor = -1;
	Vec2 finger;
	std::vector<int> dots; // the colour of each square's roll; -1: it has none
	std::vector<std::vector<int>> paths, resultPaths;
	std::vector<bool> pathLocked;
};
}
