/*
 * Shows a hand at the desk after ten idle seconds. Each frame WhereToTap picks the check-in end,
 * the check-out end or nothing, and Frame counts the idle time from that.
 */
#include "game/level/tutorial/HandTouchController.h"
#include "engine/Input.h"
#include "engine/World.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractItemManager.h"

constexpr float Patience = 10;

void HandTouchController::Enabled() {
	idle = 0;
	handIcon->SetActive(false);
}

const Object* HandTouchController::WhereToTap() const {
	auto guests = CustomerManager::Instance();
	if (GamePlayManager::hasGameResult || GamePlayManager::isTimeHeld || !guests) return nullptr;
	// Check-in is worth pointing at only with a free room; otherwise a guest checking out is
	// looked for.
	bool hasRoom = !InteractItemManager::Instance()->GetListRoom(ItemStatus::Free).empty();
	if (hasRoom && guests->GetFirstCusCheckIn("CheckIn")) return objFocusIn.Get();
	return guests->GetFirstCusCheckOut("CheckOut") ? objFocusOut.Get() : nullptr;
}
void HandTouchController::Frame(float) {
	if (GamePlayManager::Instance()->IsPause()) return;
	const Object* target = WhereToTap();
	// A tap or the lack of a target restarts the count; a pause, which returns above, merely holds
	// it.
	idle = target && !Input::GetPointer().wentDown ? idle + World::Get().realStep : 0;
	handIcon->SetActive(idle >= Patience);
	if (target) handIcon->SetWorldAt(target->WorldAt());
}
