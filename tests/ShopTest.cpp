/*
 * Checks how prices are written and what becomes of a purchase, from the tap on an offer to the
 * goods in the save. PracticeShop stands in for the store, and its plan decides whether it fails,
 * answers late or has no products. A paid purchase stays on its unfinished list until the goods
 * are handed out, so it can survive a restart. Tests compare the one-line summary from Owned and
 * the analytics events gathered by the fixture.
 */
#include <gtest/gtest.h>
#include "engine/Preferences.h"
#include "game/base/InternetManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/DataSyncUtils.h"
#include "game/economy/IAPManager.h"
#include "game/economy/UIOffer.h"
#include "game/map/MapController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/UIGameReward.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

TEST(Prices, AreWrittenInTheStoresCurrency) {
	// With a sale the result is the old price, worked back from the reduced one: 2.99 at 30
	// percent is 2.99 / 0.7 = 4.27, and 120 yen become 171 without decimals. At 100 percent the
	// division has no result, so the text is empty. A negative sale counts as none.
	struct {
		int64_t hundredths;
		std::string currency;
		int sale;
		std::string text;
	} cases[] = {{99, "USD", 0, "$0.99"}, {123450, "EUR", 0, "€1,234.50"}, {2500000, "VND", 0, "₫25,000"}, {500, "USD", 0, "$05"},
		{199, "XYZ", 0, "XYZ1.99"}, {199, "USD", 50, "$3.98"}, {299, "USD", 30, "$4.27"}, {12000, "JPY", 30, "¥171"},
		{4999, "USD", 99, "$4,999.00"}, {199, "USD", 100, ""}, {199, "USD", -5, "$1.99"}, {199, "", 0, ""},
		{100000000000, "IDR", 0, "Rp1,000,000,000"}, {350, "AED", 0, "\u062F.\u0625.\u200F3.50"}};
	for (auto& c : cases) EXPECT_EQ((IAPData{"", c.hundredths, c.currency}.GetPrice(c.sale)), c.text);
}

// An offer of gems, bought in the real game.
struct ShopTest : testing::Test {
	ScriptedPlayer player;
	std::vector<std::string> reports;
	void OnTracked(const std::string& name, const AnalyticsData& values) {
		// Other events of the running game would make the expected lists depend on things that
		// have nothing to do with buying.
		if (name.find("IAP") == name.npos && !name.starts_with("purchase_")) return;
		auto reason = values.find("reason");
		reports.push_back(name + (reason == values.end() ? "" : " " + std::get<std::string>(reason->second)));
	}
	static std::vector<Offer> List() {
		// Counts in the save and not in a variable, so that goods handed out twice show up as 2,
		// even across a restart.
		auto mark = [] {
			DataManager::Get().common.SetInt("test_bought", DataManager::Get().common.GetInt("test_bought", 0) + 1);
		};
		return {{.productId = "gems_2",
			.code = "TEST PACK",
			.name = "TEST_1",
			.price = 2.99f,
			.sale = 30,
			.rewards = {{.type = RewardType::Gem, .number = 200}, {.type = RewardType::Rocket, .number = 3},
				{.type = RewardType::Genie, .number = 3}, {.type = RewardType::InfiniteLives, .number = 5400}},
			.onBought = mark}};
	}
	void SetUp() override {
		IAPManager::AddOffers(List);
		InternetManager::SetCheck([] { return true; });
		GameAnalytics::Tracked.Add<&ShopTest::OnTracked>(this);
		player.WaitForMap();
		// From zero, the gems in Owned are exactly those that purchases brought.
		CurrencyManager::SetGem(0);
	}
	// The listener points to this fixture, which is destroyed after the test. Left in place, it
	// would be called on a dead object.
	void TearDown() override { GameAnalytics::Tracked.Remove<&ShopTest::OnTracked>(this); }

	void OpenOffer(const Offer& offer = List()[0]) {
		PopupManager::Open<UIOffer>("prefabs/kit/Offer")->SetOffer(offer, [] { return 3600; });
		player.Wait(.6);
	}
	void Pay() {
		player.Tap("btnBuy");
		// The sheet ignores a tap that follows the price too closely, so this pause is needed.
		player.Wait(.6);
		player.Tap("btnPay");
	}
	// Gems, how often the offer was marked, purchases counted, and whether something waits to be handed out.
	static std::string Owned() {
		// "200 1 1" is one purchase fully handed out, and "0 0 0 waits" one that is paid but not
		// handed out yet.
		DataManager& data = DataManager::Get();
		return std::to_string(CurrencyManager::GetGem()) + " " + std::to_string(data.common.GetInt("test_bought", 0)) + " " +
			std::to_string(data.currency.TotalBuyIAP) + (PracticeShop::Unfinished().empty() ? "" : " waits");
	}
};

