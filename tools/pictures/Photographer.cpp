/*
 * Keeps the list of all picture sets and drives the game for them. A Pictures object adds itself
 * to the list when it is constructed, which for the static ones happens at the start of the
 * program. Photographer then offers the steps the sets are made of, and nearly all of them end in
 * Take, which lets time pass, settles the layout and saves the picture. Tutorials and popups that
 * come by themselves are worked off by FollowTutorial and ClearMap.
 */
#include "tools/pictures/Photographer.h"
#include "engine/App.h"
#include "engine/ui/Screen.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/hub/MiniGameController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/ui/LoadingController.h"
#include "game/ui/PopupManager.h"

Pictures::Pictures(const std::string& name, int hotel, int level, void (*take)(Photographer& player))
	: name(name), hotel(hotel), level(level), take(take) {
	// Stores a copy, so a set must be complete when its constructor ends; later changes to the
	// object would not reach the list.
	All().push_back(*this);
}
std::vector<Pictures>& Pictures::All() {
	// Made at the first call. A plain global might not be constructed yet when a static set in
	// another file adds itself.
	static std::vector<Pictures> all;
	return all;
}

Photographer::Photographer(Vec2 screen, const std::string& folder) : folder(folder) { App::SetPictureSize(screen); }

void Photographer::Take(const std::string& name, double seconds) {
	Wait(seconds);
	Screen::Get().LayoutNow();
	Wait(.1); // some look at their own size
	Picture(folder + "/" + name);
}
void Photographer::Show(const std::string& name, const std::function<void()>& open, double seconds) {
	open();
	Take(name, seconds);
	PopupManager::CloseAllPopups();
}

// Gives the first running tutorial in the order of the table, or an empty name if none of the
// table's is running.
static std::string RunningTutorial() {
	for (auto& each : TableManager::Get().tableTutorialMap->configs)
		if (TutorialMapManager::IsRunning(each.save_key)) return each.save_key;
	return "";
}
void Photographer::FollowTutorial(const std::string& about) {
	Wait(.5);
	std::map<std::string, int> steps; // one may lead to the next
	while (TutorialMapManager::IsRunning()) {
		std::string running = RunningTutorial();
		WaitFor("UIFocus(Clone)/holes");
		// Steps are counted for each tutorial, from 1: with about "map" and a tutorial "a", then
		// "b", the names are map-a-1, map-a-2, map-b-1.
		Take(about + "-" + running + "-" + std::to_string(++steps[running]), 3);
		FollowHand();
		Wait(.5);
	}
}
void Photographer::GoToMap(int level) {
	// The save holds the level before the next one: for level 13 it is set to 12. It is written
	// before the return to the map.
	DataManager::Get().currency.SetLevelMap(GamePlayManager::currentHotel, level - 1);
	CurrencyManager::SetCoin(GamePlayManager::currentHotel, 500);
	PopupManager::CloseAllPopups();
	GamePlayManager::ReturnToMap();
	Wait(4);
}
void Photographer::ClearMap(const std::string& about) {
	// Closing a popup may bring up the next popup or a tutorial, so tutorials are followed again
	// before each look at what is still open.
	for (FollowTutorial(about); !PopupManager::IsNoActivePopup(); FollowTutorial(about)) {
		WaitUntil([] { return !PopupManager::Find<LoadingController>(); });
		PopupManager::CloseAllPopups();        // they open by themselves, one after the other
		MiniGameController::QuitGamePromote(); // to which a tutorial leads
		Wait(1);
	}
}

void Photographer::PlayLevel(const std::string& name, int level) {
	LevelGoalController::Open(level);
	FollowTutorial(name);
	// The tutorial's last step may have tapped the button already, and then the popup is gone.
	if (PopupManager::Find<LevelGoalController>()) Tap("btnPlay");
	WaitUntil(GameUtils::InSceneGamePlay);
	Take(name + "-begins");
	Take(name, 25);
}
void Photographer::WinLevel(const std::string& name) {
	GamePlayManager::dataCount = {.gold = 312, .likes = 9, .smiles = 6, .match_keys = 5};
	GamePlayManager::Instance()->HandleGameWin();
	Take(name, 8);
}
