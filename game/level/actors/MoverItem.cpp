/*
 * Drives a vehicle through one chain of tweens: to the landing place, a stop to pick up the guest,
 * then on to the end, where both are hidden. The object's being active is what marks it as
 * running. A pause halts the route and the figure together. While there is a rider, Arrange keeps
 * it at the vehicle's place.
 */
#include "game/level/actors/MoverItem.h"
#include "engine/Skeleton.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/Standing.h"

void MoverItem::Enabled() {
	GamePlayManager::onGamePause.Add<&MoverItem::OnPauseGame>(this);
	GamePlayManager::onUnPause.Add<&MoverItem::OnUnPauseGame>(this);
}
void MoverItem::Disabled() {
	GamePlayManager::onGamePause.Remove<&MoverItem::OnPauseGame>(this);
	GamePlayManager::onUnPause.Remove<&MoverItem::OnUnPauseGame>(this);
	// The route must not go on moving a disabled object, nor pick anybody up for it.
	route.Kill();
	rider = nullptr;
}
void MoverItem::OnPauseGame() {
	if (GamePlayManager::hasGameResult) return; // who has paid rides on behind the result
	route.Pause();
	if (auto* figure = object->GetBelow<Skeleton>()) figure->speed = 0;
}
void MoverItem::OnUnPauseGame() {
	route.Play();
	if (auto* figure = object->GetBelow<Skeleton>()) figure->speed = 1;
}

void MoverItem::PlayAnim(const std::string& anim, bool looksRight) {
	auto* figure = object->GetBelow<Skeleton>();
	if (!figure) return;
	figure->Loop(anim);
	figure->mirrored = looksRight;
}
// Speeds below .5 count as .5, which keeps the division away from zero. At speed 5, a way of 1000
// units takes 1000 / 500 = 2 seconds.
float MoverItem::SecondsFor(Vec2 way) const { return Length(way) / (std::max(speed, .5f) * 100); }

void MoverItem::Run(CustomerController& guest, Vec2 startPos, Vec2 midlePos, Vec2 endPos) {
	object->SetActive(true);
	object->at = startPos;
	PlayAnim(animRun, midlePos.x > startPos.x);
	route = Animate(this);
	route.MoveTo(object, midlePos, SecondsFor(midlePos - startPos)).With(Ease::Linear);
	route.Done([=, this] { PlayAnim(animIdle, midlePos.x > startPos.x); });
	// The guest may be gone when the stop is over, so it is held by a Ref and tested; without it
	// the vehicle drives on empty.
	route.Wait(timeStopToTakeCus).Done([=, this, guest = Ref(&guest)] {
		if (guest) PickUp(*guest);
		PlayAnim(animRun, endPos.x > midlePos.x);
	});
	route.MoveTo(object, endPos, SecondsFor(endPos - midlePos)).With(Ease::Linear).Done([this] {
		// OnMoveEnd clears rider, so the passenger is kept here to be hidden after it.
		auto passenger = rider;
		OnMoveEnd();
		if (passenger) passenger->object->SetActive(false);
	});
	route.Real();
}
void MoverItem::PickUp(CustomerController& guest) {
	if (guest.object->Active()) guest.LeaveWith(moveType == MoverItemType::PickToGoOut_NotHide ? this : nullptr);
	// Only a guest who really sits on this vehicle is carried along. With DestroyWhenTake,
	// LeaveWith gets nullptr instead of the vehicle.
	if (guest.Vehicle() == this) rider = &guest;
}
void MoverItem::OnMoveEnd() {
	rider = nullptr;
	object->SetActive(false);
}

// ---- who sits on it

Vec2 MoverItem::Seat() const {
	auto& paths = *PathController::Instance();
	// The offset of the seat from the vehicle, both places being taken from PathController.
	return paths.PlaceOf(*root) - paths.PlaceOf(*object);
}
float MoverItem::InFront() const {
	auto* standing = Get<Standing>();
	return object->Corner().y + (standing ? standing->ground : 0) - 12;
}
// After everybody has moved, so that nothing trembles.
void MoverItem::Arrange(float Vec2::*axis) {
	// The world position covers both axes, so it is set once, in the pass for y.
	if (axis == &Vec2::y && rider) rider->object->SetWorldAt(object->WorldAt());
}
