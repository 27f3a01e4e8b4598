// What the game asks the server about teams.
#pragma once
#include "game/eventbus/TeamEvents.h"
#include "game/net/APIResultBase.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// The shared answer of the requests that yield a list of teams.
struct TeamListResult : APIResultBase {
	std::vector<TeamData> list_team;
	FIELDS(list_team)
};
// One team with its members.
struct TeamInfoResult : APIResultBase {
	TeamInfoData team;
	// Hands on the fields of the team itself, so team_info and member_info are expected at the top
	// level and not inside a "team".
	void EachField(FieldVisitor& visitor) { team.EachField(visitor); }
	// A success without a team number or without members counts as failed, so whoever gets past
	// this check can rely on both.
	bool IsSucessRequest() const override {
		return APIResultBase::IsSucessRequest() && team.team_info.team_id && !team.member_info.empty();
	}
};

// Most are about one team, or one member or guest of it.
struct APIAboutTeam {
	using Result = APIResultBase;
	int team_id = 0;
	FIELDS(team_id)
};
// Has no protocol of its own; the requests derived from it add one and inherit Result and the two
// numbers.
struct APIAboutMember {
	using Result = APIResultBase;
	int team_id = 0, member_id = 0;
	FIELDS(team_id, member_id)
};

// The pattern of the requests here: protocol names the call, Result is the type of its answer, and
// FIELDS lists what goes along.
struct APISearchTeam {
	static constexpr const char* protocol = "team/search";
	using Result = TeamListResult;
	std::string name;
	FIELDS(name)
};
struct APIGetSuggestTeam {
	static constexpr const char* protocol = "team/suggest_team";
	using Result = TeamListResult;
	int level = 0;
	std::string country;
	FIELDS(level, country)
};
// Only the part that both rankings share. Each derived request brings its own protocol and Result.
struct APIGetTop {
	std::string country, top_type; // a TopType
	FIELDS(country, top_type)
};
struct APIGetTopTeam : APIGetTop {
	static constexpr const char* protocol = "team/top_team";
	using Result = TeamListResult;
};
struct APIGetTopPlayerResult : APIResultBase {
	std::vector<TopMemberData> list_player;
	FIELDS(list_player)
};
struct APIGetTopPlayer : APIGetTop {
	static constexpr const char* protocol = "team/top_player_without_team";
	using Result = APIGetTopPlayerResult;
};

struct APIGetMyTeamResult : TeamInfoResult {
	void EachField(FieldVisitor& visitor) { team.EachField(visitor); }
	// Compares the raw text, so only exactly "{}" means no team.
	bool IsNone() const { return data.text == "{}"; } // he is in no team
	// An answer of "{}" leaves the team's number at 0 and would fail the inherited check, although
	// being in no team is a valid state. Hence a success may come with an empty team: ask IsNone
	// before using it.
	bool IsSucessRequest() const override { return TeamInfoResult::IsSucessRequest() || (success == 1 && IsNone()); }
};
struct APIGetMyTeam {
	static constexpr const char* protocol = "team/get_my_team";
	using Result = APIGetMyTeamResult;
	FIELDS()
};
struct APIGetTeamInfo : APIAboutTeam {
	static constexpr const char* protocol = "team/get_team_info";
	using Result = TeamInfoResult;
};

struct APIGetTeamInfoList {
	static constexpr const char* protocol = "team/get_team_info_list";
	using Result = APIResultBase;
	std::vector<int> team_ids;
	// The default makes it constructible without arguments, too; explicit keeps a plain vector
	// from turning into a request unnoticed.
	explicit APIGetTeamInfoList(std::vector<int> ids = {}) : team_ids(std::move(ids)) {}
	FIELDS(team_ids)

	// For the ProfileCache.
	using Profile = TeamData;
	using Loaded = OnTeamDataLoadedEvent;
	struct TeamInfoListData {
		std::map<int, TeamData> team_list;
		FIELDS(team_list)
	};
	static std::map<int, TeamData> ProfilesOf(const Result& result) {
		TeamInfoListData list;
		// Anything that isn't an object, such as "[]", is not parsed and yields an empty map.
		if (result.data.text.starts_with('{')) FromJson(result.data.text, list, "APIGetTeamInfoListResult");
		return list.team_list;
	}
};

// Inherits the fields of CreateTeamData, so they are sent as they stand, without a level around
// them.
struct APICreateTeam : CreateTeamData {
	static constexpr const char* protocol = "team/create";
	using Result = APIResultBase;
};
struct APIEditTeam {
	static constexpr const char* protocol = "team/edit";
	using Result = APIResultBase;
	int team_id = 0;
	CreateTeamData wanted;
	// Written out because FIELDS would nest the second member: this way name, avatar and the
	// others stand beside team_id, as they do in APICreateTeam.
	void EachField(FieldVisitor& visitor) {
		visitor.All("team_id", team_id);
		wanted.EachField(visitor);
	}
};
struct APIJoinTeam {
	static constexpr const char* protocol = "team/join";
	using Result = APIResultBase;
	// The player's level goes along with the team's number, so APIAboutTeam isn't enough here.
	int team_id = 0, level = 0;
	FIELDS(team_id, level)
};
struct APILeaveTeam : APIAboutTeam {
	static constexpr const char* protocol = "team/leave";
};

// ---- what leaders and deputies do
struct APIChangeRole {
	static constexpr const char* protocol = "team/change_role";
	using Result = APIResultBase;
	int team_id = 0, member_id = 0;
	// Has to be set by the caller: the empty value is 0, which is none of the roles.
	TeamMemberRole new_role{};
	FIELDS(team_id, member_id, new_role)
};
struct APIKickMember : APIAboutMember {
	static constexpr const char* protocol = "team/kick_member";
};
struct APIGetListMemberRequestResult : APIResultBase {
	// Those who ask to get in come in the same form as members.
	std::vector<TeamMemberData> request_info;
	FIELDS(request_info)
};
// Its own Result hides the plain one of APIAboutTeam, without which the list would not be read.
struct APIGetListMemberRequest : APIAboutTeam {
	static constexpr const char* protocol = "team/list_request";
	using Result = APIGetListMemberRequestResult;
};
// Here and in the rejection below, member_id is the one who asks to get in.
struct APIAcceptMemberRequest : APIAboutMember {
	static constexpr const char* protocol = "team/accept_request";
};
struct APIRejectMemberRequest : APIAboutMember {
	static constexpr const char* protocol = "team/reject_request";
};

// ---- the player's own requests
struct APIGetListRequestMeResult : APIResultBase {
	std::vector<TeamData> list_request;
	FIELDS(list_request)
};
// Sends no fields. The answer lists teams rather than people, as it is about where the player has
// asked.
struct APIGetListRequestMe {
	static constexpr const char* protocol = "team/list_request_me";
	using Result = APIGetListRequestMeResult;
	FIELDS()
};
// The team's number is enough to tell which of the player's requests is meant.
struct APICancelRequestMe : APIAboutTeam {
	static constexpr const char* protocol = "team/cancel_request_me";
};
}
