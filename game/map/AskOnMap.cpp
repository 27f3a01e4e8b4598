/*
 * Calls ask with the next try's number after a wait that depends on the tries before; without map
 * or login, nothing happens.
 */
#include "game/map/AskOnMap.h"
#include "engine/Tween.h"
#include "game/map/MapController.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"

void AskLater(int triesBefore, std::function<void(int tries)> ask) {
	auto* map = MapController::Instance();
	if (!map || !APIServerManager::IsLoggedIn()) return;
	Later(map, APIConstants::RetryDelay(triesBefore), [=] { ask(triesBefore + 1); }).Real();
}
