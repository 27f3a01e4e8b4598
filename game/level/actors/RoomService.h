#pragma once
#include "game/level/actors/StaffItem.h"

class InteractToMove;

// What the waiter does for a room. He comes while the room has one status, which turns into another when it is done.
class RoomService : public StaffItem {
protected:
	RoomService(ItemStatus todo, ItemStatus done) : todo(todo), done(done) {}
	InteractToMove& Room() const;
	bool TakesTap() const override;
	bool TakesTurn() const override;

private:
	const ItemStatus todo, done;
};
