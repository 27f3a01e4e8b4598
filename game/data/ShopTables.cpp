/*
 * Fills the shop's tables from their files, corrects some of them right after reading, and looks
 * up single rows. The corrections belong to ReadShopTables, so later code finds the rows already
 * filtered and the booster numbers at zero or above. The lookups return pointers into the lists,
 * which hold only until a list changes.
 */
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/data/TableReader.h"

static void DropEmptyPacks(auto& packs) {
	std::erase_if(packs, [](auto& pack) { return pack.rewards.empty(); });
}

void TableManager::ReadShopTables(const TableReader& read) {
	read(tableBundleItem, "table_bundle", &TableBundleItem::configs);
	read(tableIAPItem, "table_iap_item", &TableIAPItem::configs);
	read(tableIAP, "table_iap", &TableIAP::configs);
	read(tableBooster, "table_booster", &TableBooster::datas);
	for (auto& booster : tableBooster->datas) { // a negative price would fill the purse, and a negative number take helpers away
		// Member pointers let one line treat all four fields: a cost of -5 becomes 0, a quantity
		// of 3 stays 3.
		for (auto number : {&BoostData::cost, &BoostData::quantity, &BoostData::cost_shop, &BoostData::quantity_shop})
			booster.*number = std::max(booster.*number, 0);
	}
	read(tableIAPSmall, "table_iap_small");
	// A bundle without rewards stays if its bundle_object is above 1, as its contents are then
	// defined elsewhere: 1 is dropped, 2 is kept.
	std::erase_if(tableBundleItem->configs, [](auto& bundle) { return bundle.rewards.empty() && !bundle.IsSoldElsewhere(); });
	DropEmptyPacks(tableIAPItem->configs);
	DropEmptyPacks(tableIAPSmall->default_pack);
	read(tableStarterPack, "table_starterpack_welcome");
	read(tableStarterPackSuper, "table_starterpack_super");
	read(tableStarterPackMega, "table_starterpack_mega");
	read(tableStarterPackConfig, "table_starterpack_config");
	read(tableEasterDay, "table_easter_day");
	read(tablePiggyBank, "table_piggy_bank", &TablePiggyBank::datas);
	read(tableBeginnerPack, "table_beginner_pack");
	read(tableVipPack, "table_vip_pack");
	read(tableFailurePack, "table_starterpack_failure");
	read(tableFirstPurchase, "table_first_purchase");
	read(tableNoAds, "table_no_ads");
	read(tableStoreTaxes, "table_store_taxes");
	read(tableTopLTV, "table_top_ltv", &TableTopLTV::topLTVDatas);
	read(tableCountry, "table_country", &TableCountry::countryDatas);
}

// Ignores case, so "android" equals "Android". Passing both ends makes texts of different length
// unequal instead of reading past the shorter one, and unsigned char keeps negative values away
// from tolower, which isn't defined for them.
static bool SameWord(const std::string& a, const std::string& b) {
	return std::equal(
		a.begin(), a.end(), b.begin(), b.end(), [](unsigned char x, unsigned char y) { return tolower(x) == tolower(y); });
}
const BoostData* TableBooster::GetBoostData(BoostType type) const {
	// The row holds its type as a plain number, hence the cast before comparing.
	return FindRow(datas, [type](auto& row) { return row.type == static_cast<int>(type); });
}
const CountryData* TableCountry::getCountry(const std::string& text) const {
	// Code and name must match exactly, capitals included, unlike the country in GetTopLTV.
	return FindRow(countryDatas, [&](auto& row) { return row.code == text || row.name == text; });
}
const TopLTVData* TableTopLTV::GetTopLTV(const std::string& country) const {
	// A row for another platform is passed over even if its country matches.
	return FindRow(topLTVDatas, [&](auto& row) { return SameWord(row.platform, "Android") && SameWord(row.country, country); });
}
