/*
 * Prices, orders, hurries and claims upgrades by changing an item's saved model and the player's
 * coins and gems. The answer of PriceOf goes to Buy, which stores the new level and its arrival
 * time. SpeedUp and SpeedUpByVideo change that time, and Claim marks the delivery as taken. Buy
 * and both speed-ups read the state through UpgradeSteps first and do nothing if it doesn't fit.
 * Events and the two signals then tell the rest of the game.
 */
#include "game/upgrades/UpgradeShop.h"
#include <set>
#include "game/base/DateTimeUtils.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/Deeds.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/MapEvents.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeSteps.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/services/AllAdsManager.h"

// Converting a double beyond the range of int is undefined, so the number is limited first; a
// negative one becomes 0.
static int Clamped(double number) { return static_cast<int>(std::clamp<double>(number, 0, std::numeric_limits<int>::max())); }

static AnalyticsData Report(const char* change, int id) {
	AnalyticsData report = GameAnalytics::PurchaseReport(change);
	report["detail"] = id;
	return report;
}
static void Pay(int hotel, int coins, int gems, const AnalyticsData& report) {
	if (gems > 0) CurrencyManager::CostGem(gems, report);
	if (coins > 0) CurrencyManager::CostCoin(hotel, coins, report);
}

std::optional<UpgradeShop::Price> UpgradeShop::PriceOf(int hotel, const UpgradeData& level) {
	int coins = CurrencyManager::GetCoin(hotel);
	if (coins >= level.costCoin) return Price{.coins = level.costCoin, .gems = level.costGem};
	int rate = TableManager::Get().tableGlobal->GetUpgradeExchangeRate(hotel);
	// The rate is a divisor below. Without a usable one there is no price at all, and the caller
	// has to handle that.
	if (rate < 1) {
		Log::Error("table_global: exchangeRateUpgrade of hotel " + std::to_string(hotel) + " is below 1");
		return std::nullopt;
	}
	int missing = level.costCoin - coins;
	// Say the level costs 1000 coins and 2 gems, the player has 400 coins and the rate is 250. The
	// 600 missing coins make 2.4, rounded up to 3, so the price is 400 coins and 5 gems. Dividing
	// as int would lose the fraction before the rounding.
	return Price{.coins = coins, .gems = Clamped(std::ceil(double(missing) / rate) + level.costGem), .missingCoins = missing};
}

bool UpgradeShop::Buy(int hotel, const UpgradeData& level, const Price& price) {
	UpgradeSteps steps(hotel, level.id);
	// Compares addresses, so `level` must be the very row that UpgradeSteps points to, not a copy.
	// After a purchase the state or the next row has changed, and a second call with the same
	// level ends here.
	if (steps.state != Upgrade_State::Available || steps.next != &level) return false;
	// The price may come from a popup that has been open for a while, so the money is counted
	// again.
	if (CurrencyManager::GetGem() < price.gems || CurrencyManager::GetCoin(hotel) < price.coins) return false;

	auto& upgrades = DataManager::Get().GetDataHotel(hotel)->upgrade;
	auto saved = upgrades.GetModel(level.id);
	saved->level = level.level;
	// Left over from the level before: a claim_dv still at 1 would mark the new delivery as
	// claimed already.
	saved->claim_dv = saved->w_ad = 0;
	saved->time_dv = WaitClock::In(level.timeDelivery);
	upgrades.SaveModel(saved);
	AnalyticsData report = Report("UPGRADE", level.id);
	report["is_convert"] = price.missingCoins > 0 ? "1" : "0";
	Pay(hotel, price.coins, price.gems, report);
	DataManager::Get().CountUpgradeMade(hotel);
	Bought(hotel, level);
	// Fired after the payment, so listeners such as the dot on the upgrades button judge by the
	// money that is left.
	EventManager::Fire(UpgradeItemEvent{level.id, level.configName, hotel, level.level});
	return true;
}

