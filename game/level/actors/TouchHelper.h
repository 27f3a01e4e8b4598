#pragma once
#include <vector>

// Shows the player where to tap: rings spread from the places with these ids. A room's or machine's is its position id.
namespace TouchHelper {
void ShowTouchId(int id);
void ShowTouchListId(const std::vector<int>& ids);
}
