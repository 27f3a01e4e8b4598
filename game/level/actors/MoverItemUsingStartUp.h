#pragma once
#include "game/level/actors/MoverItem.h"

// An animal or vehicle on which guests arrive. It goes where its rider goes: the guest in, the waiter away. Then it rests, and leaves.
class MoverItemUsingStartUp : public MoverItem {
public:
	Vec2 endPos; // where it leaves, beside the others of its parent
	FIELDS_OF(MoverItem, endPos)

	void Carry(CharacterBase& newRider, const std::string& movement);
	void Leave(); // its rider has got off

	void Frame(float seconds) override;
	void Arrange(float Vec2::*axis) override;
};
