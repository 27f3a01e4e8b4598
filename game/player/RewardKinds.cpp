#include "game/player/RewardKinds.h"
#include "game/data/DataHalloween.h"
#include "game/data/DataManager.h"
#include "game/data/DataMiniGame.h"
#include "game/data/DataOcean.h"
#include "game/data/OutfitTables.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CollectionEvents.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"

using Reward = const GameRewardItem&;
using Data = const AnalyticsData&;

template <class Event> static void Tell() { EventManager::Fire(Event{}); }
static DataManager& Stores() { return DataManager::Get(); }

static std::string CoinIcon(Reward reward) { return "coin" + std::to_string(GameUtils::GetRewardHotel(reward)); }
static std::string OutfitIcon(Reward reward) {
	std::string avatar = TableManager::Get().tableFashion->GetFashionData(reward.fashion_id).img_avatar;
	return avatar.empty() ? RewardKinds::Of(RewardType::FASHION).icon : avatar;
}

static RewardKind Card(RewardType type, const char* icon, BoostType card) {
	return {.type = type,
		.icon = icon,
		.family = RewardFamily::Card,
		.booster = card,
		.grant = [=](Reward r, bool raise, Data data) { CurrencyManager::AddBooster(card, r.number, raise, data); },
		.take = [=](Reward r, bool raise, Data data) { CurrencyManager::MinusBooster(card, r.number, data, raise); },
		.balance = [=](int) { return CurrencyManager::GetBoosterQuantity(card); },
		.changed = Tell<BoostChangeEvent>};
}
static RewardKind Booster(RewardType type, const char* icon, BoostType booster) {
	RewardKind kind = Card(type, icon, booster);
	kind.written = RewardText::Times;
	kind.family = RewardFamily::Helper;
	kind.set = [=](Reward r, bool, Data data) { CurrencyManager::SetBooster(booster, r.number, true, data); };
	return kind;
}
static RewardKind Unlimited(RewardType type, const char* icon, BoostType booster) {
	return {.type = type,
		.icon = icon,
		.written = RewardText::Duration,
		.grant = [=](Reward r, bool raise, Data data) { CurrencyManager::AddBoostUnlimit(booster, r.number, raise, data); },
		.changed = Tell<BoostUnlimitChangeEvent>};
}
static RewardKind UnlimitedHearts(RewardType type, const char* icon, TopBarItem counter) {
	auto change = [=](void (Hearts::*give)(int, bool) const) {
		return [=](Reward r, bool raise, Data) {
			if (const Hearts* hearts = Hearts::Of(counter)) (hearts->*give)(r.number, raise);
		};
	};
	return {.type = type,
		.icon = icon,
		.written = RewardText::Duration,
		.counter = counter,
		.grant = change(&Hearts::AddUnlimit),
		.set = change(&Hearts::SetUnlimit),
		.balance = [=](int) { return Hearts::Of(counter) ? Hearts::Of(counter)->GetUnlimitTime() : 0; },
		.changed = Tell<UnLimitHeartEvent>};
}
static RewardKind MiniGameBooster(RewardType type, const char* icon, BoostType booster) {
	return {.type = type,
		.icon = icon,
		.grant =
			[=](Reward r, bool raise, Data data) {
				Stores().minigame.AddMiniGameBooster(booster, r.number, raise, data, CURRENCY_CHANGE_TYPE::EARN);
			},
		.balance = [=](int) { return Stores().minigame.GetMiniGameBoosterQuantity(booster); },
		.changed = Tell<BoostChangeEvent>};
}

