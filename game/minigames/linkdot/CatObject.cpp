/*
 * Sends the cat in an arc to a finished carpet and back home. Try starts the jump and the rest;
 * GoHome ends it, when the finger comes near in Frame, when the time is over, or when a new board
 * is prepared.
 */
#include "game/minigames/linkdot/CatObject.h"
#include <numbers>
#include "engine/Input.h"
#include "engine/Tween.h"

using namespace LinkDot;

constexpr const char *Asleep = "carpet-cat-asleep", *Awake = "carpet-cat", *Jumping = "carpet-cat-jump";
constexpr float Size = .8f;

void CatObject::Try(Vec2 world) {
	KillTweens(this);
	Vec2 here = object->at;
	// Setting the world place turns it into the units of object->at; the exchange reads it and
	// puts the cat back, so that the jump starts where it was.
	object->SetWorldAt(world);
	Jump(std::exchange(object->at, here), Awake);
	isResting = true;
	Later(this, 2.6f, [this] { GoHome(); }).Real();
}
void CatObject::GoHome() {
	isResting = false;
	if (object->at == home) return;
	KillTweens(this);
	Jump(home, Asleep);
}
void CatObject::Frame(float) {
	constexpr float Near = 1.4f;
	auto& finger = Input::GetPointer();
	if (isResting && finger.down && Length(finger.at - object->WorldAt()) < Near) GoHome();
}
void CatObject::Jump(Vec2 to, const char* then) {
	Vec2 from = object->at, way = to - from;
	float height = 60 + Length(way) * .2f;
	imgCat->sprite = Jumping;
	imgCat->object->scale = {way.x < 0 ? Size : -Size, Size}; // it is drawn looking to the left
	auto fly = [this, from, way, height](float part) {
		object->at = from + way * part + Vec2{0, height * std::sin(part * std::numbers::pi_v<float>)};
	};
	Animate(this).Then(.5f, fly).With(Ease::Linear).Done([this, then] { imgCat->sprite = then; }).Real();
}
