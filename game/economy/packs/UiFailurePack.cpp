/*
 * Opens the popup for a single failure pack. The item on the popup's own object shows the pack,
 * and its callback closes the popup.
 */
#include "game/economy/packs/UiFailurePack.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

UiFailurePack* UiFailurePack::Open(const FailurePackData& pack) {
	auto* popup = PopupManager::Open<UiFailurePack>("Prefabs/UI/Map/UIFailurePack");
	if (!popup) return nullptr;
	TopBarManager::ShowTopBar(*popup, {.items = {TopBarItem::Heart, TopBarItem::Gem}, .showAdd = true});
	popup->Get<FailurePackItem>()->InitData(pack, *popup, [popup] { popup->OnHideAnimation(); });
	return popup;
}
