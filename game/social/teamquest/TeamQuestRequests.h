// What the game asks the server about the Team Quest, and how it describes a regatta.
#pragma once
#include "game/net/APIResultBase.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// A regatta, in moments of the server's clock.
struct EventModel {
	int id = 0; // 0: there is none
	std::string time_from, time_to, show_from, show_to;
	FIELDS(id, time_from, time_to, show_from, show_to)
};

// How far a member has rowed.
struct MemberScoreData {
	int user_id = 0, score = 0;
	TeamMemberRole role = TeamMemberRole::MEMBER;
	FIELDS(user_id, score, role)
};
// How the player's team does, or did.
struct MyTeamScore {
	int event_id = 0, team_id = 0, league = 0, score = 0;
	std::string result; // "UP", "KEEP" or "DOWN"; empty until the boats are home
	FIELDS(event_id, team_id, league, score, result)
};
struct OurTeamData {
	std::vector<MemberScoreData> team_member_score; // the best first
	std::optional<MyTeamScore> team_score;
	FIELDS(team_member_score, team_score)
};

// A boat of the group.
struct TeamLeagueScore {
	int team_id = 0, score = 0, rank = 0;
	TeamAvatarData avatar;
	std::string name = "Loading...";
	FIELDS(team_id, score, rank, avatar, name)
};
struct LeagueData {
	std::vector<TeamLeagueScore> leaderboard;
	std::optional<MyTeamScore> team_score;
	FIELDS(leaderboard, team_score)
};

struct APIGetCurrentEventResult : APIResultBase {
	EventModel eventData;
	void EachField(FieldVisitor& visitor) { eventData.EachField(visitor); }
};
struct APIGetCurrentEvent {
	static constexpr const char* protocol = "team-quest/get_current_event";
	using Result = APIGetCurrentEventResult;
	FIELDS()
};

// Standings: an OurTeamData, a LeagueData, or nothing.
struct APIGetOur {
	static constexpr const char* protocol = "team-quest/get_our";
	using Result = APIResultBase;
	int event_id = 0;
	FIELDS(event_id)
};
struct APIGetRank {
	static constexpr const char* protocol = "team-quest/get_rank";
	using Result = APIResultBase;
	int event_id = 0;
	FIELDS(event_id)
};

struct APIAddScore {
	static constexpr const char* protocol = "team-quest/add_score";
	using Result = APIResultBase;
	int event_id = 0, score = 0;
	std::string claim_id;
	FIELDS(event_id, score, claim_id)
};

struct APIGetListWaitingClaimResult : APIResultBase {
	std::vector<int> list_reward_events;
	FIELDS(list_reward_events)
};
struct APIGetListWaitingClaim {
	static constexpr const char* protocol = "team-quest/get_list_waiting_claim";
	using Result = APIGetListWaitingClaimResult;
	FIELDS()
};
struct APIClaimEventReward {
	static constexpr const char* protocol = "team-quest/claim";
	using Result = APIResultBase;
	int event_id = 0;
	std::string claim_id;
	FIELDS(event_id, claim_id)
};
}
