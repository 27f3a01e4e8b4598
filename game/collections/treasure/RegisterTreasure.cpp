/*
 * Hooks the hunt into the game: its map button, the popups that open by themselves, the results of
 * levels, the warning of what is at stake, and two cheats. RegisterTreasure only hands over
 * callbacks; these ask the manager or the save when they run, so the button and its timer keep no
 * state of their own. Won and lost levels go to the manager, and what they changed comes back as a
 * new jump, which the map, the button or the lost level's popup then shows.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/collections/treasure/DataFindingTreasure.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/collections/treasure/PopupFindingPlayers.h"
#include "game/collections/treasure/PopupFindingTreasure.h"
#include "game/collections/treasure/PopupFindingTreasureFailure.h"
#include "game/collections/treasure/PopupFindingTreasureIntro.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/events/EventIntro.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/level/popups/UIGameLose.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/services/CheatManager.h"
#include "game/ui/AudioManager.h"
#include "game/ui/PopupManager.h"

using namespace EventFindingTreasure;

static void OnClickFindingTreasure() {
	// The order matters: a fall leaves both a new jump and a wait, and it has to be seen before
	// the popup that counts down the wait.
	if (FindingTreasureManager::HasNewJump()) return void(PopupFindingTreasure::Open());
	if (FindingTreasureManager::IsWaitingForNewRound()) return PopupFindingTreasureFailure::Open();
	if (FindingTreasureManager::IsRoundActive()) return void(PopupFindingTreasure::Open());
	FindingTreasureManager::SetLookedAt();
	if (!FindingTreasureManager::IsEventActive()) FindingTreasureManager::SetInitialEventData();
	PopupFindingTreasureIntro::Open();
}
static int TimeLeft() {
	return FindingTreasureManager::IsWaitingForNewRound() ? FindingTreasureManager::GetWaitTimeLeft()
														  : FindingTreasureManager::GetRoundTimeLeft();
}
// The start label appears only when neither a wait nor a round is running.
static MapButtonLook Look() { return {"treasure_hunt", TimeLeft() > 0 ? "" : Localisation::Term("FindTreasure/start")}; }

static bool ShowJump() {
	// The opened popup is the last condition, so true also means that there was one to show.
	return FindingTreasureManager::IsUnlocked() && FindingTreasureManager::HasNewJump() && PopupFindingTreasure::Open();
}
static bool ShowIntro() {
	auto& save = dataFindingTreasure;
	if (!FindingTreasureManager::IsUnlocked() || save.ShowIntro == 1 || FindingTreasureManager::IsRoundActive()) return false;
	if (!EventIntro::Open("btnFindingTreasure", PopupFindingTreasureIntro::Open)) return false;
	// Noted only after the intro has opened, so a refusal leaves it for another time.
	save.ShowIntro = 1;
	return true;
}

// A fall is shown over the lost level; after one that was given up the map shows it.
static void OnPopup(const std::string& place) {
	// Other places are reported here as well; only the lost level's popup, with a fall still
	// unseen, gets past this.
	if (place != "UIGameLose(Clone)_Open" || !FindingTreasureManager::HasNewFall()) return;
	auto show = [] {
		AudioManager::StopSingleAudio("Game_Lose");
		PopupFindingTreasure::Open();
	};
	Later(PopupManager::Find<UIGameLose>(), 0, show).Real(); // its top bar comes first
}

// ---- for testers

static bool Reset(CheatInput&) {
	auto& save = dataFindingTreasure;
	save.CurrentLevel = 0;
	save.LevelAnim = 0;
	save.Win = 0;
	save.PlayerCountAnim = FindingTreasureManager::GetConfigs().totalPlayers;
	return true;
}
static bool JumpOn(CheatInput&) {
	auto& level = dataFindingTreasure.CurrentLevel;
	// Asked before the step: from 6 to 7 still fires, so an open hunt popup plays the jump onto
	// the chest. At 7 nothing moves and nothing fires.
	bool isThere = level >= FindingTreasureManager::Chest;
	level = isThere ? FindingTreasureManager::Chest : level + 1;
	if (!isThere) EventManager::Fire(OnScoreAddedEvent{});
	return true;
}

void RegisterTreasure() {
	Templates::Know<LandItem, PopupClaimReward, PopupFindingPlayers, PopupFindingTreasure, PopupFindingTreasureFailure,
		PopupFindingTreasureIntro, Swimmer>();
	LevelManager::Won.Add(90, FindingTreasureManager::OnGameWin);
	LevelManager::Lost.Add(90, FindingTreasureManager::OnGameLose);
	// Giving up goes to the same handler as losing, so it is no way round the fall.
	LevelManager::GivenUp.Add(90, FindingTreasureManager::OnGameLose);
	UIPopup::placeReached.Add<&OnPopup>();
	// The unlock level is looked up in the table when opensAt is called, not while this registers.
	MapButtons::Add({.name = "btnFindingTreasure",
		.order = 19,
		.onTap = OnClickFindingTreasure,
		.isShown = [] { return !FindingTreasureManager::IsWon(); },
		.look = Look,
		.hasRedDot = FindingTreasureManager::HasNews,
		.timeLeft = TimeLeft,
		.opensAt = [] { return TableManager::Get().tableGlobal->unlockFindingTreasure; }});
	MapController::AddAutoPopup(AutoPopup::TreasureHuntWin, ShowJump);
	MapController::AddAutoPopup(AutoPopup::TreasureHuntIntro, ShowIntro);
	UIEventMissOut::Add(
		{.order = 7, .button = "btnFindingTreasure", .icon = "treasure_hunt", .term = "FindTreasure/event_name", .atStake = [] {
			 // An empty string is still a value: the hunt is at stake, with nothing to add. Only
			 // nullopt says that the next level doesn't count for it.
			 return FindingTreasureManager::CanShowEvent() ? std::optional(std::string()) : std::nullopt;
		 }});
	DownloadData::steps.Add(1, FindingTreasureManager::Forget);
	// A window can be opened at two moments, here and at login, whichever finds that it is time.
	DownloadData::mapLoaded.Add<&FindingTreasureManager::CheckSetTimeEvent>();
	GameEventManager::loggedIn.Add(90, FindingTreasureManager::CheckSetTimeEvent);
	CheatManager::Add({.order = 73, .name = "btnResetFindingTreasure", .run = Reset});
	CheatManager::Add({.order = 74, .name = "btnSetLevelFindingTreasure", .run = JumpOn, .closes = true});
}
