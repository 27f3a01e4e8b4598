#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/InteractItemManager.h"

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

void ReceptionistController::SetAnimTalkWithCus() {
	SetAnimation("Talk");
	tFinishTalk.Kill();
	tFinishTalk = Later(this, 2, [this] { FinishTalkWithCus(); }).Real();
}
void ReceptionistController::FinishTalkWithCus() {
	tFinishTalk.Kill();
	if (Figure().animation == "Talk") SetAnimation("Idle");
}
