#pragma once
#include <string>
#include "engine/Fields.h"
#include "game/net/DeviceValue.h"

enum class LOGIN_TYPE { DEVICE, ACCOUNT }; // the second is the account that the player connected

// Who this device is, and who plays on it, as the server knows them.
class DataLoginUtils {
	using Text = const DeviceValue<std::string>;
	using Number = const DeviceValue<int>;
	static void ReportUserId(const int& id);
	static void ReportFullName(const std::string& name);

public:
	static constexpr const char* Platform = "Android"; // servers know the game by it

	static inline Text SyncToken{"SyncToken"}; // of the last login. Whoever has it is the player: it stands in no log.
	static inline Number SyncLoginType{"SyncLoginType"};
	static inline Number SyncUserId{"SyncUserId", 0, ReportUserId}; // 0 before the first login
	static inline Text SyncUserName{"SyncUserName"};
	static inline Text SyncFullName{"SyncFullName", "", ReportFullName}; // "Guest 1001"
	static inline Text SyncDeviceId{"SyncDeviceId"};                     // a guest's key, and as secret
	static inline Text SyncLastTime{"SyncLastTime"};  // of the server's save that this one goes on from, by the server's clock
	static inline Number SyncAllDatas{"SyncAllData"}; // a login demanded the whole save, and it isn't there yet
	static inline Number SyncForceLastDeviceId{"SyncForceLastDeviceId"}; // the next push sends the whole save
	static inline Number MustChoose{"MustChoose"}; // the player was asked which of two saves goes on, and hasn't said it yet
	static inline Number AvatarId{"AvatarId"};     // -1: the account's own picture

	static inline Text AccountId{"FaceBookId"};
	static inline Text AccountCode{"AccountCode"}; // as secret as a password
	static inline Text AccountName{"FaceBookName"};
	static inline Text AccountEmail{"FaceBookEmail"};
	static inline Text AccountAvatarUrl{"FaceBookAvatarUrl"};

	static inline Text PlayerCountry{"country", "United States"};
	static inline Text PlayerCountryCode{"countryCode", "US"};
	static inline Number IsGetCountry{"IsGetCountryAPI"}; // the server told the country
	static inline Text PlayerCity{"player_city"};
	static inline Text PlayerTimeZone{"player_time_zone"};
	static inline Text PlayerTimeOffset{"player_time_offset"};

	static bool HasAccount();         // he plays with the one that he connected, not as a guest
	static std::string GetDeviceID(); // made on first use
	static void CreateNewDeviceID();
	static std::string GetUserName(); // what the login names: the account, or the device

	static void ClearLoginDatas(); // nobody is logged in

	// What logins tell about the device, and about the save.
	static JsonText ClientDataToJson();
	static JsonText BasicDataToJson();
};