TEST_F(ShopTest, WhoPaysGetsEverythingOnce) {
	OpenOffer();
	EXPECT_EQ(player.Read("txtPrice"), "$2.99");
	EXPECT_EQ(player.Read("txtOldPrice"), "$4.27");
	player.Picture("offer");
	player.Tap("btnBuy");
	player.Wait(.2);
	player.Tap("btnPay"); // too early: he has tapped the price twice
	player.Wait(7);       // the load indicator has let go
	player.Picture("practice-sheet");
	player.Tap("btnPay");
	player.WaitFor("UIGiftBox(Clone)", 1);
	// The goods are in the save while the gift box is still showing, so a game that ends now loses
	// nothing.
	EXPECT_EQ(Owned(), "200 1 1");
	EXPECT_EQ(DataManager::Get().common.BuyFirstTime, 1);
	EXPECT_FLOAT_EQ(DataManager::Get().currency.TotalMoneySpent, 2.99f);
	player.TakePresent();
	EXPECT_EQ(player.FrontPopup(), "UIFirstPurchase"); // has a bonus
	// The offer's code "TEST PACK" becomes "testpack" in the event's name, in lower case and
	// without the space.
	EXPECT_EQ(reports, (std::vector<std::string>{"BUY_IAP_CLICK", "BUY_IAP_SUCCESS", "purchase_testpack", "TOTAL_IAP_0"}));
	player.Restart();
	player.WaitForMap();
	player.Wait(2);
	EXPECT_EQ(Owned(), "200 1 1");
}

TEST_F(ShopTest, ATestersPurchaseIsNotReported) {
	CheatManager::Instance()->ShowCheatBtn();
	OpenOffer();
	Pay();
	player.WaitFor("UIGiftBox(Clone)", 1);
	EXPECT_EQ(Owned(), "200 1 1");
	// The tap itself is still reported, but nothing that counts as income.
	EXPECT_EQ(reports, std::vector<std::string>{"BUY_IAP_CLICK"});
}

TEST_F(ShopTest, WhoDoesNotPayGetsNothing) {
	for (int i = 0; i <= static_cast<int>(PurchaseFailure::Unknown); ++i) {
		auto why = static_cast<PurchaseFailure>(i);
		// Cancelling is done by hand with Escape on the payment sheet. The other reasons come from
		// the plan.
		bool cancels = why == PurchaseFailure::UserCancelled;
		if (!cancels) PracticeShop::plan.failure = why;
		OpenOffer();
		if (cancels) {
			player.Tap("btnBuy");
			player.Wait(.6);
			player.Hit(Key::Escape);
		} else
			Pay();
		player.Wait(1);
		// Back to a normal store before the next round, or the failure would carry over.
		PracticeShop::plan = {};
		EXPECT_EQ(player.Sees("UIMsgBox(Clone)"), cancels || why == PurchaseFailure::ProductUnavailable) << ToName(why);
		EXPECT_EQ(reports.back(), "BUY_IAP_FAILED " + ToName(why));
		EXPECT_EQ(Owned(), "0 0 0");
		EXPECT_TRUE(PopupManager::Find<UIOffer>());
		PopupManager::CloseAllPopups();
	}
	InternetManager::SetCheck([] { return false; });
	OpenOffer();
	// Without a connection the purchase ends before the sheet and before the first event, so the
	// list must stay empty from here.
	reports.clear();
	player.Tap("btnBuy");
	player.Wait(.6);
	EXPECT_FALSE(player.Sees("btnPay"));
	EXPECT_TRUE(player.Sees("UIMsgBox(Clone)"));
	EXPECT_TRUE(reports.empty());
}

TEST_F(ShopTest, AStoreWithoutProductsHasNoPrices) {
	// Set before the restart, because the products are asked for when the game starts.
	PracticeShop::plan.offersNothing = true;
	player.Restart();
	player.WaitForMap();
	OpenOffer();
	EXPECT_EQ(player.Read("txtPrice"), "");
	EXPECT_FALSE(player.Sees("oldPrice"));
	EXPECT_FALSE(player.Sees("saleTag"));
	player.Tap("btnBuy");
	player.WaitFor("UIMsgBox(Clone)", 1);
	PracticeShop::plan = {};
	// Asks the store again. The open popup has to pick up the new price without being opened anew.
	IAPManager::Instance()->InitProductPrice();
	player.Wait(1);
	EXPECT_EQ(player.Read("txtPrice"), "$2.99"); // the popup is still open
}

