/*
 * Keeps open claims in the save, as one JSON map per kind that leads from what is claimed to a
 * random number. Constructing a claim opens it or finds the number it has already, and settling it
 * takes the entry out, so that a second answer grants nothing more. SettlePrize also leaves a mark
 * among the currencies. Prizes collects these marks together with the open numbers, and GiveBack
 * enters such names with 0 in the save that is here now.
 */
#include "game/net/ServerClaim.h"
#include <random>
#include "game/base/ReadOrNew.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/net/APIResultBase.h"

using Claims = std::map<std::string, std::string>; // without an answer yet: what, and its number

static const std::string Prize = "prize_"; // and the claim's number. 0: another save got it.

static const std::string Entry = "_claims"; // after the kind
static std::string EntryOf(const std::string& kind) { return kind + Entry; }
static Claims Read(const std::string& kind) {
	return ReadOrNew<Claims>(DataManager::Get().common.GetString(EntryOf(kind)), EntryOf(kind));
}
static void Save(const std::string& kind, const Claims& claims) {
	DataManager::Get().common.SetString(EntryOf(kind), ToJson(claims));
}

ServerClaim::ServerClaim(const std::string& newKind, const std::string& newWhat) : kind(newKind), what(newWhat) {
	Claims claims = Read(kind);
	// This makes an empty entry if there was none, so empty means that the claim is new.
	std::string& open = claims[what];
	if (open.empty()) {
		std::random_device random;
		// Two draws of 32 bits make one number of 64. The cast must come before the shift, which
		// would otherwise push the first draw out of its type.
		open = std::to_string(uint64_t{random()} << 32 | random());
		Save(kind, claims);
	}
	number = open;
}

bool ServerClaim::Settle() const { // another save has other numbers: whoever asked still has his, and the present to come
	Claims claims = Read(kind);
	auto claim = claims.find(what);
	if (claim == claims.end() || claim->second != number) return false;
	claims.erase(claim);
	Save(kind, claims);
	return true;
}
void ServerClaim::Drop() const { Settle(); }
// The order counts: an undecided answer leaves the claim open, while a decided no still takes it
// out before the last test says false.
bool ServerClaim::Settle(const APIResultBase* result) const { return IsDecided(result) && Settle() && result->IsSucessRequest(); }
bool ServerClaim::SettlePrize(const APIResultBase* result) const {
	bool isGranted = Settle(result);
	if (isGranted)
		DataManager::Get().currency.SetInt(Prize + number, 1); // claims.py looks for it
	else if (IsSuccess(result))
		GiveBack({Prize + number}); // another save asked
	return isGranted;
}
std::vector<std::string> ServerClaim::Prizes() {
	std::vector<std::string> prizes;
	for (auto& [name, has] : DataManager::Get().currency.GetIntValuesDict())
		if (has && name.starts_with(Prize)) prizes.push_back(name);
	// The kind is the entry's name without its ending: "event-ht/claim_reward_claims" belongs to
	// "event-ht/claim_reward".
	for (auto& [entry, text] : DataManager::Get().common.GetStringValuesDict())
		if (entry.ends_with(Entry))
			for (auto& [what, number] : Read(entry.substr(0, entry.size() - Entry.size()))) prizes.push_back(Prize + number);
	return prizes;
}
void ServerClaim::GiveBack(const std::vector<std::string>& prizes) {
	auto& save = DataManager::Get().currency;
	// A mark other than 0 stays, since this save has got that prize itself.
	for (auto& prize : prizes)
		if (!save.GetInt(prize)) save.SetInt(prize, 0);
}

std::vector<std::string> ServerClaim::Open(const std::string& kind) {
	std::vector<std::string> open;
	for (auto& [what, number] : Read(kind)) open.push_back(what);
	return open;
}
