/*
 * Prices a turn, takes the coins, draws a field and gives its rewards. The time, count and price
 * of the last turn lie in the common save and are written together, since the next price and the
 * daily reset are worked out from them.
 */
#include "game/quests/wheel/SpinManager.h"
#include "game/base/CurrentHotel.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/Dice.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/quests/wheel/TableSpinWheel.h"

constexpr auto KeyTimeSpin = "tsp", KeyCountSpin = "csp", KeyPriceSpinBefore = "psb";

static const TableSpinWheel& Table() { return *tableSpin; }
static DataCommon& Store() { return DataManager::Get().common; }
static void Save(int count, int price) {
	Store().SetString(KeyTimeSpin, DateTimeUtils::GetStringFormatExact(TimeUtils::GetGameClockTime()));
	Store().SetInt(KeyPriceSpinBefore, price);
	Store().SetInt(KeyCountSpin, count);
}

bool SpinManager::IsThere() { return Table().spinData.size() == Fields; }

int SpinManager::GetPriceToSpin() {
	int count = Store().GetInt(KeyCountSpin);
	if (count < static_cast<int>(Table().price.size())) return std::max(Table().price[std::max(count, 0)], 0);
	// With prices 0, 100, 200 and priceUp 100, the fourth turn costs 200 + 100 * 2 = 400 and the
	// fifth 400 + 100 * 3 = 700.
	int64_t dearer = static_cast<int64_t>(Table().priceUp) * (count - 1); // each step is larger than the one before
	return static_cast<int>(std::clamp<int64_t>(Store().GetInt(KeyPriceSpinBefore) + dearer, 0, INT32_MAX));
}
void SpinManager::CheckResetNewDay() {
	DateTime last;
	// Saving also stamps the present time, so the reset happens once a day. Without a readable
	// time nothing is reset.
	if (DateTimeUtils::TryParseExact(Store().GetString(KeyTimeSpin), last) && !TimeUtils::SecondsLeftOfDay(last)) Save(0, 0);
}

int SpinManager::GetIndexRewardFromRand(int randValue) {
	int field = 0;
	while (field < Fields - 1 && Table().spinData[field].percentTo < randValue) ++field;
	return field;
}
int SpinManager::Spin() {
	int price = GetPriceToSpin(), hotel = HotelDataManager::currentHotel;
	if (!IsThere() || CurrencyManager::GetCoin(hotel) < price) return -1;
	CurrencyManager::CostCoin(hotel, price, {{"change_type", "SpinWheel"}, {"level", 1}, {"location", "Map"}});
	// The price was read before the count goes up, and is kept as the base of the next one.
	Save(Sum(Store().GetInt(KeyCountSpin), 1), price);
	int field = GetIndexRewardFromRand(Dice::Between(0, 99));
	GameUtils::SaveListGameRewardItem(
		Table().spinData[field].rewards, false, {{"change_type", "SPIN_WHEEL"}, {"location", "Map"}});
	return field;
}
