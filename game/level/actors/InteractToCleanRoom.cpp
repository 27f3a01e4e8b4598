#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/PlayerController.h"

void InteractToCleanRoom::Enabled() { GamePlayManager::onUsingGenie.Add<&InteractToCleanRoom::OnUsingGenie>(this); }
void InteractToCleanRoom::Disabled() { GamePlayManager::onUsingGenie.Remove<&InteractToCleanRoom::OnUsingGenie>(this); }

std::optional<std::string> InteractToCleanRoom::ItemRequired() const {
	return TakesTap() ? std::optional(handRequireItem) : std::nullopt;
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
	if (!timer->IsPlaying()) return CleanRoom();
	timer->ForceKill();
	FinishWork();
}
