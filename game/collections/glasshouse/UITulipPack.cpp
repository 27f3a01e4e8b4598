/*
 * Opens the popup for the pack now on sale, with the time left of the event as its clock. Null
 * comes back if there is no pack or no popup.
 */
#include "game/collections/glasshouse/UITulipPack.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/glasshouse/TulipPackManager.h"
#include "game/ui/PopupManager.h"

UITulipPack* UITulipPack::Open() {
	auto* pack = TulipPackManager::GetAvailablePackData();
	auto* popup = pack ? PopupManager::Open<UITulipPack>("Prefabs/UI/EventTulip/UITulipPack") : nullptr;
	if (popup) popup->SetOffer(TulipPackManager::MakeOffer(*pack), [] { return EventTulip::APIManager::Event().TimeLeft(); });
	return popup;
}
