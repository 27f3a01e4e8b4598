#pragma once
#include "game/level/actors/StaffItem.h"

class InteractToMove;

// What the waiter does for a room, with something in his hands that is used up. He comes while the room has one status, which turns into
// another when it is done.
class RoomService : public StaffItem {
protected:
	RoomService(ItemStatus todo, ItemStatus done) : todo(todo), done(done) {}
	virtual std::string ItemRequired() const = 0; // empty: nothing is to be done after all
	virtual void Serve() = 0;                     // he has it, and is there

	InteractToMove& Room() const;
	bool TakesTap() const override;
	bool TakesTurn() const override;
	void DoWork() override;

private:
	const ItemStatus todo, done;
};
