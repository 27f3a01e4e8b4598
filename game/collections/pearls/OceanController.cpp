/*
 * Holds the four pages of the event in one popup and decides which page comes first, which ones
 * carry a red dot and when the popup may close. Introduce and ShowLastTimePopup both go through
 * Open and add their own panel on top. Once it is shown, the subscribed events, a change of page
 * and the countdown all end in Refresh, which brings pages, dots and map buttons up to date
 * together. The dots and the last look ask the same HasNotification, so they agree on what is left
 * to do.
 */
#include "game/collections/pearls/OceanController.h"
#include "game/collections/pearls/ExchangeManager.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/MissionManager.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/ShopManager.h"
#include "game/eventbus/EventManager.h"
#include "game/map/MapButtons.h"
#include "game/player/TopBarManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

using namespace EventOcean;

// ---- what there is to do

bool OceanController::HasNotification(OceanTab tab) {
	switch (tab) {
	case OceanTab::Mission: return MissionTab::MissionManager::HasUnclaimedMission();
	case OceanTab::Game: return GameTab::GameBoardManager::Board().CanFlip();
	case OceanTab::Exchange: return ExchangeTab::ExchangeManager::HasEnoughFishCards();
	case OceanTab::Shop: return ShopTab::ShopManager::CanShowFakeNotification();
	}
	return false;
}
constexpr OceanTab AllTabs[]{OceanTab::Mission, OceanTab::Game, OceanTab::Exchange, OceanTab::Shop};
bool OceanController::HasAnyNotification() { return std::ranges::any_of(AllTabs, HasNotification); }

// The packs never come first.
constexpr OceanTab FreeTabs[]{OceanTab::Mission, OceanTab::Game, OceanTab::Exchange};
// Takes the first page in the order of FreeTabs that has something to do. With no task to claim,
// but a tile to flip and enough fish cards, that is Game; with nothing at all it is Mission.
static OceanTab FirstTab() {
	auto tab = std::ranges::find_if(FreeTabs, OceanController::HasNotification);
	return tab == std::end(FreeTabs) ? OceanTab::Mission : *tab;
}
// The packs are left out, so a pack that nobody has looked at doesn't hold the player back at the
// end.
static bool HasMoreToDo() { return std::ranges::any_of(FreeTabs, OceanController::HasNotification); }

// ---- how it opens

OceanController* OceanController::Open() {
	// Without reefs there is nothing to play, so nothing opens and callers must be ready for null.
	bool hasReefs = !GameTab::GameBoardManager::Board().stages().empty();
	return hasReefs ? PopupManager::Open<OceanController>("Prefabs/UI/EventOcean/UIOcean") : nullptr;
}
UIPopup* OceanController::Introduce() {
	auto* popup = Open();
	if (!popup) return nullptr;
	popup->OnClickBtnInfo();
	return popup;
}
UIPopup* OceanController::ShowLastTimePopup() {
	auto* popup = Open();
	if (!popup) return nullptr;
	if (HasMoreToDo()) popup->uiShowLastTime->Show();
	popup->lastLook.Begin(*popup, OceanManager::SetKeyShowLastTime);
	return popup;
}
void OceanController::ShowPopupNotEnoughSeashell() {
	// Once the time is up no pack can be bought, so the box with its two ways out comes only if a
	// task can still be claimed.
	bool isOver = OceanManager::Divers().TimeLeft() < 1;
	if (isOver && !HasNotification(OceanTab::Mission)) return UIUtils::ShowTipPopup({.message = "Ocean/event_finish"});
	auto go = [](OceanTab tab) {
		return [tab] {
			// The popup is looked up when the button is tapped, as it may have been closed since
			// the box was opened.
			if (auto* popup = PopupManager::Find<OceanController>()) popup->Get<Tabs>()->Choose(static_cast<int>(tab));
		};
	};
	UIUtils::ShowMsgBox({.title = "Ocean/txt_not_enough_pearl",
		.message = "Ocean/no_pearl_msg",
		.yesText = "Ocean/btn_go_to_mission",
		.noText = "Ocean/btn_go_to_shop",
		.chooseYes = go(OceanTab::Mission),
		.chooseNo = go(OceanTab::Shop)});
}

// ---- the popup

void OceanController::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&OceanController::OnChange<SeashellChangeEvent>>(this);
	EventManager::Subscribe<&OceanController::OnChange<FishCardChangeEvent>>(this);
	EventManager::Subscribe<&OceanController::OnChange<MissionDataChangeEvent>>(this);
	EventManager::Subscribe<&OceanController::OnChange<IapItemChangeEvent>>(this);
}
void OceanController::OnShow() {
	auto* tabs = Get<Tabs>();
	tabs->Choose(static_cast<int>(FirstTab()));
	// Attached after the first page is chosen, so that opening the popup doesn't count as the
	// player's own choice of page.
	tabs->onChoose = [this] { OnChoose(); };
	countdown->Start([] { return OceanManager::Divers().TimeLeft(); }, [this] { Refresh(); });
	Refresh();
	UIPopup::OnShow();
	TopBarManager::ShowTopBar(*this, {.items = {TopBarItem::FishCard, TopBarItem::Seashell}});
}
void OceanController::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnInfo->OnTap([this] { OnClickBtnInfo(); });
}
void OceanController::OnClickBtnClose() {
	// While a page is busy the tap is dropped before the last look is asked, so it has no effect
	// on it.
	bool isBusy = gameTab->board->IsBusy() || exchangeTab->preventTouch->object->Active();
	if (!isBusy && !lastLook.HoldsBack(*this, HasMoreToDo())) UIPopup::OnClickBtnClose();
}

void OceanController::OnChoose() {
	if (Get<Tabs>()->chosen == static_cast<int>(OceanTab::Shop)) {
		// Must come before Refresh, which then takes the dot off the shop page at once.
		ShopTab::ShopManager::ResetCanShowFakeNotification();
		GameAnalytics::TrackEvent("OCEAN_CLICK_SHOP_TAB");
	}
	Refresh();
}
void OceanController::Refresh() {
	missionTab->Refresh();
	exchangeTab->Refresh();
	shopTab->Refresh();
	txtFinish->SetActive(OceanManager::Divers().TimeLeft() < 1);
	// The value of each OceanTab is its place in the Tabs, so both must keep the same order.
	for (OceanTab tab : AllTabs)
		Get<Tabs>()->tabs[static_cast<size_t>(tab)]->object->Find("redDot")->SetActive(HasNotification(tab));
	MapButtons::RefreshAll();
}
