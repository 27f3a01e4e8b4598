/*
 * Draws the lit windows of a board and judges each tap against them. Draw replaces `lit` and ends
 * in Restart, which forgets only the taps, so the same board can be played again; Open and Hint
 * both go by `open`.
 */
#include "game/minigames/memorygrid/MemoryBoard.h"
#include <numeric>
#include "engine/Contains.h"
#include "game/base/Dice.h"

using namespace MemoryGrid;

bool LevelModel::IsPlayable() const {
	return num_row > 0 && num_square > 0 && num_square % num_row == 0 && num_square <= 100 && num_item_active > 0 &&
		num_item_active <= num_square && time > 0 && time_show_result > 0 && square_size > 0;
}
void MemoryBoard::Draw(const LevelModel& level) {
	std::vector<int> all(level.num_square);
	std::iota(all.begin(), all.end(), 0);
	lit.clear();
	for (int i = 0; i < level.num_item_active; ++i) lit.push_back(Dice::Take(all));
	auto place = [&](int window) { return std::pair(window % level.num_row, window); };
	// By column first, then by number: with num_row 4, the windows 2, 5 and 8 come out as 8, 5, 2.
	std::ranges::sort(lit, {}, place);
	Restart();
}
void MemoryBoard::Restart() {
	open.clear();
	found = 0;
}

bool MemoryBoard::IsLit(int window) const { return Contains(lit, window); }
bool MemoryBoard::IsOpen(int window) const { return Contains(open, window); }

MemoryBoard::Tap MemoryBoard::Open(int window) {
	if (IsOpen(window)) return Tap::Nothing;
	// Wrong windows are noted too, so a second tap on one gives Nothing.
	open.push_back(window);
	if (!IsLit(window)) return Tap::Wrong;
	++found;
	return found == static_cast<int>(lit.size()) ? Tap::Solved : Tap::Right;
}
int MemoryBoard::Hint() const {
	std::vector<int> hidden;
	std::ranges::copy_if(lit, std::back_inserter(hidden), [this](int window) { return !IsOpen(window); });
	return hidden.empty() ? -1 : Dice::Any(hidden);
}
