// What Hotel of the Week asks the server (tools/server/tournament.py). Answers that are lists lie in "data" as they are.
#pragma once
#include "game/base/GameRewardItem.h"
#include "game/events/APIGetCurrent.h"

namespace EventHT {
enum class EventCountType { EarnCoin = 1, Like, Smile, WinLevel, MatchKey, CleanRoom, Drink };

// One week.
struct EventModel {
	int id = 0;
	std::string time_to;
	int count_by = 0;     // EventCountType
	int join_require = 0; // points that bring a house onto the list, and its present
	std::vector<GameRewardItem> join_reward;
	FIELDS(id, time_to, count_by, join_require, join_reward)
};

// How the player stands in it.
struct MeData {
	int score = 0, is_unlocked = 0; // he is on the list
	FIELDS(score, is_unlocked)
};

struct ItemLeaderData {
	int user_id = 0, score = 0;
	FIELDS(user_id, score)
};

// What places are worth, both ends included.
struct RewardEventInfor {
	int rank_from = 0, rank_to = 0, group_rank = 0;
	std::vector<GameRewardItem> reward_gift;
	FIELDS(rank_from, rank_to, group_rank, reward_gift)
};

struct APIGetEventData {
	static constexpr const char* protocol = "event-ht/get_current";
	using Result = EventHalloween::APIGetCurrentResult; // and what EventModel has
	std::string user_id = std::to_string(DataLoginUtils::SyncUserId.Get());
	FIELDS(user_id)
};
// "event-ht/get_event_info", "get_me", "get_leaderboard" or "get_reward_config" of one week.
struct APIGetOfEvent {
	using Result = APIResultBase;
	std::string protocol;
	int event_id = 0;
	FIELDS(event_id)
};

// Onto the list. Gives the present for that.
struct APISetClaimUnlock {
	static constexpr const char* protocol = "event-ht/set_claim_unlock";
	using Result = APIResultBase;
	int event_id = 0;
	std::string claim_id;
	FIELDS(event_id, claim_id)
};
struct APIClaimRewardEventResult : APIResultBase {
	int rank = 0, score = 0;
	std::vector<GameRewardItem> reward_gift;
	FIELDS(rank, score, reward_gift)
};
struct APIClaimRewardEvent {
	static constexpr const char* protocol = "event-ht/claim_reward_event";
	using Result = APIClaimRewardEventResult;
	int event_id = 0;
	std::string claim_id;
	FIELDS(event_id, claim_id)
};
}
