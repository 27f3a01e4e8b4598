/*
 * Walks a scripted player through the shop, the helpers sold for gems and the small offer that
 * opens when gems are short. The fixture reports a working connection, brings the player to a
 * level on the map and taps buttons by their path in the scene. Tests then compare gems, helpers
 * and visible entries with the numbers expected. Popups need time to open and close, so the waits
 * between taps are part of the steps.
 */
#include <gtest/gtest.h>
#include "game/base/InternetManager.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/FileCipher.h"
#include "game/economy/shop/IAPSmallController.h"
#include "game/economy/shop/ShopController.h"
#include "game/level/GamePlayManager.h"
#include "game/level/ui/UiTopbarGameplay.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/player/TopBarCounter.h"
#include "game/ui/PopupManager.h"
#include "tests/AssetFolder.h"
#include "tests/ScriptedPlayer.h"

// The shop, and the small offer where gems are short, as players use them.
struct ShopPopupsTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
	}
	// Popups that came up on arrival are closed, since they would cover the buttons a test wants
	// to tap.
	void GoToMap(int level) {
		player.WaitForMap(1, level);
		player.Wait(1);
		PopupManager::CloseAllPopups();
	}
	void Press(const std::string& button, double wait = .6) {
		player.Tap(button);
		player.Wait(wait);
	}
	// Buying takes three steps: the price, the button on the payment sheet, and the present that
	// brings the goods. Use it for purchases with a present.
	void Pay(const std::string& button) {
		Press(button);
		player.Tap("btnPay");
		player.TakePresent();
	}
	// Hidden children stay in the list, so those that are not active must be left out of the
	// count.
	int Entries(const std::string& page) {
		auto& children = player.Find(page + "/content").Children();
		return static_cast<int>(std::count_if(children.begin(), children.end(), [](auto& child) { return child->Active(); }));
	}
};

TEST_F(ShopPopupsTest, TheShopGrowsWithThePlayer) {
	GoToMap(3);
	EXPECT_FALSE(player.Sees("btnShop"));
	EXPECT_FALSE(player.Sees("gem/btnPlus"));
	GoToMap(4);
	player.Wait(1);
	Press("btnShop", 2);
	EXPECT_EQ(Entries("bundleController"), 2) << "bundles hold helpers, and none is open yet";
	Press("btnViewMore", 2);
	EXPECT_EQ(Entries("bundleController"), 3);
	EXPECT_FALSE(player.Sees("btnViewMore"));
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());

	GoToMap(7);
	ShopController::Open();
	player.Wait(2);
	player.Picture("shop");
	EXPECT_EQ(Entries("bundleController"), 4);
	EXPECT_EQ(player.Read("BundleItem(Clone)/txtGem"), "460");
	int before = CurrencyManager::GetBoosterQuantity(BoostType::SuperMachines);
	Pay("BundleItem(Clone)/btnBuy");
	EXPECT_TRUE(PopupManager::Find<ShopController>()) << "there may be more to buy";
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperMachines), before + 10);
	// Opening the shop a second time must use the popup that is there. The count would change if
	// its entries were built again on top of the old ones.
	ShopController::Open(SHOP_TAB::GEM, true); // is open already
	EXPECT_EQ(Entries("bundleController"), 4);
}

TEST_F(ShopPopupsTest, WhoTapsWhileItClosesIsNotLockedIn) {
	for (bool changesTab : {true, false}) {
		ShopController::Open();
		player.Wait(2);
		auto& shop = *PopupManager::Find<ShopController>();
		// Closing takes a moment, and the next line acts within it. There must be no wait between
		// them, as the reference to the shop is good only while the popup exists.
		shop.OnClickBtnClose();
		changesTab ? shop.Get<Tabs>()->Choose(1) : shop.bundleController->ShowMore();
		player.Wait(2);
		EXPECT_FALSE(PopupManager::Find<ShopController>()) << changesTab;
	}
}

