/*
 * Wires the map scene into the rest of the game: RegisterMap hands over the component types, the
 * popups that may open by themselves, the clean-up of postponed popups and two tools for testers.
 * The functions above it are the callbacks for that. A popup callback returns true only if
 * something opened, and MapController relies on this answer.
 */
#include "engine/Preferences.h"
#include "engine/Template.h"
#include "game/base/GamePreviousState.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/MapEvents.h"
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
#include "game/map/UISettingAbout.h"
#include "game/player/GameUtils.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/Postponed.h"
#include "game/ui/UIUtils.h"

// The next level's goal, after one was won.
static bool ShowNextGoal() {
	// The exchange resets the state whatever it was, so a win is used up by the first question and
	// a second one in the same visit gets false.
	if (std::exchange(GamePlayManager::previousState, GamePreviousState::None) != GamePreviousState::Win) return false;
	return LevelGoalController::Open(LevelManager::GetNextLevelPlay(GamePlayManager::currentHotel));
}

static bool WarnOfFullDisk() {
	// The box is built only if saving fails; otherwise the && stops there and the turn passes on.
	return Preferences::IsFailing() && UIUtils::ShowMsgBox({.title = "notice", .message = "save_failing", .yesText = "OK"});
}
static bool OpenPostponed() {
	if (!Postponed::OpenNext()) return false;
	// Asking again only after a success lets the postponed ones come one by one, and ends the
	// chain as soon as OpenNext has nothing to open.
	MapController::AskAgain(AutoPopup::Postponed); // there may be more
	return true;
}

// ---- for testers

static bool SetHotelLevel(CheatInput& input) {
	auto hotel = input.Number("inputHotel"), level = input.Number("inputLevel");
	// A field without a number, a negative level or an unknown hotel changes nothing. Level 0 is
	// accepted here, unlike in PlayAnyLevel.
	if (!hotel || !level || *level < 0 || !HotelDataManager::GetMapDataById(*hotel)) return false;
	auto save = DataManager::Get().GetDataHotel(*hotel);
	save->SetUnLock(1);
	save->SetLevel(*level);
	input.clear();
	// The event carries the present hotel, not the edited one: the player stays where he is, and
	// listeners such as UIMap read the level anew.
	EventManager::Fire(OnMapChangeEvent{GamePlayManager::currentHotel, GamePlayManager::currentRegion});
	return true;
}
static bool PlayAnyLevel(CheatInput& input) {
	// A missing number becomes 0, which the next line refuses.
	int level = input.Number("inputLevel").value_or(0);
	return level > 0 && GameUtils::InSceneMap() && LevelGoalController::Open(level);
}

void RegisterMap() {
	Templates::Know<Car, Flag, Route, Sway>();
	Templates::Know<AutoCheckScrollBtn, MapController, MapButtons, MapCameraController, LanguageItem, ScrollFade, UILanguage,
		UIMap, UISetting, UISettingAbout>();
	MapController::AddAutoPopup(AutoPopup::FullDisk, WarnOfFullDisk);
	MapController::AddAutoPopup(AutoPopup::Postponed, OpenPostponed);
	// Postponed::Forget is hooked in twice, into what runs on leaving and into the steps of the
	// data download.
	GameEventManager::leaving.Add(25, Postponed::Forget);
	DownloadData::steps.Add(1, Postponed::Forget);
	MapController::AddAutoPopup(AutoPopup::LevelGoal, ShowNextGoal);
	// The names in fields are the keys by which the callbacks above read their input, so both
	// places must change together.
	CheatManager::Add({.order = 30, .name = "btnAddLevel", .fields = {"inputHotel", "inputLevel"}, .run = SetHotelLevel});
	CheatManager::Add({.order = 31, .name = "btnPlay", .fields = {"inputLevel"}, .run = PlayAnyLevel, .closes = true});
}
