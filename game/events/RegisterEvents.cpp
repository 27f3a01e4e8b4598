/*
 * Ties the timed events to start-up, login, the choice of save data and the map, and adds their
 * score flights to the automatic popups. Answers are asked for at login and on arrival, and
 * settled when the map is quiet.
 */
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/events/EventIntro.h"
#include "game/events/EventScores.h"
#include "game/events/TimedEvent.h"
#include "game/map/MapController.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/services/CheatManager.h"

static void OnMap() {
	EventIntro::BeginArrival();
	TimedEvent::AskMissing();
}

// ---- for testers

namespace {
struct APITestClock {
	static constexpr const char* protocol = "test/clock";
	using Result = APIResultBase;
	// 86400 seconds, one day.
	int seconds = 24 * 3600;
	FIELDS(seconds)
};
}
static bool GoToNextDay(CheatInput&) {
	APIHandler::SendPost(APITestClock{}, [](const APIResultBase* result) {
		// Logs in again only once the server has answered, so that the login meets the moved
		// clock.
		if (result) APIServerManager::Instance()->DoLogin();
	});
	return APIServerManager::IsLoggedIn();
}

void RegisterEvents() {
	DownloadData::steps.Add(1, TimedEvent::ForgetAll);
	DownloadData::mapLoaded.Add<&OnMap>();
	GameEventManager::loggedIn.Add(80, TimedEvent::AskAll);
	GameEventManager::loggedOut.Add(80, TimedEvent::ForgetAll);
	GameEventManager::dataChosen.Add(80, TimedEvent::AskAll);
	GameEventManager::serverDataChosen.Add(80, [] {
		// Forget comes first: it makes answers under way stale, and after AskAll it would do the
		// same to the new questions.
		TimedEvent::ForgetAll();
		TimedEvent::AskAll();
	});
	MapController::quiet.Add(10, TimedEvent::SettleAll);
	MapController::AddAutoPopup(AutoPopup::EventScores, EventScores::Fly);
	CheatManager::Add({.order = 35, .name = "btnNextDay", .run = GoToNextDay, .closes = true});
}
