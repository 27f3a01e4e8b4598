/*
 * Owns the subscriber lists of all event types behind their common base, so that maintenance can
 * walk them without knowing the types. Lists are only added here, which keeps EventManager's plain
 * pointers to them valid.
 */
#include "game/eventbus/EventManager.h"
#include "game/eventbus/EventHelper.h"

static std::vector<std::unique_ptr<HandlerBase>>& Handlers() {
	static std::vector<std::unique_ptr<HandlerBase>> handlers;
	return handlers;
}

void EventManager::Add(std::unique_ptr<HandlerBase> handler) { Handlers().push_back(std::move(handler)); }
void EventManager::StartMaintenance() { EventHelper::Instance(); }
void EventManager::CleanUp() {
	for (auto& handler : Handlers()) handler->CleanUp();
}
void EventManager::CheckHandlersOnLoad() {
	for (auto& handler : Handlers()) handler->FixWatchers();
}
