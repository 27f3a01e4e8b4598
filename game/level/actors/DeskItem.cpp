/*
 * A tap counts only while neither end is among the receptionist's positions, and the work frees
 * her before the first guest is served.
 */
#include "game/level/actors/DeskItem.h"
#include "game/level/actors/ReceptionistController.h"

bool DeskItem::TakesTap() const {
	auto& receptionist = *ReceptionistController::Instance();
	return !receptionist.IsContainPositon(PositionId()) && !receptionist.IsContainPositon(sameIdPostiton);
}
void DeskItem::DoWork() {
	auto& receptionist = *ReceptionistController::Instance();
	receptionist.BecomeFree();
	Serve(*Guest());
	if (setReceptionFlipX) receptionist.SetFlipXDirection(*setReceptionFlipX);
}
