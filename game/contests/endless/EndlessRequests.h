// What the Night Shift asks the server (tools/server/endless.py).
#pragma once
#include "game/net/APIResultBase.h"

namespace EventEndless {
ENUM(EventCountBy, Coin = 1, Like = 2, Smile = 3, Key = 4, MatchKey = 5)

// A weekend: nights are played until time_to, the boards hang until show_to.
struct EventData {
	int id = 0;
	std::string time_from, time_to;
	int count_by = 0; // EventCountBy
	std::string show_from, show_to;
	FIELDS(id, time_from, time_to, count_by, show_from, show_to)
};

// How the player stands in one of them.
struct MeData {
	int rest_id = 0;                   // the hotel of his nights; 0: not chosen yet, -1: another one each time
	int best_rank = 0, total_rank = 0; // 0: no points yet
	int best_score = 0, total_score = 0;
	int level_me = 0; // rewards for himself that he has taken
	FIELDS(rest_id, best_rank, total_rank, best_score, total_score, level_me)
};

struct ItemLeaderData {
	int user_id = 0, rank_id = 0, score = 0;
	FIELDS(user_id, rank_id, score)
};

struct APIGetEventInforResult : APIResultBase {
	EventData eventData;
	void EachField(FieldVisitor& visitor) { eventData.EachField(visitor); }
};
struct APIGetCurrent {
	static constexpr const char* protocol = "event-endless/get_current";
	using Result = APIGetEventInforResult; // id 0: there is none
	FIELDS()
};
struct APIGetEventInfor {
	static constexpr const char* protocol = "event-endless/get_event_info";
	using Result = APIGetEventInforResult;
	int event_id = 0;
	FIELDS(event_id)
};

struct APIGetMeResult : APIResultBase {
	MeData meData;
	void EachField(FieldVisitor& visitor) { meData.EachField(visitor); }
};
struct APIGetMe {
	static constexpr const char* protocol = "event-endless/get_me";
	using Result = APIGetMeResult;
	int event_id = 0;
	FIELDS(event_id)
};
struct APISetHotelPlay {
	static constexpr const char* protocol = "event-endless/set_rest_play";
	using Result = APIResultBase;
	int event_id = 0, rest_id = 0;
	FIELDS(event_id, rest_id)
};

// A page of a board, in "data" as a list of ItemLeaderData. An empty one follows the last.
struct APIGetLeaderBoard {
	static constexpr const char* protocol = "event-endless/get_leaderboard";
	using Result = APIResultBase;
	int event_id = 0, rank_type = 0, page = 0;
	FIELDS(event_id, rank_type, page)
};

struct APIClaimRewardEvent {
	static constexpr const char* protocol = "event-endless/claim_reward_event";
	using Result = APIGetMeResult; // with which places
	int event_id = 0;
	std::string claim_id;
	FIELDS(event_id, claim_id)
};
struct APIClaimRewardMe {
	static constexpr const char* protocol = "event-endless/claim_reward_me";
	using Result = APIResultBase;
	int event_id = 0, level_me = 0; // which one, from 1
	std::string claim_id;
	FIELDS(event_id, level_me, claim_id)
};
}
