/*
 * Keeps points in the save as parcels until the server has decided on them. Add stores a parcel
 * and calls Send, which posts those of the present player; the answer removes a parcel, marks it
 * refused or leaves it for the next attempt. Nothing is sent before OnLogin has brought the key.
 * Instances enter themselves in a common list, through which SendAll reaches them.
 */
#include "game/contests/UnsentScore.h"
#include <random>
#include "game/base/Md5Utils.h"
#include "game/base/ReadOrNew.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/LoginRequests.h"

static std::string key; // of the server that the player is logged in with

namespace {
// What one level brought. Its time is another one for each.
struct Parcel {
	int user = 0, event = 0, score = 0, wins = 0;
	std::string time;
	int refused = 0;
	FIELDS(user, event, score, wins, time, refused)
};
struct APIAddScore {
	using Result = APIResultBase;
	APIAddScore(const std::string& path, const Parcel& parcel)
		: protocol(path), event_id(parcel.event), score(parcel.score), score_win(parcel.wins), t(parcel.time) {
		// For event 7, user 12, score 300 and 1 win, the hashed text is the key followed by
		// "7_12_300_1_" and the time. The user is part of the hash but not a field of the request.
		std::string text = key + std::to_string(event_id);
		for (int number : {parcel.user, score, score_win}) text += "_" + std::to_string(number);
		hash = Md5Utils::CreateMD5Hash(text + "_" + t);
	}
	std::string protocol;
	int event_id, score, score_win;
	std::string t, hash;
	FIELDS(event_id, score, score_win, t, hash)
};
}

static std::vector<Parcel> Read(const std::string& entry) {
	return ReadOrNew<std::vector<Parcel>>(DataManager::Get().common.GetString(entry), entry);
}
static void Save(const std::string& entry, const std::vector<Parcel>& parcels) {
	DataManager::Get().common.SetString(entry, ToJson(parcels));
}
// The time doubles as the parcel's identity: Forget and Refuse look for it. The random fraction
// keeps parcels of the same second apart.
static std::string NewTime() {
	static const DateTime begin = DateTime::At(1970, 1, 1);
	std::random_device random;
	// Adding a million and cutting off the first digit keeps leading zeros: 42 becomes 1000042 and
	// then "000042".
	std::string fraction = std::to_string(1'000'000 + random() % 1'000'000).substr(1);
	return std::to_string(TimeUtils::GetStableServerTime() - begin) + "." + fraction;
}

static std::vector<UnsentScore*>& All() {
	// Being local to the function, the list exists as soon as the first constructor needs it,
	// whatever the order of static initialisation.
	static std::vector<UnsentScore*> all;
	return all;
}
UnsentScore::UnsentScore(const char* newEntry, const char* newPath) : entry(newEntry), path(newPath) { All().push_back(this); }
void UnsentScore::SendAll() {
	for (auto* score : All()) score->Send();
}

void UnsentScore::Add(int eventId, int points, int wins) {
	auto parcels = Read(entry);
	// Refused parcels of other events are given up here, while refused ones of this event stay.
	std::erase_if(parcels, [eventId](auto& parcel) { return parcel.refused && parcel.event != eventId; });
	parcels.push_back({DataLoginUtils::SyncUserId.Get(), eventId, points, wins, NewTime()});
	// Saved before sending, so the points outlast a lost connection or a closed game.
	Save(entry, parcels);
	Send();
}
int UnsentScore::Waiting(int eventId) const {
	int points = 0;
	for (auto& parcel : Read(entry))
		if (parcel.user == DataLoginUtils::SyncUserId.Get() && parcel.event == eventId && !parcel.refused) points += parcel.score;
	return points;
}
void UnsentScore::Send() {
	if (!APIServerManager::IsLoggedIn() || key.empty()) return;
	// Goes through a copy, so answers may change the save meanwhile. Refused parcels are sent
	// again as well.
	for (auto& parcel : Read(entry)) {
		if (parcel.user != DataLoginUtils::SyncUserId.Get()) continue; // somebody else earned it
		APIHandler::SendPost(APIAddScore(path, parcel), [this, parcel](const APIResultBase* result) {
			// Without a decision the parcel stays as it is, and a later Send repeats it with the
			// same time.
			if (!IsDecided(result)) return;
			if (!result->IsSucessRequest()) return Refuse(parcel.time);
			// A parcel may be under way twice. Just the answer that removes it from the save
			// signals `booked`.
			if (Forget(parcel.time)) booked(parcel.score);
		});
	}
}
// False: another answer was quicker.
bool UnsentScore::Forget(const std::string& time) {
	// Read anew, because parcels may have been added or removed since the request was sent.
	auto parcels = Read(entry);
	if (!std::erase_if(parcels, [&](auto& parcel) { return parcel.time == time; })) return false;
	Save(entry, parcels);
	return true;
}

void UnsentScore::Refuse(const std::string& time) {
	auto parcels = Read(entry);
	for (auto& parcel : parcels)
		if (parcel.time == time) parcel.refused = 1;
	Save(entry, parcels);
}

void UnsentScore::OnLogin(ServerLoginEvent event) {
	if (!event.result) return;
	// Has to be set before SendAll, as Send gives up on an empty key.
	key = event.result->score_key;
	SendAll();
}
