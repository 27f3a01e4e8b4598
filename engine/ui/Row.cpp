/*
 * Lays out children one after another along one axis and aligns them across the other. Wanted
 * tells how much room they need, and Arrange then places them for one axis at a time. Both ask
 * TakesRoom which children count, so the gaps in the wanted size match those in the layout.
 */
#include "engine/ui/Row.h"
#include "engine/ui/Image.h"

using Axis = float Vec2::*;

static bool Hangs(const Object& child, Axis axis) { return child.anchorMin.*axis != child.anchorMax.*axis; }

// What a child needs, with its distance to the sides if it hangs on both.
static float Needed(const Object& child, Axis axis) {
	// If it hangs, its size is the difference to the parent's: content of 100 and a size of -20
	// need 120.
	return Hangs(child, axis) ? child.contentSize.*axis - child.size.*axis : child.Size().*axis;
}

bool Row::TakesRoom(const Object& child) const { return child.Active() && (child.grow > 0 || Needed(child, along) > 0); }

Vec2 Row::Wanted() const {
	Vec2 wanted;
	Axis across = along == &Vec2::x ? &Vec2::y : &Vec2::x;
	int count = 0;
	for (auto& child : object->Children()) {
		if (!child->Active()) continue;
		wanted.*along += Needed(*child, along);
		wanted.*across = std::max(wanted.*across, Needed(*child, across));
		count += TakesRoom(*child);
	}
	wanted.*along += gap * static_cast<float>(std::max(0, count - 1));
	return wanted + padding * 2;
}

void Row::Arrange(Axis axis) {
	if (axis == along)
		ArrangeAlong();
	else
		ArrangeAcross(axis);
}

void Row::ArrangeAlong() {
	float used = 0, shares = 0, count = 0;
	for (auto& child : object->Children()) {
		if (!child->Active()) continue;
		// Its length is to come from contentSize, which is set below for those that grow.
		if (child->grow > 0 || Hangs(*child, along)) child->size.*along = 0;
		child->anchorMin.*along = child->anchorMax.*along = 0;
		if (!TakesRoom(*child)) continue;
		if (child->grow == 0) used += child->Size().*along;
		shares += child->grow;
		++count;
	}
	// A length of 400 with padding 20, gaps of 10, two children of 100 and one that grows leaves
	// 400 - 200 - 40 - 20 = 140.
	float length = object->Size().*along, room = length - used - 2 * padding.*along - gap * std::max(0.f, count - 1);
	if (room < 0) room += Squeeze(-room);
	bool down = along == &Vec2::y;
	// Places count upwards, but a column begins at its top: pen is then the distance from the top,
	// and Place gets length - pen - own.
	float before = down ? 1 - ShareBefore(vertical) : ShareBefore(align);
	// Children that grow use up the free room, so there is none left to align with.
	float pen = padding.*along + (shares > 0 ? 0 : room * before);
	for (auto& child : object->Children()) {
		if (!TakesRoom(*child)) continue;
		if (child->grow > 0) child->contentSize.*along = std::max(0.f, room) * child->grow / shares;
		float own = child->Size().*along;
		Place(*child, along, down ? length - pen - own : pen);
		pen += own + gap;
	}
}

// Only what is as large as its content, and no picture.
float Row::Squeeze(float missing) {
	std::vector<Object*> soft;
	float length = 0;
	for (auto& child : object->Children())
		if (TakesRoom(*child) && child->grow == 0 && child->size.*along == 0 && !child->Get<Image>()) {
			soft.push_back(child.get());
			length += child->contentSize.*along;
		}
	float gained = std::min(missing, length);
	// All shrink by the same factor: 30 missing from 100 and 50 leaves 80 and 40. If none is soft,
	// the loop doesn't run and nothing is divided by a length of 0.
	for (auto* child : soft) child->contentSize.*along *= 1 - gained / length;
	return gained;
}

void Row::ArrangeAcross(Axis axis) {
	float length = object->Size().*axis - 2 * padding.*axis;
	float before = axis == &Vec2::x ? ShareBefore(align) : ShareBefore(vertical);
	// A child larger than the room makes the difference negative and sticks out by its share on
	// either side.
	for (auto& child : object->Children())
		if (child->Active() && !Hangs(*child, axis)) Place(*child, axis, padding.*axis + (length - child->Size().*axis) * before);
}

void Row::Place(Object& child, Axis axis, float start) const {
	child.anchorMin.*axis = child.anchorMax.*axis = 0;
	child.at.*axis = start + child.size.*axis * child.pivot.*axis;
}
