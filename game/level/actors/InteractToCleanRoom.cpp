/*
 * Runs the cleaning of a dirty room: the tool is used up front, the waiter is busy while the timer
 * runs, and FinishWork then frees him and cleans the room. The genie takes a shortcut to the same
 * end, so both ways count as a cleaned room.
 */
#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/PlayerController.h"

void InteractToCleanRoom::Enabled() { GamePlayManager::onUsingGenie.Add<&InteractToCleanRoom::OnUsingGenie>(this); }
void InteractToCleanRoom::Disabled() { GamePlayManager::onUsingGenie.Remove<&InteractToCleanRoom::OnUsingGenie>(this); }

std::optional<std::string> InteractToCleanRoom::ItemRequired() const {
	return TakesTap() ? std::optional(handRequireItem) : std::nullopt;
}
// As soon as the guest has got what it wanted, the waiter can be sent to clean up after it: if he has the tool by then.
void InteractToCleanRoom::OnTouchButton() {
	PlayerController& waiter = *PlayerController::Instance();
	auto toolPlace = InteractItemManager::Instance()->GetPlaceOf(handRequireItem);
	// It is enough that the tool's place is already among his positions: he will have been there
	// before he gets here.
	bool getsTool = waiter.CheckHasItem(handRequireItem) || (toolPlace && waiter.IsContainPositon(*toolPlace));
	if (!getsTool || !waiter.MustWaitFor(PositionId())) return RoomService::OnTouchButton();
	// If his list of places is full, the tap has no effect.
	if (!waiter.IsMaxCachePosition()) waiter.CachePositon(PositionId());
}
void InteractToCleanRoom::DoWork() {
	UseItem();
	PlayerController& waiter = *PlayerController::Instance();
	float seconds = ShowFoodTimer::GetTimePlay(object->name, true);
	waiter.DoingInTime(seconds);
	waiter.ShowFxClean();
	timer->Play(
		seconds, [this] { FinishWork(); }, false);
}
void InteractToCleanRoom::FinishWork() {
	PlayerController& waiter = *PlayerController::Instance();
	// The place leaves his list before he becomes free, so he isn't sent to the same room again.
	waiter.RemoveCachePositionWithId(PositionId());
	waiter.BecomeFree();
	CleanRoom();
}
void InteractToCleanRoom::CleanRoom() {
	Room().CleanRoom();
	GamePlayManager::Instance()->AddCleanRoom();
}
void InteractToCleanRoom::OnUsingGenie() {
	if (!TakesTap()) return;
	// Nobody is at work here, so the waiter is left alone.
	if (!timer->IsPlaying()) return CleanRoom();
	// Work has begun: the timer is stopped, and FinishWork does at once what its end would have
	// done, including freeing the waiter.
	timer->ForceKill();
	FinishWork();
}
