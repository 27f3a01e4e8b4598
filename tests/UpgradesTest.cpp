#include <gtest/gtest.h>
#include "engine/Localisation.h"
#include "engine/Painter.h"
#include "engine/ui/Image.h"
#include "game/data/AdsConfig.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/DataUpgrade.h"
#include "game/data/TableManager.h"
#include "game/data/WaitClock.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeUtils.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/MapController.h"
#include "game/map/navi/HotelCoins.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeController.h"
#include "game/upgrades/UpgradeShop.h"
#include "tests/ScriptedPlayer.h"

// The hotel gets better: from the map's button to the delivered box.
struct UpgradesTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		player.WaitForMap(1, 4);
		Localisation::SetLanguage("en");
	}

	void Own(int coins, int gems) {
		CurrencyManager::SetCoin(1, coins);
		CurrencyManager::SetGem(gems);
	}
	void ExpectMoney(int coins, int gems) {
		EXPECT_EQ(CurrencyManager::GetCoin(1), coins);
		EXPECT_EQ(CurrencyManager::GetGem(), gems);
	}
	void OpenAt(int item) {
		UpgradeController::Open()->AutoSelectItem(item);
		player.Wait(0.6);
	}
	void TapTwice(const std::string& name) {
		Vec2 place = player.Find(name).WorldAt() * 100;
		player.Tap(name);
		player.TapAt(place);
	}
	void TakeDelivery() {
		player.WaitFor("btnClaim");
		player.Tap("btnClaim");
		player.Wait(0.5);
		EXPECT_FALSE(player.Sees("UIUpgradeClaim(Clone)"));
	}
	static int InForce(const char* thing) { return UpgradeManager::GetUpgradeData(thing, 1)->level; }
};

TEST_F(UpgradesTest, WhatIsDeliveredAtOnceIsPaidOnceAndSeen) {
	Own(700, 50);
	player.Tap("btnUpgrade");
	player.Wait(0.6);
	EXPECT_EQ(player.Read("upgradeDetail/txtName"), "Coffee machine"); // the best choice
	TapTwice("upgradeDetail/btnUpgrade");
	ExpectMoney(550, 50);
	TakeDelivery();
	EXPECT_EQ(InForce("coffee_machine"), 2);
	EXPECT_EQ(player.Find("upgradeDetail/imgItem").Get<Image>()->sprite, "coffee_machine-3");
}

TEST_F(UpgradesTest, ADeliveryOutlivesTheGame) {
	Own(300, 50);
	OpenAt(3);
	TapTwice("upgradeDetail/btnUpgrade"); // the second tap hits what hurries the delivery
	ExpectMoney(80, 50);
	player.Wait(2);
	EXPECT_TRUE(player.Sees("upgradeDetail/countDownRoot"));
	EXPECT_EQ(InForce("room_1"), 1);
	player.Restart();
	player.WaitForMap();
	ExpectMoney(80, 50);
	OpenAt(3);
	player.Wait(40);
	EXPECT_FALSE(player.Sees("UIUpgradeClaim(Clone)"));
	player.LetTimePass(25);
	player.Restart();
	player.WaitForMap(); // where the truck waits
	TakeDelivery();
	EXPECT_EQ(InForce("room_1"), 2);
	ExpectMoney(80, 50);
}

TEST_F(UpgradesTest, TheTruckAlsoComesToWhoIsOnTheMap) {
	Own(300, 50);
	OpenAt(3);
	player.Tap("upgradeDetail/btnUpgrade");
	PopupManager::CloseAllPopups();
	player.Wait(30);
	EXPECT_EQ(player.FrontPopup(), "");
	player.Wait(35);
	TakeDelivery();
	EXPECT_EQ(InForce("room_1"), 2);
}

