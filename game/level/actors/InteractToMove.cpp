#include "game/level/actors/InteractToMove.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ResourceFile.h"

void InteractToMove::Enabled() {
	status = ItemStatus::Free;
	hasSign = false;
	sparkle.Kill();
	cleaned->SetActive(false);
	GetUp();
	Show();
}

void InteractToMove::Frame(float) { figure->speed = GamePlayManager::Instance()->IsPause() ? 0 : 1; }

void InteractToMove::OnTouchButton() {
	if (!hasSign || status != ItemStatus::Free) return;
	CustomerController* customer = CustomerManager::Instance()->GetFirstCusCheckIn(nameCodeManagerCus);
	if (!customer) return;
	InteractItemManager::Instance()->HideRoomStatus();
	ChangeStatus(ItemStatus::CheckIn);
	customer->SetRoomInfor(*this);
	ReceptionistController::Instance()->FinishTalkWithCus();
}

RoomInfor InteractToMove::Infor() const { return {object->name, nameCodeOrder, PositionId()}; }
bool InteractToMove::IsOpen() const { return Get<ResourceFile>()->IsUnlock(); }

// ---- its looks

void InteractToMove::ChangeStatus(ItemStatus newStatus) {
	status = newStatus;
	Show();
}
void InteractToMove::ShowStatusRoom(bool on) {
	hasSign = on;
	Show();
}
void InteractToMove::Show() {
	bool isFree = status == ItemStatus::Free, isDirty = status == ItemStatus::Dirty;
	idle->SetActive(isFree);
	dirty->SetActive(isDirty);
	checkedin->SetActive(!isFree && !isDirty);
	enable->SetActive(hasSign && isFree);
	full->SetActive(hasSign && !isFree && !isDirty); // a dirty one has a sign already
}

void InteractToMove::LieDown(const std::string& drawing, bool asleep) {
	figure->drawing = drawing;
	guest->SetActive(true);
	sleep->SetActive(asleep);
}
void InteractToMove::GetUp() {
	guest->SetActive(false);
	sleep->SetActive(false);
}

void InteractToMove::ShowAnimClean() {
	sparkle.Kill();
	cleaned->alpha = 1;
	cleaned->SetActive(true);
	sparkle = Animate(this);
	sparkle.Wait(.6f).FadeTo(cleaned, 0, .6f).Done([this] { cleaned->SetActive(false); });
}
