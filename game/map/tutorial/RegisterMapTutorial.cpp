#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/HeartManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/map/tutorial/TutorialMapManager.h"

static bool ExplainHearts() { return HeartManager::TookOne() && TutorialMapManager::CheckCustomTut("lose_heart"); }
static bool ShowNextTutorial() {
	if (!TutorialMapManager::IsTutorialTrigger(TUTORIAL_LOCATION::MAP, -1, GamePlayManager::currentHotel)) return false;
	TutorialMapManager::StartTutorial();
	return true;
}

void RegisterMapTutorial() {
	Templates::Know<TutorialGetPosition>();
	MapController::AddAutoPopup(1, ExplainHearts, true);
	MapController::AddAutoPopup(TutorialMapManager::OrderOnMap, ShowNextTutorial, true);
}