TEST_F(UpgradesTest, NobodyWaitsForAClockThatWasSetBack) {
	constexpr double year = 365 * 86400;
	Own(300, 1);
	player.LetTimePass(year);
	OpenAt(3);
	player.Tap("upgradeDetail/btnUpgrade");
	HeartManager::Minus();
	EXPECT_TRUE(HotelCoins::Claim(1));
	player.LetTimePass(-year);
	player.Wait(1);
	EXPECT_FALSE(HeartManager::IsFull());
	EXPECT_GT(HotelCoins::GetSecondsLeft(1), 0);
	EXPECT_EQ(InForce("room_1"), 1);
	player.LetTimePass(4 * 3600);
	player.Wait(1);
	EXPECT_TRUE(HeartManager::IsFull());
	EXPECT_EQ(HotelCoins::GetSecondsLeft(1), 0);
	TakeDelivery();
	EXPECT_EQ(InForce("room_1"), 2);
}

TEST_F(UpgradesTest, HurryIsPaidOnceAndClosingTheGameLosesNothing) {
	Own(300, 1);
	OpenAt(3);
	player.Tap("upgradeDetail/btnUpgrade");
	player.Wait(1.5);
	TapTwice("upgradeDetail/btnSpeedUp");
	ExpectMoney(80, 0);
	player.Restart(); // the box was still closed
	EXPECT_EQ(InForce("room_1"), 2);
	ExpectMoney(80, 0);
}

TEST_F(UpgradesTest, GemsReplaceMissingCoins) {
	Own(59, 9);
	OpenAt(1);
	player.Tap("upgradeDetail/btnUpgrade"); // 91 coins are missing; a gem pays for 10
	player.Wait(0.6);
	player.Tap("btnBuy"); // a gem is missing
	player.Wait(0.6);
	player.Hit(Key::Escape); // the offer of gems
	player.Wait(0.6);
	ExpectMoney(59, 9);
	player.Tap("UIUpgradeConvert(Clone)/btnClose");
	player.Wait(0.6);
	ExpectMoney(59, 9);
	CurrencyManager::SetGem(12);
	player.Tap("upgradeDetail/btnUpgrade");
	player.Wait(0.6);
	TapTwice("btnBuy");
	ExpectMoney(0, 2);
	TakeDelivery();
	EXPECT_EQ(InForce("coffee_machine"), 2);

	auto& rates = TableManager::Get().tableGlobal->exchangeRateUpgrade;
	int rate = std::exchange(rates[1], 0);
	player.Tap("upgradeDetail/btnUpgrade");
	player.Wait(0.6);
	ExpectMoney(0, 2);
	rates[1] = rate;
}

TEST_F(UpgradesTest, WhoLostBuysWhatHelpsBesideTheRetryButton) {
	GamePlayManager::LoadToGameplay(4);
	player.WaitUntil([] { return GamePlayManager::inGame; });
	Own(550, 0);
	GamePlayManager::Instance()->HandleGameLose();
	player.WaitFor("UIGameLose(Clone)");
	player.Wait(1);
	auto picture = [&] { return player.Find("coffee_machine").GetBelow<Image>()->sprite; };
	EXPECT_EQ(picture(), "coffee_machine-1");
	player.Tap("upgradeSideBar/btnUpgrade"); // this was still meant for the hotel
	ExpectMoney(550, 0);
	player.Wait(1);
	TapTwice("upgradeSideBar/btnUpgrade");
	TakeDelivery();
	EXPECT_EQ(picture(), "coffee_machine-2"); // behind the popup
	EXPECT_EQ(player.Read("upgradeSideBar/txtName"), "Cake stand");
	TapTwice("upgradeSideBar/btnUpgrade");
	TakeDelivery();
	EXPECT_EQ(player.Read("upgradeSideBar/txtName"), "Single room 101");
	TapTwice("upgradeSideBar/btnUpgrade");
	ExpectMoney(0, 0);
	EXPECT_TRUE(player.Sees("upgradeSideBar/countDownRoot"));

	player.Tap("UIGameLose(Clone)/btnPlay");
	player.Wait(1);
	ASSERT_TRUE(GamePlayManager::inGame);
	EXPECT_EQ(picture(), "coffee_machine-2");
	EXPECT_EQ(InForce("room_1"), 1);
	player.Wait(60);
	GamePlayManager::Instance()->HandleGameLose();
	TakeDelivery();
	EXPECT_EQ(InForce("room_1"), 2);
}

