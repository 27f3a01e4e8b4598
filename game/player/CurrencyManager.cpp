/*
 * Reads and changes the gems, coins, boosters and cards in the saved currency data. A change
 * usually reads the balance, writes the new one, fires an event and reports the balance before,
 * the change and the balance after. Most spending passes through one helper, which settles the
 * real amount and the name of the report before anything is written. Boosters that run for a time
 * are kept as timers beside the counted ones, and have their own lookup.
 */
#include "game/player/CurrencyManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/MapTables.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"
#include "game/player/HotelDataManager.h"
#include "game/player/RewardKinds.h"
#include "game/player/UnlimitedPeriod.h"

static DataCurrency& Store() { return DataManager::Get().currency; }

static void Report(const std::string& event, const AnalyticsData& data, int before, int change, int after) {
	Deeds::Count();
	GameAnalytics::TrackChange(event, data, before, change, after);
}

namespace {
// What is really taken, and how that is reported.
struct Spending {
	int amount;
	std::string event;
	// A negative amount becomes the whole balance: -1 with 300 gems gives an amount of 300, the
	// event "GemChange_Cheat" and a "cheat_value" of "-1". It writes into the caller's data, so it
	// has to be built before that data is reported.
	Spending(int num, int balance, const std::string& name, AnalyticsData& data) : amount(num), event(name) {
		if (num >= 0) return;
		amount = balance;
		event += "_Cheat";
		data["isCheat"] = "1";
		data["cheat_value"] = std::to_string(num);
	}
};
}

// ---- gems

int CurrencyManager::GetGem() { return Store().Gems(); }
void CurrencyManager::AddGem(int num, bool raiseEvent, AnalyticsData data) {
	int before = GetGem();
	Store().SetGems(Sum(before, num));
	// Told even if `raiseEvent` is false: the flag silences the event bus, not those who count
	// earnings.
	GemsEarned(num);
	if (raiseEvent) EventManager::Fire(GemChangeEvent{});
	Report("GemChange", data, before, num, GetGem());
}
void CurrencyManager::SetGem(int num, bool raiseEvent, AnalyticsData data) {
	int before = GetGem();
	Store().SetGems(num);
	if (raiseEvent) EventManager::Fire(GemChangeEvent{});
	// Neither GemsEarned nor GemsSpent is told of a forced value, and the report gives the new
	// balance as the change too.
	Report("GemForceSet", data, before, num, num);
}
void CurrencyManager::CostGem(int num, AnalyticsData data) {
	int before = GetGem();
	// Has to come before Spending, which overwrites both fields for a negative amount. Afterwards
	// it would wipe out those marks.
	data["isCheat"] = data["cheat_value"] = "0";
	Spending spending(num, before, "GemChange", data);
	Store().SetGems(Sum(before, -spending.amount));
	EventManager::Fire(GemChangeEvent{});
	GemsSpent(num);
	Report(spending.event, data, before, spending.amount, GetGem());
}

// ---- coins

int CurrencyManager::GetCoin(int hotelId) {
	// Reading can therefore write. With 40 coins in the store and 25 in the region, the store gets
	// 65 and the region 0, so the next call finds nothing more to move.
	if (hotelId == 1) { // early saves kept the first hotel's coins in its region
		auto region = DataManager::Get().GetDataRegion(1);
		if (int coins = region->Coins; coins > 0) {
			Store().SetHotelCoin(1, Sum(Store().GetHotelCoin(1), coins));
			region->Coins = 0;
		}
	}
	return Store().GetHotelCoin(hotelId);
}
void CurrencyManager::AddCoin(int hotelId, int num, bool raiseEvent, AnalyticsData data) {
	int before = GetCoin(hotelId);
	Store().SetHotelCoin(hotelId, Sum(before, num));
	data["hotel_id"] = std::to_string(hotelId);
	// Reported before the event, so the balance in the report is read before a listener hears of
	// the change.
	Report("CoinChange", data, before, num, GetCoin(hotelId));
	if (raiseEvent) EventManager::Fire(CoinChangeEvent{});
}
void CurrencyManager::SetCoin(int hotelId, int num, AnalyticsData data) {
	// For hotel 1 this read also empties the region's old coins. Without it, the next GetCoin
	// would add them on top of the value set here.
	int before = GetCoin(hotelId);
	Store().SetHotelCoin(hotelId, num);
	EventManager::Fire(CoinChangeEvent{});
	data["hotel_id"] = std::to_string(hotelId);
	Report("CoinForceSet", data, before, num, num);
}
void CurrencyManager::CostCoin(int hotelId, int num, AnalyticsData data) {
	int before = GetCoin(hotelId);
	data["hotel_id"] = std::to_string(hotelId);
	// Needs the balance from before the change, as that is what a negative amount takes.
	Spending spending(num, before, "CoinChange", data);
	Store().SetHotelCoin(hotelId, Sum(before, -spending.amount));
	EventManager::Fire(CoinChangeEvent{});
	Report(spending.event, data, before, spending.amount, GetCoin(hotelId));
}
int CurrencyManager::GetEnoughCoinHotelId(int num) {
	// Goes through the hotels in the order of the list and stops at the first match. The lock is
	// tested first, so coins in a closed hotel don't count.
	for (auto& hotel : HotelDataManager::GetListMapData())
		if (Store().IsUnLock(hotel.hotel_id) && GetCoin(hotel.hotel_id) >= num) return hotel.hotel_id;
	return -1;
}

