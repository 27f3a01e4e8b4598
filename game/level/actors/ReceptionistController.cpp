/*
 * Lets the receptionist receive guests who want a room and take her turns at tapped places.
 * HandleCheckInCustomer looks at the rooms and decides between a talk, a hint and a refusal. The
 * talk is ended by the timer tFinishTalk, which pauses with the game and is killed when she is
 * switched off.
 */
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/TouchHelper.h"

void ReceptionistController::Enabled() {
	instance = this;
	StaffController::Enabled();
}
void ReceptionistController::Disabled() {
	StaffController::Disabled();
	tFinishTalk.Kill();
}
void ReceptionistController::OnPauseGame() {
	StaffController::OnPauseGame();
	tFinishTalk.Pause();
}
void ReceptionistController::OnUnPause() {
	StaffController::OnUnPause();
	tFinishTalk.Play();
}
void ReceptionistController::TakeTurn(int positionId) { InteractItemManager::Instance()->GetActionReceptionByPosId(positionId); }

void ReceptionistController::HandleCheckInCustomer(CustomerController& guest) {
	InteractItemManager& hotel = *InteractItemManager::Instance();
	bool isHere = status == CharacterStatus::Free && !IsRunning();
	// Asked before ShowRoomStatus, so that it tells of an earlier showing and not of this one.
	bool knowsRooms = hotel.CheckHasRoomEnable(); // the player was shown the signs before, and still didn't choose
	hotel.ShowRoomStatus();
	guest.TalkWithStaff();
	std::vector<int> freeRooms = hotel.GetListRoom(ItemStatus::Free);
	if (!freeRooms.empty()) {
		if (knowsRooms) TouchHelper::ShowTouchListId(freeRooms);
		if (isHere) SetAnimTalkWithCus();
		return;
	}
	// No room is free here, so the dirty ones are pointed out, even if she is elsewhere.
	TouchHelper::ShowTouchListId(hotel.GetListRoom(ItemStatus::Dirty));
	if (!isHere) return;
	bubble->ShowBubbleDontHaveRoom();
	HandleDontHaveItem();
}
void ReceptionistController::SetAnimTalkWithCus() {
	SetAnimation("Talk");
	// A second talk within the two seconds gets its full time; the old timer would cut it short.
	tFinishTalk.Kill();
	tFinishTalk = Later(this, 2, [this] { FinishTalkWithCus(); }).Real();
}
void ReceptionistController::FinishTalkWithCus() {
	tFinishTalk.Kill();
	// She may have begun something else meanwhile, and that animation must not be replaced.
	if (Figure().animation == "Talk") SetAnimation("Idle");
}