TEST_F(UpgradesTest, WhoLostHurriesNothingByAccident) {
	GamePlayManager::LoadToGameplay(4);
	player.WaitUntil([] { return GamePlayManager::inGame; });
	Own(0, 50);
	for (auto& item : UpgradeUtils::GetItems(1)) // only a delivery is left to wait for
		DataManager::Get().GetDataHotel(1)->upgrade.SaveModel(
			std::make_shared<UpgradeModel>(UpgradeModel{.id = item.max->id, .level = item.max->level, .claim_dv = 1}));
	DataManager::Get().GetDataHotel(1)->upgrade.SaveModel(
		std::make_shared<UpgradeModel>(UpgradeModel{.id = 3, .level = 2, .time_dv = ToText(WaitClock::Now() + 50)}));
	GamePlayManager::Instance()->HandleGameLose();
	player.WaitFor("UIGameLose(Clone)");
	player.Wait(1);
	player.Tap("upgradeSideBar/btnSpeedUp");
	ExpectMoney(0, 50);
	player.Wait(1);
	player.Tap("upgradeSideBar/btnSpeedUp");
	ExpectMoney(0, 49);
}

TEST_F(UpgradesTest, BeforeUpgradesOpenNothingIsRecommended) {
	auto place = [&] {
		LevelGoalController::Open(3);
		player.Wait(1);
		Vec2 at = player.Find("UILevelGoal(Clone)/root").at;
		PopupManager::CloseAllPopups();
		return at.x;
	};
	EXPECT_LT(place(), 0); // it makes room
	DataManager::Get().GetDataHotel(1)->SetLevel(2);
	EXPECT_EQ(place(), 0);
}

TEST_F(UpgradesTest, AHotelWithoutUpgradesHasAnEmptyList) {
	GamePlayManager::currentHotel = 7;
	player.Tap("btnUpgrade");
	player.Wait(2);
	EXPECT_FALSE(player.Sees("upgradeDetail"));
	player.Tap("UIUpgrade(Clone)/btnClose");
	player.Wait(1);
	EXPECT_FALSE(player.Sees("UIUpgrade(Clone)"));
}

TEST_F(UpgradesTest, EachHotelHasItsOwnCoins) {
	DataManager::Get().GetDataHotel(2)->SetLevel(3);
	Own(1000, 0);
	CurrencyManager::SetCoin(2, 1000);
	EXPECT_EQ(Painter::Find("coin"), Painter::Find("coin1"));
	MapController::Instance()->OnChooseHotel(2, 1);
	EXPECT_EQ(Painter::Find("coin"), Painter::Find("coin2"));
	OpenAt(1);
	player.Tap("upgradeDetail/btnUpgrade");
	TakeDelivery();
	ExpectMoney(1000, 0);
	EXPECT_LT(CurrencyManager::GetCoin(2), 1000);
}

TEST_F(UpgradesTest, HurryCostsMoreTheLongerItTakes) {
	TableGlobal& table = *TableManager::Get().tableGlobal;
	TableGlobal before = table;
	table.timeLimitGemHighDelivery = 3600;
	table.gemHighDelivery = table.gemLowDelivery = 1;
	table.timeApplyGemHighDelivery = 60;
	table.timeApplyGemLowDelivery = 600;
	struct {
		int seconds, gems;
	} cases[] = {{0, 0}, {30, 1}, {61, 2}, {3600, 60}, {4200, 61}, {100'000'000, 60 + 166'661}};
	for (auto& c : cases) EXPECT_EQ(UpgradeShop::SpeedUpPrice(c.seconds), c.gems) << c.seconds;
	table.gemHighDelivery = table.gemLowDelivery = INT32_MAX;
	EXPECT_EQ(UpgradeShop::SpeedUpPrice(INT32_MAX), INT32_MAX);
	table.gemHighDelivery = table.gemLowDelivery = INT32_MIN;
	EXPECT_EQ(UpgradeShop::SpeedUpPrice(INT32_MAX), 0);
	table = before;

	int& quarters = TableManager::Get().tableAds->adsConfig.default_ads.enableWatchAdsDouble;
	quarters = 1;
	for (auto [seconds, gems] : {std::pair(0, 1), {900, 1}, {901, 2}, {INT32_MAX, 2386093}})
		EXPECT_EQ(UpgradeShop::SpeedUpPrice(seconds), gems) << seconds;
	quarters = 0;
}
