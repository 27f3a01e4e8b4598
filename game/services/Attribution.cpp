/*
 * Writes what an attribution service would be told to the analytics log, as entries called
 * "attribution" with the event's own name inside their data. Purchases, advertisement revenue and
 * plain events all pass through Tell, while OnChanged reports the player's origin to GameAnalytics
 * instead. The check-ins go both ways: they count whole days from a first-open time in the save,
 * and a saved flag for each span of days keeps it from being reported twice.
 */
#include "game/services/Attribution.h"
#include "engine/Preferences.h"
#include "game/base/AnalyticsLog.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"

// Takes the data by value, because it adds its own key: an "event" that the caller had put in
// would be overwritten.
static void Tell(const std::string& eventToken, AnalyticsData data = {}) {
	data["event"] = eventToken;
	AnalyticsLog::WriteEvent("attribution", data);
}
void Attribution::TrackEvent(const std::string& eventToken) { Tell(eventToken); }

// The practice service knows at the first start already that nobody has advertised.
void Attribution::DoStart() {
	constexpr const char* Known = "attribution_known";
	// A preference remembers that the source was told, so later starts return here and the
	// campaign properties aren't sent again.
	if (Preferences::GetInt(Known)) return;
	Preferences::SetInt(Known, 1);
	OnChanged({.trackerName = "Organic", .network = "Organic"});
}
void Attribution::OnChanged(const Source& source) {
	GameAnalytics::TrackEvent("Campaign_Details",
		{{"trackerName", source.trackerName}, {"network", source.network}, {"campaign", source.campaign},
			{"adgroup", source.adgroup}, {"creative", source.creative}, {"clickLabel", source.clickLabel},
			{"trackerToken", source.trackerToken}, {"costCurrency", source.costCurrency}, {"costType", source.costType}});
	GameAnalytics::SetProperty("USER_ADS_CAMPAIGN", source.campaign);
	GameAnalytics::SetProperty("USER_TRACK_NAME", source.trackerName);
}

void Attribution::TrackingAutoEvent(const std::string& event) {
	auto& rows = TableManager::Get().tableEventTracking->configs;
	// The first row with this name decides. If the table lists an event twice, the second row is
	// ignored, even if the first one is switched off.
	auto row = std::find_if(rows.begin(), rows.end(), [&](auto& each) { return each.firebase_event == event; });
	if (row != rows.end() && row->enable_track == 1) TrackEvent(row->adjust_event);
}

void Attribution::TrackBuyIAPEvent_AfterTax(
	double price, const std::string& currencyCode, const std::string& productId, const std::string& transactionId) {
	// The transaction's id goes out twice, since it also serves as the purchase token.
	Tell("purchase",
		{{"revenue", price}, {"currency", currencyCode}, {"product_id", productId}, {"transaction_id", transactionId},
			{"purchase_token", transactionId}});
}
void Attribution::TrackAdRevenue(
	double revenue, const std::string& network, const std::string& unit, const std::string& placement) {
	Tell("ad_revenue",
		{{"source", "practice films"}, {"revenue", revenue}, {"currency", "USD"}, {"network", network}, {"unit", unit},
			{"placement", placement}});
}

// ---- check-ins

static int64_t DaysSinceFirstOpen() {
	constexpr const char* FirstOpen = "first_open_time";
	DataCommon& common = DataManager::Get().common;
	DateTime now = TimeUtils::GetGameClockTime(), first;
	// The first call stores the present moment, so it yields day 0. Later calls leave the stored
	// time alone, or the days would never add up.
	if (common.GetString(FirstOpen).empty()) common.SetString(FirstOpen, DateTimeUtils::GetStringFormatExact(now));
	DateTimeUtils::TryParseExact2(common.GetString(FirstOpen), first);
	// Full spans of 86400 seconds, not calendar days: who came at 23:00 is still on day 0 at 22:00
	// the next evening, and 200000 seconds make day 2.
	return (now - first) / 86400;
}
static void CheckIn(SavedInt& done, int64_t from, int64_t to, const std::string& eventToken, const std::string& event) {
	int64_t days = DaysSinceFirstOpen();
	// Both limits belong to the span, so 2 days and 23 hours still fall into 0 to 2.
	if (done != 0 || days < from || days > to) return;
	Attribution::TrackEvent(eventToken);
	GameAnalytics::TrackEvent(event);
	done = 1;
}
void Attribution::TrackCheckIn() {
	DataCommon& common = DataManager::Get().common;
	// The spans don't overlap, so one call reports at most one of them. From day 8 on neither
	// fits, and a span that the player missed stays unreported.
	CheckIn(common.CheckinD02, 0, 2, "check_in_0_2", "Checkin_D0_2");
	CheckIn(common.CheckinD37, 3, 7, "check_in_3_7", "Checkin_D3_7");
}
