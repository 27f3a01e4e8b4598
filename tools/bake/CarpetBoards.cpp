#include "tools/bake/CarpetBoards.h"
#include <algorithm>
#include <array>
#include <cstdint>
#include <random>
#include <stdexcept>
#include <unordered_map>
#include "tools/bake/CarpetLayer.h"

using namespace LinkDot;

static bool IsBeside(Point a, Point b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y) == 1; }

// ---- how many ways there are to cover it

namespace {
// The carpets that lead from the squares that are done to those that come: one place for each column, and a last one for the square to the
// right. They are known by their colour; those that have seen no roll yet by a number that both their ends have.
class Border {
public:
	static constexpr int Places = 12, Loose = 16, New = 31;

	uint64_t bits = 0;
	int operator[](int place) const { return static_cast<int>(bits >> 5 * place & 31); }
	void Set(int place, int carpet) { bits = (bits & ~(uint64_t{31} << 5 * place)) | static_cast<uint64_t>(carpet) << 5 * place; }
	void Rename(int carpet, int name) {
		for (int place = 0; place < Places; ++place)
			if ((*this)[place] == carpet) Set(place, name);
	}
	// Numbers loose carpets as they come, so that equal borders meet.
	void Sort() {
		std::array<int, 32> names{};
		int next = Loose;
		for (int place = 0; place < Places; ++place)
			if (int carpet = (*this)[place]; carpet >= Loose) {
				if (!names[carpet]) names[carpet] = next++;
				Set(place, names[carpet]);
			}
	}
};

class WaysToCover {
public:
	explicit WaysToCover(const LinkDotData& level) : size(level.r), rolls(size * size) {
		for (size_t color = 0; color < level.l.size(); ++color)
			for (int cell : level.Cells(level.l[color]))
				if (Point at{cell % size, cell / size}; IsEnd(level.l[color], at)) rolls[cell] = static_cast<int>(color) + 1;
	}
	int Count() { // 2: several
		before = {{0, 1}};
		for (cell = 0; cell < size * size; ++cell) {
			after.clear();
			for (auto [bits, ways] : before) PassSquare({bits}, ways);
			before.swap(after);
		}
		return before[0];
	}

private:
	static bool IsEnd(const Line& line, Point at) {
		return (at.x == line.v.front().x && at.y == line.v.front().y) || (at.x == line.v.back().x && at.y == line.v.back().y);
	}
	void Add(Border border, int ways) {
		border.Sort();
		int& known = after[border.bits];
		known = std::min(known + ways, 2);
	}
	void GoOn(Border border, int carpet, int ways) {
		for (int place : {cell % size, size}) {
			if (place == size ? cell % size == size - 1 : cell / size == size - 1) continue;
			Border next = border;
			next.Set(place, carpet);
			Add(next, ways);
		}
	}
	void PassSquare(Border border, int ways) {
		int below = border[cell % size], left = border[size], roll = rolls[cell], one = std::max(below, left);
		border.Set(cell % size, 0);
		border.Set(size, 0);
		if (below && left) { // they meet
			if (roll || (below == left && one >= Border::Loose) || (below != left && one < Border::Loose)) return;
			border.Rename(one, std::min(below, left));
			Add(border, ways);
		} else if (roll && one) {
			if (one != roll && one < Border::Loose) return;
			border.Rename(one, roll);
			Add(border, ways);
		} else if (roll || one)
			GoOn(border, std::max(roll, one), ways);
		else if (cell % size < size - 1 && cell / size < size - 1) {
			border.Set(cell % size, Border::New);
			border.Set(size, Border::New);
			Add(border, ways);
		}
	}

	int size, cell = 0;
	std::vector<int> rolls; // the colours of the squares that have one, from 1 on
	std::unordered_map<uint64_t, int> before, after;
};
}

// ---- how it is dealt

using Random = std::mt19937; // throws the same on every machine, which the library's distributions don't
static size_t Throw(Random& random, size_t sides) { return random() % sides; }

