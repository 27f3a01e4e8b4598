/*
 * Ties the golden ticket into the rest of the game, which then reaches it through the callbacks
 * given here: map button and popups, level results, shop, logins and cheats. Nearly all of them
 * ask or tell GoldenTicketManager, and the small functions above RegisterTicket only fit its
 * answers to what each place expects. Nothing happens before RegisterTicket has run.
 */
#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/contests/ticket/GoldenTicketBundle.h"
#include "game/contests/ticket/GoldenTicketDropdown.h"
#include "game/contests/ticket/GoldenTicketSteam.h"
#include "game/contests/ticket/GoldenTicketWin.h"
#include "game/contests/ticket/TicketPurchaseSuccess.h"
#include "game/contests/ticket/UIGoldenTicket.h"
#include "game/contests/ticket/UIGoldenTicketEnd.h"
#include "game/contests/ticket/UIGoldenTicketPurchase.h"
#include "game/economy/IAPManager.h"
#include "game/economy/shop/BundleController.h"
#include "game/events/EventIntro.h"
#include "game/events/EventScores.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/map/MapController.h"
#include "game/services/CheatManager.h"

using namespace GoldenTicket;

static MapButtonLook Look() {
	// The count that makes the red dot appear is also the button's text; at 0 there is neither.
	int presents = GoldenTicketManager::CanShowNotification().count;
	return {.icon = "golden_ticket", .text = presents ? std::to_string(presents) : ""};
}

static UIPopup* OpenFirstTime() {
	// The season begins before the popup is opened, since Open gives null when the manager isn't
	// on. That null is handed on, and the info is shown only over a popup that is really there.
	GoldenTicketManager::BeginSeason();
	auto* popup = UIGoldenTicket::Open();
	if (popup) popup->OnClickBtnInfo();
	return popup;
}
static bool ShowLastTime() { return GoldenTicketManager::CanShowLastTime() && EventIntro::OpenResult(UIGoldenTicketEnd::Open); }

static void CountLoss(const LevelResult&) { GoldenTicketManager::CheckCountLoss(); }
static bool ShowBeforeLevel(Object& row, const LevelData& level) {
	// False leaves the row's dropdown without Init, so it must not be shown then.
	if (!GoldenTicketManager::IsEventAvailable()) return false;
	row.Get<GoldenTicketDropdown>()->Init(level.is_hard == 1);
	return true;
}
static std::optional<std::string> SteamAtStake() {
	// No value means that nothing is at stake, which differs from a text with zero steam in it.
	if (!GoldenTicketManager::IsEventAvailable()) return std::nullopt;
	return "+" + std::to_string(GoldenTicketManager::GetScorePerLoss(GamePlayManager::Instance()->currentLevelData.is_hard == 1));
}
static bool AddSteam(CheatInput& input) {
	auto number = input.Number("inputGoldenTicket");
	if (number) GoldenTicketManager::CheckAddScore(*number, {{"change_type", "CHEAT"}});
	// The field is emptied also when it held no number; the result tells whether there was one.
	input.erase("inputGoldenTicket");
	MapButtons::RefreshAll();
	return number.has_value();
}

void RegisterTicket() {
	Templates::Know<AnimUnlockTicket, GoldenTicketBundle, GoldenTicketDropdown, GoldenTicketSteam, GoldenTicketWin, ProgressBar,
		TicketItem, TicketItemCol, TicketPurchaseSuccess, UIGoldenTicket, UIGoldenTicketEnd, UIGoldenTicketPurchase>();
	GoldenTicketManager::Season().AddButton(
		{AutoPopup::GoldenTicketFirstTime, OpenFirstTime, GoldenTicketManager::CanShowFirstTime},
		{.name = "btnGoldenTicket",
			.order = 16,
			.onTap = UIGoldenTicket::Open,
			.tapReport = "GOLDEN_TICKET_CLICK_BTN_MAP",
			.isShown = GoldenTicketManager::CanShowEventIcon,
			.look = Look,
			.hasRedDot = [] { return GoldenTicketManager::CanShowNotification().count > 0; }});
	MapController::AddAutoPopup(AutoPopup::GoldenTicketLastTime, ShowLastTime);
	// GoldenTicketWin reads the last win as soon as it starts, so the win has to be counted before
	// that.
	LevelManager::Won.Add(230, [](const LevelResult& level) { GoldenTicketManager::OnGameWin(level.data.is_hard == 1); });
	LevelManager::Lost.Add(230, CountLoss);
	// Giving up goes through the same count as losing.
	LevelManager::GivenUp.Add(230, CountLoss);
	EventScores::Add({.order = 4, .button = "btnGoldenTicket", .take = GoldenTicketManager::TakeCachedScore, .icon = [] {
						  return std::string("engine-steam");
					  }});
	// Levels are forgotten both at logout and when the server's data is chosen, as either can put
	// another progress in place of the present one.
	GameEventManager::loggedOut.Add(80, GoldenTicketManager::ForgetLevels);
	GameEventManager::serverDataChosen.Add(80, GoldenTicketManager::ForgetLevels);
	LevelGoalController::AddDropDown(20, "prefabs/ui/goldenticket/GoldenTicketDropdown", ShowBeforeLevel);
	UIEventMissOut::Add({.order = 6,
		.button = "btnGoldenTicket",
		.icon = "engine-steam",
		.term = "GoldenTicket/normal_lose_chef_star",
		.atStake = SteamAtStake});
	IAPManager::AddOffers(GoldenTicketManager::GetOffers);
	BundleController::AddKind(2, {"prefabs/ui/goldenticket/GoldenTicketBundle", GoldenTicketManager::CanShowGoldenTicketInShop});
	CheatManager::Add({.order = 72, .name = "btnAddSteam", .fields = {"inputGoldenTicket"}, .run = AddSteam});
}
