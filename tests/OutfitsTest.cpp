/*
 * Plays through getting and wearing staff outfits, mostly by tapping what a player would tap, then
 * reads the purse, the ownership checks and the models on show. The tests share a fixture whose
 * scripted player has to reach the map before anything is looked at. Two tests leave the buttons
 * alone: one puts invented outfits to the unlocking rules, the other walks the real tables for
 * entries that contradict each other.
 */
#include <gtest/gtest.h>
#include "engine/Painter.h"
#include "engine/Skeleton.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/OutfitTables.h"
#include "game/data/TableManager.h"
#include "game/decorate/outfits/DataFashion.h"
#include "game/decorate/outfits/FashionManager.h"
#include "game/decorate/outfits/UIFashion.h"
#include "game/economy/PracticeShop.h"
#include "game/level/GamePlayManager.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HotelDataManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

using Fashion::FashionData;

// What the staff wear.
struct OutfitsTest : testing::Test {
	ScriptedPlayer player;
	// The text after the check is evaluated only on failure, so the first error is read only when
	// there is one.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	static FashionData Outfit(int id) { return TableManager::Get().tableFashion->GetFashionData(id); }
	static std::string Seen() { return Skeleton::OutfitOf("waiter") + " " + Skeleton::OutfitOf("receptionist"); }
	void LookAt(int id) {
		if (!PopupManager::Find<UIFashion>()) UIFashion::Open();
		player.Wait(.6);
		auto* wardrobe = PopupManager::Find<UIFashion>();
		wardrobe->Get<Tabs>()->Choose(FashionManager::IsWaiters(Outfit(id)) ? 0 : 1);
		for (auto& item : wardrobe->items)
			if (item->data.id == id) item->Get<Button>()->Tap();
	}
};

TEST_F(OutfitsTest, AreBoughtForThreadOrGemsAndWornOffDuty) {
	player.WaitForMap(5, 11);
	// Purse before, buttons to tap, purse after. Outfit 5 takes 22 reels down to 2, so it costs
	// 20. Outfit 6 finds 3 reels, lacks 17 and pays 4 gems for each, 68 of the 70. Outfit 8 can't
	// be paid in either of its rows, so the purse has to stay as it was.
	struct {
		int outfit, thread, gems;
		std::vector<std::string> taps;
		int threadLeft, gemsLeft;
	} cases[]{
		{5, 22, 9, {"btnBuyCard"}, 2, 9},
		{6, 3, 70, {"btnBuyCard", "UIFashionCardConvert(Clone)/btnBuy"}, 0, 2}, // 17 reels for 68 gems
		{7, 3, 107, {"btnBuyGem"}, 3, 7}, {8, 0, 99, {"btnBuyGem"}, 0, 99},     // is offered gems
		{8, 24, 3, {"btnBuyCard", "UIFashionCardConvert(Clone)/btnBuy"}, 24, 3}, {3, 0, 0, {"btnUse"}, 0, 0}, // a present
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.outfit);
		CurrencyManager::SetFashionCard(c.thread);
		CurrencyManager::SetGem(c.gems);
		LookAt(c.outfit);
		for (auto& button : c.taps) {
			player.Wait(.6);
			player.Tap(button);
		}
		player.Wait(.6);
		EXPECT_EQ(CurrencyManager::GetFashionCard(), c.threadLeft);
		EXPECT_EQ(CurrencyManager::GetGem(), c.gemsLeft);
		// A bought outfit is put on at once, with no tap on btnUse.
		EXPECT_EQ(FashionManager::IsWorn(Outfit(c.outfit)), c.outfit != 8);
		while (player.FrontPopup() != "UIFashion") PopupManager::Find<UIPopup>()->Release();
	}
	player.Hit(Key::Escape);
	EXPECT_EQ(Seen(), "waiter-sailor receptionist-skater");
	player.Restart();
	player.WaitForMap();
	EXPECT_EQ(Seen(), "waiter-sailor receptionist-skater");
	GamePlayManager::LoadToGameplay(3);
	player.WaitUntil([] { return Scenes::ActiveName() == "GamePlay"; });
	EXPECT_EQ(Seen(), "waiter receptionist");
	GamePlayManager::ReturnToMap();
	player.WaitUntil([] { return Scenes::ActiveName() == "Map"; });
	EXPECT_EQ(Seen(), "waiter-sailor receptionist-skater");
	// The saved choice now points to an outfit that the table no longer has. DressStaff has to
	// fall back to the plain waiter and leave the receptionist as she is.
	TableManager::Get().tableFashion->list_waiter.resize(1); // a newer table has lost it
	FashionManager::DressStaff("Map");
	EXPECT_EQ(Seen(), "waiter receptionist-skater");
	// Nothing is compared after this: the wardrobe just has to open on the shortened table without
	// logging an error, which TearDown checks.
	LookAt(2);
}

TEST_F(OutfitsTest, TheFirstOneIsAPresent) {
	player.WaitForMap(1, 22);
	DataManager::Get().tutorial.SetInt("fashion_unlock", 0);
	GamePlayManager::ReturnToMap();
	player.WaitUntil([] { return TutorialMapManager::IsRunning("fashion_unlock"); });
	player.WaitUntil([&] {
		player.Wait(.5);
		player.FollowHand();
		return !TutorialMapManager::IsRunning();
	});
	EXPECT_EQ(Seen(), "waiter-sailor receptionist-uniform");
}

