/*
 * Asks the server for a number of other players; an answer whose text doesn't begin with a bracket
 * gives an empty list.
 */
#pragma once
#include "game/players/MemberData.h"

namespace EventChefRace {
struct APIGetRandomPlayersResult : APIResultBase {
	std::vector<MemberData> Players() const {
		std::vector<MemberData> players;
		if (data.text.starts_with('[')) FromJson(data.text, players, "APIGetRandomPlayersResult");
		return players;
	}
};
// So many neighbours, others each time.
struct APIGetUserIds {
	static constexpr const char* protocol = "player/get_random_user";
	using Result = APIGetRandomPlayersResult;
	int limit = 0;
	FIELDS(limit)
};
}
