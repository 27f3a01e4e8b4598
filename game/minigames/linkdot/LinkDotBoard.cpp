/*
 * Keeps the carpets as lists of square numbers and changes them as the finger moves. Press picks a
 * colour, MoveTo feeds the crossed squares to PointerOver, which lengthens, shortens or reroutes
 * the picked path, and Release lets it go. Squares added on the way go through AddToPath, which
 * first cuts other carpets there, so no square lies in two paths. While a colour is picked, its
 * path holds at least its first roll, and PointerOver relies on that.
 */
#include "game/minigames/linkdot/LinkDotBoard.h"
#include <algorithm>
#include "engine/Contains.h"
#include "game/minigames/linkdot/AStar.h"

using namespace LinkDot;

constexpr int Smallest = 2, Largest = 12, MostColors = 12;

static bool IsBeside(Point a, Point b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y) == 1; }

std::vector<int> LinkDotData::Cells(const Line& line) const {
	std::vector<int> cells;
	for (Point point : line.v) cells.push_back(point.x + point.y * r);
	return cells;
}
bool LinkDotData::IsPlayable() const {
	// The limit on carpets matches the dyes: 12 of them follow the one for bare floor.
	if (r < Smallest || r > Largest || p < 1 || time < 1 || l.empty() || l.size() > MostColors) return false;
	std::vector<bool> covered(r * r);
	for (auto& line : l) {
		if (line.v.size() < 2) return false;
		for (size_t i = 0; i < line.v.size(); ++i) {
			auto [x, y] = line.v[i];
			bool isInside = x >= 0 && y >= 0 && x < r && y < r;
			if (!isInside || covered[x + y * r] || (i > 0 && !IsBeside(line.v[i], line.v[i - 1]))) return false;
			covered[x + y * r] = true;
		}
	}
	return !Contains(covered, false);
}

void LinkDotBoard::Build(const LinkDotData& level) {
	size = level.r;
	pickColor = -1;
	dots.assign(size * size, -1);
	resultPaths.clear();
	for (auto& line : level.l) {
		std::vector<int> cells = level.Cells(line);
		dots[cells.front()] = dots[cells.back()] = static_cast<int>(resultPaths.size());
		resultPaths.push_back(cells);
	}
	paths.assign(resultPaths.size(), {});
	pathLocked.assign(resultPaths.size(), false);
}

int LinkDotBoard::CellAt(Vec2 at) const {
	// Rounding down takes -.3 to -1, where a plain cast would give 0 and count a place beside the
	// floor as inside.
	int x = static_cast<int>(std::floor(at.x)), y = static_cast<int>(std::floor(at.y));
	return x >= 0 && y >= 0 && x < size && y < size ? x + y * size : -1;
}
int LinkDotBoard::ColorOf(int cell) const {
	if (IsDot(cell)) return dots[cell];
	auto covering = std::ranges::find_if(paths, [cell](auto& path) { return Contains(path, cell); });
	return covering == paths.end() ? -1 : static_cast<int>(covering - paths.begin());
}
bool LinkDotBoard::IsLocked(int cell) const {
	int color = ColorOf(cell);
	return IsDot(cell) || (color >= 0 && pathLocked[color]);
}
bool LinkDotBoard::CheckWin() const {
	// Other carpets can't cover a roll, so a full floor also means that each carpet has reached
	// its other roll.
	size_t covered = 0;
	for (auto& path : paths) covered += path.size();
	return covered == dots.size();
}

// ---- the finger

void LinkDotBoard::Press(Vec2 at) {
	finger = at;
	int cell = CellAt(at);
	pickColor = cell < 0 ? -1 : ColorOf(cell);
	if (pickColor < 0) return;
	if (pathLocked[pickColor])
		pickColor = -1;
	else if (IsDot(cell))
		paths[pickColor] = {cell};
	else
		PointerOver(cell);
}
void LinkDotBoard::MoveTo(Vec2 at) {
	// It may have crossed several squares since the last frame.
	Vec2 from = std::exchange(finger, at), way = at - from;
	// The steps are less than half a square apart: 3 squares of way make 7 steps.
	int steps = static_cast<int>(Length(way) * 2) + 1;
	for (int i = 1; i <= steps; ++i) PointerOver(CellAt(from + way * (static_cast<float>(i) / static_cast<float>(steps))));
}
void LinkDotBoard::Release() {
	if (pickColor < 0) return;
	auto& path = paths[pickColor];
	// The other roll lies just before it.
	for (int end : {resultPaths[pickColor].front(), resultPaths[pickColor].back()})
		if (path.size() > 1 && !Contains(path, end) && IsBeside(PointOf(end), PointOf(path.back()))) path.push_back(end);
	if (path.size() == 1) path.clear();
	pickColor = -1;
}

