/*
 * Finds opponents for the Tray Race and describes the event itself to TimedEvent, with
 * ChefRaceManager keeping the rules. Whether the opponents come from the server or are the
 * cousins, they go through StartRound, and the outcome is told to listeners as a
 * GetPlayerDataEvent.
 */
#include "game/contests/race/APIManager.h"
#include "engine/Localisation.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/DataChefRace.h"
#include "game/contests/race/RaceRequests.h"
#include "game/contests/race/TableChefRace.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/eventbus/CompetitionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/map/MapController.h"
#include "game/net/APIHandler.h"

namespace EventChefRace {
static DataChefRace& Save() { return dataChefRace; }

static void Heard() {
	ChefRaceManager::CheckTable();
	ChefRaceManager::CheckAddScoreBot();
	for (auto popup : {AutoPopup::ChefRaceIntro, AutoPopup::ChefRaceEnd}) MapController::AskAgain(popup); // the end first
}
TimedEvent& APIManager::Race() {
	static TimedEvent race({.type = [] { return tableChefRace->EVENT_TYPE; },
		.untilShowEnds = true,
		.savedRun = []() -> SavedInt& { return DataManager::Get().common.ChefRaceEventId; },
		.store = &dataChefRace,
		.explained = []() -> SavedInt& { return DataManager::Get().common.ChefRaceEventTutorial; },
		.wiped = ChefRaceManager::ForgetWhatWasShown,
		.wipesAtEnd = true,
		.heard = Heard});
	return race;
}
int APIManager::GetEventTimeLeft() { return Race().IsOn() ? Race().TimeLeft() : 0; }

void APIManager::ResetData() {
	Save().ClearStringValues(); // first its start: without it there is no round, whatever else is left
	Save().ClearIntValues();
	Save().ClearObjectValues();
	ChefRaceManager::ForgetWhatWasShown();
}

// ---- opponents

static void StartRound(const std::vector<MemberData>& players) {
	// The rules run while the event is being built, so when it reaches the listeners the new
	// racers are already saved and its status says whether a round is there.
	EventManager::Fire(GetPlayerDataEvent{ChefRaceManager::GetPlayerInfoOnStartRound(players)});
}
void APIManager::GetPlayersData() {
	APIHandler::SendPost(APIGetUserIds{ChefRaceManager::Opponents}, [](const APIGetRandomPlayersResult* result) {
		// No result at all is reported as a failure right away. A result that reports no success
		// goes on with an empty list instead, which GetPlayerInfoOnStartRound turns down as fewer
		// than four unless a round is already running.
		if (!result) return EventManager::Fire(GetPlayerDataEvent{false});
		if (!Race().IsOn()) return;
		std::vector<MemberData> players;
		if (result->IsSucessRequest()) Guarded(nullptr, "opponents", [&] { players = result->Players(); });
		StartRound(players);
	});
}
void APIManager::FakeGetPlayersData() { StartRound(Cousins()); }

std::vector<MemberData> APIManager::Cousins() {
	std::vector<MemberData> cousins;
	// Gives ids 900000 to 900003, faces 0 to 3 and the names cousin_1 to cousin_4. The ids are
	// positive and all different, as a round demands of its opponents.
	for (int n = 0; n < ChefRaceManager::Opponents; ++n)
		cousins.push_back(
			{.id = FirstCousin + n, .avatar_id = n, .fullname = Localisation::Term("ChefRace/cousin_" + std::to_string(n + 1))});
	return cousins;
}
}
