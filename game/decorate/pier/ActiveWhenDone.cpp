/*
 * Shows or hides an object's children by whether a thing is done, on creation and at every
 * DecorateSaveItemFirstTime.
 */
#include "game/decorate/pier/ActiveWhenDone.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/eventbus/EventManager.h"

void Decorate::ActiveWhenDone::Created() {
	EventManager::Subscribe<&ActiveWhenDone::SetUnlock>(this);
	CheckShow();
}
void Decorate::ActiveWhenDone::CheckShow() {
	bool isThere = DecorateManager::IsDone(id) != invert;
	for (auto& child : object->Children()) child->SetActive(isThere);
}