static void RollUpTo(std::vector<int>& path, int cell) { path.erase(std::ranges::find(path, cell) + 1, path.end()); }

void LinkDotBoard::PointerOver(int cell) {
	if (pickColor < 0 || cell < 0) return;
	auto& path = paths[pickColor];
	int last = path.back();
	Point from = PointOf(last), to = PointOf(cell);
	bool isNear = std::abs(to.x - from.x) <= 1 && std::abs(to.y - from.y) <= 1;
	if (Contains(path, cell)) {
		// Back on its first roll, a carpet of two squares gives up the second; a longer one stays
		// as it is when the finger touches its rolls.
		if (!IsDot(cell))
			RollUpTo(path, cell);
		else if (cell == path.front() && path.size() == 2)
			path.pop_back();
	} else if (isNear && dots[cell] == pickColor) {
		// The roll may lie diagonally: on a floor of 5, from square 6 to the roll at 12 the way is
		// 7, 12 if 7 isn't locked.
		for (int step : AStar::FindPath(last, cell, size, [this](int step) { return !IsLocked(step); })) AddToPath(step);
	} else if (isNear && !IsLocked(cell))
		LinkPath(last, cell);
}
void LinkDotBoard::LinkPath(int last, int cell) {
	auto& path = paths[pickColor];
	bool mayGrow = path.size() == 1 || !IsDot(last);
	// The squares that share a row with one and a column with the other: from 6 to 12 on a floor
	// of 5 these are 7 and 11. If last and cell lie side by side, one of them is last itself.
	const int corners[]{last - last % size + cell % size, cell - cell % size + last % size};
	if (Contains(corners, last)) { // straight on
		if (mayGrow) AddToPath(cell);
		return;
	}
	for (int corner : corners)
		if (mayGrow && ColorOf(corner) < 0) {
			AddToPath(corner);
			return AddToPath(cell);
		}
	// No corner could be taken, but the finger may be cutting a bend: with 7, 6 at the carpet's
	// end and the finger on 12, it is rolled up to 7 and goes on to 12. The base of the reverse
	// iterator points behind the found square, which therefore stays.
	auto newest = std::find_if(path.rbegin(), path.rend(), [&](int step) { return Contains(corners, step) && !IsDot(step); });
	if (newest == path.rend()) return;
	path.erase(newest.base(), path.end());
	AddToPath(cell);
}
void LinkDotBoard::AddToPath(int cell) {
	auto& path = paths[pickColor];
	if (Contains(path, cell)) return RollUpTo(path, cell); // the way led back over it
	CutAt(cell);
	path.push_back(cell);
}
void LinkDotBoard::CutAt(int cell) {
	for (auto& path : paths) {
		auto there = std::ranges::find(path, cell);
		if (there == path.end()) continue;
		path.erase(there, path.end());
		if (path.size() == 1) path.clear();
	}
}

bool LinkDotBoard::OnUseBoost() {
	Release();
	auto isBare = [this](int cell) { return std::ranges::none_of(paths, [cell](auto& path) { return Contains(path, cell); }); };
	auto missing = std::ranges::find_if(resultPaths, [&](auto& result) { return std::ranges::any_of(result, isBare); });
	if (missing == resultPaths.end()) return false;
	size_t color = missing - resultPaths.begin();
	paths[color].clear();
	// The carpet's own path is emptied before, so this cuts just the others; locked ones lie on
	// their own solutions and lose nothing.
	for (int cell : *missing) CutAt(cell);
	paths[color] = *missing;
	pathLocked[color] = true;
	return true;
}
