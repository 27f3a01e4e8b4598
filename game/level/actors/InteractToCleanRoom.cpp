#include "game/level/actors/InteractToCleanRoom.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/PlayerController.h"
#include "game/ui/AudioManager.h"

void InteractToCleanRoom::Enabled() { GamePlayManager::onUsingGenie.Add<&InteractToCleanRoom::OnUsingGenie>(this); }
void InteractToCleanRoom::Disabled() { GamePlayManager::onUsingGenie.Remove<&InteractToCleanRoom::OnUsingGenie>(this); }

void InteractToCleanRoom::Serve() {
	PlayerController& waiter = *PlayerController::Instance();
	float seconds = ShowFoodTimer::GetTimePlay(object->name, true);
	waiter.DoingInTime(seconds);
	waiter.ShowFxClean();
	timer->Play(
		seconds, [this] { FinishWork(); }, false);
}
void InteractToCleanRoom::FinishWork() {
	PlayerController& waiter = *PlayerController::Instance();
	waiter.HideFxClean();
	waiter.RemoveCachePositionWithId(PositionId());
	waiter.BecomeFree();
	CleanRoom();
}
void InteractToCleanRoom::CleanRoom() {
	Room().ChangeStatus(ItemStatus::Free);
	Room().ShowAnimClean();
	GamePlayManager::Instance()->AddCleanRoom();
	AudioManager::PlayAudio("Clean_Done");
}
void InteractToCleanRoom::OnUsingGenie() {
	if (Room().Status() != ItemStatus::Dirty) return;
	if (!timer->IsPlaying()) return CleanRoom();
	timer->ForceKill();
	FinishWork();
}
