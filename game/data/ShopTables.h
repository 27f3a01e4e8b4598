// What the shop sells, and the offers around it.
#pragma once
#include "game/base/BoostType.h"
#include "game/base/GamePreviousState.h"
#include "game/base/GameRewardItem.h"
#include "game/data/UnlockData.h"

// One pack of the shop.
struct BundleItemData {
	int id = 0;
	std::string name, image;
	std::vector<GameRewardItem> rewards;
	float price = 0;
	int item_type = 0;
	std::string productId;
	int bundle_object = 0, sprite_bg = 0;
	bool isShowStart = false;
	int sale = 0;
	FIELDS(id, name, image, rewards, price, item_type, productId, bundle_object, sprite_bg, isShowStart, sale)

	bool IsSoldElsewhere() const { return bundle_object > 1; } // its feature says what it is
};

// One gem pack of the shop, a pack that is recommended when gems are short, or one for the games room.
struct IAPItemData {
	static constexpr int ForMiniGames = 1;
	int id = 0;
	std::string image, image_small; // the latter stands beside the number of the first reward
	int item_type = 0;
	std::vector<GameRewardItem> rewards;
	std::string productId;
	float price = 0, money_spent_from = 0, money_spent_to = 0;
	std::string name = "IAP_NAME";
	FIELDS(id, image, image_small, item_type, rewards, productId, price, money_spent_from, money_spent_to, name)
};

// Which packs to recommend when so many gems are missing.
struct IAPSmallData {
	int gem_need_from = 0, gem_need_to = 0;
	std::vector<int> pack_recommend;
	FIELDS(gem_need_from, gem_need_to, pack_recommend)
};

// From which spending on a player of a country counts among the top.
struct TopLTVData {
	std::string platform, country;
	double top_30 = 0, top_20 = 0, top_10 = 0;
	FIELDS(platform, country, top_30, top_20, top_10)
};

// One booster: where it opens, what it costs in a level and in the shop.
struct BoostData {
	int type = 0;
	std::string name, des;
	int unlockAtLvl = 0, regionId = 0, hotelId = 0;
	std::string img, img_quantity;
	int cost = 0, quantity = 0, cost_shop = 0, quantity_shop = 0;
	FIELDS(type, name, des, unlockAtLvl, regionId, hotelId, img, img_quantity, cost, quantity, cost_shop, quantity_shop)
};

// One cell of the backpack.
struct BackPackData {
	int item_type = 0, boost_type = -1;
	FIELDS(item_type, boost_type)
};

// A country and its tier.
struct CountryData {
	std::string code, name;
	int tier = 5;
	FIELDS(code, name, tier)
};

// The starter offer of one hotel.
struct StarterPackData {
	int hotelId = 0;
	std::string productId;
	float price = 0;
	int sale = 0;
	std::string pack_name;
	std::vector<GameRewardItem> rewards;
	FIELDS(hotelId, productId, price, sale, pack_name, rewards)
};

// An offer after lost levels: for which reason, to whom, what it holds.
struct FailurePackData {
	int pack_id = 0;
	GamePreviousState failReason{};
	int lose_time = 0, gem_from = 0, gem_to = 0, time_count_down = 0;
	std::vector<int> ignore_pack;
	std::string iap_product_id;
	int price_gem = 0;
	float price_iap = 0;
	std::string sale;
	std::vector<GameRewardItem> reward;
	FIELDS(pack_id, failReason, lose_time, gem_from, gem_to, time_count_down, ignore_pack, iap_product_id, price_gem, price_iap,
		sale, reward)
};

// A pack that gives something every day.
struct VipPackData {
	int id = 0;
	std::string name;
	int total_claim = 0, time_end = 0, time_next_claim = -1;
	std::vector<GameRewardItem> instant_reward, daily_reward, total_reward;
	std::string product_id;
	int sale = 0;
	float price = 0;
	FIELDS(id, name, total_claim, time_end, time_next_claim, instant_reward, daily_reward, total_reward, product_id, sale, price)
};

// One size of the piggy bank.
struct PiggyBankData {
	int id = 0, count_down = 0, next_pack_id = -1, add_amount = 0, add_amount_hard_lvl = 0, unlock_amount = 0, max_amount = 0;
	std::string product_id;
	float price = 0;
	int sale = 0;
	UnlockData unlock_at;
	FIELDS(id, count_down, next_pack_id, add_amount, add_amount_hard_lvl, unlock_amount, max_amount, product_id, price, sale,
		unlock_at)
};

