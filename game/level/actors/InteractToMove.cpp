/*
 * Keeps the look of a room in step with its status and its sign, and gives a free room to a
 * waiting guest on a tap. ChangeStatus and ShowStatusRoom both end in Show, which sets the
 * pictures anew from these two values. A guest who lies in the bed gets the tap first, whatever
 * the status is.
 */
#include "game/level/actors/InteractToMove.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/BagOrderItem.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ResourceFile.h"
#include "game/ui/AudioManager.h"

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
	if (guest->Active()) return AnswerInBed();
	CustomerController* customer = status == ItemStatus::Free ? WhoWantsIt() : nullptr;
	if (!customer) return;
	// The guest has to be found before this: WhoWantsIt reads hasSign, and rows with
	// onlyWhenOffered count only while the sign is on.
	InteractItemManager::Instance()->HideRoomStatus();
	ChangeStatus(ItemStatus::CheckIn);
	customer->SetRoomInfor(*this);
	ReceptionistController::Instance()->FinishTalkWithCus();
}

// Not now: the guest lies in bed, and only stirs.
void InteractToMove::AnswerInBed() {
	AudioManager::PlayAudio("Bubble_Food");
	// Back to normal size first, as a second tap can come while the last animation is still under
	// way.
	guest->scale = {1, 1};
	Animate(this).ScaleTo(guest, 1.15f, .12f).ScaleTo(guest, .95f, .12f).ScaleTo(guest, 1, .1f).Real();
}

// Rows are tried in their order, and the first one that yields a guest wins.
CustomerController* InteractToMove::WhoWantsIt() const {
	for (auto& row : data) {
		if (row.onlyWhenOffered && !hasSign) continue;
		if (auto* guest = CustomerManager::Instance()->GetFirstCusOrderWithStatus(row.nameCodeManager, row.targetStatus))
			return guest;
	}
	return nullptr;
}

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
// With the sign on, a free room shows idle and enable, one in CheckIn shows checkedin and full,
// and a dirty one just dirty.
void InteractToMove::Show() {
	bool isFree = status == ItemStatus::Free, isDirty = status == ItemStatus::Dirty;
	idle->SetActive(isFree);
	dirty->SetActive(isDirty);
	checkedin->SetActive(!isFree && !isDirty);
	enable->SetActive(hasSign && isFree);
	full->SetActive(hasSign && !isFree && !isDirty); // a dirty one has a sign already
}

BagOrderItem* InteractToMove::Bag() const { return object->GetBelow<BagOrderItem>(); }

void InteractToMove::LieDown(const std::string& drawing, bool asleep, const std::string& spriteOnHead) {
	figure->drawing = drawing;
	onHead->sprite = spriteOnHead;
	onHead->object->SetActive(!spriteOnHead.empty());
	guest->SetActive(true);
	sleep->SetActive(asleep);
}
void InteractToMove::GetUp() {
	guest->SetActive(false);
	sleep->SetActive(false);
}

void InteractToMove::CleanRoom() {
	ChangeStatus(ItemStatus::Free);
	AudioManager::PlayAudio("Clean_Done");
	// A fade left from an earlier cleaning would otherwise hide the new picture too soon. It also
	// ended at alpha 0, hence the reset to 1.
	sparkle.Kill();
	cleaned->alpha = 1;
	cleaned->SetActive(true);
	sparkle = Animate(this);
	sparkle.Wait(.6f).FadeTo(cleaned, 0, .6f).Done([this] { cleaned->SetActive(false); });
}
