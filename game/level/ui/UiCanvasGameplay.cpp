/*
 * Opens the canvas from its prefab if there is none yet, and otherwise switches the existing one
 * on again.
 */
#include "game/level/ui/UiCanvasGameplay.h"
#include "engine/Template.h"
#include "game/level/GamePlayManager.h"

void UiCanvasGameplay::ShowCanvas() {
	if (!Exists())
		Templates::Open("prefabs/ui/gameplay/UiCanvasGameplay", World::Get().root);
	else
		Instance()->object->SetActive(true);
}
void UiCanvasGameplay::HideCanvas() { object->SetActive(false); }

void UiCanvasGameplay::Created() {
	SingletonPersistent::Created();
	// Bound to this instance, so a reset hides the canvas once it has been created.
	GamePlayManager::onResetLevel.Add<&UiCanvasGameplay::HideCanvas>(this);
}
void UiCanvasGameplay::Frame(float) { superMachineBoost->SetActive(GamePlayManager::boostData.superMachines); }
