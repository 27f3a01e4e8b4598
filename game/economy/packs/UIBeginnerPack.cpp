/*
 * Opens the popup with the manager's first offer, and hands over the time function itself, not a
 * fixed number of seconds.
 */
#include "game/economy/packs/UIBeginnerPack.h"
#include "game/economy/packs/BeginnerPackManager.h"
#include "game/ui/PopupManager.h"

UIBeginnerPack* UIBeginnerPack::Open() {
	auto* popup = PopupManager::Open<UIBeginnerPack>("Prefabs/UI/Map/UIBeginnerPack");
	if (popup) popup->SetOffer(BeginnerPackManager::GetOffers()[0], BeginnerPackManager::GetTimeRemaining);
	return popup;
}
