#pragma once
#include <functional>
#include <vector>

// Finds a way over a floor of size × size squares. A square's number is its column + its row × size.
namespace AStar {
// The squares from the one behind the start to the goal, which needn't be walkable; none if there is no way. It isn't always the shortest:
// the search goes on from wherever it is nearest to the goal.
std::vector<int> FindPath(int start, int goal, int size, const std::function<bool(int)>& isWalkable);
}
