#include <gtest/gtest.h>
#include "engine/Preferences.h"
#include "engine/World.h"
#include "game/core/DateTimeUtils.h"
#include "game/core/TimeUtils.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/level/APIManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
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
		TimeUtils::SetDeviceClock([this] { return now; });
	}
	void TearDown() override { Preferences::Close(); }
};

TEST_F(LevelRules, LevelsComeAgainAfterTheLastOne) {
	auto last = GamePlayDataManager::GetLevelData(1, 20), first = GamePlayDataManager::GetLevelData(1, 11);
	ASSERT_TRUE(last && first);
	auto again = GamePlayDataManager::GetLevelData(1, 21);
	ASSERT_TRUE(again);
	EXPECT_EQ(again->num_cus, first->num_cus);
	EXPECT_EQ(first->no_trash + first->no_banished + first->no_expire, 1);
	EXPECT_EQ(again->no_trash + again->no_banished + again->no_expire, 2); // one rule more
	auto hardest = GamePlayDataManager::GetLevelData(1, 41);
	EXPECT_EQ(hardest->time_data.timeOrderRoom.timeHappy, first->time_data.timeOrderRoom.timeHappy - 2);
	EXPECT_EQ(
		GamePlayDataManager::GetLevelData(1, 11)->time_data.timeOrderRoom.timeHappy, first->time_data.timeOrderRoom.timeHappy);
	EXPECT_FALSE(GamePlayDataManager::GetLevelData(7, 1)); // no such hotel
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
	int onItsWay = price();
	EXPECT_TRUE(UpgradeUtils::GetListItemsNeedClaim(1).empty());
	now += 61;
	EXPECT_EQ(price(), onItsWay);
	ASSERT_EQ(UpgradeUtils::GetListItemsNeedClaim(1).size(), 1u);
	saved->claim_dv = 1;
	EXPECT_GT(price(), onItsWay);
	EXPECT_TRUE(UpgradeUtils::GetListItemsNeedClaim(1).empty());
}

TEST_F(LevelRules, WhatCanBeBoughtIsRecommended) {
	EXPECT_TRUE(UpgradeUtils::CanMakeUpgrade(1, false));
	EXPECT_FALSE(UpgradeUtils::CanMakeUpgrade(1, true)); // nobody starts rich
	data.currency.SetHotelCoin(1, 150);
	EXPECT_TRUE(UpgradeUtils::CanMakeUpgrade(1, true));
	ASSERT_TRUE(UpgradeUtils::FindRecommendData(1));
	EXPECT_EQ(UpgradeUtils::FindRecommendData(1)->configName, "coffee_machine");
	for (auto& row : UpgradeManager::GetUpgradeDatas(1)->data)
		data.GetDataHotel(1)->upgrade.SaveModel(
			std::make_shared<UpgradeModel>(UpgradeModel{.id = row.id, .level = row.level, .claim_dv = 1}));
	EXPECT_TRUE(UpgradeUtils::IsFullUpgrade(1, true));
	EXPECT_FALSE(UpgradeUtils::IsFullUpgrade(7, true));
}
