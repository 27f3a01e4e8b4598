/*
 * Keeps one table that says for each type of reward how it looks and is written, how it is
 * granted, taken, set and counted, and which event announces it. Small builders make the rows of
 * kinds that differ only in a booster or a counter, and the table itself is built when it is first
 * asked for. Lookups return references into it, or an empty kind, so a caller has to test a
 * function before calling it. Adding a kind changes the same table and can leave earlier
 * references dangling.
 */
#include "game/player/RewardKinds.h"
#include "game/data/OutfitTables.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"

using Reward = const GameRewardItem&;
using Data = const AnalyticsData&;

// Each event type gets a plain function of its own this way, which fits the function pointer in
// RewardKind. The event is default-constructed, so listeners have to look up the new amount
// themselves.
template <class Event> static void Tell() { EventManager::Fire(Event{}); }

// The hotel is resolved first, so a reward that resolves to hotel 3 gets the sprite "coin3".
static std::string CoinIcon(Reward reward) { return "coin" + std::to_string(GameUtils::GetRewardHotel(reward)); }
static std::string OutfitIcon(Reward reward) {
	std::string avatar = TableManager::Get().tableFashion->GetFashionData(reward.fashion_id).img_avatar;
	// An outfit without a picture of its own falls back to the sprite of its kind. This asks the
	// table again, which works because the table holds only the address of this function and calls
	// it after it has been built.
	return avatar.empty() ? RewardKinds::Of(RewardType::FASHION).icon : avatar;
}

// The row of a card that is counted like a booster. The lambdas copy the card, since they outlive
// this call. Nothing is given for setting, so a card's number can only be raised or lowered. Mind
// that adding takes the event flag before the analytics data and taking has them the other way
// round.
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
// A helper is counted just as a card is, so the row starts as one and only what differs is
// replaced. The family matters beyond display: the lookup by BoostType finds helpers alone.
static RewardKind Booster(RewardType type, const char* icon, BoostType booster) {
	RewardKind kind = Card(type, icon, booster);
	kind.written = RewardText::Times;
	kind.family = RewardFamily::Helper;
	// The flag passed in is ignored and true handed on, because setting a number is meant to raise
	// all events.
	kind.set = [=](Reward r, bool, Data data) { CurrencyManager::SetBooster(booster, r.number, true, data); };
	return kind;
}
// Here the reward's number is a length of time, not a count. The row can only grant: it has no
// balance and can't be taken or set. It also leaves booster and family at their defaults, so a
// lookup by BoostType gives the countable helper and not this row.
static RewardKind Unlimited(RewardType type, const char* icon, BoostType booster) {
	return {.type = type,
		.icon = icon,
		.written = RewardText::Duration,
		.grant = [=](Reward r, bool raise, Data data) { CurrencyManager::AddBoostUnlimit(booster, r.number, raise, data); },
		.changed = Tell<BoostUnlimitChangeEvent>};
}
// One row for each sort of hearts, told apart by the counter alone. The balance is the unlimited
// time that is left, not a number of hearts.
static RewardKind UnlimitedHearts(RewardType type, const char* icon, TopBarItem counter) {
	// Turns a member function of Hearts into a Change, so that granting and setting share the
	// lookup and the test. Both functions need exactly this signature.
	auto change = [=](void (Hearts::*give)(int, bool) const) {
		return [=](Reward r, bool raise, Data) {
			// The hearts are looked up at each call and not when the table is built. If the
			// counter has none, the reward is dropped silently.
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
// Those of later features are added by them.
static std::vector<RewardKind>& All() {
	// Being local, the table exists as soon as anybody needs it, even if a feature adds its kind
	// during static initialisation. The fields of a row must keep the order they have in
	// RewardKind, or it won't compile. The balance of coins passes its hotel through the same
	// function as granting does, so that both mean the same purse.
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
		Unlimited(RewardType::DOUBLE_INCOME_UNLIMIT, "boost_doubleprofit_unlimit", BoostType::DoubleIncome)};
	return kinds;
}

// Gives the first row that passes the test. Each lambda type makes an instance with its own empty
// kind, so comparing addresses doesn't tell whether something was found; look at the icon or the
// functions.
template <class Test> static const RewardKind& First(Test test) {
	static const RewardKind unknown;
	auto kind = std::ranges::find_if(All(), test);
	return kind == All().end() ? unknown : *kind;
}
const RewardKind& RewardKinds::Of(RewardType type) {
	return First([=](auto& kind) { return kind.type == type; });
}
const RewardKind& RewardKinds::Of(BoostType helper) {
	// Without the family, the zero value of BoostType would match the coins, which leave their
	// booster at that default.
	return First([=](auto& kind) { return kind.family == RewardFamily::Helper && kind.booster == helper; });
}
// The kind comes by value, so one may copy a known row, change it and hand it back: the copy
// survives the erasing of the original.
void RewardKinds::Add(RewardKind kind) {
	// Erasing first keeps one row for each type. The new row goes to the end.
	std::erase_if(All(), [&](auto& known) { return known.type == kind.type; });
	All().push_back(std::move(kind));
}
