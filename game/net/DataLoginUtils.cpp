/*
 * Keeps the device's identity and login state in preferences and writes the two JSON texts that
 * login requests carry. The login type decides who is named: the connected account, or else the
 * device's id, which is made when first asked for.
 */
#include "game/net/DataLoginUtils.h"
#include <random>
#include <sys/utsname.h>
#include "engine/Json.h"
#include "engine/Localisation.h"
#include "game/base/AppVersion.h"
#include "game/base/GameAnalytics.h"
#include "game/data/MapTables.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HotelDataManager.h"

// Runs on each Set of SyncUserId, also when ClearLoginDatas puts it back to 0.
void DataLoginUtils::ReportUserId(const int& id) {
	GameAnalytics::userId = id;
	GameAnalytics::SetAllUserProperty("SERVER_USER_ID", std::to_string(id));
}
void DataLoginUtils::ReportFullName(const std::string& name) { GameAnalytics::SetPushTag("SERVER_FULL_NAME", name); }

bool DataLoginUtils::HasAccount() { return SyncLoginType.Get() == static_cast<int>(LOGIN_TYPE::ACCOUNT); }
std::string DataLoginUtils::GetDeviceID() {
	if (SyncDeviceId.Get().empty()) CreateNewDeviceID();
	return SyncDeviceId.Get();
}
void DataLoginUtils::CreateNewDeviceID() { // random: what Linux itself knows the machine by is nobody else's business
	std::random_device random;
	uint32_t a = random(), b = random(), c = random(), d = random();
	char id[37];
	// Laid out as a version 4 UUID, 36 characters and the closing zero. The mask and 0x8000 fix
	// the top two bits of the fourth group: an upper half of c of FFFF becomes BFFF.
	snprintf(id, sizeof id, "%08x-%04x-4%03x-%04x-%04x%08x", a, b >> 16, b & 0xFFF, 0x8000 | (c >> 16 & 0x3FFF), c & 0xFFFF, d);
	SyncDeviceId.Set(std::string(Platform) + id);
}
std::string DataLoginUtils::GetUserName() { return HasAccount() ? AccountId.Get() : GetDeviceID(); }

void DataLoginUtils::ClearLoginDatas() {
	// Login type 0 is DEVICE, so GetUserName names the device from here on. The device's id and
	// AccountId stay.
	for (auto number : {&SyncLoginType, &SyncUserId, &SyncAllDatas, &SyncForceLastDeviceId, &MustChoose}) number->Set(0);
	for (auto text : {&SyncUserName, &SyncLastTime, &SyncToken, &AccountCode}) text->Set("");
}

// Names from outside may hold broken UTF-8, on which dump would throw by default; here such bytes
// are replaced.
static JsonText Written(const Json& data) { return {data.dump(-1, ' ', false, Json::error_handler_t::replace)}; }

JsonText DataLoginUtils::ClientDataToJson() {
	utsname device{};
	uname(&device);
	Json data{
		{"language", Localisation::Language()},
		{"os", std::string(device.sysname) + " " + device.release},
		{"onesignal_token", Preferences::GetText("onesignal_token")},
		{"onesignal_user_id", Preferences::GetText("onesignal_user_id")},
		{"device_name", device.nodename},
		{"app_version", AppVersion},
		{"country", PlayerCountry.Get()},
		{"city", PlayerCity.Get()},
		{"time_zone", PlayerTimeZone.Get()},
		{"offset", PlayerTimeOffset.Get()},
		{"email", AccountEmail.Get()},
	};
	return Written(data);
}
JsonText DataLoginUtils::BasicDataToJson() {
	Json data{{"pg", CurrencyManager::GetGem()}, {"last_time_sync", SyncLastTime.Get()}};
	for (auto& hotel : HotelDataManager::GetListMapData())
		data["coin_" + std::to_string(hotel.hotel_id)] = CurrencyManager::GetCoin(hotel.hotel_id);
	return Written(data);
}
