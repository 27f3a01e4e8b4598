#include "game/net/SaveTurns.h"
#include "game/base/Dice.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/net/DeviceValue.h"

using Turns = std::map<std::string, int>;
// In the save, the first two followed by the device's number.
constexpr const char* Key = "turn_";
constexpr const char* Played = "played_"; // the last turn in which the player had done something,
constexpr const char* Done = "done";      // and how much that was by then

static constexpr DeviceValue<int> Number{"TurnsNumber"}; // a new game gets another one
static constexpr DeviceValue<int> Settled{"TurnsSettled"};

static DataCurrency& Save() { return DataManager::Get().currency; }
static std::string Mine(const char* key = Key) {
	if (!Number.Get()) Number.Set(Dice::Between(1, INT32_MAX));
	return key + std::to_string(Number.Get());
}
static int doneAtStart = 0;
void SaveTurns::Begin() { doneAtStart = Deeds::Counted(); }

static bool HasDoneMore() { return Save().GetInt(Done) != Deeds::Counted(); }

int SaveTurns::Counted() { return Save().GetInt(Mine()); }
void SaveTurns::Count() {
	Save().SetInt(Mine(), Counted() + 1);
	Save().SetInt(Mine(Played), HasDoneMore() ? Counted() : Save().GetInt(Mine(Played)));
	Save().SetInt(Done, Deeds::Counted());
}
void SaveTurns::Settle() { Settled.Set(Counted()); }
bool SaveTurns::HasMore() { return HasDoneMore() || Save().GetInt(Mine(Played)) > Settled.Get(); }
void SaveTurns::GoOnAlone() {
	Count();
	Settle();
}
void SaveTurns::HasPlayedAlone() {
	if (Deeds::Counted() != doneAtStart) GoOnAlone();
}

static Turns Of(const Turns& currency, std::string_view key = Key) { // by the devices' numbers
	Turns turns;
	for (auto& [name, value] : currency)
		if (name.starts_with(key)) turns[name.substr(key.size())] = value;
	return turns;
}
static Turns PlayedIn(const Turns& currency) {
	Turns played = Of(currency, Played), all = Of(currency);
	played.merge(all); // of whom nothing is known
	return played;
}
static bool IsBeyond(const Turns& turns, Turns known) {
	return std::ranges::any_of(turns, [&](auto& turn) { return turn.second > known[turn.first]; });
}
DATA_SELECTION SaveTurns::WhoWentOn(const JsonText& playerData) {
	constexpr const char* Mark = "upload"; // older games change it, and count no turns
	Turns known = ChooseData::GetCurrency(playerData).value_or(Turns()), server = Of(known);
	const Turns& save = Save().GetIntValuesDict();
	Turns local = Of(save);
	if (server.empty() || !save.contains(Mine()) || (known.contains(Mark) && known[Mark] != Save().GetInt(Mark)))
		return DATA_SELECTION::NONE;
	if (!IsBeyond(server, local)) return DATA_SELECTION::CLIENT;
	bool playedHere = HasDoneMore() || IsBeyond(PlayedIn(save), server);
	bool playedThere = IsBeyond(PlayedIn(known), local);
	if (playedHere && !playedThere) return DATA_SELECTION::CLIENT;
	bool isOld = known[Mine()] >= Settled.Get() || (playedThere && !playedHere);
	return isOld ? DATA_SELECTION::SERVER : DATA_SELECTION::NONE;
}
void SaveTurns::Merge(const JsonText& playerData) {
	Turns known = ChooseData::GetCurrency(playerData).value_or(Turns());
	// So the next turn counts as played, whatever is in it.
	if (IsBeyond(PlayedIn(known), Of(Save().GetIntValuesDict()))) Save().SetInt(Done, -1);
	for (auto& [number, turn] : Of(known))
		if (Save().GetInt(Key + number) < turn) Save().SetInt(Key + number, turn);
}
void SaveTurns::TakeOver(int counted) {
	Settle();
	if (Counted() < counted) Save().SetInt(Mine(), counted); // no number stands for two turns
	Save().SetInt(Done, Deeds::Counted());
}
