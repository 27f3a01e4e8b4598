/*
 * When round is set, narrows the area to the ellipse that fills the object.
 */
#include "engine/ui/TouchArea.h"

bool TouchArea::Catches(Vec2 point) const {
	if (!Graphic::Catches(point)) return false;
	if (!round) return true;
	Vec2 size = object->Size(), middle = object->Corner() + size * .5f, way = point - middle;
	// Divided by the size, the ellipse becomes a circle of radius .5.
	return Length({way.x / size.x, way.y / size.y}) <= .5f;
}
