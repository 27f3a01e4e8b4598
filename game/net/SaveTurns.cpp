#include "game/net/SaveTurns.h"
#include "game/base/Dice.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/net/DeviceValue.h"

using Turns = std::map<std::string, int>;
constexpr const char* Key = "turn_"; // in the save, followed by the device's number

static constexpr DeviceValue<int> Number{"TurnsNumber"}; // a new game gets another one
static constexpr DeviceValue<int> Settled{"TurnsSettled"};

static DataCurrency& Save() { return DataManager::Get().currency; }
static std::string Mine() {
	if (!Number.Get()) Number.Set(Dice::Between(1, INT32_MAX));
	return Key + std::to_string(Number.Get());
}

int SaveTurns::Counted() { return Save().GetInt(Mine()); }
void SaveTurns::Count() { Save().SetInt(Mine(), Counted() + 1); }
void SaveTurns::Settle() { Settled.Set(Counted()); }
void SaveTurns::GoOnAlone() {
	Count();
	Settle();
}

static Turns Of(const std::map<std::string, int>& currency) {
	Turns turns;
	std::ranges::copy_if(currency, std::inserter(turns, turns.end()), [](auto& value) { return value.first.starts_with(Key); });
	return turns;
}
DATA_SELECTION SaveTurns::WhoWentOn(const JsonText& playerData) {
	constexpr const char* Mark = "upload"; // older games change it, and count no turns
	Turns known = ChooseData::GetCurrency(playerData).value_or(Turns()), server = Of(known);
	const Turns& local = Save().GetIntValuesDict();
	if (server.empty() || !local.contains(Mine()) || (known.contains(Mark) && known[Mark] != Save().GetInt(Mark)))
		return DATA_SELECTION::NONE;
	if (std::ranges::all_of(server, [](auto& turn) { return Save().GetInt(turn.first) >= turn.second; }))
		return DATA_SELECTION::CLIENT;
	return server[Mine()] >= Settled.Get() ? DATA_SELECTION::SERVER : DATA_SELECTION::NONE;
}
void SaveTurns::Merge(const JsonText& playerData) {
	for (auto& [name, turn] : Of(ChooseData::GetCurrency(playerData).value_or(Turns())))
		if (Save().GetInt(name) < turn) Save().SetInt(name, turn);
}
void SaveTurns::TakeOver(int counted) {
	Settle();
	if (Counted() < counted) Save().SetInt(Mine(), counted); // no number stands for two turns
}
