/*
 * Answers questions about a hotel's upgrades as a whole. GetItems builds the UpgradeSteps of each
 * visible thing, and the other questions look through that list; only the recommendation goes
 * through the single rows first. Nothing is kept between calls, so each answer fits the save and
 * the coins of that moment.
 */
#include "game/level/UpgradeUtils.h"
#include <set>
#include "engine/Localisation.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/UpgradeManager.h"
#include "game/player/CurrencyManager.h"

static const std::vector<UpgradeData>& RowsOf(int hotel) {
	// Static, because a reference to it is returned; a hotel without config is then just an empty
	// loop.
	static const std::vector<UpgradeData> none;
	const UpgradeConfig* config = UpgradeManager::GetUpgradeDatas(hotel);
	return config ? config->data : none;
}
std::vector<UpgradeSteps> UpgradeUtils::GetItems(int hotel) {
	std::vector<UpgradeSteps> items;
	// A thing has a row for each of its levels. Its first row puts it on the list, later ones with
	// the same id are passed over.
	std::set<int> known;
	for (auto& row : RowsOf(hotel))
		if (row.hide != 1 && known.insert(row.id).second) items.emplace_back(hotel, row.id);
	return items;
}

bool UpgradeUtils::CanMakeUpgrade(int hotel, bool atOnce) {
	std::vector<UpgradeSteps> items = GetItems(hotel);
	return std::any_of(items.begin(), items.end(), [=](auto& item) {
		// `next` is `current` at the highest level, where nothing is left to pay for. Without
		// `atOnce` a thing on delivery counts too, with the level after the one on its way.
		if (item.state == Upgrade_State::Lock || item.next == item.current) return false;
		if (atOnce && item.state != Upgrade_State::Available) return false;
		return item.next->costCoin <= CurrencyManager::GetCoin(hotel) && item.next->costGem <= CurrencyManager::GetGem();
	});
}
bool UpgradeUtils::IsFullUpgrade(int hotel) {
	std::vector<UpgradeSteps> items = GetItems(hotel);
	// std::all_of is true for an empty list, so a hotel without upgrades has to be ruled out
	// first.
	return !items.empty() && std::all_of(items.begin(), items.end(), [](auto& item) {
		// A highest level that was delivered but not claimed yet counts as full.
		return item.current == item.max && item.state != Upgrade_State::Count_Down;
	});
}

const UpgradeData* UpgradeUtils::FindRecommendData(int hotel) {
	DataHotel& save = *DataManager::Get().GetDataHotel(hotel);
	const UpgradeData* best = nullptr;
	for (auto& row : RowsOf(hotel)) {
		if (row.hide == 1 || row.recommend == 0 || row.level <= save.upgrade.GetModel(row.id)->level) continue;
		// Of rows with equal `recommend` the earlier one stays. The lock is reckoned as in
		// UpgradeSteps.
		if (save.Level() >= row.unlockAt - 1 && (!best || row.recommend < best->recommend)) best = &row;
	}
	if (best) return best;
	// With no row left to recommend, the first thing on delivery takes its place.
	for (auto& item : GetItems(hotel))
		if (item.state == Upgrade_State::Count_Down) return item.current;
	return nullptr;
}

std::vector<const UpgradeData*> UpgradeUtils::GetListItemsNeedClaim(int hotel) {
	std::vector<const UpgradeData*> waiting;
	for (auto& item : GetItems(hotel))
		if (item.state == Upgrade_State::NotClaim) waiting.push_back(item.current);
	return waiting;
}

static std::string TermOf(int hotel, int itemId, const char* kind) {
	const UpgradeConfig* config = UpgradeManager::GetUpgradeDatas(hotel);
	// Hotel 3, item 12 and the prefix "x_" give "Upgrade/x_upgr_3_12".
	return "Upgrade/" + (config ? config->prefix_multi : "") + kind + std::to_string(hotel) + "_" + std::to_string(itemId);
}
std::string UpgradeUtils::GetItemNameI18N(int hotel, int itemId) { return Localisation::Term(TermOf(hotel, itemId, "upgr_")); }
std::string UpgradeUtils::GetItemDescriptionTerm(int hotel, int itemId) { return TermOf(hotel, itemId, "upgr_des_"); }
