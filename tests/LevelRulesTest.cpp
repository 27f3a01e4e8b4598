/*
 * Asks the managers for level data, prices and upgrade states directly, without running a level.
 * Each test begins with preferences in a temporary folder, reloaded data and a clock that is a
 * number in the fixture. It then changes a table, a saved upgrade or that number, and checks what
 * the managers answer.
 */
#include <gtest/gtest.h>
#include "engine/Preferences.h"
#include "engine/World.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/GamePreviousState.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/FileCipher.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/upgrades/UpgradeShop.h"
#include "tests/AssetFolder.h"
#include "tests/TemporaryFolder.h"

// The rules of levels and upgrades, tried on the first hotel.
struct LevelRules : testing::Test {
	TemporaryFolder folder;
	World world;
	DataManager& data = DataManager::Get();
	int64_t now = 1'798'000'000;
	void SetUp() override {
		Preferences::Open(folder.path);
		data.ReloadAll();
		TableManager::Get().Init();
		// The lambda reads the member at each call, so adding seconds to it moves the game's time.
		TimeUtils::SetDeviceClock([this] { return now; });
	}
	void TearDown() override { Preferences::Close(); }
};

TEST_F(LevelRules, LevelsComeAgainAfterTheLastOne) {
	// Level 31 is the first of its stage, so 31 - 31 + 11 = 11 gives its data. Level 51 starts at
	// 11 again, with 2 less for timeHappy.
	TableManager::Get().tableReplay->datas = {{.startLevelData = 11,
		.stageData = {
			{.stage = 1, .levelFrom = 31, .levelTo = 50}, {.stage = 3, .levelFrom = 51, .levelTo = 99, .minusTimeHappy = 2}}}};
	auto last = GamePlayDataManager::GetLevelData(1, 30), first = GamePlayDataManager::GetLevelData(1, 11);
	ASSERT_TRUE(last && first);
	auto again = GamePlayDataManager::GetLevelData(1, 31);
	ASSERT_TRUE(again);
	EXPECT_EQ(again->num_cus, first->num_cus);
	EXPECT_EQ(first->no_trash + first->no_banished + first->no_expire, 1);
	EXPECT_EQ(again->no_trash + again->no_banished + again->no_expire, 2); // one rule more
	auto hardest = GamePlayDataManager::GetLevelData(1, 51);
	EXPECT_EQ(hardest->time_data.timeOrderRoom.timeHappy, first->time_data.timeOrderRoom.timeHappy - 2);
	// Asked again because the 2 must come off a copy; taken from the stored row, it would also
	// change the first round.
	EXPECT_EQ(
		GamePlayDataManager::GetLevelData(1, 11)->time_data.timeOrderRoom.timeHappy, first->time_data.timeOrderRoom.timeHappy);
	EXPECT_FALSE(GamePlayDataManager::GetLevelData(7, 1)); // no such hotel
}

TEST_F(LevelRules, ADamagedDownloadStopsNobody) {
	AssetFolder shipped, newer;
	newer.folder += "-newer";
	const char* levels =
		R"({"1": {"num_cus": 3, "time_limit": 60, "orders": [[[1]]]}, "2": {}, "3": {"num_cus": 4, "time_limit": 60}})";
	shipped.Write({{"hotels/8/levels.json", FileCipher::Encrypt(levels)}});
	newer.Write({{"hotels/8/levels.json", FileCipher::Encrypt("{}")}});
	// Only level 1 is complete: 2 is empty, and 3 has guests but no orders. So its 3 guests answer
	// for each number here, and the newer file without levels is passed over.
	for (int level : {1, 2, 3, 40, 41}) {
		auto data = GamePlayDataManager::GetLevelData(8, level);
		EXPECT_EQ(data ? data->num_cus : 0, 3) << level;
	}
}

TEST_F(LevelRules, AnUpgradeCountsOnceItIsClaimed) {
	auto price = [] {
		return APIManager::GetPriceFood({.priceFoodByUpgrade = {"coffee_machine", "nothing"}}, BubbleStatus::Happy);
	};
	int before = price();
	EXPECT_GT(before, 0);
	EXPECT_EQ(APIManager::GetNameResourceByUpgrade("coffee_machine", "coffee_machine"), "coffee_machine-1");
	auto saved = data.GetDataHotel(1)->upgrade.GetModel(1);
	saved->level = 3; // delivered after a while
	saved->time_dv = DateTimeUtils::GetStringFormatExact(TimeUtils::GetGameClockTime() + 60);
	data.GetDataHotel(1)->upgrade.SaveModel(saved);
	// Level 3 is saved but not claimed. Once its 60 seconds are over it only joins the list to
	// claim; the price rises with claim_dv.
	int onItsWay = price();
	EXPECT_TRUE(UpgradeUtils::GetListItemsNeedClaim(1).empty());
	now += 61;
	EXPECT_EQ(price(), onItsWay);
	ASSERT_EQ(UpgradeUtils::GetListItemsNeedClaim(1).size(), 1u);
	// No SaveModel follows: the store holds this same object, so the price sees the change.
	saved->claim_dv = 1;
	EXPECT_GT(price(), onItsWay);
	EXPECT_TRUE(UpgradeUtils::GetListItemsNeedClaim(1).empty());
}

