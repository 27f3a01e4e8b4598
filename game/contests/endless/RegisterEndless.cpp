/*
 * Plugs the endless night into the rest of the game: level mode, map button, automatic popups,
 * quest target and cheat. The small functions above RegisterEndless are the callbacks it hands
 * over, so they run later, when the map or a level calls them. Most of them ask the event's
 * APIManager for the state and then open the leaderboard popup.
 */
#include "engine/Localisation.h"
#include "engine/Template.h"
#include "game/contests/LeaderItem.h"
#include "game/contests/endless/NightVeil.h"
#include "game/contests/endless/UIEndlessIntro.h"
#include "game/contests/endless/UIFinishEndless.h"
#include "game/contests/endless/UILeader.h"
#include "game/data/TableManager.h"
#include "game/events/EventIntro.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelMode.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/MapController.h"
#include "game/player/GameUtils.h"
#include "game/quests/GoTo.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"

using namespace EventEndless;

static UnlockData Opens() { return TableManager::Get().tableGlobal->unlockEndless; }

static bool ShowAfterNight() {
	if (!EventEndless::APIManager::TakeCacheWinLevel()) return false;
	UILeader::OpenCurrent();
	// OpenCurrent may open nothing, or load first and open later, so the answer depends on whether
	// a popup is up now.
	return !PopupManager::IsNoActivePopup();
}
static bool ShowResult() {
	// Here -1 means that no event has a prize waiting.
	int event = EventEndless::APIManager::Board().eventWithPrize;
	return event != -1 && EventIntro::OpenResult([event]() -> UIPopup* { return UILeader::Open(event, true); });
}
static void OpenForQuest() {
	GoTo::Feature(Opens(), [] {
		if (!EventEndless::APIManager::GetCurrentEvent()) return GoTo::Say("event_end_text");
		if (!EventEndless::APIManager::Weekend().Explain()) UILeader::OpenCurrent();
	});
}
static MapButtonLook Look() {
	// Less than one unit of time left counts as over; until then the label stays empty.
	bool isOver = EventEndless::APIManager::Weekend().TimeLeft() < 1;
	return {"night_shift", isOver ? Localisation::Term("Endless/over") : "",
		EventEndless::APIManager::GetIconEvent(EventEndless::APIManager::GetCurrentEvent())};
}
static bool PlayHere(CheatInput&) { return GameUtils::InSceneMap() && LevelGoalController::Open(1, LevelModeType::Endless); }

void RegisterEndless() {
	Templates::Know<LeaderItem, NightVeil, ScrollLeader, UIEndlessIntro, UIFinishEndless, UILeader>();
	EventEndless::APIManager::Register();
	// A night ends through the mode's loss hooks, so the event's OnGameWin sits in the lost slot
	// and the summary popup takes the place of a loss screen.
	LevelMode::Add({.type = LevelModeType::Endless,
		.data = EventEndless::APIManager::GetHour,
		.coins = "coin_default",
		.goalPopup = "Prefabs/UI/Endless/UILevelGoalEndless",
		.lost = EventEndless::APIManager::OnGameWin,
		.showLoss = UIFinishEndless::Open,
		.playReport = "ClickPlayEndless",
		.startReport = "StartGamePlayEndless"});
	// Open checks the mode itself and returns for other levels, so it can hang on the general
	// set-up hook.
	GamePlayManager::onSetUpLevel.Add<&NightVeil::Open>();
	GamePlayManager::onResetLevel.Add<&NightVeil::Close>();
	EventEndless::APIManager::Weekend().AddButton(
		{AutoPopup::Endless, UIEndlessIntro::Open, EventEndless::APIManager::HasNotPlayed},
		{.name = "btnEndless", .order = 17, .onTap = UILeader::OpenCurrent, .look = Look, .opensAt = Opens});
	MapController::AddAutoPopup(AutoPopup::EndlessNight, ShowAfterNight);
	MapController::AddAutoPopup(AutoPopup::EndlessResult, ShowResult);
	GoTo::openEvent[EventTypeIngame::endless] = OpenForQuest;
	CheatManager::Add({.order = 32, .name = "btnPlayEndless", .run = PlayHere, .closes = true});
}
