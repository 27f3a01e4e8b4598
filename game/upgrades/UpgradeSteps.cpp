/*
 * Finds an upgrade's rows around its saved level, then works out the state of its delivery and the
 * seconds left. Both steps need the rows of one id to be listed by rising level.
 */
#include "game/upgrades/UpgradeSteps.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/GameUtils.h"
#include "game/core/TimeUtils.h"
#include "game/data/DataManager.h"
#include "game/level/UpgradeManager.h"

UpgradeSteps::UpgradeSteps(int hotel, int id) {
	auto saved = DataManager::Get().GetDataHotel(hotel)->upgrade.GetModel(id);
	for (auto& row : UpgradeManager::GetUpgradeDatas(hotel)->data) {
		if (row.id != id) continue;
		max = &row;
		// With rows 1, 2, 3 and level 2 saved, row 1 becomes prev, row 2 current and row 3 next.
		// The first row is taken whatever its level: at level 0 it is prev, current and next at
		// once.
		if (!current || row.level <= saved->level) prev = current ? current : &row, current = &row;
		if (row.level == saved->level + 1) next = &row;
	}
	if (!next) next = current;

	state = UpgradeUtils::GetUpgradeStateEnum(hotel, *current, *next);
	DateTime delivery;
	bool ordered = saved->claim_dv == 0 && DateTimeUtils::TryParseExact(saved->time_dv, delivery);
	if (state == Upgrade_State::Count_Down)
		secondsLeft = static_cast<int>(delivery - TimeUtils::GetGameClockTime());
	else if (ordered && state != Upgrade_State::Lock)
		state = Upgrade_State::NotClaim;
}

std::string UpgradeSteps::TimeLeft() const {
	return GameUtils::GetTimeString(secondsLeft < 3600 ? "%mm:%ss" : "%hh:%mm:%ss", secondsLeft);
}
float UpgradeSteps::Progress() const {
	// At least 1, so that a row without a delivery time doesn't divide by zero.
	float whole = static_cast<float>(std::max(current->timeDelivery, 1));
	return std::clamp(1 - static_cast<float>(secondsLeft) / whole, 0.f, 1.f);
}