TEST_F(ShopPopupsTest, HelpersCostGems) {
	GoToMap(9);
	CurrencyManager::SetGem(30);
	ShopController::Open(SHOP_TAB::BOOST);
	player.Wait(2);
	auto& boosters = player.Find("boostController/content").Children();
	// The entries share one name, so a path would not tell them apart. This goes by position: 1 is
	// the rocket and 2 a helper that is still locked.
	auto press = [&](size_t booster, const char* button) {
		boosters[booster]->Find(button)->Get<Button>()->Tap();
		player.Wait(.6);
	};
	int before = CurrencyManager::GetBoosterQuantity(BoostType::Rocket);
	press(1, "btnBuy");
	// A pack of rockets costs 32 gems and the player has 30, so 2 are missing. Closing the offer
	// must leave the 30 alone.
	EXPECT_EQ(player.Read("UISmallIAP(Clone)/txtTitle"), "Gems you still need: 2");
	player.Hit(Key::Escape);
	player.Wait(.6);
	EXPECT_EQ(CurrencyManager::GetGem(), 30);
	CurrencyManager::SetGem(32);
	press(1, "btnBuy");
	EXPECT_EQ(CurrencyManager::GetGem(), 0);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::Rocket), before + 10);
	EXPECT_EQ(player.Read("BoostItem(Clone)/txtYouHave").substr(0, 9), "You have ");
	player.Wait(.6);
	CurrencyManager::SetGem(64);
	boosters[1]->name = "Rocket";
	// A tenth of a second separates the taps, too short for the first purchase to have settled.
	// Both together may take 32 of the 64 gems, not 64.
	Press("Rocket/btnBuy", .1);
	Press("Rocket/btnBuy");
	EXPECT_EQ(CurrencyManager::GetGem(), 32) << "a double tap buys one pack";

	press(1, "btnInfor");
	EXPECT_TRUE(player.Sees("UIHintText(Clone)"));
	press(1, "btnInfor");
	EXPECT_FALSE(player.Sees("UIHintText(Clone)"));
	press(2, "lockRoot");
	EXPECT_EQ(player.Read("UIMsgBox(Clone)/txtMessage"), "Opens at level 12 of Pebble Bay Hotel");
}

TEST_F(ShopPopupsTest, WhoLacksGemsComesBackWithThem) {
	GoToMap(6);
	// One lost heart makes room for exactly one, which is what the popup then sells.
	HeartManager::Minus();
	CurrencyManager::SetGem(20);
	TopBarCounter::OpenPlus(TopBarItem::Heart);
	player.Wait(.6);
	EXPECT_EQ(player.Read("UIBuyHeart(Clone)/txtNumHeart"), "+1"); // no more than there is room for
	Press("UIBuyHeart(Clone)/btnBuy");
	player.Picture("small-offer");
	Pay("UISmallIAP(Clone)/btnBuy");
	// The 20 gems and the pack of 200 make 220. The heart costs 30, which leaves 190.
	EXPECT_EQ(CurrencyManager::GetGem(), 220);
	Press("UIBuyHeart(Clone)/btnBuy");
	EXPECT_EQ(CurrencyManager::GetGem(), 190);
	EXPECT_TRUE(HeartManager::IsFull());
	player.Wait(.6);
	TopBarCounter::OpenPlus(TopBarItem::Heart);
	EXPECT_FALSE(player.Sees("UIBuyHeart(Clone)")); // it has nothing to sell

	PopupManager::CloseAllPopups(); // the bonus for a first purchase
	CurrencyManager::SetGem(0);     // in a level, and through the shop
	auto& level = *GamePlayManager::Instance();
	GamePlayManager::currentLevel = 6;
	ASSERT_TRUE(level.SetUpLevel());
	level.StartLevel();
	player.WaitUntil(PopupManager::IsNoActivePopup);
	// Three seconds let the time run out soon, which brings up the second chance.
	level.currentLevelData.time_limit = 3;
	player.WaitFor("UISecondChance(Clone)");
	player.Wait(3);
	// The clock has to stand still during the whole detour through the small offer and the shop,
	// so the value is noted here and compared after the purchase.
	int left = UiTopbarGameplay::Instance()->GetTimeRemain();
	Press("UISecondChance(Clone)/btnBuy");
	Press("UISmallIAP(Clone)/btnViewMore", 2);
	// The column lies further down in the list, and a tap needs it on screen.
	player.Find("bundleController").Get<ShopPage>()->BringIntoView(player.Find("PackColumn(Clone)"));
	Pay("PackColumn(Clone)/btnBuy");
	Press("UIShop(Clone)/btnClose", 1);
	EXPECT_EQ(UiTopbarGameplay::Instance()->GetTimeRemain(), left);
	EXPECT_FALSE(GamePlayManager::hasGameResult);
	EXPECT_GE(CurrencyManager::GetGem(), 60);
	player.Tap("UISecondChance(Clone)/btnBuy");
	EXPECT_GT(UiTopbarGameplay::Instance()->GetTimeRemain(), left);
	level.RefreshLevel();
}

