#include "game/map/MapCameraController.h"

void MapCameraController::GoTo(const Object& target, float seconds) {
	Vec2 place = object->at - object->Parent()->ToWorld().Inverse() * target.WorldAt();
	going.Kill();
	if (seconds > 0)
		going = Animate(this).MoveTo(object, Inside(place), seconds);
	else
		object->at = Inside(place);
}

bool MapCameraController::WantsDrag(Vec2) {
	grip.reset();
	going.Kill();
	return true;
}
void MapCameraController::Dragged(Vec2 at) {
	Vec2 way = at - std::exchange(grip, at).value_or(at);
	object->at = Inside(object->at + way * (1 / object->Parent()->ToWorld().a));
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
	Vec2 middle = object->at * (scale / object->scale.x); // what is there stays there
	object->scale = {scale, scale};
	object->at = Inside(middle);
}
Vec2 MapCameraController::Inside(Vec2 place) const {
	Vec2 free = (object->Size() * object->scale.x - object->Parent()->Size()) * .5f;
	for (auto axis : {&Vec2::x, &Vec2::y}) {
		float most = std::max(free.*axis, 0.f);
		place.*axis = std::clamp(place.*axis, -most, most);
	}
	return place;
}
