/*
 * Hands the waiter an item, provided that a hand is free and, where there are pieces, one is left.
 * Prepare does the handing over, so a subclass can put work before it.
 */
#include "game/level/actors/InteractToPickUp.h"
#include "engine/Log.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/CreateOtherItemWhenChangeState.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/TouchHelper.h"

void InteractToPickUp::DoWork() {
	PlayerController& waiter = *PlayerController::Instance();
	// This comes before TakePiece, which would otherwise use up a piece that no hand can hold.
	if (waiter.CheckHandIsFull()) {
		waiter.HandleHandFull();
		if (focusRoomDirtyWhileHandFull && waiter.CheckHasItem(itemTake))
			TouchHelper::ShowTouchListId(InteractItemManager::Instance()->GetListRoom(ItemStatus::Dirty));
		return;
	}
	auto* pieces = Get<ActiveChildByUpgrade>();
	if (pieces && !pieces->TakePiece()) {
		waiter.bubble->ShowBubbleMachine();
		TouchHelper::ShowTouchId(touchHelperId);
		return waiter.HandleDontHaveItem();
	}
	Prepare();
	if (auto* production = Get<CreateOtherItemWhenChangeState>()) production->SetUpWhenStart();
}
// An unknown name code is logged and the hand stays as it was, since TakeItemToHand needs the
// item's record.
void InteractToPickUp::SetFoodToPlayer(const std::string& nameCode, bool madeInTime) {
	const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(nameCode);
	if (!food) return Log::Error(object->name + " gives " + nameCode + ", which this hotel doesn't know");
	PlayerController::Instance()->TakeItemToHand(*food, madeInTime);
}
