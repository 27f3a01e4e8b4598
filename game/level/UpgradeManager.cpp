/*
 * Reads a hotel's upgrade rows once, limits their numbers and answers from that copy which row is
 * in force for a name. Where `auto_upgrade` is 1, the hotel's level alone picks the row; otherwise
 * UpgradeSteps does so from what was bought, and it comes back to GetUpgradeDatas for the rows.
 * Apart from that, a count of losses, kept in memory for all hotels together, helps to decide
 * whether the map opens the upgrades.
 */
#include "game/level/UpgradeManager.h"
#include "engine/Contains.h"
#include "game/base/GamePreviousState.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/HotelFiles.h"
#include "game/level/UpgradeUtils.h"
#include "game/player/GameUtils.h"

static std::map<int, UpgradeConfig> configs;
static int countLoseTime = 0;
static bool showLoseFirstTime = true;

// The file may have been downloaded. A negative price would empty the balance, an endless delivery never let go of its thing, and
// every level shows a dot.
static void MakeSound(UpgradeData& row) {
	constexpr int Longest = 7 * 24 * 3600, MostLevels = 20;
	// A new price has to join this list to get the same limits: -50 becomes 0.
	for (auto amount : {&UpgradeData::costCoin, &UpgradeData::costGem, &UpgradeData::foodPrice, &UpgradeData::foodSadPrice,
			 &UpgradeData::foodAngryPrice, &UpgradeData::checkinPrice, &UpgradeData::checkinSadPrice,
			 &UpgradeData::checkinAngryPrice, &UpgradeData::checkinBonus, &UpgradeData::checkoutPrice,
			 &UpgradeData::checkoutSadPrice, &UpgradeData::checkoutAngryPrice})
		row.*amount = std::clamp(row.*amount, 0, 1'000'000);
	row.timeDelivery = std::clamp(row.timeDelivery, 0, Longest);
	row.level = std::clamp(row.level, 1, MostLevels);
}

// Callers keep pointers into these rows. They stay good when other hotels are added, because a
// std::map doesn't move its entries. A failed read is erased again, so the next call tries the
// file anew instead of finding an empty config.
const UpgradeConfig* UpgradeManager::GetUpgradeDatas(int hotel) {
	auto [known, fresh] = configs.try_emplace(hotel);
	if (!fresh) return &known->second;
	if (!HotelFiles::Read(HotelFiles::PathOf(hotel, "upgrades.json"), known->second)) {
		configs.erase(known);
		return nullptr;
	}
	for (auto& row : known->second.data) MakeSound(row);
	return &known->second;
}

template <class F> static const UpgradeData* FirstOf(const std::vector<UpgradeData>& rows, F&& matches) {
	auto found = std::find_if(rows.begin(), rows.end(), matches);
	return found == rows.end() ? nullptr : &*found;
}

// The best row that the hotel's level has reached.
static const UpgradeData* ByLevelOfHotel(const std::vector<UpgradeData>& rows, const std::string& name, int level) {
	const UpgradeData *best = nullptr, *highest = nullptr;
	for (auto& row : rows) {
		if (row.configName != name) continue;
		if (!highest || row.level > highest->level) highest = &row;
		// `recommend` is the hotel level from which a row counts here. If levels 1, 2 and 3 have
		// 1, 5 and 9, a hotel at level 6 gets level 2.
		if (row.recommend <= level && (!best || row.level > best->level)) best = &row;
	}
	return best ? best : highest;
}

const UpgradeData* UpgradeManager::GetUpgradeData(const std::string& configName, int hotel, int level) {
	if (hotel == -1) hotel = GamePlayManager::currentHotel;
	const UpgradeConfig* config = GetUpgradeDatas(hotel);
	if (!config) return nullptr;
	auto& rows = config->data;
	if (config->auto_upgrade == 1) return ByLevelOfHotel(rows, configName, level == -1 ? GamePlayManager::currentLevel : level);

	const UpgradeData* thing = FirstOf(rows, [&](auto& row) { return row.configName == configName; });
	if (!thing) return nullptr;
	// A hidden thing has the row of the visible one that lists its id: if thing 7 has the target
	// 12, asking for 12 answers with the row in force of 7.
	if (thing->hide == 1)
		for (auto& row : rows)
			if (row.hide != 1 && Contains(row.targetIds, thing->id)) thing = &row;
	// The UpgradeSteps is gone after this line, but the row it refers to belongs to `configs`. The
	// id comes from the same rows, so there is a current level to refer to.
	return &UpgradeSteps(hotel, thing->id).InForce();
}

int UpgradeManager::GetLevelUnlock(const std::string& configName, int hotel) {
	const UpgradeConfig* config = GetUpgradeDatas(hotel == -1 ? GamePlayManager::currentHotel : hotel);
	// The first row of the name is its lowest level, as the levels ascend.
	const UpgradeData* row = config ? FirstOf(config->data, [&](auto& r) { return r.configName == configName; }) : nullptr;
	return row ? row->unlockAt : -1;
}

void UpgradeManager::ResetCountLose() { countLoseTime = 1; }
void UpgradeManager::CountLoseTime() { ++countLoseTime; }
bool UpgradeManager::CanAutoShowUpgrade() {
	int hotel = GamePlayManager::currentHotel, every = TableManager::Get().tableGlobal->countShowUpgrade;
	GamePreviousState last = GamePlayManager::previousState;
	if (DataManager::Get().GetDataHotel(hotel)->Level() < 1) return false;
	if (!GameUtils::IsFeatureUnlocked(TableManager::Get().tableGlobal->upgradeUnlock)) return false;
	if (UpgradeUtils::IsFullUpgrade(hotel) || last == GamePreviousState::None) return false;
	// Something that can be paid and ordered now opens the upgrades even after a win; the count of
	// losses matters only if there is nothing like that.
	if (UpgradeUtils::CanMakeUpgrade(hotel, true)) return true;
	if (last == GamePreviousState::Win) return false;
	// True once while the program runs, whichever hotel it is.
	if (countLoseTime == 1) return std::exchange(showLoseFirstTime, false);
	// With `every` at 3 this is true at 4, 7 and 10. The test for more than 1 comes first, as it
	// also keeps a zero away from the division.
	return every > 1 && countLoseTime > 1 && countLoseTime % every == 1;
}
