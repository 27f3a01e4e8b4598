#include "game/level/actors/DeskItem.h"
#include "game/level/actors/ReceptionistController.h"

bool DeskItem::TakesTap() const { return !ReceptionistController::Instance()->IsContainPositon(PositionId()); }
