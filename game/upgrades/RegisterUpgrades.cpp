/*
 * Ties upgrades to the rest of the game: the map gets a button and two popups that come by
 * themselves, tutorials get conditions and actions, and testers get two commands. RegisterUpgrades
 * hands nearly all of this over as functions that are called later. They read the current hotel
 * when they run, so a change of hotel needs no new registration.
 */
#include "engine/Template.h"
#include "game/base/GameManager.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/services/CheatManager.h"
#include "game/upgrades/UpgradeClaimController.h"
#include "game/upgrades/UpgradeController.h"
#include "game/upgrades/UpgradeConvertController.h"
#include "game/upgrades/UpgradeDropDownController.h"

// The popup isn't opened unless the manager allows it, and the result says whether one did open.
static bool ShowUpgrades() { return UpgradeManager::CanAutoShowUpgrade() && UpgradeController::Open(); }
static bool ShowDelivered() { return UpgradeClaimController::OpenIfDelivered(GamePlayManager::currentHotel); }
// The truck may come while the player is on the map: the next level has what it brings.
static void LookForTruck() {
	auto* map = MapController::Instance();
	// Without a map there is nobody to ask, and nothing is asked for while no delivery waits to be
	// claimed.
	if (map && !UpgradeUtils::GetListItemsNeedClaim(GamePlayManager::currentHotel).empty()) map->AskAgain(AutoPopup::Deliveries);
}

// ---- for tutorials

static bool CanOrder(int hotel, int id) {
	if (hotel != GamePlayManager::currentHotel) return false;
	UpgradeSteps steps(hotel, id);
	// The state is looked at before next is read. It holds just for the step to level 2, and coins
	// equal to the price are enough.
	return steps.state == Upgrade_State::Available && steps.next->level == 2 &&
		steps.next->costCoin <= CurrencyManager::GetCoin(hotel);
}
static void OpenAt(int id) {
	if (auto* popup = UpgradeController::Open()) popup->AutoSelectItem(id);
}
// Takes a pointer to a member, so that one function serves both buttons of the detail view.
// Nothing happens if the popup is closed or the button isn't live, as when a tutorial comes too
// late.
static void Press(Ref<PriceButton> UpgradeDetailController::*button) {
	auto* popup = PopupManager::Find<UpgradeController>();
	if (!popup) return;
	Button& pressed = *(*popup->upgradeDetail.*button);
	if (pressed.object->Live()) pressed.Tap();
}
static void HelpTutorials() {
	using Tutorials = TutorialMapManager;
	Tutorials::AddCondition("mtut_upgrade", [] { return CanOrder(1, 1); });
	Tutorials::AddCondition("mtut_lv8", [] { return CanOrder(1, 6); });
	Tutorials::AddAction("open_upgrade", [] { OpenAt(1); });
	Tutorials::AddAction("open_upgrade2", [] { OpenAt(6); });
	// Both names press the same button; which thing is upgraded depends on what is selected, as by
	// OpenAt before.
	for (const char* name : {"upgrade_frying_pan", "upgrade_clean_machine"})
		Tutorials::AddAction(name, [] { Press(&UpgradeDetailController::btnUpgrade); });
	Tutorials::AddAction("speedup_frying_pan", [] { Press(&UpgradeDetailController::btnSpeedUp); });
	Tutorials::AddAction("claim_deliver", [] {
		// If the popup is gone the tap is left out, but the question below is still asked.
		if (auto* popup = PopupManager::Find<UpgradeClaimController>()) popup->btnClaim->Tap();
		if (UpgradeUtils::CanMakeUpgrade(GamePlayManager::currentHotel, true)) Tutorials::Finish(); // else it leads away
	});
	Tutorials::AddAction<UpgradeController>("upgrade_btn_close", &UpgradeController::btnClose);
}

// ---- for testers

// Every thing of the hotel to its highest or lowest level.
static bool SetAll(bool highest) {
	int hotel = GamePlayManager::currentHotel;
	const UpgradeConfig* config = UpgradeManager::GetUpgradeDatas(hotel);
	// Refused during a level, and for a hotel without upgrade data.
	if (!config || GamePlayManager::inGame) return false;
	auto save = DataManager::Get().GetDataHotel(hotel);
	std::map<int, int> levels; // by thing
	for (auto& row : config->data) {
		// The first row of a thing puts in its own level, and later rows find that entry. Starting
		// from 0 instead would spoil the minimum: rows 1, 2 and 3 give 1 for the lowest and 3 for
		// the highest.
		int& level = levels.try_emplace(row.id, row.level).first->second;
		level = highest ? std::max(level, row.level) : std::min(level, row.level);
		// A reset also clears the number saved under the row's name; raising leaves it alone.
		if (!highest) save->SetInt(row.configName, 0);
	}
	// Saved after the whole table has been read, since a thing's last row may still change its
	// level.
	for (auto& [id, level] : levels) save->upgrade.SaveModel(std::make_shared<UpgradeModel>(UpgradeModel{id, level, "", 1}));
	if (!highest) DataManager::Get().ResetUpgradeCount(hotel);
	// Fired when everything is saved, so listeners that read the save see the final levels. A
	// thing with several rows gets one event for each.
	for (auto& row : config->data) EventManager::Fire(UpgradeUpdateUiEvent{row.id, row.configName});
	return true;
}

void RegisterUpgrades() {
	Templates::Know<UpgradeClaimController, UpgradeController, UpgradeConvertController, UpgradeDetailController,
		UpgradeDropDownController, UpgradeItem, UpgradePoints, UpgradePropertyItem>();
	// The red dot and the unlock level are functions too, so they can follow the save and the
	// table instead of being fixed when the button is added.
	MapButtons::Add({.name = "btnUpgrade",
		.icon = "wrench",
		.order = 10,
		.onTap = UpgradeController::Open,
		.hasRedDot = [] { return UpgradeUtils::CanMakeUpgrade(GamePlayManager::currentHotel); },
		.opensAt = [] { return TableManager::Get().tableGlobal->upgradeUnlock; }});
	MapController::AddAutoPopup(AutoPopup::Deliveries, ShowDelivered);
	MapController::AddAutoPopup(AutoPopup::Upgrades, ShowUpgrades);
	GameManager::tick.Add(30, LookForTruck);
	HelpTutorials();
	CheatManager::Add({.order = 40, .name = "btnFullUpgrade", .run = [](CheatInput&) { return SetAll(true); }});
	CheatManager::Add({.order = 41, .name = "btnResetUpgrade", .run = [](CheatInput&) { return SetAll(false); }});
}
