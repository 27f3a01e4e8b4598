#include "game/map/MapCameraController.h"
#include "engine/Object.h"

bool MapCameraController::WantsDrag(Vec2) {
	grip.reset();
	return true;
}
void MapCameraController::Dragged(Vec2 at) {
	Vec2 way = at - std::exchange(grip, at).value_or(at);
	object->at = object->at + way * (1 / object->Parent()->ToWorld().a);
	StayInside();
}

bool MapCameraController::Wheeled(float notches) {
	SetScale(object->scale.x * std::pow(1.12f, notches));
	return true;
}
void MapCameraController::Frame(float) { SetScale(object->scale.x); }

void MapCameraController::SetScale(float scale) {
	Vec2 size = object->Size(), screen = object->Parent()->Size();
	float covers = std::max(screen.x / size.x, screen.y / size.y);
	scale = std::clamp(scale, covers, std::max(covers, nearest));
	object->at = object->at * (scale / object->scale.x); // what is in the middle stays there
	object->scale = {scale, scale};
	StayInside();
}
void MapCameraController::StayInside() {
	Vec2 free = (object->Size() * object->scale.x - object->Parent()->Size()) * .5f;
	for (auto axis : {&Vec2::x, &Vec2::y}) {
		float most = std::max(free.*axis, 0.f);
		object->at.*axis = std::clamp(object->at.*axis, -most, most);
	}
}
