/*
 * Hooks the race into the map, the results of levels, the score display and the testers' cheats.
 * RegisterRace hands callbacks to those registries, and the callbacks ask ChefRaceManager how the
 * race stands. Three auto popups share isNextDue: ShowEnd sets it when it has opened the ended
 * round, ShowIntro holds back while it is set, and ShowNext clears it and opens the introduction
 * instead.
 */
#include "engine/Json.h"
#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceDropdownController.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/DataChefRace.h"
#include "game/contests/race/UIChefRace.h"
#include "game/contests/race/UIChefRaceIntro.h"
#include "game/data/TableGlobal.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/events/EventIntro.h"
#include "game/events/EventScores.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/map/MapController.h"
#include "game/services/CheatManager.h"

using namespace EventChefRace;

constexpr const char *Button = "btnChefRace", *Icon = "tray_race";

// ---- on the map

static MapButtonLook Look() {
	return {Icon, ChefRaceManager::IsRoundAvailable() ? "#" + std::to_string(ChefRaceManager::GetMyRank()) : ""};
}
static void OnClickBtnChefRace() {
	// Open gives null while no round is available, and then the tap leads to the introduction.
	if (!UIChefRace::Open()) UIChefRaceIntro::Open();
}
static void OnRefreshRank(RefreshRankEvent) { MapButtons::RefreshAll(); }
static void OnRoundEnd(RoundEndEvent) { MapButtons::RefreshAll(); }

// After a round the next one introduces itself, in place of the next level's goal; unless another event has spoken up since.
static bool isNextDue = false;
static bool ShowEnd() {
	// The flag below goes up only if the popup has really opened; set too early, it would silence
	// ShowIntro for nothing.
	if (!ChefRaceManager::CanShowPopupRoundEnd() || !UIChefRace::Open()) return false;
	MapController::AskAgain(AutoPopup::ChefRaceNext); // the server may have answered after its turn
	return isNextDue = true;
}
static bool ShowIntro() {
	return !isNextDue && ChefRaceManager::CanShowPopupIntro() && EventIntro::Open(Button, UIChefRaceIntro::OpenByItself);
}
static bool ShowNext() {
	// The exchange clears the flag even if the introduction can't open, so ShowIntro is free again
	// afterwards.
	if (!std::exchange(isNextDue, false) || !ChefRaceManager::CanShowPopupIntro() ||
		!EventIntro::Open(Button, UIChefRaceIntro::OpenByItself))
		return false;
	// Reached only with the introduction open; otherwise the level goal keeps its turn.
	MapController::Instance()->Drop(AutoPopup::LevelGoal);
	return true;
}

// ---- for testers

static bool SetBots(CheatInput& input) {
	if (!ChefRaceManager::IsRoundAvailable()) return false;
	auto& save = dataChefRace;
	// A field without a number counts as 0 and adds nothing, so the bots can be set alone.
	if (int score = input.Number("inputChefRaceScore").value_or(0)) {
		save.AddScore(ChefRaceManager::myId, score);
		ChefRaceManager::RefreshRankings();
	}
	std::vector<int> bots;
	if (auto& list = input["inputBotList"]; !list.empty()) // [13,14,15,16]
		Guarded(nullptr, "inputBotList", [&] { FromJson(list, bots, "inputBotList"); });
	auto racers = ChefRaceManager::GetRacers();
	// Racer 0 is the player and keeps no bot, so bots[0] goes to racers[1]. With five racers, a
	// list of six ids loses its last two.
	for (size_t i = 0; i < bots.size() && i + 1 < racers.size(); ++i) save.SetBotId(racers[i + 1].id, bots[i]);
	input["inputChefRaceScore"] = input["inputBotList"] = "";
	return true;
}

void RegisterRace() {
	Templates::Know<ChefRaceDropdownController, PlayerInfo, PlayerItemLevelGoal, UIChefRace, UIChefRaceIntro>();
	APIManager::Race().AddButton({.name = Button,
		.order = 16,
		.onTap = OnClickBtnChefRace,
		.tapReport = "CLICK_BTN_CHEF_RACE_MAP",
		.isShown = ChefRaceManager::CanShowEventIcon,
		.look = Look,
		.opensAt = [] { return TableManager::Get().tableGlobal->unlockChefRace; }});
	EventManager::Subscribe<&OnRefreshRank>();
	EventManager::Subscribe<&OnRoundEnd>();
	MapController::AddAutoPopup(AutoPopup::ChefRaceEnd, ShowEnd);
	MapController::AddAutoPopup(AutoPopup::ChefRaceIntro, ShowIntro);
	MapController::AddAutoPopup(AutoPopup::ChefRaceNext, ShowNext);
	EventScores::Add({2, Button, ChefRaceManager::TakeCachedScore, [] { return std::string(Icon); }});
	LevelManager::Won.Add(260, ChefRaceManager::AddMyScoreOnWin);
	LevelManager::Lost.Add(260, [](const LevelResult&) { ChefRaceManager::UpdateScoreBotOnLose(); });
	// The optional carries the yes or no: it holds a value, if one without text, while the alert
	// may show, and is nullopt otherwise.
	UIEventMissOut::Add({.order = 8, .button = Button, .icon = Icon, .term = "ChefRace/txt_score_lost_warning", .atStake = [] {
							 return ChefRaceManager::CanShowLosingScoreAlert() ? std::optional(std::string()) : std::nullopt;
						 }});
	for (auto moment : {&GameEventManager::loggedIn, &GameEventManager::loggedOut, &GameEventManager::serverDataChosen})
		moment->Add(79, ChefRaceManager::ForgetWhatWasShown);
	CheatManager::Add({.order = 36, .name = "btnSetChefRace", .fields = {"inputChefRaceScore", "inputBotList"}, .run = SetBots});
}
