/*
 * Moves an object evenly along a straight line with a parabola added to its height.
 */
#include "game/ui/MoveLine.h"

Tween MoveLine(Object& item, Vec2 to, float seconds, float arcHeight) {
	Vec2 from = item.WorldAt();
	auto place = [item = Ref(&item), from, to, arcHeight](float part) {
		// The factor is 0 at both ends and 1 in the middle; at a quarter, -1.5 gives -1.125.
		item->SetWorldAt(from + (to - from) * part + Vec2{0, arcHeight * 4 * part * (1 - part)});
	};
	Tween flight = Animate(&item);
	flight.Then(seconds, place).With(Ease::Linear);
	return flight;
}
