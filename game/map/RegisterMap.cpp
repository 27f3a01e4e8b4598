#include "engine/Preferences.h"
#include "engine/Template.h"
#include "game/base/GamePreviousState.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/AutoCheckScrollBtn.h"
#include "game/map/Car.h"
#include "game/map/Flag.h"
#include "game/map/MapButtons.h"
#include "game/map/MapCameraController.h"
#include "game/map/MapController.h"
#include "game/map/Route.h"
#include "game/map/ScrollFade.h"
#include "game/map/Sway.h"
#include "game/map/UILanguage.h"
#include "game/map/UIMap.h"
#include "game/map/UISetting.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

// The next level's goal, after one was won.
static bool ShowNextGoal() {
	if (std::exchange(GamePlayManager::previousState, GamePreviousState::None) != GamePreviousState::Win) return false;
	return LevelGoalController::Open(LevelManager::GetNextLevelPlay(GamePlayManager::currentHotel));
}

static bool WarnOfFullDisk() {
	return Preferences::IsFailing() && UIUtils::ShowMsgBox({.title = "notice", .message = "save_failing", .yesText = "OK"});
}

void RegisterMap() {
	Templates::Know<Car, Flag, Route, Sway>();
	Templates::Know<AutoCheckScrollBtn, MapController, MapButtons, MapCameraController, LanguageItem, ScrollFade, UILanguage,
		UIMap, UISetting>();
	MapController::AddAutoPopup(AutoPopup::FullDisk, WarnOfFullDisk);
	MapController::AddAutoPopup(AutoPopup::LevelGoal, ShowNextGoal);
}
