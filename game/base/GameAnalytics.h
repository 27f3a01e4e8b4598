#pragma once
#include <map>
#include <string>
#include <variant>
#include "engine/Callback.h"

using AnalyticsData = std::map<std::string, std::variant<int, double, std::string>>;

// Where features report what players do. Whoever carries the reports on listens to `Tracked` and `PropertySet`.
class GameAnalytics {
public:
	static void TrackEvent(const std::string& eventName, AnalyticsData data = {});
	// What is reported as it is, and concerns nobody else.
	static void LogEvent(const std::string& eventName, const AnalyticsData& data);
	// A balance changed: adds the values before and after, the level and the like.
	static void TrackChange(const std::string& eventName, AnalyticsData data, int before, int change, int after);
	// What is known of every purchase: what kind it is, and where the player is.
	static AnalyticsData PurchaseReport(const std::string& changeType);
	// A level was begun, won or lost: adds where, and how often it was lost.
	static void TrackEventGamePlayOld(const std::string& eventName, AnalyticsData data = {});
	// Only early levels and every tenth, as an event of the level's own.
	static void TrackEventGamePlay(const std::string& eventName, AnalyticsData data = {});

	static void SetProperty(const std::string& property, const std::string& value);
	static void SetPushTag(const std::string& property, const std::string& value);
	static void SetAllUserProperty(const std::string& property, const std::string& value); // both

	static std::string GetUserType(float moneySpent); // "Free" or "Pur12"

	static inline int userId = 0; // as the server knows the player; every report carries it

	// The level that is being played, or was last.
	static inline struct { int region, hotel, level; } current{};
	static std::string GetLevelFormat();      // "001_002_007"
	static std::string GetLevelFormatNew();   // "01_02_0007"
	static std::string GetTrackingLocation(); // "GamePlay" or "Map"

	static inline Signal<const std::string&, const AnalyticsData&> Tracked;
	static inline Signal<const std::string&> Happened;                        // an event's name, for the attribution service
	static inline Signal<const std::string&, const std::string&> PropertySet; // of the analytics service
	static inline Signal<const std::string&, const std::string&> PushTagSet;  // of the push service
};
