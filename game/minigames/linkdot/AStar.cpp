/*
 * Searches a square grid greedily: it goes on from the open square with the shortest straight line
 * to the goal, and the length already walked doesn't count. Visited squares move from open to
 * closed, whose places the parents refer to, so closed must keep its order. The way is then read
 * backwards from the goal.
 */
#include "game/minigames/linkdot/AStar.h"
#include <algorithm>
#include <cmath>

namespace {
struct Node {
	int cell, parent; // the parent's place in the closed list
	double distance;
};
}

std::vector<int> AStar::FindPath(int start, int goal, int size, const std::function<bool(int)>& isWalkable) {
	std::vector<Node> open{{start, -1, 0}}, closed;
	while (!open.empty() && (closed.empty() || closed.back().cell != goal)) {
		auto nearest = std::ranges::min_element(open, {}, &Node::distance); // of equals the first one found
		closed.push_back(*nearest);
		open.erase(nearest);
		int row = closed.back().cell / size, column = closed.back().cell % size;
		const std::pair<int, int> neighbours[]{{row, column - 1}, {row, column + 1}, {row - 1, column}, {row + 1, column}};
		for (auto [y, x] : neighbours) {
			int cell = y * size + x;
			bool isInside = x >= 0 && y >= 0 && x < size && y < size;
			if (!isInside || (cell != goal && !isWalkable(cell))) continue;
			auto isKnown = [cell](const Node& node) { return node.cell == cell; };
			if (std::ranges::any_of(closed, isKnown) || std::ranges::any_of(open, isKnown)) continue;
			open.push_back({cell, static_cast<int>(closed.size()) - 1, std::hypot(x - goal % size, y - goal / size)});
		}
	}
	std::vector<int> way;
	if (closed.back().cell != goal) return way;
	// The start has parent -1 and ends the loop, so it is left out; if start and goal are the
	// same, the way is empty.
	for (Node node = closed.back(); node.parent >= 0; node = closed[node.parent]) way.insert(way.begin(), node.cell);
	return way;
}
