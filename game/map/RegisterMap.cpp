#include "engine/Template.h"
#include "game/Features.h"
#include "game/core/HotelDataManager.h"
#include "game/core/PopupManager.h"
#include "game/core/UIConstants.h"
#include "game/data/DataManager.h"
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
#include "game/map/UIMap.h"

// Once, when the last hotel is finished.
static bool ShowComingSoon() {
	const MapData* hotel = HotelDataManager::GetMapDataById(GamePlayManager::currentHotel);
	if (!HotelDataManager::IsCompleteAllLevel(hotel) || hotel->hotel_id != HotelDataManager::GetLastHotelId()) return false;
	auto& told = DataManager::Get().GetDataHotel(hotel->hotel_id)->ShowCompleted;
	if (told) return false;
	told = 1;
	return PopupManager::OpenPopup(UIConstants::UIComingSoon);
}
// The next level's goal, after one was won.
static bool ShowNextGoal() {
	if (std::exchange(GamePlayManager::previousState, GamePreviousState::None) != GamePreviousState::Win) return false;
	return LevelGoalController::Open(LevelManager::GetNextLevelPlay(GamePlayManager::currentHotel));
}

void RegisterMap() {
	Templates::Know<Car, Flag, Route, Sway>();
	Templates::Know<AutoCheckScrollBtn, MapController, MapButtons, MapCameraController, ScrollFade, UIMap>();
	MapController::AddAutoPopup(19, ShowComingSoon);
	MapController::AddAutoPopup(1000, ShowNextGoal); // the last one
}
