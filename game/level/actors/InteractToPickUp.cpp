#include "game/level/actors/InteractToPickUp.h"
#include "engine/Log.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/TouchHelper.h"

void InteractToPickUp::DoWork() {
	PlayerController& waiter = *PlayerController::Instance();
	if (!waiter.CheckHandIsFull()) return Prepare();
	waiter.HandleHandFull();
	if (focusRoomDirtyWhileHandFull && waiter.CheckHasItem(itemTake))
		TouchHelper::ShowTouchListId(InteractItemManager::Instance()->GetListRoom(ItemStatus::Dirty));
}
void InteractToPickUp::SetFoodToPlayer() {
	const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(itemTake);
	if (!food) return Log::Error(object->name + " gives " + itemTake + ", which this hotel doesn't know");
	PlayerController::Instance()->TakeItemToHand(*food);
}
