/*
 * Fills a thing with pieces in timed rounds. DoWorking starts the timer, and HandleFinish adds the
 * piece and calls DoWorking again, until the pieces are full. isWorking keeps a second call from
 * starting another round meanwhile. While the thing is locked, no round begins.
 */
#include "game/level/actors/CreateOtherItemWhenChangeState.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/ResourceFile.h"
#include "game/level/actors/ShowFoodTimer.h"
#include "game/level/actors/StateFlow.h"
#include "game/ui/AudioManager.h"

void CreateOtherItemWhenChangeState::Enabled() {
	// A flag left from before it was switched off would make DoWorking return at once.
	isWorking = false;
	GamePlayManager::onStartLevel.Add<&CreateOtherItemWhenChangeState::SetUpWhenStart>(this);
	GamePlayManager::onUsingGenie.Add<&CreateOtherItemWhenChangeState::OnUsingGenie>(this);
}
void CreateOtherItemWhenChangeState::Disabled() {
	GamePlayManager::onStartLevel.Remove<&CreateOtherItemWhenChangeState::SetUpWhenStart>(this);
	GamePlayManager::onUsingGenie.Remove<&CreateOtherItemWhenChangeState::OnUsingGenie>(this);
}
bool CreateOtherItemWhenChangeState::IsOpen() const {
	auto* thing = Get<ResourceFile>();
	return !thing || thing->IsUnlock();
}

void CreateOtherItemWhenChangeState::SetUpWhenStart() {
	if (activeWhenStart) DoWorking();
}
void CreateOtherItemWhenChangeState::OnUsingGenie() {
	if (activeWhenStart && IsOpen()) Get<ActiveChildByUpgrade>()->Fill();
}

void CreateOtherItemWhenChangeState::DoWorking() {
	auto* pieces = Get<ActiveChildByUpgrade>();
	auto* timer = object->GetBelow<ShowFoodTimer>();
	if (isWorking || !IsOpen() || !pieces || !timer || pieces->IsFull()) return;
	isWorking = true;
	float seconds = timer->GetTimeOf(object->name);
	if (auto* looks = Get<StateFlow>()) looks->GoOn(seconds);
	timer->Play(seconds, [this] { HandleFinish(); });
}
void CreateOtherItemWhenChangeState::HandleFinish() {
	// Cleared before the DoWorking below, which would otherwise return and end the chain. The
	// piece is added before it too, so that IsFull counts it.
	isWorking = false;
	Get<ActiveChildByUpgrade>()->AddPiece();
	if (auto* looks = Get<StateFlow>()) looks->GoOn();
	AudioManager::PlayAudio("Cook_Done");
	DoWorking();
}
