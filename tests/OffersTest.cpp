/*
 * Checks the tables of everything on sale against each other, after the map is up and the prices
 * have had time to arrive. GemsFor puts a price in gems on a single reward, and DollarsFor turns a
 * whole pack into money at the rate of the first gem pack. Measures names the packs whose worth
 * isn't what the player gets at once. The tests then compare these values with prices, discounts
 * and the order of the rows.
 */
#include <gtest/gtest.h>
#include "engine/Contains.h"
#include "game/collections/worldtour/TableWorldTour.h"
#include "game/contests/ticket/TableGoldenTicket.h"
#include "game/data/OutfitTables.h"
#include "game/data/ShopTables.h"
#include "game/data/TableManager.h"
#include "game/economy/IAPManager.h"
#include "game/minigames/MiniGameTables.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "tests/ScriptedPlayer.h"

// Everything that is sold for money: the store knows it, and its old price is true.
struct OffersTest : testing::Test {
	ScriptedPlayer player;
	TableManager& tables = TableManager::Get();
	void SetUp() override {
		player.WaitForMap();
		player.Wait(1); // for the prices
	}

	// What a reward costs where it is sold by itself.
	double GemsFor(const GameRewardItem& reward) {
		const TableGlobal& global = *tables.tableGlobal;
		if (reward.type == RewardType::Gem) return reward.number;
		if (Contains(std::array{RewardType::Candy, RewardType::SEASHELL, RewardType::FISH_CARD}, reward.type))
			return reward.number;
		// Coins are worth less or more depending on the hotel: 1000 coins at a rate of 50 make 20
		// gems.
		if (reward.type == RewardType::Coin)
			return static_cast<double>(reward.number) / global.GetUpgradeExchangeRate(GameUtils::GetRewardHotel(reward));
		// The number is in seconds, and an hour costs as much as one heart: 7200 seconds count as
		// two.
		if (reward.type == RewardType::InfiniteLives || reward.type == RewardType::HEART_WT)
			return reward.number / 3600. * global.heartCost;
		if (reward.type == RewardType::FASHION) return tables.tableFashion->GetFashionData(reward.fashion_id).price_gem;
		if (reward.type == RewardType::RUBY) return static_cast<double>(reward.number) / tableShopMiniGame->convert_ratio;
		if (reward.type == RewardType::DoubleCandy) return 0; // it doubles what one wins
		// Divided as double, since one ticket of a bundle may cost a fraction of a gem.
		double ticket = static_cast<double>(global.ticketMiniGameCost) / global.ticketMiniGameBuyNum;
		if (reward.type == RewardType::TICKET_MINI_GAME) return reward.number * ticket;
		if (reward.type == RewardType::MINI_GAME_STONE) return reward.number * ticket / global.ticketMiniGameCostStone;
		// Boosters of the mini games are recognised by their picture, the others further down by
		// the name of their type.
		for (auto& booster : tableMiniGameBooster->datas)
			if (GameUtils::GetRewardIcon(reward) == booster.img)
				return static_cast<double>(reward.number) * booster.cost / booster.quantity;
		for (auto& booster : tables.tableBooster->datas)
			if (ToName(static_cast<BoostType>(booster.type)) == ToName(reward.type))
				return static_cast<double>(reward.number) * booster.cost_shop / booster.quantity_shop;
		// A new kind of reward must get its price above, or each offer that contains it fails here
		// and counts it as 0.
		ADD_FAILURE() << "nobody knows what it costs: " << ToName(reward.type);
		return 0;
	}
	// If the first pack had 100 gems for 2 dollars, rewards worth 250 gems would come to 5
	// dollars.
	double DollarsFor(const std::vector<GameRewardItem>& rewards) {
		auto& smallest = tables.tableIAPItem->configs[0];
		double gems = 0;
		for (auto& reward : rewards) gems += GemsFor(reward);
		return gems * smallest.price / smallest.rewards[0].number;
	}
	// What a pack is measured by, where that isn't what the player gets at once.
	std::map<std::string, std::vector<GameRewardItem>> Measures() {
		std::map<std::string, std::vector<GameRewardItem>> measures;
		for (auto* vip : {&tables.tableVipPack->vipPack1, &tables.tableVipPack->vipPack2})
			measures[vip->product_id] = vip->total_reward;
		// One purchase opens the bought gifts of all stops, so they are added up under a single
		// product.
		for (auto& [stop, gifts] : tableWorldTour->reward_data)
			std::ranges::copy(gifts.reward_buy, std::back_inserter(measures[tableWorldTour->productId]));
		// Leaving those helpers out makes the pack look worth less, so its old price is judged
		// more strictly.
		for (auto& stop : tableGoldenTicket->level_rewards) // nobody sells helpers without end
			if (auto& gift = stop.rewards.at(1); !ToName(gift.type).ends_with("_UNLIMIT"))
				measures[tableGoldenTicket->product_id].push_back(gift);
		// Counts the amount at which the bank can first be opened, not the most it can hold.
		for (auto& bank : tables.tablePiggyBank->datas)
			measures[bank.product_id] = {{.type = RewardType::Gem, .number = bank.unlock_amount}};
		return measures;
	}
};