TEST_F(ShopPopupsTest, BadTablesGiveNothingAway) {
	// Must live to the end of the test, past the restart that makes the game read these tables.
	// One helper has a negative price and gems_1 has no rewards.
	AssetFolder bad;
	bad.Write({{"game_config/table_booster.json",
				   FileCipher::Encrypt(
					   R"([{"type": 0, "name": "OK", "des": "OK", "hotelId": 1, "cost_shop": -40, "quantity_shop": 10}])")},
		{"game_config/table_iap_item.json", FileCipher::Encrypt(R"([{"id": 1, "productId": "gems_1", "price": 0.99},
				{"id": 2, "productId": "gems_2", "price": 2.99, "rewards": [{"type": "Gem", "number": 200}]}])")}});
	player.Restart();
	GoToMap(6);
	CurrencyManager::SetGem(7);
	ShopController::Open();
	player.Wait(1);
	EXPECT_EQ(Entries("bundleController"), 3) << "two bundles, and one column";
	// Only gems_2 is left in the column, because a pack without rewards would take money for
	// nothing.
	EXPECT_EQ(player.Find("PackColumn(Clone)").Children().size(), 1u);
	ShopController::Open(SHOP_TAB::BOOST);
	player.Wait(1);
	EXPECT_EQ(player.Read("BoostItem(Clone)/txtPrice"), "Free");
	player.Tap("BoostItem(Clone)/btnBuy");
	// Subtracting a price of -40 would turn 7 gems into 47. The purchase must leave them at 7.
	EXPECT_EQ(CurrencyManager::GetGem(), 7);
}

TEST_F(ShopPopupsTest, TheSmallOfferCoversWhatIsMissing) {
	GoToMap(6);
	// The first pack is the smallest that covers the gap and the second the next larger: 60
	// missing gems still fit gems_1, 61 need gems_2. When no pack is large enough, the two largest
	// are offered. A known purchase of 0.99 turns gems_1 into gems_1_plus.
	struct {
		int missing, bought;
		float spent;
		std::vector<std::string> packs;
	} cases[] = {{1, 0, 0, {"gems_1", "gems_2"}}, {60, 0, 0, {"gems_1", "gems_2"}}, {61, 0, 0, {"gems_2", "gems_3"}},
		{801, 0, 0, {"gems_5", "gems_6"}}, {1000000, 0, 0, {"gems_5", "gems_6"}}, {5, 1, .99f, {"gems_1_plus", "gems_2"}},
		{5, 1, 0, {"gems_1", "gems_2"}}, // his spending isn't known
		{100, 1, .99f, {"gems_2", "gems_3"}}};
	for (auto& c : cases) {
		DataManager::Get().currency.TotalBuyIAP = c.bought;
		DataManager::Get().currency.TotalMoneySpent = c.spent;
		std::vector<std::string> packs;
		for (auto& pack : IAPSmallController::GetPacks(c.missing)) packs.push_back(pack.productId);
		EXPECT_EQ(packs, c.packs) << c.missing;
	}
}
