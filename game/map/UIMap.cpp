/*
 * Shows the present hotel and its next level over the map, starts that level on a tap, and brings
 * up a pointing hand when the player is idle. The texts are rebuilt at the start and on each map
 * change, while the idle time is counted frame by frame.
 */
#include "game/map/UIMap.h"
#include "engine/Input.h"
#include "engine/World.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/BoostManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/UISetting.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"

static int NextLevel() { return LevelManager::GetNextLevelPlay(GamePlayManager::currentHotel); }

void UIMap::Started() {
	btnPlay2->OnTap([this] { OnClickBtnPlay(); });
	btnSetting->OnTap(UISetting::Open);
	PopupManager::Hold(*preventTouch);
	EventManager::Subscribe<&UIMap::OnMapChange>(this);
	UpdateUi();
}

void UIMap::UpdateUi() {
	txtHotel->Show("hotel" + std::to_string(GamePlayManager::currentHotel));
	auto level = GamePlayDataManager::GetLevelData(GamePlayManager::currentHotel, NextLevel());
	// A level without data counts as not hard.
	hardLevel->Set(level && level->is_hard == 1);
	for (auto text : {txtLevel, txtLevelHard}) text->Show("level_number", {{"NUM", std::to_string(NextLevel())}});
}

void UIMap::OnClickBtnPlay() {
	// Hearts come first: without one, neither the goal nor the level opens.
	if (!HeartManager::CanPlay()) return void(BuyHeartController::Open());
	BoostManager::CheckUsingInfiniteBoost();
	auto choosable = {BoostType::SuperStaff, BoostType::SuperMachines, BoostType::DoubleIncome};
	// One unlocked booster of the three is enough to go through the goal popup; otherwise the
	// level loads directly.
	if (std::any_of(choosable.begin(), choosable.end(), BoostManager::IsUnLock))
		return void(LevelGoalController::Open(NextLevel()));
	PopupManager::CloseAllPopups(); // a list may have led here
	GamePlayManager::SetMode(LevelModeType::Normal);
	GamePlayManager::LoadToGameplay(NextLevel());
}

// Fills the waiting time to its limit. The next idle frame adds its step and exceeds it, so the
// hand appears then; a busy frame in between sets it back to 0.
void UIMap::PointAtPlay() { untouched = TableManager::Get().tableGlobal->timeCheckTouchMap; }

void UIMap::Frame(float) {
	// A held pointer, an open popup or a running tutorial each start the wait from zero.
	bool busy = Input::GetPointer().down || !PopupManager::IsNoActivePopup() || TutorialMapManager::IsRunning();
	untouched = busy ? 0 : untouched + World::Get().realStep;
	handTouch->SetActive(untouched > TableManager::Get().tableGlobal->timeCheckTouchMap);
}
