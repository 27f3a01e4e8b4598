/*
 * Changes the rubies, stones, tickets and boosters of the mini games in the save and reports each
 * change. Add and Cost do the work for the three currencies, each with its own key and event; the
 * boosters go through BoosterOf, which finds the saved counter of a type. The new value is stored
 * before the event is fired, so listeners can read it.
 */
#include "game/minigames/DataMiniGame.h"
#include "game/data/Deeds.h"
#include "game/data/TableManager.h"
#include "game/eventbus/CurrencyEvents.h"
#include "game/eventbus/EventManager.h"

// While nothing is saved the player has the full number. AddTicket and CostTicket start from this
// too: with a maximum of 5, the first ticket spent leaves 4.
int DataMiniGame::GetTicket() { return GetInt("ticket", TableManager::Get().tableGlobal->ticketMiniGameMax); }

template <class Event>
static void Add(
	DataMiniGame& store, const char* value, int before, int num, bool raiseEvent, const AnalyticsData& data, const char* report) {
	store.SetInt(value, Sum(before, num));
	if (raiseEvent) EventManager::Fire(Event{});
	GameAnalytics::TrackChange(report, data, before, num, store.GetInt(value));
}
template <class Event>
static void Cost(DataMiniGame& store, const char* value, int before, int num, AnalyticsData data, const std::string& report) {
	Deeds::Count();
	// A negative cost raises the value and is reported apart: -5 goes out under the name with
	// _Cheat, with -5 as cheat_value and the old value in place of the amount.
	bool cheat = num < 0;
	// The smallest int has no positive counterpart, so it is lifted by one before its sign is
	// turned.
	store.SetInt(value, Sum(before, -std::max(num, -INT32_MAX)));
	EventManager::Fire(Event{});
	data["isCheat"] = cheat ? "1" : "0";
	data["cheat_value"] = cheat ? std::to_string(num) : "0";
	GameAnalytics::TrackChange(cheat ? report + "_Cheat" : report, data, before, cheat ? before : num, store.GetInt(value));
}

void DataMiniGame::AddRuby(int num, bool raise, const AnalyticsData& data) {
	Add<RubyChangeEvent>(*this, "ruby", Ruby, num, raise, data, "RubyChange");
}
void DataMiniGame::AddStone(int num, bool raise, const AnalyticsData& data) {
	Add<StoneChangeEvent>(*this, "stone", Stone, num, raise, data, "StoneChange");
}
void DataMiniGame::AddTicket(int num, bool raise, const AnalyticsData& data) {
	Add<TicketMiniGameChangeEvent>(*this, "ticket", GetTicket(), num, raise, data, "TicketMiniGameChange");
}
void DataMiniGame::CostRuby(int num, const AnalyticsData& data) {
	Cost<RubyChangeEvent>(*this, "ruby", Ruby, num, data, "RubyChange");
}
void DataMiniGame::CostStone(int num, const AnalyticsData& data) {
	Cost<StoneChangeEvent>(*this, "stone", Stone, num, data, "StoneChange");
}
void DataMiniGame::CostTicket(int num, const AnalyticsData& data) {
	Cost<TicketMiniGameChangeEvent>(*this, "ticket", GetTicket(), num, data, "TicketMiniGameChange");
}

// Points at the member itself, so a change through it reaches the save. Other types have no
// counter here: their quantity reads 0, and adding or taking leaves it so.
SavedInt* DataMiniGame::BoosterOf(BoostType type) {
	switch (type) {
	case BoostType::MiniGameReset: return &MiniGameReset;
	case BoostType::MiniGameUndo: return &MiniGameUndo;
	case BoostType::MiniGameAddTube: return &MiniGameAddTube;
	case BoostType::MiniGameHint: return &MiniGameHint;
	default: return nullptr;
	}
}
int DataMiniGame::GetMiniGameBoosterQuantity(BoostType type) {
	SavedInt* booster = BoosterOf(type);
	return booster ? *booster : 0;
}
void DataMiniGame::AddMiniGameBooster(
	BoostType type, int num, bool raiseEvent, const AnalyticsData& data, CURRENCY_CHANGE_TYPE changeType) {
	int before = GetMiniGameBoosterQuantity(type);
	if (SavedInt* booster = BoosterOf(type)) *booster += num;
	if (raiseEvent) EventManager::Fire(BoostChangeEvent{});
	AnalyticsData report = data;
	report["boost_type"] = ToName(type);
	// Whatever isn't EARN is reported as a purchase.
	const char* name = changeType == CURRENCY_CHANGE_TYPE::EARN ? "BoostEarn" : "BoostPurchase";
	GameAnalytics::TrackChange(name, report, before, num, GetMiniGameBoosterQuantity(type));
}
void DataMiniGame::MinusBooster(BoostType type, int num, const AnalyticsData& data, bool fireEvent) {
	Deeds::Count();
	bool cheat = num < 0;
	// Read before the counter changes, as the report needs both the old and the new number.
	int before = GetMiniGameBoosterQuantity(type);
	if (SavedInt* booster = BoosterOf(type)) *booster -= num;
	if (fireEvent) EventManager::Fire(BoostChangeEvent{});
	AnalyticsData report = data;
	report["boost_type"] = ToName(type);
	report["game_current_play"] = playing;
	// Unlike in Cost, these two keys are sent only for a negative number. With 3 boosters and -2,
	// 5 are stored, and the report gives 3 as the amount.
	if (cheat) report["isCheat"] = "1", report["cheat_value"] = std::to_string(num);
	const char* name = cheat ? "BoostSpent_Cheat" : "BoostSpentMiniGame";
	GameAnalytics::TrackChange(name, report, before, cheat ? before : num, GetMiniGameBoosterQuantity(type));
}
