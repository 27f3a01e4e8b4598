#include "game/level/actors/RoomService.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/PlayerController.h"

InteractToMove& RoomService::Room() const { return *Get<InteractToMove>(); }
bool RoomService::TakesTap() const { return Room().Status() == todo; }
bool RoomService::TakesTurn() const { return TakesTap() || Room().Status() == done; }

void RoomService::DoWork() {
	PlayerController& waiter = *PlayerController::Instance();
	std::string item = TakesTap() ? ItemRequired() : "";
	if (!item.empty() && waiter.CheckHasItem(item)) {
		waiter.RemoveHandItem(item);
		return Serve();
	}
	if (const FoodInfor* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(item))
		waiter.bubble->ShowBubbleFood(*food);
	else {
		waiter.bubble->ShowBubbleHand();
		waiter.RemoveCachePositionWithId(PositionId());
	}
	waiter.HandleDontHaveItem();
}
