// Teams and who is in them, as the server describes them.
#pragma once
#include "game/social/teams/ColorName.h"

namespace Social {
ENUM(TeamType, Public = 0, Private = 1) // Private: who wants to get in asks, and the leader or a deputy decides
ENUM(TeamMemberRole, OWNER = 999, EDITOR = 888, MEMBER = 1) // leader, deputy, and everybody else
ENUM(TopType, global = 0, country = 1)

// A team's emblem: the sprites "frame_1" and "icon_3".
struct TeamAvatarData {
	int frame = 1, icon = 1;
	ColorName frame_color = ColorName::RED_4, icon_color = ColorName::BLACK_4; // the frame's isn't drawn
	FIELDS(frame, icon, frame_color, icon_color)
};

struct TeamData {
	int team_id = 0;
	std::string name;
	TeamAvatarData avatar;
	TeamType type{};
	std::string description; // its motto
	int leader_id = 0, member = 0;
	int score = 0; // the levels that its members have won
	int help_heart = 0, help_boost = 0;
	int require_level = 0; // so many levels one must have won to get in
	int league = 0;
	FIELDS(team_id, name, avatar, type, description, leader_id, member, score, help_heart, help_boost, require_level, league)
};

// Also somebody who asks to get in.
struct TeamMemberData {
	int player_id = 0, team_id = 0;
	int heart_point = 0; // how often he has helped
	TeamMemberRole role = TeamMemberRole::MEMBER;
	int level = 0;           // won in all
	std::string last_online; // by the server's clock
	int is_online = 0;
	FIELDS(player_id, team_id, heart_point, role, level, last_online, is_online)
};

struct TeamInfoData {
	TeamData team_info;
	std::vector<TeamMemberData> member_info; // the best first
	FIELDS(team_info, member_info)
	void Sort();
};

// A row of the players' ranking.
struct TopMemberData {
	int user_id = 0, level = 0, heart_point = 0;
	int team_id = 0; // 0: in none
	FIELDS(user_id, level, heart_point, team_id)
};

// What its leader wants a team to be.
struct CreateTeamData {
	std::string name;
	TeamAvatarData avatar;
	TeamType type{};
	std::string description;
	int require_level = 0;
	FIELDS(name, avatar, type, description, require_level)
};
}
