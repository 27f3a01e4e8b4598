/*
 * Drives the bus' maintenance from two sides: a timer in Frame for withdrawn subscriptions, and
 * the scene-loaded signal for those of destroyed components. Enabled and Disabled add and remove
 * the same method.
 */
#include "game/eventbus/EventHelper.h"
#include "engine/Scenes.h"
#include "game/eventbus/EventManager.h"

constexpr float CleanUpInterval = 10; // seconds of game time

void EventHelper::Enabled() { Scenes::Loaded().Add<&EventHelper::OnSceneLoaded>(this); }
void EventHelper::Disabled() { Scenes::Loaded().Remove<&EventHelper::OnSceneLoaded>(this); }
void EventHelper::OnSceneLoaded(const std::string&) { EventManager::CheckHandlersOnLoad(); }

void EventHelper::Frame(float seconds) {
	if (cleanupTimer > CleanUpInterval) {
		EventManager::CleanUp();
		cleanupTimer = 0;
	} else
		cleanupTimer += seconds;
}
