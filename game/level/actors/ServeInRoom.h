#pragma once
#include "game/level/actors/RoomService.h"

// The waiter brings the guest in this room what it ordered, and before that its bag.
class ServeInRoom : public RoomService {
public:
	int servePostion = -1; // before the room
	FIELDS_OF(RoomService, servePostion)
	ServeInRoom() : RoomService(ItemStatus::Order, ItemStatus::CheckIn) {}
	int ServePostion() const override { return servePostion; }
	std::optional<std::string> ItemRequired() const override;

protected:
	bool TakesTap() const override;
	void DoWork() override;
};
