#pragma once
#include "game/net/DataLoginUtils.h"

// The player and his device, as some requests name them before their own fields. The server believes only the token.
struct APIUserInfo {
	std::string device_id = DataLoginUtils::GetDeviceID();
	int user_id = DataLoginUtils::SyncUserId.Get();
	std::string username = DataLoginUtils::GetUserName();
	int login_type = DataLoginUtils::SyncLoginType.Get();
};