// A product as the store knows it.
struct IAPModel {
	std::string id;
	int type = 0;
	FIELDS(id, type)
};

// The packs of the shop.
struct TableBundleItem {
	std::vector<BundleItemData> configs;
	FIELDS(configs)
};

// The gem packs.
struct TableIAPItem {
	std::vector<IAPItemData> configs;
	FIELDS(configs)
};

// All products that the store knows.
struct TableIAP {
	std::vector<IAPModel> configs;
	FIELDS(configs)
};

// What to recommend when gems are short.
struct TableIAPSmall {
	std::vector<IAPSmallData> configs;
	std::vector<IAPItemData> default_pack;
	FIELDS(configs, default_pack)
};

// What taxes and the store keep of a price.
struct TableStoreTaxes {
	float DEFAULT_TAX_RATE = 15;
	FIELDS(DEFAULT_TAX_RATE)

	static constexpr float DEFAULT_STORE_FEE = 0.15f; // the store's share
	float GetTaxAndFee() const { return 1 - (1 - DEFAULT_TAX_RATE / 100) * (1 - DEFAULT_STORE_FEE); }
};

// Who counts as a top spender.
struct TableTopLTV {
	std::vector<TopLTVData> topLTVDatas;
	FIELDS(topLTVDatas)

	const TopLTVData* GetTopLTV(const std::string& country) const;
};

// The boosters.
struct TableBooster {
	std::vector<BoostData> datas;
	FIELDS(datas)

	const BoostData* GetBoostData(BoostType type) const; // none: the booster stays locked
};

// The backpack's cells.
struct TableBackPack {
	std::vector<BackPackData> listBackPackData;
	FIELDS(listBackPackData)
};

// The countries.
struct TableCountry {
	std::vector<CountryData> countryDatas;
	FIELDS(countryDatas)

	const CountryData* getCountry(const std::string& codeOrName) const;
};

// Where starter offers show.
struct TableStarterPackConfig {
	std::vector<int> exclude_hotel, pack1_exclude, pack2_exclude, pack3_exclude;
	std::vector<UnlockData> unlock_config;
	FIELDS(exclude_hotel, pack1_exclude, pack2_exclude, pack3_exclude, unlock_config)
};

// Offers after lost levels.
struct TableStarterPackFailure {
	std::vector<int> excludedRes;
	std::vector<FailurePackData> datas;
	FIELDS(excludedRes, datas)
};

// The beginner offer.
struct TableBeginnerPack {
	int sale = 50;
	std::string product_id;
	std::vector<GameRewardItem> reward;
	float price = 0;
	UnlockData unlock_at;
	int count_down = 0;
	FIELDS(sale, product_id, reward, price, unlock_at, count_down)
};

// The VIP offers.
struct TableVipPack {
	UnlockData unlock_at;
	VipPackData vipPack1, vipPack2;
	FIELDS(unlock_at, vipPack1, vipPack2)
};

// The piggy bank.
struct TablePiggyBank {
	std::vector<PiggyBankData> datas;
	FIELDS(datas)
};

// The Easter offer.
struct TableEasterDay {
	int enable = 1, sale = 65;
	std::string time_start, time_end, product_id;
	float price = 0;
	UnlockData unlock;
	std::vector<GameRewardItem> reward;
	FIELDS(enable, sale, time_start, time_end, product_id, price, unlock, reward)
};

// The bonus for a first purchase.
struct TableFirstPurchase {
	int time_reshow = 0;
	std::vector<GameRewardItem> rewards;
	FIELDS(time_reshow, rewards)
};

// The offers without ads.
struct TableNoAds {
	std::string product_id_pack1, product_id_pack2;
	float price_pack1 = 0, price_pack2 = 0;
	std::vector<GameRewardItem> reward_pack1, reward_pack2;
	int auto_pop_count_reward = 0, sale = 0;
	FIELDS(product_id_pack1, product_id_pack2, price_pack1, price_pack2, reward_pack1, reward_pack2, auto_pop_count_reward, sale)
};

// A starter offer: the welcome, the super and the mega pack are alike.
struct TableStarterPack {
	int countDown = 3600, sale = 65;
	std::vector<StarterPackData> configs;
	int version = 0;
	FIELDS(countDown, sale, configs, version)
};