// ---- boosters

static SavedInt* CountOf(BoostType type) {
	switch (type) {
	case BoostType::SuperStaff: return &Store().SuperStaff;
	case BoostType::Rocket: return &Store().Rocket;
	case BoostType::Genie: return &Store().Genie;
	case BoostType::SuperMachines: return &Store().SuperMachine;
	case BoostType::DoubleIncome: return &Store().DoubleIncome;
	case BoostType::InfiniteLives: return &Store().InfiniteLives;
	case BoostType::CardSuperStaff: return &Store().CardSuperStaff;
	case BoostType::CardSuperMachine: return &Store().CardSuperMachine;
	case BoostType::CardDoubleIncome: return &Store().CardDoubleIncome;
	case BoostType::CardRocket: return &Store().CardRocket;
	case BoostType::CardGenie: return &Store().CardGenie;
	default: return nullptr;
	}
}
// Rests on the order of the enum: the card types have to lie together from CardSuperStaff to
// CardGenie, and a type put between them would count as a card.
static bool IsCard(BoostType type) { return type >= BoostType::CardSuperStaff && type <= BoostType::CardGenie; }
static const char* NameOfGain(CURRENCY_CHANGE_TYPE type) {
	// Whatever isn't EARN takes the second name, boosters made out of cards included.
	return type == CURRENCY_CHANGE_TYPE::EARN ? "BoostEarn" : "BoostPurchase";
}

int CurrencyManager::GetBoosterQuantity(BoostType type) {
	SavedInt* count = CountOf(type);
	return count ? *count : 0;
}
void CurrencyManager::AddBooster(BoostType type, int num, bool raiseEvent, AnalyticsData data, CURRENCY_CHANGE_TYPE changeType) {
	int before = GetBoosterQuantity(type);
	if (SavedInt* count = CountOf(type)) *count += num;
	if (raiseEvent) EventManager::Fire(BoostChangeEvent{});
	// These two signals don't depend on `raiseEvent`. A booster that was simply earned sets off
	// neither.
	if (changeType == CURRENCY_CHANGE_TYPE::PURCHASE) BoosterBought(type, num);
	if (changeType == CURRENCY_CHANGE_TYPE::CONVERT_CARD) BoosterMade(type, num);
	data["boost_type"] = ToName(type);
	Report(NameOfGain(changeType), data, before, num, GetBoosterQuantity(type));
}
void CurrencyManager::SetBooster(BoostType type, int num, bool raiseEvent, AnalyticsData data) {
	int before = GetBoosterQuantity(type);
	if (SavedInt* count = CountOf(type)) *count = num;
	if (raiseEvent) EventManager::Fire(BoostChangeEvent{});
	data["boost_type"] = ToName(type);
	// Reads the count again instead of repeating `num`, so a type without a count is reported as
	// 0.
	Report("BoostForceSet", data, before, num, GetBoosterQuantity(type));
}
void CurrencyManager::MinusBooster(BoostType type, int num, AnalyticsData data, bool raiseEvent) {
	int before = GetBoosterQuantity(type);
	Spending spending(num, before, "BoostSpent", data);
	if (SavedInt* count = CountOf(type)) *count -= spending.amount;
	// With 5 in stock and a `num` of -1, all 5 are taken but 0 are told as used, so emptying the
	// stock doesn't advance anything that counts use.
	if (!IsCard(type)) BoosterUsed(type, std::max(num, 0));
	if (raiseEvent) EventManager::Fire(BoostChangeEvent{});
	data["boost_type"] = ToName(type);
	Report(spending.event, data, before, spending.amount, GetBoosterQuantity(type));
}

