/*
 * Connects the map tutorials with the moments that start them and the taps they carry out. The
 * map's automatic popups and the level goal go through StartAt, which lets the manager choose a
 * row that is due; a lost heart names its tutorial by key. The actions are added under the names
 * by which the steps call them.
 */
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "game/boot/GameEventManager.h"
#include "game/data/MapTables.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/MapController.h"
#include "game/map/UIMap.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/services/AllAdsManager.h"

static bool StartAt(TUTORIAL_LOCATION location, int level) {
	// A true answer has also put the chosen row into the manager, which StartTutorial needs.
	if (!TutorialMapManager::IsTutorialTrigger(location, level, GamePlayManager::currentHotel)) return false;
	TutorialMapManager::StartTutorial();
	return true;
}
static bool ShowNextTutorial() { return StartAt(TUTORIAL_LOCATION::MAP, -1); }
static bool ExplainHearts() { return HeartManager::TookOne() && TutorialMapManager::CheckCustomTut("lose_heart"); }
static void OnLevelGoal(int level) { StartAt(TUTORIAL_LOCATION::LEVEL_GOAL, level); }

static void OpenLevelGoal() {
	if (auto* map = UIMap::Instance()) map->OnClickBtnPlay();
}
// The lesson is over, and what the finger found instead gets the tap.
static void PressBeside() {
	UIFocusHelper::HideFocus();
	// The finger mostly meets a label or picture inside a button, so the search climbs until a
	// parent carries one. If none does, nothing is pressed.
	Object* found = Screen::Get().At(Input::GetPointer().at);
	while (found && !found->Get<Button>()) found = found->Parent();
	Button* button = found ? found->Get<Button>() : nullptr;
	if (button && button->usable && !button->locked) button->Tap();
}
// The first one is a gift.
static void Try(BoostType type) {
	auto* goal = PopupManager::Find<LevelGoalController>();
	if (!goal) return;
	// Given before the button is pressed below, so that there is one to use. Without an open level
	// goal the function has returned already, and no gift is made.
	CurrencyManager::AddBooster(type, 1, true, {{"change_type", "TUTORIAL"}, {"location", GameAnalytics::GetTrackingLocation()}});
	for (auto& button : goal->boosterCtrl->buttons)
		if (button->type == type) button->OnClickBtnUse();
}

void RegisterMapTutorial() {
	Templates::Know<TutorialGetPosition>();
	AllAdsManager::isTutorialRunning = [] { return TutorialMapManager::IsRunning(); };
	MapController::AddAutoPopup(AutoPopup::LoseHeart, ExplainHearts);
	MapController::AddAutoPopup(AutoPopup::MapTutorial, ShowNextTutorial);
	LevelGoalController::onShowOnMap.Add<OnLevelGoal>();
	GameEventManager::leaving.Add(20, TutorialMapManager::ResetAll);

	using Tutorials = TutorialMapManager;
	Tutorials::AddAction("open_level_goal", OpenLevelGoal);
	Tutorials::AddAction("open_level_goal2", OpenLevelGoal);
	Tutorials::AddAction("press_beside", PressBeside);
	Tutorials::AddAction("use_flash_speed", [] { Try(BoostType::SuperStaff); });
	Tutorials::AddAction("use_super_machine", [] { Try(BoostType::SuperMachines); });
	Tutorials::AddAction("use_double_income", [] { Try(BoostType::DoubleIncome); });
	// This form finds the popup when the step is tapped and does nothing if it is closed.
	Tutorials::AddAction<LevelGoalController>("click_btn_play_level_goal", &LevelGoalController::btnPlay);
}