static std::vector<RewardKind>& All() {
	static std::vector<RewardKind> kinds{
		{.type = RewardType::Coin,
			.icon = "coin",
			.iconOf = CoinIcon,
			.counter = TopBarItem::Coin,
			.grant = [](Reward r, bool raise,
						 Data data) { CurrencyManager::AddCoin(GameUtils::GetRewardHotel(r), r.number, raise, data); },
			.take = [](Reward r, bool, Data data) { CurrencyManager::CostCoin(GameUtils::GetRewardHotel(r), r.number, data); },
			.set = [](Reward r, bool, Data data) { CurrencyManager::SetCoin(GameUtils::GetRewardHotel(r), r.number, data); },
			.balance = [](int hotel) { return CurrencyManager::GetCoin(GameUtils::GetRewardHotel({.hotel_id = hotel})); },
			.changed = Tell<CoinChangeEvent>},
		{.type = RewardType::Gem,
			.icon = "gem",
			.counter = TopBarItem::Gem,
			.grant = [](Reward r, bool raise, Data data) { CurrencyManager::AddGem(r.number, raise, data); },
			.take = [](Reward r, bool, Data data) { CurrencyManager::CostGem(r.number, data); },
			.set = [](Reward r, bool, Data data) { CurrencyManager::SetGem(r.number, true, data); },
			.balance = [](int) { return CurrencyManager::GetGem(); },
			.changed = Tell<GemChangeEvent>},
		Booster(RewardType::SuperStaff, "boost_superstaff", BoostType::SuperStaff),
		Booster(RewardType::Rocket, "icon_small_rocket", BoostType::Rocket),
		Booster(RewardType::Genie, "boost_gin", BoostType::Genie),
		Booster(RewardType::SuperMachines, "boost_machine", BoostType::SuperMachines),
		Booster(RewardType::DoubleIncome, "boost_doubleprofit", BoostType::DoubleIncome),
		UnlimitedHearts(RewardType::InfiniteLives, "ininity-heart", TopBarItem::Heart),
		// What a second chance in a level consists of is given there.
		{.type = RewardType::NMC, .icon = "iconCus"}, {.type = RewardType::NMT, .icon = "iconTime"},
		{.type = RewardType::NSC, .icon = "boost_second_chance"},
		{.type = RewardType::HEART,
			.icon = "heart",
			.counter = TopBarItem::Heart,
			.grant = [](Reward r, bool, Data) { HeartManager::AddHeart(r.number); },
			.balance = [](int) { return HeartManager::GetHeart(); },
			.changed = Tell<HeartChangeEvent>},
		{.type = RewardType::CARD_FASHION,
			.icon = "card_fashion",
			.counter = TopBarItem::Card,
			.grant = [](Reward r, bool, Data data) { CurrencyManager::AddFashionCard(r.number, data); },
			.set = [](Reward r, bool, Data data) { CurrencyManager::SetFashionCard(r.number, data); },
			.balance = [](int) { return CurrencyManager::GetFashionCard(); },
			.changed = Tell<FashionCardChangeEvent>},
		{.type = RewardType::CARD_DECO,
			.icon = "card_deco",
			.counter = TopBarItem::CardDeco,
			.grant = [](Reward r, bool, Data data) { CurrencyManager::AddCardDeco(r.number, data); },
			.set = [](Reward r, bool, Data data) { CurrencyManager::SetCardDeco(r.number, data); },
			.balance = [](int) { return CurrencyManager::GetCardDeco(); },
			.changed = Tell<CardDecoChangeEvent>},
		{.type = RewardType::FASHION, .icon = "waiter_1_blue", .iconOf = OutfitIcon},
		UnlimitedHearts(RewardType::HEART_WT, "world_tour_infinity", TopBarItem::HeartWT),
		Card(RewardType::CardSuperMachine, "card_super_machine", BoostType::CardSuperMachine),
		Card(RewardType::CardDoubleIncome, "card_double_income", BoostType::CardDoubleIncome),
		Card(RewardType::CardSuperStaff, "card_super_staff", BoostType::CardSuperStaff),
		Card(RewardType::CardRocket, "card_rocket", BoostType::CardRocket),
		Card(RewardType::CardGenie, "card_genie", BoostType::CardGenie),
		UnlimitedHearts(RewardType::HEART_TULIP, "tulip_infinity", TopBarItem::HeartTulip),
		Unlimited(RewardType::SUPER_STAFF_UNLIMIT, "boost_superstaff_unlimit", BoostType::SuperStaff),
		Unlimited(RewardType::SUPER_MACHINE_UNLIMIT, "boost_machine_unlimit", BoostType::SuperMachines),
		Unlimited(RewardType::DOUBLE_INCOME_UNLIMIT, "boost_doubleprofit_unlimit", BoostType::DoubleIncome),
		{.type = RewardType::RUBY,
			.icon = "ruby",
			.counter = TopBarItem::Ruby,
			.grant = [](Reward r, bool raise, Data data) { Stores().minigame.AddRuby(r.number, raise, data); },
			.balance = [](int) -> int { return Stores().minigame.Ruby; },
			.changed = Tell<RubyChangeEvent>},
		{.type = RewardType::TICKET_MINI_GAME,
			.icon = "ticket_mini_game",
			.grant = [](Reward r, bool raise, Data data) { Stores().minigame.AddTicket(r.number, raise, data); },
			.balance = [](int) { return Stores().minigame.GetTicket(); },
			.changed = Tell<TicketMiniGameChangeEvent>},
		MiniGameBooster(RewardType::MINI_GAME_RESET, "minigame_reset_icon", BoostType::MiniGameReset),
		MiniGameBooster(RewardType::MINI_GAME_UNDO, "minigame_undo_icon", BoostType::MiniGameUndo),
		MiniGameBooster(RewardType::MINI_GAME_ADD_TUBE, "minigame_addtube_icon", BoostType::MiniGameAddTube),
		MiniGameBooster(RewardType::MINI_GAME_HINT, "mini_game_hint", BoostType::MiniGameHint),
		{.type = RewardType::MINI_GAME_STONE,
			.icon = "mini_game_stone",
			.counter = TopBarItem::Stone,
			.grant = [](Reward r, bool raise, Data data) { Stores().minigame.AddStone(r.number, raise, data); },
			.balance = [](int) -> int { return Stores().minigame.Stone; },
			.changed = Tell<StoneChangeEvent>},
		{.type = RewardType::Pumpkin, .icon = "pumpkin-reward", .changed = Tell<EventHalloween::PumpkinChangeEvent>},
		{.type = RewardType::Candy,
			.icon = "candy",
			.counter = TopBarItem::Candy,
			.grant = [](Reward r, bool raise, Data data) { Stores().halloween.AddCandy(r.number, data, raise); },
			.changed = Tell<EventHalloween::CandyChangeEvent>},
		{.type = RewardType::DoubleCandy, // isn't counted, only reported
			.icon = "double_candy",
			.written = RewardText::Times,
			.grant = [](Reward r, bool raise,
						 Data data) { CurrencyManager::AddBooster(BoostType::DoubleCandy, r.number, raise, data); },
			.set = [](Reward r, bool, Data data) { CurrencyManager::SetBooster(BoostType::DoubleCandy, r.number, true, data); },
			.changed = Tell<BoostChangeEvent>},
		{.type = RewardType::FISH_CARD,
			.icon = "fish_card",
			.counter = TopBarItem::FishCard,
			.grant = [](Reward r, bool raise, Data data) { Stores().ocean.AddFishCard(r.number, raise, data); },
			.changed = Tell<EventOcean::FishCardChangeEvent>},
		{.type = RewardType::SEASHELL,
			.icon = "seashell",
			.counter = TopBarItem::Seashell,
			.grant = [](Reward r, bool raise, Data data) { Stores().ocean.AddSeashell(r.number, raise, data); },
			.changed = Tell<EventOcean::SeashellChangeEvent>},
		{.type = RewardType::PEARL, .icon = "pearl", .changed = Tell<EventOcean::PearlChangeEvent>}};
	return kinds;
}

template <class Test> static const RewardKind& First(Test test) {
	static const RewardKind unknown;
	auto kind = std::ranges::find_if(All(), test);
	return kind == All().end() ? unknown : *kind;
}
const RewardKind& RewardKinds::Of(RewardType type) {
	return First([=](auto& kind) { return kind.type == type; });
}
const RewardKind& RewardKinds::Of(BoostType helper) {
	return First([=](auto& kind) { return kind.family == RewardFamily::Helper && kind.booster == helper; });
}
void RewardKinds::Add(RewardKind kind) {
	std::erase_if(All(), [&](auto& known) { return known.type == kind.type; });
	All().push_back(std::move(kind));
}
