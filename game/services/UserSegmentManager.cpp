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
