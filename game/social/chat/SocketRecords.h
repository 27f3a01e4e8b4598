// What goes over the open line to the server.
#pragma once
#include "game/base/AppVersion.h"
#include "game/net/DataLoginUtils.h"

// ---- the game says it

struct SocketConnect {
	int login_type = DataLoginUtils::SyncLoginType.Get();
	std::string username = DataLoginUtils::GetUserName();
	int user_id = DataLoginUtils::SyncUserId.Get();
	std::string device_id = DataLoginUtils::GetDeviceID(), client_type = DataLoginUtils::Platform, client_version = AppVersion,
				country = DataLoginUtils::PlayerCountry.Get(), country_code = DataLoginUtils::PlayerCountryCode.Get();
	FIELDS(login_type, username, user_id, device_id, client_type, client_version, country, country_code)
};
struct SocketDisconnect {
	int login_type = DataLoginUtils::SyncLoginType.Get();
	std::string username = DataLoginUtils::GetUserName();
	int user_id = DataLoginUtils::SyncUserId.Get();
	std::string device_id = DataLoginUtils::GetDeviceID();
	FIELDS(login_type, username, user_id, device_id)
};

// ---- the server says it

struct SocketResult {
	int success = 0;
	FIELDS(success)
};

struct MemberOnline {
	int id = 0, is_online = 0;
	std::string last_online;
	FIELDS(id, is_online, last_online)
};
struct MemberOnlineChange {
	std::optional<MemberOnline> user_change;
	FIELDS(user_change)
};
struct SocketMemberOnline {
	int success = 0;
	MemberOnlineChange data;
	FIELDS(success, data)
};

// A new or changed entry of the chat.
struct SocketNewMsgResult {
	int success = 0;
	JsonText data;
	FIELDS(success, data)
};
struct SocketChatHasRemoveResult {
	JsonText list; // of their numbers
	FIELDS(list)
};
