// How the game makes itself known to the server, and what the server says then.
#pragma once
#include "game/net/APIResultBase.h"
#include "game/net/APIUserInfo.h"

struct APILoginResult : APIResultBase {
	int user_id = 0;
	std::string fullname;
	JsonText all_data; // the server's whole save, when the device must take it
	int need_pull = 0, need_force_push = 0, show_choice_popup = 0;
	std::string sync_last_time;
	int need_create_new_device = 0, is_first_login_cloud = 0, relogin_cloud_as_new = 0;
	int avatar_id = 0;
	std::string avatar_url, server_time, start_version, token;
	std::string last_time_sync; // of the last upload, from whichever device
	JsonText player_data;       // enough of the server's save to compare: {"cr_i": {...}}
	std::string score_key;      // signs points for the server's boards
	FIELDS(user_id, fullname, all_data, need_pull, need_force_push, show_choice_popup, sync_last_time, need_create_new_device,
		is_first_login_cloud, relogin_cloud_as_new, avatar_id, avatar_url, server_time, start_version, token, last_time_sync,
		player_data, score_key)
};

struct APILoginByDevice : APIUserInfo {
	static constexpr const char* protocol = "auth/user_login_by_device_id";
	using Result = APILoginResult;
	JsonText client_info = DataLoginUtils::ClientDataToJson(), basic_info = DataLoginUtils::BasicDataToJson();
	FIELDS(device_id, user_id, username, login_type, client_info, basic_info)
};

struct APILoginByAccount {
	static constexpr const char* protocol = "auth/user_login_by_cloud_username";
	using Result = APILoginResult;
	JsonText client_info = DataLoginUtils::ClientDataToJson(), basic_info = DataLoginUtils::BasicDataToJson();
	std::string device_id = DataLoginUtils::GetDeviceID();
	int login_type = static_cast<int>(LOGIN_TYPE::ACCOUNT);
	std::string username = DataLoginUtils::AccountId.Get();
	int user_id = DataLoginUtils::SyncUserId.Get();
	std::string fullname = DataLoginUtils::AccountName.Get(), avatar_url = DataLoginUtils::AccountAvatarUrl.Get();
	std::string access_token = DataLoginUtils::AccountCode.Get(); // proves that the account is the player's
	FIELDS(client_info, basic_info, device_id, login_type, username, user_id, fullname, avatar_url, access_token)
};
