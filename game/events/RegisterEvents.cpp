#include "engine/Scenes.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/events/TimedEvent.h"
#include "game/map/MapController.h"

static void OnScene(const std::string& name) {
	if (name == "Map") TimedEvent::AskMissing();
}

void RegisterEvents() {
	DownloadData::steps.Add(1, [] {
		TimedEvent::ForgetAll();
		Scenes::Loaded().Remove<&OnScene>(); // the game may get ready again
		Scenes::Loaded().Add<&OnScene>();
	});
	GameEventManager::loggedIn.Add(80, TimedEvent::AskAll);
	GameEventManager::loggedOut.Add(80, TimedEvent::ForgetAll);
	GameEventManager::dataChosen.Add(80, TimedEvent::AskAll);
	GameEventManager::serverDataChosen.Add(80, [] {
		TimedEvent::ForgetAll();
		TimedEvent::AskAll();
	});
	MapController::quiet.Add(10, TimedEvent::SettleAll);
}