TEST_F(LevelRules, WhatCanBeBoughtIsRecommended) {
	EXPECT_FALSE(UpgradeUtils::CanMakeUpgrade(1)); // nobody starts rich
	data.currency.SetHotelCoin(1, 150);
	EXPECT_TRUE(UpgradeUtils::CanMakeUpgrade(1));
	ASSERT_TRUE(UpgradeUtils::FindRecommendData(1));
	EXPECT_EQ(UpgradeUtils::FindRecommendData(1)->configName, "coffee_machine");
	for (auto& row : UpgradeManager::GetUpgradeDatas(1)->data)
		data.GetDataHotel(1)->upgrade.SaveModel(
			std::make_shared<UpgradeModel>(UpgradeModel{.id = row.id, .level = row.level, .claim_dv = 1}));
	EXPECT_TRUE(UpgradeUtils::IsFullUpgrade(1));
	// A hotel without data must not pass for full just because nothing is left to buy there.
	EXPECT_FALSE(UpgradeUtils::IsFullUpgrade(7));
}

TEST_F(LevelRules, AStrangeSaveLocksNothing) {
	// Saved levels are brought into the table's range, here 1 to 4: -3 reads as 1 and 9 as 4. Only
	// the last is Full, so 3 still offers a next step.
	struct {
		int saved, level;
		Upgrade_State state;
	} cases[] = {{-3, 1, Upgrade_State::Available}, {0, 1, Upgrade_State::Available}, {3, 3, Upgrade_State::Available},
		{4, 4, Upgrade_State::Full}, {9, 4, Upgrade_State::Full}};
	for (auto& c : cases) {
		data.GetDataHotel(1)->upgrade.SaveModel(std::make_shared<UpgradeModel>(UpgradeModel{.id = 1, .level = c.saved}));
		EXPECT_EQ(UpgradeManager::GetUpgradeData("coffee_machine", 1)->level, c.level) << c.saved;
		EXPECT_EQ(UpgradeSteps(1, 1).state, c.state) << c.saved;
	}
}

TEST_F(LevelRules, AbsurdNumbersFromOutsideNeitherTakeNorLock) {
	AssetFolder downloaded;
	downloaded.Write({{"hotels/9/upgrades.json", FileCipher::Encrypt(R"({"data": [
		{"id": 1, "level": 1},
		{"id": 1, "level": 2, "costCoin": -500, "costGem": -5, "foodPrice": -8, "timeDelivery": 2000000000},
		{"id": 1, "level": 3, "costCoin": 2000000000, "costGem": 2000000000}]})")}});
	auto& rows = UpgradeManager::GetUpgradeDatas(9)->data;
	data.currency.SetHotelCoin(9, 100);
	data.currency.SetGems(10);
	// Negative costs count as zero; otherwise buying would raise 100 coins to 600 and 10 gems to
	// 15.
	ASSERT_TRUE(UpgradeShop::Buy(9, rows[1], *UpgradeShop::PriceOf(9, rows[1])));
	EXPECT_EQ(data.currency.GetHotelCoin(9), 100);
	EXPECT_EQ(data.currency.Gems(), 10);
	EXPECT_EQ(rows[1].foodPrice, 0);
	// The row asks for 2,000,000,000 seconds, over 63 years, but the wait is limited, so a week is
	// enough.
	now += 7 * 24 * 3600;
	EXPECT_EQ(UpgradeSteps(9, 1).state, Upgrade_State::NotClaim);
	TableManager::Get().tableGlobal->exchangeRateUpgrade = {{9, 1}};
	// Both costs are 2,000,000,000. Added up at a rate of 1 they pass the int limit of
	// 2,147,483,647, so the price must stay huge and not wrap to a negative one.
	EXPECT_GT(UpgradeShop::PriceOf(9, rows[2])->gems, 1'000'000);
	// Missing coins can't be converted at such a rate, so there is no price at all.
	for (int rate : {0, -10}) {
		TableManager::Get().tableGlobal->exchangeRateUpgrade = {{9, rate}};
		EXPECT_FALSE(UpgradeShop::PriceOf(9, rows[2])) << rate;
	}
}

TEST_F(LevelRules, UpgradesOpenByThemselvesWhenThatHelps) {
	data.currency.SetLevelMap(1, 5);
	auto after = [](GamePreviousState result) {
		if (result == GamePreviousState::Win) UpgradeManager::ResetCountLose();
		if (result == GamePreviousState::MissKey) UpgradeManager::CountLoseTime();
		GamePlayManager::previousState = result;
		return UpgradeManager::CanAutoShowUpgrade();
	};
	constexpr auto Lost = GamePreviousState::MissKey, Won = GamePreviousState::Win, Nothing = GamePreviousState::None;
	// Before there are coins, the first loss opens the upgrades. After a win it takes three losses
	// in a row, and three more for the next time: entries 5 and 8, counted from 0.
	struct {
		GamePreviousState result;
		bool opens;
	} without[] = {{Nothing, false}, {Lost, true}, {Won, false}, {Lost, false}, {Lost, false}, {Lost, true}, {Lost, false},
		{Lost, false}, {Lost, true}, {Won, false}};
	for (auto& c : without) EXPECT_EQ(after(c.result), c.opens) << &c - without;

	data.currency.SetHotelCoin(1, 10'000);
	// With coins to spend a win opens them too, and a loss needn't be the third.
	for (auto& c : {std::pair(Nothing, false), {Won, true}, {Lost, true}}) EXPECT_EQ(after(c.first), c.second);
	for (auto& item : UpgradeUtils::GetItems(1))
		if (item.state == Upgrade_State::Available) {
			auto saved = data.GetDataHotel(1)->upgrade.GetModel(item.current->id);
			saved->level = 2;
			saved->time_dv = DateTimeUtils::GetStringFormatExact(TimeUtils::GetGameClockTime() + 60);
			data.GetDataHotel(1)->upgrade.SaveModel(saved);
		}
	EXPECT_FALSE(after(Won)); // all is on its way: there is nothing to do
	// Zero turns off the opening after losses; four of them go past the usual three.
	TableManager::Get().tableGlobal->countShowUpgrade = 0;
	for (int i = 0; i < 4; ++i) EXPECT_FALSE(after(Lost));
}
