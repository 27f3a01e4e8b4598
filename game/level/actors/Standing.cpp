#include "game/level/actors/Standing.h"
#include "engine/Object.h"

void Standing::Show(View& self, View& below) {
	Vec2 foot = self.toWorld * (object->Corner() + Vec2{0, ground});
	self.order = below.order = std::lround(50 - foot.y * 10);
}
