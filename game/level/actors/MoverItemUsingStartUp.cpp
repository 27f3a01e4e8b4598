/*
 * Turns the base class round: here the vehicle follows its rider, copying its movement and
 * direction in Frame and its place in Arrange. Carry changes the rider, and Leave sends the
 * vehicle off alone.
 */
#include "game/level/actors/MoverItemUsingStartUp.h"

void MoverItemUsingStartUp::Carry(CharacterBase& newRider, const std::string& movement) {
	if (rider) rider->Ride(nullptr);
	object->SetActive(true);
	rider = &newRider;
	newRider.Ride(this, movement);
}
void MoverItemUsingStartUp::Leave() {
	if (rider) rider->Ride(nullptr);
	// Must be empty before the route starts, or Frame and Arrange would keep pulling the vehicle
	// to its old rider.
	rider = nullptr;
	bool toTheRight = endPos.x > object->at.x;
	PlayAnim(animIdle, toTheRight);
	route = Animate(this);
	route.Wait(timeStopToTakeCus).Done([=, this] { PlayAnim(animRun, toTheRight); });
	route.MoveTo(object, endPos, SecondsFor(endPos - object->at)).With(Ease::Linear).Done([this] { OnMoveEnd(); });
	route.Real();
}

void MoverItemUsingStartUp::Frame(float) {
	if (rider) PlayAnim(rider->IsRunning() ? animRun : animIdle, rider->Figure().mirrored);
}
void MoverItemUsingStartUp::Arrange(float Vec2::*axis) {
	if (axis == &Vec2::y && rider) object->SetWorldAt(rider->object->WorldAt());
}
