/*
 * Turns the login, logout and save-choice events into runs of the steps that features added.
 */
#include "game/boot/GameEventManager.h"
#include "game/eventbus/EventManager.h"

void GameEventManager::Created() {
	SingletonPersistent::Created();
	EventManager::Subscribe<&GameEventManager::OnLogin>(this);
	EventManager::Subscribe<&GameEventManager::OnLogout>(this);
	EventManager::Subscribe<&GameEventManager::OnChooseData>(this);
}
void GameEventManager::OnLogout(ServerLogoutEvent) {
	loggedOut.Run();
	chooseServerData = false;
}
void GameEventManager::OnChooseData(ServerChooseDataEvent event) {
	dataChosen.Run();
	// The save on this device stays, so nothing needs to be read again.
	if (event.chooseLocal) return;
	serverDataChosen.Run();
	chooseServerData = true;
}
