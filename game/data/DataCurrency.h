/*
 * Gives names to the entries of one store, so that features needn't know the short keys. Values
 * that exist once are fields bound to this store, while those of a hotel are reached by joining a
 * prefix from DataKeyConst with the hotel's id. All of them lie side by side in the same three
 * groups of numbers, fractions and texts, so a new key must differ from every joined one too.
 */
#pragma once
#include "game/data/DataKeyConst.h"
#include "game/data/SavedFields.h"

// What the player owns: gems, hearts, boosters and cards; and for each hotel its coins, its level and whether it is open.
class DataCurrency : public DataItemBase {
public:
	using DataItemBase::DataItemBase;

	int Gems() { return GetInt("pg"); }
	// Gems must be changed through here rather than by SetInt, or the analytics property falls
	// behind.
	void SetGems(int value);

	SavedInt SuperStaff{*this, "spstaff", 1};
	SavedInt Rocket{*this, "rocket", 1};
	SavedInt Genie{*this, "genie", 1};
	SavedInt InfiniteLives{*this, "inf_live", 0};
	SavedInt DoubleIncome{*this, "db_income", 1};
	SavedInt SuperMachine{*this, "spmc", 1};
	SavedInt FashionCard{*this, "fc", 0};
	SavedInt CardDeco{*this, "card_deco", 1};
	SavedInt CardDoubleIncome{*this, "c_income", 0};
	SavedInt CardSuperMachine{*this, "c_spmc", 0};
	SavedInt CardSuperStaff{*this, "c_spst", 0};
	SavedInt CardRocket{*this, "c_rocket", 0};
	SavedInt CardGenie{*this, "c_genie", 0};
	// When an unlimited booster ends, as date text.
	static constexpr const char* KEY_SUPER_STAFF_UNLIMIT = "spstaff_unl";
	static constexpr const char* KEY_SUPER_MACHINE_UNLIMIT = "spmc_unl";
	static constexpr const char* KEY_DOUBLE_INCOME_UNLIMIT = "income_unl";

	SavedInt TotalBuyIAP{*this, "b_iap", 0};
	SavedFloat TotalMoneySpent{*this, "total_money_s"};
	SavedInt TotalWatchAds{*this, "total_watch_ad", 0};
	SavedFloat TotalAdsRevenue{*this, "total_ads_rev"};
	SavedInt TotalWatchAdsInter{*this, "ads_inter_c", 0};
	SavedInt TotalWatchAdsAppOpen{*this, "ads_ao_c", 0};
	SavedInt TotalWatchAdsFree{*this, "total_rw_free", 0};
	SavedInt DisableInterAds{*this, "disable_inter", 0};

	// The first read of a hotel's coins stores a 0 without reporting it. Hotel 3 has its coins
	// under "c3".
	int GetHotelCoin(int hotelId) { return GetInt(DataKeyConst::KEY_COIN + std::to_string(hotelId), 0); }
	void SetHotelCoin(int hotelId, int coins) { SetInt(DataKeyConst::KEY_COIN + std::to_string(hotelId), coins); }
	int GetLevelMap(int mapId) { return GetInt(DataKeyConst::KEY_LEVEL + std::to_string(mapId)); } // levels won; 0: not begun
	void SetLevelMap(int mapId, int level) { SetInt(DataKeyConst::KEY_LEVEL + std::to_string(mapId), level); }
	// Only exactly 1 counts as open; a missing entry or another number means closed.
	bool IsUnLock(int mapId) { return GetInt(DataKeyConst::KEY_UNLOCK + std::to_string(mapId)) == 1; }
	void SetUnLock(int mapId, int unlock) { SetInt(DataKeyConst::KEY_UNLOCK + std::to_string(mapId), unlock); }
	// Raised and reset by DataManager, which writes the same key.
	int GetUpgradeCountMap(int mapId) { return GetInt(DataKeyConst::KEY_UPGRADE + std::to_string(mapId)); }
};
