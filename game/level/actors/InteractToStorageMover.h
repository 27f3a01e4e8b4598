#pragma once
#include "game/level/actors/LineItem.h"

// The waiter takes over what the first guest of a line rides on, and brings it away.
class InteractToStorageMover : public LineItem {
public:
	int servePostion = -1;                   // where he stands; none: at this place
	std::string addToDicIfNotEnoughPosition; // the item with the places where guests wait until the next line isn't full any more
	FIELDS_OF(LineItem, servePostion, addToDicIfNotEnoughPosition)
	int ServePostion() const override { return servePostion == -1 ? PositionId() : servePostion; }

protected:
	void DoWork() override;
};
