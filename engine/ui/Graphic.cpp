/*
 * Tests a tap against the object's rectangle, whose right and upper edges don't count.
 */
#include "engine/ui/Graphic.h"

bool Graphic::Catches(Vec2 point) const {
	Vec2 size = object->Size(), place = point + size * object->pivot;
	return place.x >= 0 && place.y >= 0 && place.x < size.x && place.y < size.y;
}