TEST_F(ShopTest, AnAnswerThatComesTooLateStillBringsTheGoods) {
	PracticeShop::plan.answerAfter = 60;
	OpenOffer();
	Pay();
	player.Wait(5);
	player.Tap("btnBuy"); // impatient
	player.Wait(1);
	EXPECT_FALSE(player.Sees("btnPay"));
	PopupManager::CloseAllPopups();
	// With the waits before it, this makes 56 seconds since paying, just short of the 60 the
	// answer takes. The purchase is on the list, but nothing has been handed out.
	player.Wait(50);
	EXPECT_EQ(Owned(), "0 0 0 waits");
	player.TakePresent();
	EXPECT_EQ(Owned(), "200 1 1");
	// Time enough for a second delivery, if the impatient tap or the late answer had caused one.
	player.Wait(60);
	EXPECT_EQ(player.FrontPopup(), "UIFirstPurchase");
	EXPECT_EQ(Owned(), "200 1 1");
}

TEST_F(ShopTest, NoPurchaseIsLostWhenTheGameEnds) {
	// Far longer than the test runs, so the answer cannot arrive before the game ends.
	PracticeShop::plan.answerAfter = 600;
	OpenOffer();
	Pay();
	player.Wait(.3);
	// The list of unfinished purchases must outlive the deletion of the save, as the money has
	// been paid.
	ASSERT_TRUE(DataSyncUtils::DeleteAllKeyWithIgnore()); // somebody begins anew, or takes another save
	PracticeShop::plan = {};
	player.Restart();
	player.WaitForMap();
	player.TakePresent();
	EXPECT_EQ(Owned(), "200 1 1");

	Preferences::SetText(PracticeShop::Entry, R"({"lastId": 9, "unfinished": [
		{"id": 7, "productId": "of a later version"}, {"id": 8, "productId": "gems_2"}, {"id": 9, "productId": "gems_2"}]})");
	player.Restart();
	player.WaitForMap(1, 12); // who is new gets the bonus on his next arrival
	for (int present = 0; present < 2; ++present) player.TakePresent();
	player.Wait(3);
	EXPECT_EQ(player.FrontPopup(), "UIFirstPurchase");
	// Purchases 8 and 9 add 200 gems each to the 200 from before. Number 7 names a product this
	// game does not know, so it stays on the list and is neither dropped nor in the way of the
	// others.
	EXPECT_EQ(Owned(), "600 3 3 waits");
	ASSERT_EQ(PracticeShop::Unfinished().size(), 1u);
	EXPECT_EQ(PracticeShop::Unfinished()[0].id, 7);
	Log::ClearErrors();
}

TEST_F(ShopTest, WhatIsNoPresentArrivesWithoutOneAndWaitsForItsMoment) {
	// Static, so that the lambdas can use them without a capture. They are set on a line of their
	// own because statics keep their values when a test is repeated.
	static bool isOn, has;
	isOn = has = false;
	auto pass = [] {
		return std::vector<Offer>{
			{.productId = "gems_2", .price = 2.99f, .canArrive = [] { return isOn; }, .onBought = [] { has = true; }}};
	};
	IAPManager::AddOffers(pass);
	OpenOffer(pass()[0]);
	Pay();
	player.Wait(3);
	player.Restart();
	player.WaitForMap();
	player.Wait(1);
	EXPECT_FALSE(has);
	isOn = true;
	// canArrive is asked at certain moments, not all the time, so the map must be told to look
	// again after isOn has changed.
	MapController::Instance()->AskAgain(AutoPopup::PaidGoods);
	player.Wait(.3);
	EXPECT_TRUE(has);

	// This time the condition holds from the start: the goods come at once and the popup closes.
	// An offer without rewards has nothing to put into a gift box.
	has = false;
	OpenOffer(pass()[0]);
	Pay();
	player.Wait(2);
	EXPECT_TRUE(has);
	EXPECT_FALSE(player.Sees("btnBuy")) << "the popup that sold it";
	EXPECT_FALSE(player.Sees("UIGiftBox(Clone)"));
}
