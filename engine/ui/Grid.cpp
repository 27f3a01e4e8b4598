/*
 * Lays the active children out in equal cells, and tells how much room that needs. Wanted and
 * Arrange both start from Cell, Count and Columns, so the size asked for fits the places given
 * later.
 */
#include "engine/ui/Grid.h"

Vec2 Grid::Cell() const {
	Vec2 cell;
	for (auto& child : object->Children()) {
		if (!child->Active()) continue;
		Vec2 size = child->Size();
		cell = {std::max(cell.x, size.x), std::max(cell.y, size.y)};
	}
	return cell;
}

int Grid::Count() const {
	auto& all = object->Children();
	return static_cast<int>(std::count_if(all.begin(), all.end(), [](auto& child) { return child->Active(); }));
}

int Grid::Columns(float cellWidth) const {
	if (columns > 0) return columns;
	// Three cells have only two gaps, so one gap is added to the room: 300 wide without padding,
	// with cells of 90 and gaps of 16, gives 316.5 / 106, which is 2 columns.
	float width = object->Size().x - 2 * padding.x + gap.x;
	return std::max(1, static_cast<int>((width + .5f) / std::max(1.f, cellWidth + gap.x)));
}

Vec2 Grid::Wanted() const {
	Vec2 cell = Cell();
	int count = Count(), across = std::min(count, Columns(cell.x));
	// Must come before the division below, as across is 0 without children.
	if (count == 0) return padding * 2;
	Vec2 cells{static_cast<float>(across), static_cast<float>((count + across - 1) / across)};
	return cells * (cell + gap) - gap + padding * 2;
}

void Grid::Arrange(float Vec2::*axis) {
	Vec2 cell = Cell(), size = object->Size();
	int count = Count(), across = Columns(cell.x), index = 0;
	for (auto& child : object->Children()) {
		if (!child->Active()) continue;
		int row = index / across, column = index % across;
		// With 7 children in 3 columns the last row holds min(3, 7 - 6) = 1, and is aligned by
		// that.
		auto inRow = static_cast<float>(std::min(across, count - row * across));
		float free = size.x - 2 * padding.x - inRow * (cell.x + gap.x) + gap.x;
		Vec2 middle{padding.x + free * ShareBefore(align) + static_cast<float>(column) * (cell.x + gap.x) + cell.x / 2,
			size.y - padding.y - static_cast<float>(row) * (cell.y + gap.y) - cell.y / 2};
		child->anchorMin.*axis = child->anchorMax.*axis = 0;
		child->at.*axis = middle.*axis - child->Size().*axis / 2 + child->size.*axis * child->pivot.*axis;
		++index;
	}
}
