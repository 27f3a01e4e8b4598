/*
 * Adds common values to what features report and passes it on through signals. The Track functions
 * end in TrackEvent, which sends Tracked by way of LogEvent and then Happened; LogEvent called
 * directly sends only Tracked. Level and place come from the shared current and the active scene,
 * so current has to be set before a report is made.
 */
#include "game/base/GameAnalytics.h"
#include "engine/Preferences.h"
#include "engine/Scenes.h"
#include "game/base/CurrentHotel.h"

static std::string Padded(int number, size_t digits) { // negative numbers get the full padding
	std::string text = std::to_string(number);
	size_t length = number < 0 ? 1 : text.size();
	// 7 with three digits becomes "007", -5 becomes "00-5", and longer numbers stay whole.
	return std::string(length < digits ? digits - length : 0, '0') + text;
}
std::string GameAnalytics::GetLevelFormat() {
	return Padded(current.region, 3) + "_" + Padded(current.hotel, 3) + "_" + Padded(current.level, 3);
}
std::string GameAnalytics::GetLevelFormatNew() {
	return Padded(current.region, 2) + "_" + Padded(current.hotel, 2) + "_" + Padded(current.level, 4);
}
std::string GameAnalytics::GetTrackingLocation() { return Scenes::ActiveName() == "GamePlay" ? "GamePlay" : "Map"; }

void GameAnalytics::TrackEvent(const std::string& eventName, AnalyticsData data) {
	data["is_test"] = "0";
	LogEvent(eventName, data);
	Happened(eventName);
}
void GameAnalytics::LogEvent(const std::string& eventName, const AnalyticsData& data) { Tracked(eventName, data); }

void GameAnalytics::TrackChange(const std::string& eventName, AnalyticsData data, int before, int change, int after) {
	data["level"] = GetLevelFormat();
	data["step"] = "[]";
	for (auto& [name, value] :
		{std::pair("value_before", before), std::pair("value_change", change), std::pair("value_after", after)}) {
		// Each value goes out twice, as a number and as text: value_before 50 and value_before_s
		// "50".
		data[name] = value;
		data[std::string(name) + "_s"] = std::to_string(value);
	}
	TrackEvent(eventName, data);
}

AnalyticsData GameAnalytics::PurchaseReport(const std::string& changeType) {
	// The hotel is the one chosen for play, while level_format follows current, so the two can
	// name different hotels.
	return {{"change_type", changeType}, {"location", GetTrackingLocation()}, {"hotel", HotelDataManager::currentHotel},
		{"level_format", GetLevelFormat()}};
}

void GameAnalytics::TrackEventGamePlayOld(const std::string& eventName, AnalyticsData data) {
	data["region"] = current.region;
	data["hotel"] = current.hotel;
	data["level"] = current.level;
	data["level_format"] = GetLevelFormat();
	// The count is stored under the level's own format, such as "001_002_007"; another format
	// would no longer find it.
	data["lose_times"] = std::to_string(Preferences::GetInt(GetLevelFormat()));
	TrackEvent(eventName, data);
}
void GameAnalytics::TrackEventGamePlay(const std::string& eventName, AnalyticsData data) {
	// In hotel 1 the levels up to 15 are reported, elsewhere those up to 5; after that only 10, 20
	// and so on to 80. Level 12 is reported in hotel 1 but not in hotel 2.
	bool early = current.level < (current.hotel == 1 ? 16 : 6);
	if (current.level > 80 || (!early && current.level % 10 != 0)) return;
	// Sent as text here, but as numbers in TrackEventGamePlayOld.
	data["region"] = std::to_string(current.region);
	data["hotel"] = std::to_string(current.hotel);
	data["level"] = std::to_string(current.level);
	data["level_format"] = GetLevelFormat();
	// Region 1, hotel 2, level 10 gives "LVL01_02_0010" with the event's name right behind it.
	TrackEvent("LVL" + GetLevelFormatNew() + eventName, data);
}

std::string GameAnalytics::GetUserType(float moneySpent) {
	// Rounded to whole units, so 12.3 gives "Pur12" and 0.3 gives "Pur0", not "Free".
	return moneySpent > 0 ? "Pur" + std::to_string(std::lrint(moneySpent)) : "Free";
}

void GameAnalytics::SetProperty(const std::string& property, const std::string& value) { PropertySet(property, value); }
void GameAnalytics::SetPushTag(const std::string& property, const std::string& value) { PushTagSet(property, value); }
void GameAnalytics::SetAllUserProperty(const std::string& property, const std::string& value) {
	SetProperty(property, value);
	SetPushTag(property, value);
}
