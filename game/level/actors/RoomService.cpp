#include "game/level/actors/RoomService.h"
#include "game/level/actors/InteractToMove.h"

InteractToMove& RoomService::Room() const { return *Get<InteractToMove>(); }
bool RoomService::TakesTap() const { return Room().Status() == todo; }
bool RoomService::TakesTurn() const { return TakesTap() || Room().Status() == done; }
