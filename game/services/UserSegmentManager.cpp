/*
 * Adds up purchases, watched advertisements and days of play in the save, and sorts the player
 * into a segment by these totals. Each purchase or view updates its totals, sends them as user
 * properties and then checks whether the player's worth has passed a limit for his country.
 * CheckResetNewDay counts a day when the stored one is over. CheckChangeSegment works the segment
 * out afresh and reports it only if it differs from the saved one.
 */
#include "game/services/UserSegmentManager.h"
#include <sstream>
#include "game/base/DateTimeUtils.h"
#include "game/base/GameAnalytics.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/net/DataLoginUtils.h"

// ---- what he brought in

// Each country has its own limits, and each is reported once on a device.
static void TrackTopLTV() {
	DataCurrency& player = DataManager::Get().currency;
	std::string country = DataLoginUtils::PlayerCountry.Get();
	const TopLTVData* limits = TableManager::Get().tableTopLTV->GetTopLTV(country);
	if (!limits) return;
	double total = static_cast<double>(player.TotalAdsRevenue) + player.TotalMoneySpent;
	// From the lowest tier to the highest, so that the property ends on the best one reached. With
	// limits of 5, 10 and 20, a total of 12 reports "30" and "20" in one go and leaves TOP_20.
	for (auto& [tier, limit] :
		{std::pair("30", limits->top_30), std::pair("20", limits->top_20), std::pair("10", limits->top_10)}) {
		// The preference's key holds tier and country, so a player whose country changes can be
		// reported again under the new one.
		std::string event = "Top_" + std::string(tier) + "_LTV", told = event + country;
		if (total < limit || Preferences::GetInt(told) == 1) continue;
		GameAnalytics::TrackEvent(event, {{"platform", "android"}, {"country", country}, {"total_ltv", total}});
		GameAnalytics::SetProperty("TOP_LTV", "TOP_" + std::string(tier));
		Preferences::SetInt(told, 1);
	}
}

void UserSegmentManager::CountIAPBuy(float dollars) {
	DataCurrency& player = DataManager::Get().currency;
	// Listeners to FirstBuy run before the totals rise, so they still see a count of 0.
	if (player.TotalBuyIAP == 0) {
		DataManager::Get().common.BuyFirstTime = 1;
		FirstBuy();
	}
	player.TotalBuyIAP += 1;
	// For example, 4.99 and 0.99 become 499 + 99 = 598 cents, and 5.98 is stored.
	auto cents = std::lround(player.TotalMoneySpent * 100) + std::lround(dollars * 100); // a sum of fractions would drift
	player.TotalMoneySpent = static_cast<float>(cents) / 100;

	GameAnalytics::SetAllUserProperty("TOTAL_IAP", std::to_string(player.TotalBuyIAP));
	std::ostringstream total;
	// A stream writes 5.98 as "5.98", where std::to_string would give "5.980000".
	total << player.TotalMoneySpent;
	GameAnalytics::SetProperty("TOTAL_MONEY_SPENT", total.str());
	TrackTopLTV();
}

// The pointer to a member picks which counter rises, while the revenue of all kinds goes into one
// sum.
static void CountView(SavedInt DataCurrency::*counter, double dollars) {
	DataCurrency& player = DataManager::Get().currency;
	player.*counter += 1;
	player.TotalAdsRevenue = player.TotalAdsRevenue + static_cast<float>(dollars);
	std::string views;
	// The report has four places in a fixed order, such as "12|3|0|1", whichever counter has just
	// changed.
	for (auto each : {&DataCurrency::TotalWatchAds, &DataCurrency::TotalWatchAdsInter, &DataCurrency::TotalWatchAdsAppOpen,
			 &DataCurrency::TotalWatchAdsFree})
		views += (views.empty() ? "" : "|") + std::to_string(player.*each);
	GameAnalytics::SetAllUserProperty("TOTAL_ADS_NEW", views);
	TrackTopLTV();
}
void UserSegmentManager::CountAdsRewardView(double dollars) {
	Deeds::Count();
	CountView(&DataCurrency::TotalWatchAds, dollars);
}
void UserSegmentManager::CountAdsInterstitialView(double dollars) { CountView(&DataCurrency::TotalWatchAdsInter, dollars); }

// ---- the days on which he plays

static constexpr const char *Days = "login_day_count", *Today = "usr_seg_today";

int UserSegmentManager::GetDailyLoginCount() { return DataManager::Get().common.GetInt(Days, 0); }

void UserSegmentManager::CheckResetNewDay() {
	DataCommon& common = DataManager::Get().common;
	std::string last = common.GetString(Today);
	// Seconds are left only while the stored day still runs, so further calls on the same day
	// change nothing.
	if (DateTimeUtils::SecondsLeftOfDay(last)) return;
	common.SetString(Today, DateTimeUtils::GetStringFormatExact(TimeUtils::GetGameClockTime()));
	if (last.empty()) return; // the first one
	// The very first day only stores its date. The count starts from -1, so the second day stores
	// 0 and the third 1.
	common.SetInt(Days, common.GetInt(Days, -1) + 1);
	GameAnalytics::SetAllUserProperty(Days, std::to_string(common.GetInt(Days)));
}

// ---- what kind of player he is

static std::string GetTier() {
	std::string code = Preferences::GetText(DataLoginUtils::PlayerCountryCode.entry); // empty until somebody has told it
	if (code.empty()) return "UNKNOWN";
	// The table is searched in lower case. The characters go through unsigned char because tolower
	// isn't defined for negative values.
	std::transform(code.begin(), code.end(), code.begin(), [](unsigned char c) { return tolower(c); });
	const CountryData* country = TableManager::Get().tableCountry->getCountry(code);
	// A country that the table doesn't know counts as tier 4, while a code that nobody has told
	// yet stays "UNKNOWN".
	return std::to_string(country ? country->tier : 4);
}

std::string UserSegmentManager::GetCurrentUserSegment() {
	DataCurrency& player = DataManager::Get().currency;
	float spent = player.TotalMoneySpent;
	int bought = player.TotalBuyIAP, videos = player.TotalWatchAds, days = GetDailyLoginCount();
	bool isNew = days <= 3, isOld = days >= 8;
	// The first line that fits wins, so the order matters. Having spent 45 makes a whale on day 2,
	// but only a minnow on day 5. Having spent 65 makes a whale with 3 purchases, but not with 5.
	if (spent >= 80 || (spent >= 60 && bought < 4) || (spent >= 40 && isNew)) return "IAP_WHALE";
	if (spent >= 60 || (spent >= 10 && isNew)) return "IAP_DOPHIL";
	if (bought > 0) return "IAP_MINNOW";
	// Only players without a purchase get this far. The limits rise with the days: 45 videos are
	// SPAM_ADS up to day 3, but EXPLORE_GAME from day 4 on.
	if (videos >= (isNew ? 41 : isOld ? 101 : 81)) return "SPAM_ADS";
	if (videos >= (isNew ? 20 : isOld ? 60 : 50)) return "ADDICTED_ADS";
	if (videos >= (isNew ? 5 : isOld ? 30 : 20)) return "EXPLORE_GAME";
	// With few videos, the country's tier names the player only while the count of days is 0 or 1.
	return days >= 2 ? "None-Value" : "TIER_" + GetTier();
}
bool UserSegmentManager::CheckChangeSegment() {
	SavedText& known = DataManager::Get().common.UserSegment;
	std::string segment = GetCurrentUserSegment();
	if (segment == std::string(known)) return false;
	known = segment;
	GameAnalytics::SetAllUserProperty("USER_SEGMENT", segment);
	return true;
}