TEST_F(OutfitsTest, AreSoldForMoneyOnce) {
	player.WaitForMap(2, 5);
	auto buy = [&] {
		player.Wait(1.1);
		player.Tap("btnBuyFashion");
		player.Wait(.6);
		player.Tap("UIBuyFashion(Clone)/btnBuy");
		player.Wait(.6);
		player.Tap("btnPay");
	};
	int gems = CurrencyManager::GetGem();
	// Outfit 14 brings 100 gems along and is owned but not put on, unlike those bought for thread
	// or gems.
	buy();
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetGem(), gems + 100);
	EXPECT_TRUE(FashionManager::CheckIsOwnThisFashion(Outfit(14)));
	EXPECT_FALSE(FashionManager::IsWorn(Outfit(14)));
	EXPECT_EQ(player.Read("UIBuyFashion(Clone)/txtName"), "White tails"); // what is left
	player.LookAround();
	buy();
	// The second purchase is cut off between payment and delivery. Its unfinished entry has to
	// outlive the kill, so that the next start hands over outfit 13.
	player.WaitUntil([] { return !PracticeShop::Unfinished().empty(); });
	player.Kill(); // it was paid
	player.Restart();
	player.WaitForMap();
	player.TakePresent();
	EXPECT_TRUE(FashionManager::CheckIsOwnThisFashion(Outfit(13)));
	player.Wait(1.1);
	EXPECT_FALSE(player.Sees("btnBuyFashion"));
}

TEST_F(OutfitsTest, OpenWithTheirHotels) {
	player.WaitForMap(2, 6);
	// The next level is 6, so level 5 of hotel 2 is won and level 6 is not. Each copy below
	// differs from the free outfit in one field, so a wrong row points to one rule.
	FashionData free{.id = 90, .char_type = 1, .unlock_hotel_id = 2, .unlock_hotel_level = 5};
	FashionData later = free, noHotel = free, forBuyers = free, sold = free;
	later.unlock_hotel_level = 6;
	noHotel.unlock_hotel_id = 0;
	forBuyers.unlock_paid_user_only = 1;
	sold.price_gem = 10;
	struct {
		const char* about;
		FashionData outfit;
		bool isOpen, isOwned;
		const char* text;
	} cases[]{{"free", free, true, true, "Win level 5 of Snowy Pines Lodge"},
		{"later", later, false, false, "Win level 6 of Snowy Pines Lodge"}, {"without a hotel", noHotel, false, false, ""},
		{"for buyers", forBuyers, false, false, "Win level 5 of Snowy Pines Lodge, and buy something in the shop"},
		{"sold", sold, true, false, "Win level 5 of Snowy Pines Lodge"}};
	for (auto& c : cases) {
		SCOPED_TRACE(c.about);
		EXPECT_EQ(FashionManager::CheckIsUnlockThisFashion(c.outfit), c.isOpen);
		EXPECT_EQ(FashionManager::CheckIsOwnThisFashion(c.outfit), c.isOwned);
		EXPECT_EQ(FashionManager::GetUnlockText(c.outfit), c.text);
	}
	DataManager::Get().currency.TotalBuyIAP = 1;
	EXPECT_TRUE(FashionManager::CheckIsOwnThisFashion(forBuyers));

	free.level_coin = 10;
	// Negative ids name the hotels left out: -1 and -2 take hotels 1 and 2 off the coin bonus. The
	// work time has no list and so counts in all hotels.
	free.list_level_coin_hotel = {-1, -2};
	free.work_time = -2;
	EXPECT_EQ(FashionManager::GetBonusText(free),
		"+10 coins in all hotels but Pebble Bay Hotel, Snowy Pines Lodge\n-2 seconds of work in all hotels");
}

// content/README.md tells what belongs to an outfit.
TEST_F(OutfitsTest, FitTogether) {
	player.WaitForMap();
	const TableFashion& table = *TableManager::Get().tableFashion;
	std::set<int> ids;
	for (auto* outfits : {&table.list_waiter, &table.list_receptionist}) {
		bool isHis = outfits == &table.list_waiter;
		for (auto& outfit : *outfits) {
			SCOPED_TRACE(outfit.id);
			// The set spans both lists, so a waiter's outfit can't share an id with a
			// receptionist's either.
			EXPECT_TRUE(ids.insert(outfit.id).second) << "a present names only the id";
			EXPECT_EQ(FashionManager::IsWaiters(outfit), isHis);
			EXPECT_TRUE(outfit.prefab_name.starts_with(isHis ? "waiter-" : "receptionist-"));
			EXPECT_TRUE(Localisation::HasTerm(FashionManager::GetName(outfit)));
			if (&outfit == &outfits->front()) continue; // the uniform
			EXPECT_TRUE(Painter::Has(outfit.prefab_name + "/torso")) << "nobody has drawn " << outfit.prefab_name;
			EXPECT_GE(HotelDataManager::GetHotelOrder(outfit.unlock_hotel_id), 0);
			bool isPresent = &outfit == &table.list_waiter[1]; // the tutorial puts it on
			// An outfit without a price is owned as soon as its level is won, so a forgotten price
			// would give it away.
			EXPECT_EQ(outfit.price_gem > 0, !isPresent) << "anybody could wear it";
			EXPECT_EQ(outfit.number_card > 0, !isPresent);
		}
	}
	EXPECT_EQ(table.list_waiter.at(0).id, FashionUsingModel().wid);
	EXPECT_EQ(table.list_receptionist.at(0).id, FashionUsingModel().rid);
}
