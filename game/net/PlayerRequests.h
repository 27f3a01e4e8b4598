// What the game asks the server beside the save. Each record is one request: its fields are the body, in their order.
#pragma once
#include "engine/Localisation.h"
#include "game/base/AppVersion.h"
#include "game/net/APIResultBase.h"
#include "game/net/APIUserInfo.h"

struct APIGetCountryResult : APIResultBase {
	static constexpr bool flat = true;
	std::string country, countryCode, city;
	FIELDS(country, countryCode, city)
	bool IsSucessRequest() const override { return status == "success"; }
};
struct APIGetCountry {
	static constexpr const char* protocol = "player/country";
	using Result = APIGetCountryResult;
	FIELDS()
};

// The player has chosen another one. The login tells it, too.
struct APISetLanguage {
	static constexpr const char* protocol = "player/set_language";
	using Result = APIResultBase;
	std::string language = Localisation::Language();
	FIELDS(language)
};

// Something that the server shall remember, like a purchase.
struct APILog : APIUserInfo {
	static constexpr const char* protocol = "player/log";
	using Result = APIResultBase;
	std::string os = "ANDROID", version = AppVersion, country = DataLoginUtils::PlayerCountry.Get();
	std::string action;
	JsonText action_data;
	FIELDS(device_id, user_id, username, login_type, os, version, country, action, action_data)
};

// Whether this device belongs to a tester.
struct APITesterDeviceResult : APIResultBase {
	int t = 0; // 1: yes
	FIELDS(t)
};
struct APITesterDevice {
	static constexpr const char* protocol = "player/utc";
	using Result = APITesterDeviceResult;
	std::string device_id = DataLoginUtils::GetDeviceID(), os_type = DataLoginUtils::Platform, version = AppVersion;
	FIELDS(device_id, os_type, version)
};
