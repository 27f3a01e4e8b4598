/*
 * Ties the event to the rest of the game: its rewards and counters, popups, offers, map button and
 * testers' tools. KnowRewards lets seashells and fish cards be granted from anywhere, and the
 * events it fires keep the open popup and the counters up to date. Won levels go to the tasks. At
 * the end of a run, ShowLastTime and ShowConvert open what is due, and CheckEnd asks for them
 * again if the end becomes known while the player is on the map.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/ExchangeManager.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/MissionManager.h"
#include "game/collections/pearls/OceanController.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/pearls/ShopManager.h"
#include "game/collections/pearls/UIConvertSeashell.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/events/EventIntro.h"
#include "game/level/LevelManager.h"
#include "game/map/MapController.h"
#include "game/player/CurrencyCounter.h"
#include "game/player/RewardKinds.h"
#include "game/services/CheatManager.h"

using namespace EventOcean;

static bool ShowLastTime() {
	return OceanManager::IsLastTimeDue() && EventIntro::OpenLastLook(OceanController::ShowLastTimePopup);
}
static bool ShowConvert() {
	if (!OceanManager::IsConvertDue()) return false;
	// The popup settles the run itself as it opens, so OceanManager::Convert isn't called here.
	if (OceanManager::GetLeftovers().Gems()) return EventIntro::OpenResult(UIConvertSeashell::Open);
	// With no gems to show the run is settled silently, and the result is false because nothing
	// was opened. Without this step the conversion would stay due.
	OceanManager::Convert();
	return false;
}
// The server may have told only now that it is over, or its time is up since the player arrived.
static void CheckEnd() {
	// At most one of the two is due, since the conversion waits for the last look.
	if (OceanManager::IsConvertDue()) MapController::AskAgain(AutoPopup::OceanConvert);
	if (OceanManager::IsLastTimeDue()) MapController::AskAgain(AutoPopup::OceanLastTime);
}

// ---- for testers

static bool AddFinds(CheatInput& input) {
	constexpr std::pair<RewardType, const char*> finds[]{
		{RewardType::SEASHELL, "inputSeashell"}, {RewardType::FISH_CARD, "inputFishCard"}};
	for (auto& [type, field] : finds) {
		// A field without a number counts as 0, so a tester can fill in just one of them.
		GameUtils::SaveGameRewardItem({.type = type, .number = input.Number(field).value_or(0)}, true, {{"isCheat", 1}});
		input.erase(field);
	}
	return true;
}
static bool SetFullTile(CheatInput&) {
	GameTab::GameBoardManager::SetFull();
	return true;
}
static bool SetFullExchange(CheatInput&) {
	ExchangeTab::ExchangeManager::SetFull();
	return true;
}

// For both currencies the grant changes the saved amount and `changed` announces it, which is what
// OceanController listens for.
static void KnowRewards() {
	GameUtils::AddRewardKind({.type = RewardType::FISH_CARD,
		.icon = "fish_card",
		.counter = TopBarItem::FishCard,
		.grant = [](auto& reward, bool raise, auto& data) { dataOcean.AddFishCard(reward.number, raise, data); },
		.changed = [] { EventManager::Fire(FishCardChangeEvent{}); }});
	GameUtils::AddRewardKind({.type = RewardType::SEASHELL,
		.icon = "seashell",
		.counter = TopBarItem::Seashell,
		.grant = [](auto& reward, bool raise, auto& data) { dataOcean.AddSeashell(reward.number, raise, data); },
		.changed = [] { EventManager::Fire(SeashellChangeEvent{}); }});
	// Pearls have neither a counter nor a grant here; this kind brings only an icon and an event.
	GameUtils::AddRewardKind(
		{.type = RewardType::PEARL, .icon = "pearl", .changed = [] { EventManager::Fire(PearlChangeEvent{}); }});
	CurrencyCounter::Know<FishCardChangeEvent>(TopBarItem::FishCard, [](int) -> int { return dataOcean.FishCard; });
	CurrencyCounter::Know<SeashellChangeEvent>(TopBarItem::Seashell, [](int) -> int { return dataOcean.Seashell; });
}

void RegisterPearls() {
	KnowRewards();
	Templates::Know<ExchangeTab::ExchangeController, ExchangeTab::ExchangeItem, GameTab::GameBoardController, GameTab::Necklace,
		MissionTab::MissionController, MissionTab::MissionItem, OceanController, ShopTab::IapItem, ShopTab::ShopController,
		UIConvertSeashell>();
	// False means that the player hasn't looked yet, so the shop's dot can show again after this
	// step.
	DownloadData::steps.Add(1, [] { ShopTab::ShopManager::ResetCanShowFakeNotification(false); });
	LevelManager::Won.Add(220, MissionTab::MissionManager::OnGameWinEvent);
	MissionTab::MissionManager::ListenToOthers();
	IAPManager::AddOffers(ShopTab::ShopManager::GetOffers);

	// The introduction is offered only while IsOn holds, so there are reefs and Introduce has a
	// popup to open.
	OceanManager::Divers().AddButton({AutoPopup::OceanFirstTime, OceanController::Introduce, OceanManager::IsOn},
		{.name = "btnOcean",
			.icon = "ocean",
			.order = 18,
			.onTap = OceanController::Open,
			.tapReport = "OCEAN_CLICK_BTN_MAP",
			.isShown =
				[] {
					// IsOn alone would keep the button after the time is up, when what the player
					// has can still be spent. It also stays away until the introduction is no
					// longer due.
					return OceanManager::IsOn() && OceanManager::Divers().TimeLeft() >= 1 && !OceanManager::Divers().IsIntroDue();
				},
			.hasRedDot = OceanController::HasAnyNotification,
			.opensAt = [] { return TableManager::Get().tableGlobal->unlockOcean; }});
	MapController::AddAutoPopup(AutoPopup::OceanLastTime, ShowLastTime);
	MapController::AddAutoPopup(AutoPopup::OceanConvert, ShowConvert);
	MapController::quiet.Add(20, CheckEnd);

	// The field names must match those in AddFinds, which looks the numbers up by them.
	CheatManager::Add({.order = 70, .name = "btnAddOcean", .fields = {"inputSeashell", "inputFishCard"}, .run = AddFinds});
	CheatManager::Add({.order = 71, .name = "btnSetFullTile", .run = SetFullTile});
	CheatManager::Add({.order = 72, .name = "btnSetFullExchange", .run = SetFullExchange});
}
