#pragma once
#include "game/players/MemberData.h"
#include "game/social/chat/TableChat.h"
#include "game/social/teams/TeamData.h"

// The kinds of entries. Any other is shown as a text.
ENUM(MESSAGE_TYPE, CHAT = -1, ASK_HEART = 0, STICKER = 1, ASK_CARD = 2, ACCEPT_HEART = 3, ACCEPT_BOOST_CARD = 4, JOIN_TEAM = 5,
	LEAVE_TEAM = 6, CHANGE_ROLE = 7, CHANGE_LEAGUE = 8)

// How the team did in its quest.
struct TeamQuestResult {
	std::string league_status; // "UP", "KEEP" or "DOWN"
	int league_from = 0, league_to = 0, rank = 0;
	FIELDS(league_status, league_from, league_to, rank)
};
struct DataUserChatExtention {
	std::optional<MemberData> user_received; // who was helped
	std::optional<Social::TeamMemberRole> new_role;
	std::optional<TeamQuestResult> team_quest_result;
	FIELDS(user_received, new_role, team_quest_result)
};

// One entry of the chat: what somebody said, asked for or gave, or what happened in the team.
struct MsgChatData {
	std::string msg, translated_msg;
	bool is_translated = false;
	std::string language; // of a neighbour's words; players may write in any
	int user_id = 0;      // whom it is about
	std::string fullname;
	int avatar_id = 0;
	std::string avatar_url;
	int request_id = 0, object_type = 0; // its number; the card that is asked for
	MESSAGE_TYPE request_type = MESSAGE_TYPE::CHAT;
	int accepted_number = 0;
	std::string time_request, time_expired;
	std::vector<int> accepted_users;
	int sticker_cate = 0, sticker_id = 0;
	int msg_error = 0; // 1: the help was refused, and `msg` says why
	std::string topic_name, topic_type;
	std::optional<DataUserChatExtention> dataExt;
	FIELDS(msg, translated_msg, is_translated, language, user_id, fullname, avatar_id, avatar_url, request_id, object_type,
		request_type, accepted_number, time_request, time_expired, accepted_users, sticker_cate, sticker_id, msg_error,
		topic_name, topic_type, dataExt)

	// None, and a line in the log, if it can't be read or lacks what its kind needs.
	static std::shared_ptr<MsgChatData> Read(const std::string& json);

	bool IsMine() const;
	std::string GetFullName() const;    // the player's own is the present one
	std::string GetTimeRequest() const; // by the device's clock
	bool IsExpiredMsg() const;
	bool CanBeTranslated() const; // and should be
	int HelpersWanted() const;
	bool CanHelp() const; // the player, with this request
	bool IsSame(const MsgChatData& other) const { return request_id == other.request_id && request_type == other.request_type; }

	static std::string WithoutEmoji(const std::string& text); // no font here has them
};