namespace {
// A null `end` means that the type has no timer, and the callers test it before they touch the
// save.
struct Timer {
	const char* end; // its name in the save
	BoostType reportedAs;
};
}
static Timer TimerOf(BoostType type) {
	switch (type) {
	case BoostType::SuperStaff: return {DataCurrency::KEY_SUPER_STAFF_UNLIMIT, BoostType::SuperStaff_Unlimit};
	case BoostType::SuperMachines: return {DataCurrency::KEY_SUPER_MACHINE_UNLIMIT, BoostType::SuperMachines_Unlimit};
	case BoostType::DoubleIncome: return {DataCurrency::KEY_DOUBLE_INCOME_UNLIMIT, BoostType::DoubleIncome_Unlimit};
	default: return {};
	}
}
int CurrencyManager::GetBoosterUnlimit(BoostType type) {
	Timer timer = TimerOf(type);
	// A type without a timer gives -1, so callers can treat anything from 0 down as not running.
	return timer.end ? UnlimitedPeriod::SecondsLeft(Store(), timer.end, -1) : -1;
}
void CurrencyManager::AddBoostUnlimit(
	BoostType type, int seconds, bool raiseEvent, AnalyticsData data, CURRENCY_CHANGE_TYPE changeType) {
	Timer timer = TimerOf(type);
	if (!timer.end) return;
	// Time that is left is kept: 120 seconds and a gain of 600 make 720. The floor of 0 is for a
	// timer that doesn't run, where -1 would turn 600 into 599.
	int before = std::max(GetBoosterUnlimit(type), 0);
	UnlimitedPeriod::Begin(Store(), timer.end, Sum(before, seconds));
	if (raiseEvent) EventManager::Fire(BoostUnlimitChangeEvent{});
	data["boost_type"] = ToName(timer.reportedAs);
	Report(NameOfGain(changeType), data, before, seconds, Sum(before, seconds));
}
void CurrencyManager::SetBoostUnlimit(BoostType type, int seconds, bool raiseEvent, AnalyticsData data) {
	Timer timer = TimerOf(type);
	if (!timer.end) return;
	int before = GetBoosterUnlimit(type);
	// Replaces what was left instead of adding to it.
	UnlimitedPeriod::Begin(Store(), timer.end, seconds);
	if (raiseEvent) EventManager::Fire(BoostUnlimitChangeEvent{});
	data["boost_type"] = ToName(timer.reportedAs);
	Report("BoostForceSet", data, before, seconds, seconds);
}

// ---- cards

int CurrencyManager::GetCardDeco() { return Store().CardDeco; }
void CurrencyManager::AddCardDeco(int num, AnalyticsData data) {
	int before = GetCardDeco();
	Store().CardDeco += num;
	Report("AddCardDeco", data, before, num, GetCardDeco());
}
void CurrencyManager::SubCardDeco(int num, AnalyticsData data) {
	int before = GetCardDeco();
	// Zero empties the cards here too, unlike the other kinds, where it takes a negative amount.
	// This way out is tracked as a plain event, without balances.
	if (num < 1) {
		Store().CardDeco = 0;
		return GameAnalytics::TrackEvent("CheatCardDeco");
	}
	Store().CardDeco -= num;
	Report("SubCardDeco", data, before, num, GetCardDeco());
}
void CurrencyManager::SetCardDeco(int num, AnalyticsData data) {
	int before = GetCardDeco();
	Store().CardDeco = num;
	Report("SetCardDeco", data, before, num, num);
}

int CurrencyManager::GetFashionCard() { return Store().FashionCard; }
// The callers work out the balances before and after, and this stores and tells them. Fashion
// cards have no flag to silence the event.
static void ChangeFashionCards(const std::string& event, int before, int change, int after, const AnalyticsData& data) {
	Store().FashionCard = after;
	EventManager::Fire(FashionCardChangeEvent{});
	Report(event, data, before, change, after);
}
void CurrencyManager::AddFashionCard(int num, AnalyticsData data) {
	ChangeFashionCards("FashionCardAdd", GetFashionCard(), num, Sum(GetFashionCard(), num), data);
}
void CurrencyManager::SetFashionCard(int num, AnalyticsData data) {
	ChangeFashionCards("FashionCardSet", GetFashionCard(), num, num, data);
}
void CurrencyManager::MinusFashionCard(int num, AnalyticsData data) {
	int before = GetFashionCard();
	// Settles amount and name before the next line uses them: of 7 cards, 3 leave 4, while -1
	// leaves 0 and is reported as "FashionCardSpent_Cheat".
	Spending spending(num, before, "FashionCardSpent", data);
	ChangeFashionCards(spending.event, before, spending.amount, Sum(before, -spending.amount), data);
}

// ---- everything

int CurrencyManager::GetGameRewardQuantity(RewardType type, int hotelId) {
	// The table of reward kinds says how a balance is read, so a new kind needs no case here. One
	// that names no function counts as 0.
	auto& balance = RewardKinds::Of(type).balance;
	return balance ? balance(hotelId) : 0;
}
void CurrencyManager::RaiseCurrencyEvent() {
	// Changes and reports nothing. It lets listeners catch up, for example after gains made with
	// `raiseEvent` false.
	EventManager::Fire(CoinChangeEvent{});
	EventManager::Fire(BoostChangeEvent{});
	EventManager::Fire(GemChangeEvent{});
	EventManager::Fire(FashionCardChangeEvent{});
	EventManager::Fire(BoostUnlimitChangeEvent{});
	EventManager::Fire(RubyChangeEvent{});
}
