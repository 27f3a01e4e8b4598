/*
 * Shows a row for each available failure pack, and builds the list anew whenever a row calls back.
 */
#include "game/economy/packs/UIBundleFailurePack.h"
#include "engine/Template.h"
#include "game/economy/packs/FailurePackItem.h"
#include "game/economy/packs/FailurePackManager.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"

UIBundleFailurePack* UIBundleFailurePack::Open() {
	return PopupManager::Open<UIBundleFailurePack>("Prefabs/UI/Map/UIBundleFailurePack");
}
void UIBundleFailurePack::OnShow() {
	ShowPacks();
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Heart, TopBarItem::Gem}, .showAdd = true});
}
// The old rows go first, or each call would add the same packs again. With no pack left the popup
// closes instead of staying open without rows.
void UIBundleFailurePack::ShowPacks() {
	packs->DestroyChildren();
	auto running = FailurePackManager::GetListPackAvailable();
	if (running.empty()) return OnHideAnimation();
	for (auto* pack : running) {
		Object* row = Templates::Open("prefabs/ui/map/FailurePackItem", *packs);
		row->Get<FailurePackItem>()->InitData(*pack, *this, [this] { ShowPacks(); });
	}
}
