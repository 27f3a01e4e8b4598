/*
 * Empties a room by putting its garbage into the waiter's hand, without any working time. The room
 * becomes clean only once he has taken it; with full hands it stays as it is.
 */
#include "game/level/actors/InteractToCollectGarbage.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/TouchHelper.h"

void InteractToCollectGarbage::Enabled() { GamePlayManager::onUsingGenie.Add<&InteractToCollectGarbage::OnUsingGenie>(this); }
void InteractToCollectGarbage::Disabled() { GamePlayManager::onUsingGenie.Remove<&InteractToCollectGarbage::OnUsingGenie>(this); }
void InteractToCollectGarbage::OnUsingGenie() {
	// The genie makes the garbage vanish: nothing gets into the waiter's hands.
	if (TakesTap()) Room().CleanRoom();
}

std::optional<std::string> InteractToCollectGarbage::ItemRequired() const {
	return TakesTap() ? std::optional("") : std::nullopt;
}
void InteractToCollectGarbage::DoWork() {
	PlayerController& waiter = *PlayerController::Instance();
	const FoodInfor* garbage = GamePlayConfig::Instance()->GetFoodInforByNameCode(itemTake);
	if (garbage && waiter.CheckHandIsFull()) {
		// If one of his hands already holds this garbage, the player is shown where to bring it.
		if (waiter.CheckHasItem(itemTake)) TouchHelper::ShowTouchId(garbage->touchId);
		return waiter.HandleHandFull();
	}
	if (garbage)
		waiter.TakeItemToHand(*garbage);
	else
		Log::Error(object->name + " is full of " + itemTake + ", which this hotel doesn't know");
	// Also reached with an unknown garbage name: the room is cleaned, and he carries nothing away.
	Room().CleanRoom();
}
