#include "game/upgrades/UpgradeSteps.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/TimeUtils.h"
#include "game/data/DataManager.h"
#include "game/level/UpgradeManager.h"

UpgradeSteps::UpgradeSteps(int hotel, int id) {
	auto saved = DataManager::Get().GetDataHotel(hotel)->upgrade.GetModel(id);
	for (auto& row : UpgradeManager::GetUpgradeDatas(hotel)->data) {
		if (row.id != id) continue;
		max = &row;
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
