#pragma once
#include "engine/Tween.h"
#include "engine/ui/Element.h"
#include "game/level/actors/CustomerController.h"

ENUM(MoverItemType, PickToGoOut_NotHide, // the guest is seen as it leaves,
	DestroyWhenTake)                     // or is gone at once

// A vehicle, or an animal, that fetches a guest: it comes to the landing place, stands there for a moment, and leaves with it.
class MoverItem : public Element {
public:
	MoverItemType moveType = MoverItemType::PickToGoOut_NotHide;
	float speed = 5; // hundreds of the hotel's units in a second
	float timeStopToTakeCus = 1;
	std::string animRun = "Run", animIdle = "Idle"; // of its figure, if it has one
	std::string animCus = "Idle";                   // of the guest whom it takes away
	Ref<Object> root;                               // the seat
	FIELDS_OF(Element, moveType, speed, timeStopToTakeCus, animRun, animIdle, animCus, root)

	bool IsRunning() const { return object->Active(); }
	void Run(CustomerController& guest, Vec2 startPos, Vec2 midlePos, Vec2 endPos);
	void OnMoveEnd();

	// ---- for whoever sits on it
	Vec2 Seat() const;
	float InFront() const; // the Standing's ground of somebody whom it doesn't hide

	void OnPauseGame();
	void OnUnPauseGame();
	void Enabled() override;
	void Disabled() override;
	void Arrange(float Vec2::*axis) override;

protected:
	void PlayAnim(const std::string& anim, bool looksRight);
	float SecondsFor(Vec2 way) const;
	Ref<CharacterBase> rider;
	Tween route;

private:
	void PickUp(CustomerController& guest);
};
