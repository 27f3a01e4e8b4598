/*
 * Works out from a hotel's rows and its save where one thing stands. The constructor finds the
 * levels around the saved one, then sets the state from the delivery time; the other methods only
 * read what it found. The result is a snapshot, so a countdown needs a new object to move on.
 */
#include "game/level/UpgradeSteps.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/level/UpgradeManager.h"
#include "game/player/GameUtils.h"

// Watched videos have worn down the value of its delivery.
static bool IsWornDown(const UpgradeData& level, int videos) {
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	if (table.enableWatchAdsDouble != 0 || level.timeDelivery < 1) return false;
	// If a video takes off 30, a value of 50 is worn down by two videos, not by one. A value of 0
	// never counts as worn down.
	auto worn = [videos](int value, int64_t byEach) { return value >= 1 && value <= videos * byEach; };
	return worn(level.gemDelivery, table.upgradeGemCostDecrease) || worn(level.coinDelivery, table.upgradeCoinCostDecrease);
}

UpgradeSteps::UpgradeSteps(int hotel, int id) {
	const UpgradeConfig* config = UpgradeManager::GetUpgradeDatas(hotel);
	if (!config) return;
	DataHotel& save = *DataManager::Get().GetDataHotel(hotel);
	auto saved = save.upgrade.GetModel(id);
	for (auto& row : config->data) {
		if (row.id != id) continue;
		if (!max || row.level > max->level) max = &row;
		// Needs ascending levels. With 1, 2, 3 and a saved 2, `prev` is 1, `current` 2 and `next`
		// 3. With a saved 0 the first row is both `prev` and `current`.
		if (!current || row.level <= saved->level)
			prev = current ? current : &row, current = &row;
		else if (!next)
			next = &row;
	}
	if (!current) return;
	if (!next) next = current;

	DateTime delivery, now = WaitClock::Now();
	isOrdered = saved->claim_dv == 0 && DateTimeUtils::TryParseExact(saved->time_dv, delivery);
	// The time of the order is the delivery less its duration. If the clock was set back since
	// then, the whole wait starts again from now and is saved.
	if (isOrdered && WaitClock::WasSetBackSince(delivery + -current->timeDelivery)) {
		delivery = now + current->timeDelivery;
		saved->time_dv = DateTimeUtils::GetStringFormatExact(delivery);
		save.upgrade.SaveModel(saved);
	}
	bool isThere = delivery <= now || IsWornDown(*current, saved->w_ad);
	// A lock goes before an order. Something with `unlockAt` 5 is open from a saved level of 4, as
	// that is when level 5 is next.
	if (save.Level() < current->unlockAt - 1)
		state = Upgrade_State::Lock;
	else if (isOrdered)
		state = isThere ? Upgrade_State::NotClaim : Upgrade_State::Count_Down;
	else
		state = next == current ? Upgrade_State::Full : Upgrade_State::Available;
	if (state == Upgrade_State::Count_Down) secondsLeft = static_cast<int>(std::min<int64_t>(delivery - now, INT32_MAX));
}

// Needs a thing that exists, as the levels are null otherwise. A level without delivery time
// counts even before it is claimed.
const UpgradeData& UpgradeSteps::InForce() const { return isOrdered && current->timeDelivery >= 1 ? *prev : *current; }

std::string UpgradeSteps::TimeLeft() const {
	return GameUtils::GetTimeString(secondsLeft < 3600 ? "%mm:%ss" : "%hh:%mm:%ss", secondsLeft);
}
float UpgradeSteps::Progress() const {
	// At least 1, so that a delivery at once doesn't divide by zero. With 15 of 60 seconds left
	// this gives 0.75.
	float whole = static_cast<float>(std::max(current->timeDelivery, 1));
	return std::clamp(1 - static_cast<float>(secondsLeft) / whole, 0.f, 1.f);
}