TEST_F(OffersTest, TheStoreKnowsThemAndOldPricesAreTrue) {
	std::set<std::string> known, sold;
	for (auto& product : tables.tableIAP->configs) EXPECT_TRUE(known.insert(product.id).second) << product.id;
	auto measures = Measures();
	for (auto& offer : IAPManager::GetOffers()) {
		SCOPED_TRACE(offer.code + " " + offer.name + " " + offer.productId);
		EXPECT_TRUE(sold.insert(offer.productId).second) << "another pack has this product id";
		EXPECT_TRUE(known.contains(offer.productId)) << "table_iap lacks it";
		// The store's price is in cents. It is rounded because 4.99 times 100 needn't be exactly
		// 499 in floating point.
		EXPECT_EQ(IAPManager::Instance()->GetIAPData(offer.productId).localizedPrice, std::lround(offer.price * 100));
		EXPECT_GE(offer.sale, 0);
		// Has to stop the test, because the old price is divided by 100 minus the discount.
		ASSERT_LT(offer.sale, 100);
		auto measure = measures.find(offer.productId);
		auto& contents = measure == measures.end() ? offer.rewards : measure->second;
		EXPECT_FALSE(contents.empty());
		double worth = DollarsFor(contents);
		// A price of 5 dollars at 50 percent off claims an old price of 10, and the contents must
		// be worth that, give or take half a cent. Without a discount nothing is claimed, and 0
		// passes.
		EXPECT_LE(offer.sale > 0 ? offer.price * 100 / (100 - offer.sale) : 0, worth + .005);
	}
	EXPECT_EQ(sold, known) << "table_iap names what nobody sells";
}

TEST_F(OffersTest, TheShopsTablesFitTogether) {
	auto& packs = tables.tableIAPItem->configs;
	ASSERT_GE(packs.size(), 4u);
	std::map<int, int> gems; // of each pack
	for (size_t i = 0; i < packs.size(); ++i) {
		bool isForMiniGames = packs[i].item_type == IAPItemData::ForMiniGames;
		// i - i % 2 is the first of the pair: packs 2 and 3 are both compared with pack 2.
		EXPECT_EQ(isForMiniGames, packs[i - i % 2].item_type == IAPItemData::ForMiniGames) << "they come in pairs";
		ASSERT_EQ(packs[i].rewards.at(0).type, isForMiniGames ? RewardType::RUBY : RewardType::Gem) << packs[i].name;
		if (!isForMiniGames) gems[packs[i].id] = packs[i].rewards[0].number;
	}
	double best = 0, praised = 0; // for a dollar
	for (auto& bundle : tables.tableBundleItem->configs) {
		if (bundle.IsSoldElsewhere()) continue;
		EXPECT_EQ(bundle.rewards.at(0).type, RewardType::Gem) << bundle.name;
		double value = DollarsFor(bundle.rewards) / bundle.price;
		best = std::max(best, value);
		// The praised bundle is the one of type 2. If there is none, praised stays 0 and the
		// comparison below fails.
		if (bundle.item_type == 2) praised = value;
	}
	for (auto& pack : packs) best = std::max(best, DollarsFor(pack.rewards) / pack.price);
	// Exact equality is right here, as best is then the very number that was stored in praised.
	EXPECT_EQ(praised, best) << "something else is the best value";
	for (auto& booster : tables.tableBooster->datas)
		EXPECT_EQ(booster.img_quantity, "x" + std::to_string(booster.quantity_shop)) << booster.name;

	int next = 1;
	auto& rows = tables.tableIAPSmall->configs;
	for (auto& row : rows) {
		SCOPED_TRACE("gems missing: " + std::to_string(row.gem_need_from));
		EXPECT_EQ(row.gem_need_from, next);
		// The end belongs to the next row, so the largest need of this one is next - 1.
		next = row.gem_need_to;
		ASSERT_EQ(row.pack_recommend.size(), 2u);
		EXPECT_TRUE(gems.contains(row.pack_recommend[1]));
		// The first pack recommended must cover the largest need of its row. The last row is let
		// off, as no pack may be big enough. An unknown id counts as 0 gems and fails in the other
		// rows.
		EXPECT_GE(gems[row.pack_recommend[0]], &row == &rows.back() ? 0 : next - 1);
	}
	for (auto& better : tables.tableIAPSmall->default_pack) {
		// Compared with a float, since .99 as a double would differ from the stored price.
		EXPECT_EQ(better.price, .99f);
		EXPECT_GT(better.rewards.at(0).number, packs[0].rewards[0].number);
	}
}

