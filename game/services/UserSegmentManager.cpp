#include "game/services/UserSegmentManager.h"
#include <sstream>
#include "game/base/GameAnalytics.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"

void UserSegmentManager::CountIAPBuy(float dollars) {
	DataCurrency& player = DataManager::Get().currency;
	if (player.TotalBuyIAP == 0) {
		DataManager::Get().common.BuyFirstTime = 1;
		FirstBuy();
	}
	player.TotalBuyIAP += 1;
	auto cents = std::lround(player.TotalMoneySpent * 100) + std::lround(dollars * 100); // a sum of fractions would drift
	player.TotalMoneySpent = static_cast<float>(cents) / 100;

	GameAnalytics::SetAllUserProperty("TOTAL_IAP", std::to_string(player.TotalBuyIAP));
	std::ostringstream total;
	total << player.TotalMoneySpent;
	GameAnalytics::SetProperty("TOTAL_MONEY_SPENT", total.str());
}

static void CountView(SavedInt DataCurrency::*counter, double dollars) {
	DataCurrency& player = DataManager::Get().currency;
	player.*counter += 1;
	player.TotalAdsRevenue = player.TotalAdsRevenue + static_cast<float>(dollars);
	std::string views;
	for (auto each : {&DataCurrency::TotalWatchAds, &DataCurrency::TotalWatchAdsInter, &DataCurrency::TotalWatchAdsAppOpen,
			 &DataCurrency::TotalWatchAdsFree})
		views += (views.empty() ? "" : "|") + std::to_string(player.*each);
	GameAnalytics::SetAllUserProperty("TOTAL_ADS_NEW", views);
}
void UserSegmentManager::CountAdsRewardView(double dollars) { CountView(&DataCurrency::TotalWatchAds, dollars); }
void UserSegmentManager::CountAdsInterstitialView(double dollars) { CountView(&DataCurrency::TotalWatchAdsInter, dollars); }
