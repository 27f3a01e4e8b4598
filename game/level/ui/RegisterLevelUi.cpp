/*
 * Makes the level's UI components known to the templates and has the canvas shown when a level is
 * set up.
 */
#include "engine/Template.h"
#include "game/level/GamePlayManager.h"
#include "game/level/ui/BoostGameplayController.h"
#include "game/level/ui/UiCanvasGameplay.h"
#include "game/level/ui/UiTopbarGameplay.h"

void RegisterLevelUi() {
	Templates::Know<UiCanvasGameplay, UiTopbarGameplay, BoostGameplayController>();
	GamePlayManager::onSetUpLevel.Add<&UiCanvasGameplay::ShowCanvas>();
}
