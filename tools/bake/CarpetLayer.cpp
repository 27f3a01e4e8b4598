/*
 * Plays a patient solver to measure how hard a floor is. Each border between two squares is
 * crossed, not crossed or unknown, and Look applies two rules in turn until neither finds anything
 * new. When they get stuck, CountTries assumes a crossing on a copy and learns from the
 * contradiction, if there is one.
 */
#include "tools/bake/CarpetLayer.h"
#include <algorithm>
#include <numeric>

using namespace LinkDot;

CarpetLayer::CarpetLayer(const LinkDotData& level) : rolls(level.r * level.r), bordersOf(rolls.size()) {
	for (size_t color = 0; color < level.l.size(); ++color) {
		std::vector<int> cells = level.Cells(level.l[color]);
		rolls[cells.front()] = rolls[cells.back()] = static_cast<int>(color) + 1;
	}
	auto add = [this](int from, int to) {
		for (int cell : {from, to}) bordersOf[cell].push_back(static_cast<int>(borders.size()));
		borders.push_back({from, to});
	};
	// Looks only right and down, so each border is listed once: on a 3 by 3 floor, square 4 adds
	// 4-5 and 4-7, while 1-4 and 3-4 came from squares 1 and 3.
	for (int cell = 0; cell < level.r * level.r; ++cell) {
		if (cell % level.r < level.r - 1) add(cell, cell + 1);
		if (cell / level.r < level.r - 1) add(cell, cell + level.r);
	}
}

int CarpetLayer::Crossed(int cell, Known how) const {
	return static_cast<int>(std::ranges::count(bordersOf[cell], how, [this](int border) { return borders[border].crossed; }));
}
// No carpet leads to itself, or to one of another colour.
bool CarpetLayer::LookAtPieces() {
	std::vector<int> pieces(rolls.size()), colors = rolls;
	std::iota(pieces.begin(), pieces.end(), 0);
	auto pieceOf = [&](int cell) {
		while (pieces[cell] != cell) cell = pieces[cell];
		return cell;
	};
	auto canJoin = [&](const Border& border) {
		int a = pieceOf(border.from), b = pieceOf(border.to);
		return a != b && (!colors[a] || !colors[b] || colors[a] == colors[b]);
	};
	for (auto& border : borders) {
		if (border.crossed != Yes) continue;
		if (!canJoin(border)) return false;
		int a = pieceOf(border.from), b = pieceOf(border.to);
		pieces[a] = b;
		// At most one colour is known here or both are equal, so the larger is right: 0 and 3 give
		// 3.
		colors[b] = std::max(colors[a], colors[b]);
	}
	// Needs all crossed borders joined first, or it would judge by unfinished pieces.
	for (auto& border : borders)
		if (border.crossed == Unknown && !canJoin(border)) {
			border.crossed = No;
			isNew = true;
		}
	return true;
}
// A carpet enters each square and leaves it again, unless it has a roll.
bool CarpetLayer::LookAtSquares() {
	for (int cell = 0; cell < static_cast<int>(rolls.size()); ++cell) {
		int open = Crossed(cell, Unknown), missing = Wanted(cell) - Crossed(cell, Yes);
		if (missing < 0 || missing > open) return false;
		// Undecided while some but not all open borders are needed. A corner without a roll needs
		// both of its two, so both become Yes; with nothing missing, the open ones become No.
		if (open == 0 || (missing > 0 && missing < open)) continue;
		for (int border : bordersOf[cell])
			if (borders[border].crossed == Unknown) borders[border].crossed = missing ? Yes : No;
		isNew = true;
	}
	return true;
}
bool CarpetLayer::Look() {
	do {
		isNew = false;
		if (!LookAtPieces() || !LookAtSquares()) return false;
	} while (isNew);
	return true;
}

int CarpetLayer::CountTries(std::mt19937& random) {
	// One crossing short: a roll with none yet, or another square with one.
	auto isEnd = [this](int cell) { return Crossed(cell, Yes) == Wanted(cell) - 1; };
	int tries = 0;
	for (Look(); std::ranges::count(borders, Unknown, &Border::crossed);) {
		std::vector<int> open; // where a carpet could go on
		for (int i = 0; i < static_cast<int>(borders.size()); ++i)
			if (borders[i].crossed == Unknown && (isEnd(borders[i].from) || isEnd(borders[i].to))) open.push_back(i);
		bool isWiser = false;
		while (!isWiser) {
			if (open.empty()) return TooHard;
			std::swap(open[random() % open.size()], open.back());
			CarpetLayer other = *this;
			other.borders[open.back()].crossed = Yes;
			++tries;
			// Only a contradiction proves something, namely that this border isn't crossed. A try
			// that fits is dropped with its copy, even if it happens to be right.
			isWiser = !other.Look();
			if (isWiser) borders[open.back()].crossed = No;
			open.pop_back();
		}
		Look();
	}
	return tries;
}