int UpgradeShop::SpeedUpPrice(int secondsLeft) {
	if (TutorialMapManager::IsRunning("mtut_lv8")) return 0; // where the player learns it
	// One gem for every 900 seconds begun: 900 seconds cost 1, 901 cost 2. The price never falls
	// below 1 here, even with no time left.
	if (AllAdsManager::GetRules().enableWatchAdsDouble == 1) return secondsLeft > 0 ? (secondsLeft - 1) / 900 + 1 : 1;
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	// Cuts the price to thousandths of a gem, then rounds it up to whole gems. At 2 gems per 600
	// seconds, 450 seconds give 1.5 and cost 2, while 3.0004 would cost 3 and not 4. A period of 0
	// or less makes the part free instead of dividing by it.
	auto part = [](double seconds, double gems, double every) {
		return every > 0 ? std::ceil(std::floor(gems * 1000 * std::max(seconds, 0.) / every) / 1000) : 0;
	};
	// The time up to the limit is charged at the high rate and the rest at the low one. With a
	// limit of 3600 and 5000 seconds left, that is 3600 and 1400. Each part is rounded up by
	// itself.
	int near = std::min(secondsLeft, table.timeLimitGemHighDelivery);
	return Clamped(part(near, table.gemHighDelivery, table.timeApplyGemHighDelivery) +
		part(double(secondsLeft) - near, table.gemLowDelivery, table.timeApplyGemLowDelivery));
}

bool UpgradeShop::SpeedUp(int hotel, int id) {
	UpgradeSteps steps(hotel, id);
	int gems = SpeedUpPrice(steps.secondsLeft);
	if (steps.state != Upgrade_State::Count_Down || CurrencyManager::GetGem() < gems) return false;
	auto& upgrades = DataManager::Get().GetDataHotel(hotel)->upgrade;
	auto saved = upgrades.GetModel(id);
	saved->time_dv = DateTimeUtils::GetStringFormatExact({});
	upgrades.SaveModel(saved);
	Pay(hotel, 0, gems, Report("UPGRADE_SPEED_UP", id));
	return true;
}

int UpgradeShop::VideoTime(int secondsLeft) {
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	// Above the threshold a video takes half: of 1001 seconds, 500. Otherwise it takes a fixed
	// time, cut to what is left, so SpeedUpByVideo never sets a negative wait.
	bool halves = table.enableWatchAdsDouble == 1 && secondsLeft > table.upgradeTimeEndWatchAdsDouble;
	return std::min(halves ? secondsLeft / 2 : table.upgradeTimeDecrease, secondsLeft);
}
void UpgradeShop::SpeedUpByVideo(int hotel, int id) {
	UpgradeSteps steps(hotel, id);
	if (steps.state != Upgrade_State::Count_Down) return; // it came meanwhile
	auto& upgrades = DataManager::Get().GetDataHotel(hotel)->upgrade;
	auto saved = upgrades.GetModel(id);
	saved->w_ad += 1;
	saved->time_dv = WaitClock::In(steps.secondsLeft - VideoTime(steps.secondsLeft));
	upgrades.SaveModel(saved);
	EventManager::Fire(SpeedUpAdsUpgradeEvent{id});
}

void UpgradeShop::Claim(int hotel, const UpgradeData& level) {
	auto& upgrades = DataManager::Get().GetDataHotel(hotel)->upgrade;
	auto saved = upgrades.GetModel(level.id);
	Deeds::Count();
	saved->claim_dv = 1;
	saved->w_ad = 0;
	// Saved before the events go out, because their listeners read the state again and may look
	// for the next delivery.
	upgrades.SaveModel(saved);

	EventManager::Fire(UpgradeUpdateUiEvent{level.id, level.configName});
	// Other items named as targets of this one get an update too. Erasing an id once it is found
	// gives each target a single event, even if several rows carry that id.
	std::set<int> followers(level.targetIds.begin(), level.targetIds.end());
	if (const UpgradeConfig* config = UpgradeManager::GetUpgradeDatas(hotel))
		for (auto& row : config->data)
			if (followers.erase(row.id)) EventManager::Fire(UpgradeUpdateUiEvent{row.id, row.configName});
	Claimed(hotel, level);
	EventManager::Fire(UpgradeItemEvent{level.id, level.configName, hotel, level.level});
}
