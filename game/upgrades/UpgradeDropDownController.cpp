/*
 * Places the detail panel with the recommended upgrade beside a popup. Created decides whether it
 * appears and shifts the popup; Started slides it in, subscribes to the events and starts two
 * repeating checks, one that refreshes the panel and one that looks for deliveries. An
 * UpgradeItemEvent does both at once, while an UpgradeUpdateUiEvent picks the recommendation anew.
 */
#include "game/upgrades/UpgradeDropDownController.h"
#include "game/base/ComponentExtensions.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/level/popups/UIGameLose.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/GameUtils.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "game/upgrades/UpgradeClaimController.h"
#include "game/upgrades/UpgradeController.h"

void UpgradeDropDownController::Created() {
	// Recommend also selects the item in the side bar, so it has to run before anything refreshes
	// that. The && skips it while the feature is locked.
	bool shown = GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->upgradeUnlock) && Recommend();
	object->SetActive(shown);
	if (!shown) return;
	// With a width of 400, the parent moves 200 to the left and the item root starts another 400
	// to the left. Started slides the root back by those 400.
	object->Parent()->at.x -= object->size.x / 2;
	itemRoot->at.x -= object->size.x;
}

void UpgradeDropDownController::Started() {
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::Coin, TopBarItem::Gem}});
	btnUpgrades->OnTap([] { UpgradeController::Open(); });
	for (auto& button : {upgradeSideBar->btnUpgrade, upgradeSideBar->btnSpeedUp})
		UIUtils::HoldBack(*button); // nobody asked for them
	Animate(this).Wait(0.25f).MoveBy(itemRoot, {object->size.x, 0}, 0.5f).With(Ease::BackOut).Real();
	EventManager::Subscribe<&UpgradeDropDownController::OnBuy>(this);
	EventManager::Subscribe<&UpgradeDropDownController::OnClaim>(this);
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { Refresh(); }, 1, 1);
	float truck = PopupManager::Find<UIGameLose>() ? 3 : 1; // first one reads why the level was lost
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [this] { ShowDelivered(); }, truck, 1);
}

bool UpgradeDropDownController::Recommend() {
	const UpgradeData* best = UpgradeUtils::FindRecommendData(GamePlayManager::currentHotel);
	// With nothing to recommend, the side bar keeps the item it had; OnClaim ignores the answer.
	if (best) upgradeSideBar->Select(GamePlayManager::currentHotel, best->id);
	return best;
}
void UpgradeDropDownController::Refresh() {
	if (!Dead()) upgradeSideBar->Refresh(); // or its popup has just been closed
}
void UpgradeDropDownController::ShowDelivered() {
	// A running tutorial only puts the claim popup off: the repeating check asks again a second
	// later.
	if (!Dead() && !TutorialMapManager::IsRunning()) UpgradeClaimController::OpenIfDelivered(GamePlayManager::currentHotel);
}
