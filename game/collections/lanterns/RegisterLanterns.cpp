/*
 * Connects the lantern event to the rest of the game: map button, automatic popups, reward kinds,
 * shop offers, level drop-down, the candy at stake and a cheat. RegisterLanterns makes the
 * entries, and the static functions above it are mostly callbacks that run when the map, a level
 * or a popup asks. The number of candies is kept in dataHalloween, and its counter in the top bar
 * is tied to CandyChangeEvent.
 */
#include "engine/Template.h"
#include "game/boot/GameEventManager.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/CandyGamePlayController.h"
#include "game/collections/lanterns/CandyTimer.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/collections/lanterns/HalloweenController.h"
#include "game/collections/lanterns/HalloweenDropDown.h"
#include "game/collections/lanterns/LevelCandy.h"
#include "game/collections/lanterns/LordsScarf.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/events/EventIntro.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIEventMissOut.h"
#include "game/map/MapController.h"
#include "game/player/CurrencyCounter.h"
#include "game/player/CurrencyManager.h"
#include "game/player/RewardKinds.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"

using namespace EventHalloween;

static UIPopup* Introduce() {
	auto* popup = HalloweenController::Open();
	if (!popup) return nullptr;
	// The popup itself keeps this callback, so the pointer in it is that of its own holder.
	popup->showCallBack = [popup] { popup->OnClickBtnInfo(); };
	return popup;
}

static bool ShowEnd() { return APIManager::IsShowLastTime() && EventIntro::OpenLastLook(HalloweenController::ShowLastTimePopup); }

// In levels of other modes nobody asks.
static bool ShowBeforeLevel(Object& row, const LevelData& level) {
	// The garland is set before the checks below, so it follows the level's difficulty even when
	// no drop-down is shown.
	if (auto* garland = PopupManager::Find<LevelGoalController>()->object->GetBelow<CandyTimer>())
		garland->CheckShowBatDeco(level.is_hard == 1);
	if (!APIManager::BringsCandy() || !GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->halloweenUnlockDropDown))
		return false;
	row.Get<HalloweenDropDown>()->Show();
	return true;
}
static std::optional<std::string> CandyAtStake() {
	int candy = APIManager::GetNumCandyLevelAdd();
	// 3 candies give "+3"; with 0 there is no text at all instead of "+0".
	return candy > 0 ? std::optional("+" + std::to_string(candy)) : std::nullopt;
}
static bool AddCandy(CheatInput& input) {
	auto number = input.Number("inputCandy");
	if (number) dataHalloween.AddCandy(*number, {{"change_type", "CHEAT"}}, true);
	// The field is emptied even if no number could be read; the return value tells the two cases
	// apart.
	input.erase("inputCandy");
	return number.has_value();
}

static void KnowRewards() {
	GameUtils::AddRewardKind(
		{.type = RewardType::Pumpkin, .icon = "pumpkin-reward", .changed = [] { EventManager::Fire(PumpkinChangeEvent{}); }});
	GameUtils::AddRewardKind({.type = RewardType::Candy,
		.icon = "candy",
		.counter = TopBarItem::Candy,
		.grant = [](auto& reward, bool raise, auto& data) { dataHalloween.AddCandy(reward.number, data, raise); },
		.changed = [] { EventManager::Fire(CandyChangeEvent{}); }});
	// Unlike candy, this goes to CurrencyManager as a booster. The grant hands on the caller's
	// raise, while set leaves its bool unnamed and passes a fixed true.
	GameUtils::AddRewardKind({.type = RewardType::DoubleCandy, // isn't counted, only reported
		.icon = "double_candy",
		.written = RewardText::Times,
		.grant = [](auto& reward, bool raise,
					 auto& data) { CurrencyManager::AddBooster(BoostType::DoubleCandy, reward.number, raise, data); },
		.set = [](auto& reward, bool,
				   auto& data) { CurrencyManager::SetBooster(BoostType::DoubleCandy, reward.number, true, data); },
		.changed = [] { EventManager::Fire(BoostChangeEvent{}); }});
	CurrencyCounter::Know<CandyChangeEvent>(
		TopBarItem::Candy, [](int) -> int { return dataHalloween.Candy; }, 0.7f);
}

void RegisterLanterns() {
	KnowRewards();
	Templates::Know<CandyGamePlayController, CandyPack, CandyShop, CandyTimer, HalloweenController, HalloweenDropDown,
		LanternStreet, LordsScarf>();
	// The button needs both an event that is on and at least 1 left on its clock. The unlock level
	// is given as a function, so the table is read when somebody asks and not while registering.
	APIManager::Lanterns().AddButton({AutoPopup::HalloweenIntro, Introduce},
		{.name = "btnHalloween",
			.icon = "halloween",
			.order = 18,
			.onTap = HalloweenController::Open,
			.tapReport = "ClickBtnHalloween",
			.isShown = [] { return APIManager::IsOn() && APIManager::Lanterns().TimeLeft() >= 1; },
			.hasRedDot = [] { return APIManager::Board().CanFlip(); },
			.opensAt = [] { return TableManager::Get().tableGlobal->halloweenUnlock; }});
	MapController::AddAutoPopup(AutoPopup::HalloweenEnd, ShowEnd);
	// Both after a logout and after a choice of server data the player's data may be different, so
	// what was remembered of the level is dropped.
	GameEventManager::loggedOut.Add(80, APIManager::ForgetLevel);
	GameEventManager::serverDataChosen.Add(80, APIManager::ForgetLevel);
	IAPManager::AddOffers(CandyShop::GetOffers);
	LevelCandy::Listen();
	LevelGoalController::AddDropDown(18, "prefabs/ui/eventhalloween/HalloweenDropDown", ShowBeforeLevel);
	// The button name repeats the one given to AddButton above, so a change to one needs the same
	// change to the other.
	UIEventMissOut::Add(
		{.order = 5, .button = "btnHalloween", .icon = "candy", .term = "infor_miss_candy", .atStake = CandyAtStake});
	CheatManager::Add({.order = 70, .name = "btnAddCandy", .fields = {"inputCandy"}, .run = AddCandy});
}
