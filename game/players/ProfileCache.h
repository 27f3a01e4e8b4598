#pragma once
#include <set>
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ServerEvents.h"
#include "game/net/APIHandler.h"
#include "game/ui/UIPopup.h"

// What the server has told about players, or about teams, by their ids: each is asked for once, and several together. A request says
// what it brings; APIUserInfoGetList is one to copy:
//
//   struct APIGetTeamInfoList {
//       ...                                              // as any other request, made with a list of ids
//       using Profile = TeamData;
//       using Loaded = Social::OnTeamDataLoadedEvent;    // fired when an answer has come, or none
//       static std::map<int, TeamData> ProfilesOf(const Result& result);
//   };
template <class Request> class ProfileCache : public SingletonPersistent<ProfileCache<Request>> {
public:
	using Profile = typename Request::Profile;
	std::map<int, Profile> known;

	const Profile* Find(int id) const {
		auto found = known.find(id);
		return found == known.end() ? nullptr : &found->second;
	}
	// Whoever shows them looks again when they are loaded, and may call this again then: who wasn't found is asked for only once, until
	// a popup opens or closes, or the player is logged in.
	void Fetch(const std::vector<int>& ids) {
		if (isFetching) {
			waiting.insert(waiting.end(), ids.begin(), ids.end());
			return;
		}
		std::vector<int> missing;
		for (int id : ids)
			if ((!known.contains(id) || old.contains(id)) && asked.insert(id).second) missing.push_back(id);
		if (missing.empty()) return;
		isFetching = true;
		APIHandler::SendPost(Request(missing), [this](const typename Request::Result* result) { Hear(result); });
	}

	// They may have changed since. What is known of them holds until the answer is there.
	void Renew(const std::vector<int>& ids) {
		for (int id : ids) {
			old.insert(id);
			asked.erase(id);
		}
		Fetch(ids);
	}

	void Created() override {
		SingletonPersistent<ProfileCache>::Created();
		UIPopup::placeReached.Add<&ProfileCache::OnPopup>(this);
		EventManager::Subscribe<&ProfileCache::OnLogin>(this);
	}

private:
	void OnPopup(const std::string&) { asked.clear(); }
	void OnLogin(ServerLoginEvent) {
		asked.clear();
		EventManager::Fire(typename Request::Loaded{});
	}
	void Hear(const typename Request::Result* result) {
		std::map<int, Profile> profiles;
		if (IsSuccess(result)) {
			Guarded(nullptr, "profiles", [&] { profiles = Request::ProfilesOf(*result); });
			if (profiles.empty()) { // whoever waits asks again
				isFetching = false;
				return EventManager::Fire(typename Request::Loaded{});
			}
		}
		for (auto& [id, profile] : profiles) {
			known[id] = std::move(profile);
			old.erase(id);
		}
		GoOn();
	}
	void GoOn() {
		isFetching = false;
		Fetch(std::exchange(waiting, {}));
		EventManager::Fire(typename Request::Loaded{});
	}

	std::set<int> asked, old;
	std::vector<int> waiting;
	bool isFetching = false;
};
