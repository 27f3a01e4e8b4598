/*
 * Moves a bag from the shelf to the waiter's hand. DoWork uses the shelf unchecked, so it relies
 * on ItemRequired having found one with an item; a full hand leaves the bag there.
 */
#include "game/level/actors/InteractToPickUpBag.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ShelfController.h"

std::optional<std::string> InteractToPickUpBag::ItemRequired() const {
	auto* shelf = ShelfController::Instance();
	return shelf && shelf->HasItem() ? std::optional("") : std::nullopt;
}
void InteractToPickUpBag::DoWork() {
	PlayerController& waiter = *PlayerController::Instance();
	if (waiter.CheckHandIsFull()) return waiter.HandleHandFull();
	std::string bag = ShelfController::Instance()->CheckAndTakeItem();
	waiter.TakeItemToHand(*GamePlayConfig::Instance()->GetFoodInforByNameCode(bag));
}
