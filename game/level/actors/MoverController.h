#pragma once
#include "game/base/SingletonOnce.h"
#include "game/level/actors/MoverItemUsingStartUp.h"

// The vehicles and animals of a hotel, which lie below it. Who leaves is fetched from `midlePos`, the landing place.
class MoverController : public SingletonOnce<MoverController> {
public:
	Vec2 startPos, midlePos, endPos; // in the units of this object
	FIELDS_OF(Component, startPos, midlePos, endPos)

	bool HasMover(bool startUp) const;               // this hotel has one at all
	bool CreatMover(CustomerController& guest);      // one comes for the guest; false: all are out
	MoverItemUsingStartUp* FindMoverStartUp() const; // none: all are out

	void Created() override;
	void Enabled() override;

private:
	std::vector<Ref<MoverItem>> listMover;
	std::vector<Ref<MoverItemUsingStartUp>> listMoverStartUp;
};
