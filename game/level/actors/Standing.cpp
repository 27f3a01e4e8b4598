/*
 * Sets the drawing order by the foot's height in the world: -2.5 gives 75, which is in front of 1
 * with 40.
 */
#include "game/level/actors/Standing.h"
#include "engine/Object.h"

void Standing::Show(View& view) {
	Vec2 foot = view.toWorld * (object->Corner() + Vec2{0, ground});
	view.order = std::lround(50 - foot.y * 10);
}
