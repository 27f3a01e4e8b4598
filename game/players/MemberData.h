// What everybody may know about a player, and how the server is asked for it.
#pragma once
#include "game/eventbus/TeamEvents.h"
#include "game/net/APIResultBase.h"
#include "game/net/APIUserInfo.h"

struct MemberData {
	int id = 0;
	int avatar_id = 0; // of TableUserAvatar; -1: the account's picture
	std::string avatar_url, fullname;
	FIELDS(id, avatar_id, avatar_url, fullname)
};

struct APIUserInfoGetList : APIUserInfo {
	static constexpr const char* protocol = "player/user_info_get_list";
	using Result = APIResultBase;
	std::vector<int> user_ids;
	explicit APIUserInfoGetList(std::vector<int> ids = {}) : user_ids(std::move(ids)) {}
	FIELDS(device_id, user_id, username, login_type, user_ids)

	// For the ProfileCache.
	using Profile = MemberData;
	using Loaded = MemberDataLoaded;
	static std::map<int, MemberData> ProfilesOf(const Result& result) {
		std::map<int, MemberData> profiles;
		if (result.data.text.starts_with('{')) FromJson(result.data.text, profiles, "APIUserInfoGetListResult");
		return profiles;
	}
};