// Else a button counts down that opens nothing, a gift comes too late, or a pack is never chosen.
TEST_F(OffersTest, ThePacksTablesFitTogether) {
	const TableStarterPackConfig& config = *tables.tableStarterPackConfig;
	struct {
		const TableStarterPack& table;
		const std::vector<int>& excluded;
		bool beginsWithCoins;
	} kinds[]{{*tables.tableStarterPack, config.pack1_exclude, true}, {*tables.tableStarterPackSuper, config.pack2_exclude, true},
		{*tables.tableStarterPackMega, config.pack3_exclude, false}};
	for (auto& kind : kinds) {
		// Sets, so that several packs of one hotel count once. The comparison finds hotels that
		// lack a pack as well as packs for hotels where none is unlocked.
		std::set<int> expected, hotels;
		for (auto& rule : config.unlock_config)
			if (!Contains(kind.excluded, rule.hotel)) expected.insert(rule.hotel);
		for (auto& pack : kind.table.configs) {
			SCOPED_TRACE(pack.productId);
			hotels.insert(pack.hotelId);
			EXPECT_TRUE(HotelDataManager::GetMapDataById(pack.hotelId));
			// The flag serves as an index: where coins come first the gems are at 1, otherwise at
			// 0.
			EXPECT_EQ(pack.rewards.at(kind.beginsWithCoins).type, RewardType::Gem);
			if (kind.beginsWithCoins) { EXPECT_EQ(pack.rewards[0].hotel_id, pack.hotelId); }
		}
		EXPECT_EQ(hotels, expected);
	}

	int id = 0;
	for (auto* vip : {&tables.tableVipPack->vipPack1, &tables.tableVipPack->vipPack2}) {
		EXPECT_EQ(vip->id, ++id);
		EXPECT_EQ(vip->time_next_claim, -1);
		// With 7 daily gifts the pack would run for 8 days, 691200 seconds.
		EXPECT_EQ(vip->time_end, (vip->total_claim + 1) * 86400) << "the first gift comes at the end of the first day";
		// The promised total must be the gems at once plus those of all the days: 100 and 7 times
		// 20 make 240.
		int gems = vip->instant_reward.at(0).number + vip->total_claim * vip->daily_reward.at(0).number;
		EXPECT_EQ(vip->total_reward.at(0).number, gems);
	}

	auto& banks = tables.tablePiggyBank->datas;
	for (size_t i = 0; i < banks.size(); ++i) {
		SCOPED_TRACE("piggy bank " + std::to_string(i));
		EXPECT_EQ(banks[i].id, static_cast<int>(i));
		// The banks form a chain in the order of the table, and -1 ends it.
		EXPECT_EQ(banks[i].next_pack_id, i + 1 < banks.size() ? static_cast<int>(i) + 1 : -1);
		EXPECT_TRUE(0 < banks[i].unlock_amount && banks[i].unlock_amount <= banks[i].max_amount && banks[i].count_down > 0);
	}

	const TableStarterPackFailure& failure = *tables.tableFailurePack;
	EXPECT_FALSE(failure.excludedRes.empty());
	// Remembers the losses the last row asked for, separately for each reason, so rows of
	// different reasons may be mixed.
	std::map<GamePreviousState, int> losses;
	for (auto& pack : failure.datas) {
		SCOPED_TRACE("failure pack " + std::to_string(pack.pack_id));
		int percent = -1;
		// The discount is kept as text such as "50%". If it can't be read, percent stays -1 and
		// the check fails.
		EXPECT_EQ(sscanf(pack.sale.c_str(), "%d%%", &percent), 1);
		EXPECT_GE(pack.lose_time, losses[pack.failReason]) << "an easier row hides it";
		losses[pack.failReason] = pack.lose_time;
		if (pack.price_gem > 0) {
			// Both sides are in gems: dividing by the worth of one gem takes the dollar rate out
			// again. A price of 60 at 40 percent off claims 100, and half a gem is allowed for
			// rounding.
			EXPECT_LE(pack.price_gem * 100. / (100 - percent),
				DollarsFor(pack.reward) / DollarsFor({{.type = RewardType::Gem, .number = 1}}) + .5);
		}
	}
}