// A way through all squares, row by row.
static std::vector<Point> Snake(int size) {
	std::vector<Point> snake;
	for (int y = 0; y < size; ++y)
		for (int x = 0; x < size; ++x) snake.push_back({y % 2 ? size - 1 - x : x, y});
	return snake;
}
// Turns its ends round so often.
static void Shake(std::vector<Point>& snake, int times, Random& random) {
	for (int i = 0; i < times; ++i) {
		if (Throw(random, 2)) std::ranges::reverse(snake);
		std::vector<std::vector<Point>::iterator> beside;
		for (auto square = snake.begin() + 2; square != snake.end(); ++square)
			if (IsBeside(*square, snake.front())) beside.push_back(square);
		if (!beside.empty()) std::reverse(snake.begin(), beside[Throw(random, beside.size())]);
	}
}

// Cuts it into carpets of three squares at least, none of which touches itself. None: it can't be done.
static std::vector<Line> Cut(const std::vector<Point>& snake, int colors, Random& random) {
	size_t all = snake.size();
	std::vector<size_t> longest(all); // where a carpet that begins there ends at last
	for (size_t from = 0; from < all; ++from) {
		auto touches = [&](size_t to) {
			for (size_t i = from; i + 1 < to; ++i)
				if (IsBeside(snake[i], snake[to])) return true;
			return false;
		};
		for (longest[from] = from; longest[from] < all && !touches(longest[from]);) ++longest[from];
	}
	auto isCarpet = [&](size_t from, size_t to) { return to >= from + 3 && to <= longest[from]; };
	// The ways to cut so many carpets from the first squares.
	std::vector<std::vector<uint64_t>> ways(colors + 1, std::vector<uint64_t>(all + 1));
	ways[0][0] = 1;
	for (int color = 1; color <= colors; ++color)
		for (size_t to = 3; to <= all; ++to)
			for (size_t from = 0; from + 3 <= to; ++from)
				if (isCarpet(from, to)) ways[color][to] += ways[color - 1][from];
	std::vector<Line> lines;
	if (!ways[colors][all]) return lines;
	for (size_t to = all; colors > 0; --colors) {
		uint64_t drawn = Throw(random, ways[colors][to]);
		size_t from = 0;
		for (;; ++from) {
			uint64_t here = isCarpet(from, to) ? ways[colors - 1][from] : 0;
			if (drawn < here) break;
			drawn -= here;
		}
		lines.push_back({{snake.begin() + static_cast<long>(from), snake.begin() + static_cast<long>(to)}});
		to = from;
	}
	return lines;
}

namespace {
struct Dealt {
	LinkDotData level;
	int tries = 0; // of ten players together
};
}
static Dealt Deal(int size, int colors, Random& random) {
	Dealt dealt{{.r = size, .c = size}};
	auto& lines = dealt.level.l;
	std::vector<Point> snake = Snake(size);
	Shake(snake, 2000, random);
	int attempts = 0;
	do {
		if (++attempts > 100000) throw std::runtime_error("so many carpets don't fit on such a floor");
		Shake(snake, 100, random);
		lines = Cut(snake, colors, random);
	} while (lines.empty() || WaysToCover(dealt.level).Count() != 1);
	for (size_t i = lines.size(); i > 1; --i) std::swap(lines[i - 1], lines[Throw(random, i)]);
	for (int i = 0; i < 10; ++i) dealt.tries += CarpetLayer(dealt.level).CountTries(random);
	return dealt;
}

std::vector<LinkDotData> DealCarpets(int size, int colors, int boards) {
	constexpr int MostTries = 120; // or the time is too short
	if (size < 3 || size > 11 || colors < 1 || colors > 12)
		throw std::runtime_error("a floor has 3 to 11 rows, and 1 to 12 colours");
	Random random(size * 100 + colors);
	std::vector<Dealt> all;
	while (static_cast<int>(all.size()) < boards * 5)
		if (Dealt dealt = Deal(size, colors, random); dealt.tries <= MostTries) all.push_back(std::move(dealt));
	std::ranges::stable_sort(all, {}, &Dealt::tries);
	// Of each five the middle one: neither the easiest of all nor the hardest.
	std::vector<LinkDotData> chosen;
	for (size_t i = 2; i < all.size(); i += 5) chosen.push_back(std::move(all[i].level));
	return chosen;
}
