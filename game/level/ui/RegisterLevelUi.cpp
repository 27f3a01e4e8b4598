#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/GameManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/ui/BoostGameplayController.h"
#include "game/level/ui/UIGamePause.h"
#include "game/level/ui/UIGoal.h"
#include "game/level/ui/UIHelp.h"
#include "game/level/ui/UILoseHeart.h"
#include "game/level/ui/UISecondChance.h"
#include "game/level/ui/UiCanvasGameplay.h"
#include "game/level/ui/UiTopbarGameplay.h"

void RegisterLevelUi() {
	Templates::Know<UiCanvasGameplay, UiTopbarGameplay, BoostGameplayController>();
	Templates::Know<UIGoal, UIGamePause, UIHelp, UILoseHeart, UISecondChance>();
	GamePlayManager::onSetUpLevel.Add<&UiCanvasGameplay::ShowCanvas>();
	GameManager::quitting.Add(10, UILoseHeart::Pay);
}
