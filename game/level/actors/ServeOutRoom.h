#pragma once
#include "game/level/actors/LineItem.h"

// The waiter brings something to a guest who is in none of the rooms.
class ServeOutRoom : public LineItem {
public:
	bool findCusById = false; // only to the one who stands or sits at this very place
	int servePostion = -1;    // where he stands; none: at this place
	FIELDS_OF(LineItem, findCusById, servePostion)
	int ServePostion() const override { return servePostion == -1 ? PositionId() : servePostion; }
	std::optional<std::string> ItemRequired() const override;

protected:
	bool TakesTap() const override { return Guest(); }
	void DoWork() override;
	CustomerController* Guest() const override;
};
