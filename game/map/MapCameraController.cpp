/*
 * Moves and scales the object within its parent, whose middle is the origin of its place. Drag,
 * wheel, GoTo and ShowBetween all pass their result through Inside, and scales through Possible,
 * so no edge shows. Frame repeats both with the current scale, which also lets the object sink
 * back while Uncover lowers covered.
 */
#include "game/map/MapCameraController.h"

void MapCameraController::GoTo(const Object& target, float seconds) {
	Vec2 place = object->at - object->Parent()->ToWorld().Inverse() * target.WorldAt();
	going.Kill();
	if (seconds > 0)
		going = Animate(this).MoveTo(object, Inside(place), seconds);
	else
		object->at = Inside(place);
}
void MapCameraController::ShowBetween(const Object& thing, float above, float below) {
	Vec2 size = thing.Size(), start = object->at;
	float room = object->Parent()->Size().y - above - below, from = object->scale.x;
	// With room for 600 and a thing 800 high this asks for 0.75; Possible may raise it to cover
	// the screen.
	float to = Possible(std::min(std::max(from, 1.f), room / size.y));
	Vec2 middle = object->ToWorld().Inverse() * (thing.ToWorld() * (thing.Corner() + size * .5f));
	// With 100 covered above and 300 below, the thing's middle comes to rest 100 above the
	// screen's.
	Vec2 end = Vec2{0, (below - above) / 2} - middle * to;
	uncovering.Kill();
	covered = below;
	going.Kill();
	going = Animate(this).Count(0.f, 1.f, .6f, [=, this](float part) {
		float scale = std::lerp(from, to, part);
		object->scale = {scale, scale};
		object->at = Inside(start + (end - start) * part);
	});
}
void MapCameraController::Uncover() {
	uncovering = Animate(this).Count(covered, 0.f, .5f, [this](float left) { covered = left; });
}

bool MapCameraController::WantsDrag(Vec2) {
	grip.reset();
	going.Kill();
	return true;
}
void MapCameraController::Dragged(Vec2 at) {
	// After WantsDrag grip is empty, so the first call yields no way and the object doesn't jump
	// to the finger.
	Vec2 way = at - std::exchange(grip, at).value_or(at);
	object->at = Inside(object->at + way * (1 / object->Parent()->ToWorld().a));
}

bool MapCameraController::Wheeled(float notches) {
	SetScale(object->scale.x * std::pow(1.12f, notches));
	return true;
}
void MapCameraController::Frame(float) { SetScale(object->scale.x); }

float MapCameraController::Possible(float scale) const {
	Vec2 size = object->Size(), screen = object->Parent()->Size();
	// An object of 2000 by 1500 on a screen of 1000 by 900 needs at least 0.6, the larger of 0.5
	// and 0.6.
	float covers = std::max(screen.x / size.x, screen.y / size.y);
	return std::clamp(scale, covers, std::max(covers, nearest));
}
void MapCameraController::SetScale(float scale) {
	scale = Possible(scale);
	Vec2 middle = object->at * (scale / object->scale.x); // what is there stays there
	object->scale = {scale, scale};
	object->at = Inside(middle);
}
Vec2 MapCameraController::Inside(Vec2 place) const {
	Vec2 free = (object->Size() * object->scale.x - object->Parent()->Size()) * .5f;
	for (auto axis : {&Vec2::x, &Vec2::y}) {
		float most = std::max(free.*axis, 0.f), beyond = axis == &Vec2::y ? covered * object->scale.x : 0;
		place.*axis = std::clamp(place.*axis, -most, most + beyond);
	}
	return place;
}
