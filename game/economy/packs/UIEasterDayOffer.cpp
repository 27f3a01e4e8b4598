/*
 * Opens the popup with the manager's first offer and the function that tells the time left; null
 * if there is no popup.
 */
#include "game/economy/packs/UIEasterDayOffer.h"
#include "game/economy/packs/EasterDayManager.h"
#include "game/ui/PopupManager.h"

UIEasterDayOffer* UIEasterDayOffer::Open() {
	auto* popup = PopupManager::Open<UIEasterDayOffer>("Prefabs/UI/Map/UIEasterDay");
	if (popup) popup->SetOffer(EasterDayManager::GetOffers()[0], EasterDayManager::GetTimeRemaining);
	return popup;
}
