#include "game/level/UpgradeUtils.h"
#include <set>
#include "engine/Localisation.h"
#include "game/core/CurrencyManager.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/TimeUtils.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/UpgradeManager.h"

static const std::vector<UpgradeData>& RowsOf(int hotel) {
	static const std::vector<UpgradeData> none;
	const UpgradeConfig* config = UpgradeManager::GetUpgradeDatas(hotel);
	return config ? config->data : none;
}
static std::shared_ptr<UpgradeModel> SavedOf(int hotel, int id) {
	return DataManager::Get().GetDataHotel(hotel)->upgrade.GetModel(id);
}
static bool IsOpen(int hotel, const UpgradeData& row) {
	return DataManager::Get().GetDataHotel(hotel)->Level() >= row.unlockAt - 1;
}
static const UpgradeData* RowOf(int hotel, int id, int level) {
	for (auto& row : RowsOf(hotel))
		if (row.id == id && row.level == level) return &row;
	return nullptr;
}
static bool IsOnItsWay(const UpgradeModel& saved) {
	DateTime delivery;
	return saved.claim_dv == 0 && DateTimeUtils::TryParseExact(saved.time_dv, delivery) &&
		delivery > TimeUtils::GetGameClockTime();
}

Upgrade_State UpgradeUtils::GetUpgradeStateEnum(int hotel, const UpgradeData& current, const UpgradeData& next) {
	if (!IsOpen(hotel, current)) return Upgrade_State::Lock;
	if (IsOnItsWay(*SavedOf(hotel, current.id))) return Upgrade_State::Count_Down;
	return current.level == next.level ? Upgrade_State::Full : Upgrade_State::Available;
}

bool UpgradeUtils::CanMakeUpgrade(int hotel, bool checkEnoughCoinGem) {
	for (auto& row : RowsOf(hotel)) {
		if (row.hide == 1 || !IsOpen(hotel, row)) continue;
		const UpgradeData* next = RowOf(hotel, row.id, SavedOf(hotel, row.id)->level + 1);
		if (!next) continue;
		if (!checkEnoughCoinGem) return true;
		if (next->costCoin <= CurrencyManager::GetCoin(hotel) && next->costGem <= CurrencyManager::GetGem()) return true;
	}
	return false;
}

bool UpgradeUtils::IsFullUpgrade(int hotel, bool checkDeliveryTime) {
	auto& rows = RowsOf(hotel);
	return !rows.empty() && std::none_of(rows.begin(), rows.end(), [&](auto& row) {
		if (row.hide == 1) return false;
		auto saved = SavedOf(hotel, row.id);
		return row.level > saved->level || (checkDeliveryTime && IsOnItsWay(*saved));
	});
}

const UpgradeData* UpgradeUtils::FindRecommendData(int hotel) {
	const UpgradeData *best = nullptr, *delivered = nullptr;
	for (auto& row : RowsOf(hotel)) {
		if (row.hide == 1) continue;
		auto saved = SavedOf(hotel, row.id);
		if (!delivered && IsOnItsWay(*saved)) delivered = &row;
		if (row.recommend == 0 || row.level <= saved->level || !IsOpen(hotel, row)) continue;
		if (!best || row.recommend < best->recommend) best = &row;
	}
	return best ? best : delivered;
}

static bool WornDown(int value, int videos, int byEach) { return value >= 1 && value - videos * byEach <= 0; }

std::vector<const UpgradeData*> UpgradeUtils::GetListItemsNeedClaim(int hotel) {
	const TableGlobal& table = *TableManager::Get().tableGlobal;
	std::vector<const UpgradeData*> waiting;
	std::set<int> handled;
	for (auto& first : RowsOf(hotel)) {
		if (!IsOpen(hotel, first) || !handled.insert(first.id).second) continue;
		auto saved = SavedOf(hotel, first.id);
		const UpgradeData* row = RowOf(hotel, first.id, saved->level);
		DateTime delivery;
		if (!row || saved->claim_dv == 1 || !DateTimeUtils::TryParseExact(saved->time_dv, delivery)) continue;
		bool byVideos = table.enableWatchAdsDouble == 0 && row->timeDelivery >= 1 &&
			(WornDown(row->gemDelivery, saved->w_ad, table.upgradeGemCostDecrease) ||
				WornDown(row->coinDelivery, saved->w_ad, table.upgradeCoinCostDecrease));
		if (byVideos || delivery <= TimeUtils::GetGameClockTime()) waiting.push_back(row);
	}
	return waiting;
}

static std::string TermOf(int hotel, int itemId, const char* kind) {
	const UpgradeConfig* config = UpgradeManager::GetUpgradeDatas(hotel);
	return "Upgrade/" + (config ? config->prefix_multi : "") + kind + std::to_string(hotel) + "_" + std::to_string(itemId);
}
std::string UpgradeUtils::GetItemNameI18N(int hotel, int itemId) { return Localisation::Term(TermOf(hotel, itemId, "upgr_")); }
std::string UpgradeUtils::GetItemDescriptionTerm(int hotel, int itemId) { return TermOf(hotel, itemId, "upgr_des_"); }
