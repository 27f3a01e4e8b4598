/*
 * Lists the upgradable things of the current hotel and keeps the list up to date. OnShow makes the
 * rows, selects one for the detail panel and starts a Refresh that repeats each second; an
 * UpgradeItemEvent brings on the same Refresh. Selecting a row hands its id to the panel. Refresh
 * reads the state anew for the rows and the panel, and ends by opening the claim popup if
 * something has arrived.
 */
#include "game/upgrades/UpgradeController.h"
#include "engine/Template.h"
#include "game/base/ComponentExtensions.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/map/MapController.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeClaimController.h"

UpgradeController* UpgradeController::Open() { return PopupManager::Open<UpgradeController>("Prefabs/UI/Upgrade/UIUpgrade"); }

void UpgradeController::Created() { EventManager::Subscribe<&UpgradeController::OnUpgradeItem>(this); }

void UpgradeController::OnShow() {
	hotel = GamePlayManager::currentHotel;
	CreateItems();
	const UpgradeData* best = UpgradeUtils::FindRecommendData(hotel);
	// The first row is the fallback: if there is no best choice, or it isn't in the list, the
	// panel still has an item to show.
	if (!upgradeItems.empty()) OnSelectItem(*upgradeItems.front());
	if (best) AutoSelectItem(best->id);
	upgradeDetail->object->SetActive(!upgradeItems.empty());
	UIPopup::OnShow();
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Refresh(); }, 0, 1);
}

void UpgradeController::OnHideAnimation() {
	if (auto* map = MapController::Instance()) map->Drop(AutoPopup::Upgrades); // the player has just seen them
	UIPopup::OnHideAnimation();
}

void UpgradeController::CreateItems() {
	for (auto& steps : UpgradeUtils::GetItems(hotel)) {
		// The template is picked once, by the state at this moment. Refresh later fills the same
		// row again but doesn't swap it.
		bool locked = steps.state == Upgrade_State::Lock;
		Object* copy = Templates::Open(
			locked ? "prefabs/ui/upgrade/UpgradeItemLocked" : "prefabs/ui/upgrade/UpgradeItem", *scrollRect->content);
		auto* item = copy->Get<UpgradeItem>();
		// Show looks the item up by this id, so it has to be set first.
		item->id = steps.current->id;
		item->Show(hotel);
		item->Get<Button>()->OnTap([this, item] { OnSelectItem(*item); });
		upgradeItems.push_back(item);
	}
}

void UpgradeController::OnSelectItem(UpgradeItem& item) {
	for (auto& each : upgradeItems) each->Choose(each.Get() == &item);
	upgradeDetail->Select(hotel, item.id);
}
void UpgradeController::AutoSelectItem(int itemId) {
	auto item = std::find_if(upgradeItems.begin(), upgradeItems.end(), [=](auto& each) { return each->id == itemId; });
	if (item == upgradeItems.end()) return;
	OnSelectItem(**item);
	Later(this, 0, [this, chosen = *item] {
		scrollRect->BringIntoView(*chosen->object);
	}).Real(); // once the rows have their places
}

void UpgradeController::Refresh() {
	// With no rows nothing was ever selected, so the detail panel has no id to refresh.
	if (upgradeItems.empty()) return;
	const UpgradeData* best = UpgradeUtils::FindRecommendData(hotel);
	for (auto& item : upgradeItems) {
		item->Show(hotel);
		item->UpdateRecommend(best && best->id == item->id);
	}
	upgradeDetail->Refresh();
	UpgradeClaimController::OpenIfDelivered(hotel);
}
