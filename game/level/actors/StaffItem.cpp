#include "game/level/actors/StaffItem.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"

static StaffController& Staff(CharType who) {
	if (who == CharType::MainChar) return *PlayerController::Instance();
	return *ReceptionistController::Instance();
}

void StaffItem::OnTouchButton() {
	StaffController& staff = Staff(ServedBy());
	if (TakesTap() && !staff.IsMaxCachePosition()) staff.CachePositon(PositionId());
}
void StaffItem::BeginTurn() {
	if (TakesTurn()) Staff(ServedBy()).MoveCharacter(ServePostion(), [this] { DoWork(); });
}
