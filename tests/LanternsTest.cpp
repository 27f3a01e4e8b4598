/*
 * Plays the lantern event from end to end: guests bring sweets in levels, sweets pay for lifting
 * sheets, and lifted sheets give presents and open the next street. The tests mix taps through
 * player with direct writes to the save, the loaded table and the clock, then read the outcome
 * from APIManager, the save and the popups. SweetsTest works in the level scene and counts guests
 * there, while ARun keeps killing and restarting the game. After a restart, popups are looked up
 * anew.
 */
#include "engine/Contains.h"
#include "engine/Localisation.h"
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "game/base/TimeUtils.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/collections/lanterns/HalloweenController.h"
#include "game/collections/lanterns/TableHalloween.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerController.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/net/APIServerManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/RewardKinds.h"
#include "game/ui/PopupManager.h"
#include "tests/EventTest.h"
#include "tests/LevelBot.h"

using namespace EventHalloween;

static DataHalloween& Save() { return dataHalloween; }

struct LanternsTest : EventTest {
	LanternsTest() : EventTest({"halloween2023", APIManager::Lanterns, 2, 5}) {}
};

struct SweetsTest : LanternsTest {
	int came = 0, brought = 0;
	void OnCame(CustomerController&) { ++came; }
	void OnBrought(CustomerController&) { ++brought; }
	void SetUp() override {
		LanternsTest::SetUp();
		player.LookAround();
		CustomerController::onCame.Add<&SweetsTest::OnCame>(this);
		CustomerController::onBrought.Add<&SweetsTest::OnBrought>(this);
		tableHalloween->halloweenConfig.candyPerLvl = {{1, 1000, 100, 100}}; // everybody brings one
		Scenes::Load("GamePlay");
		player.Wait(1);
	}
	void TearDown() override {
		// The handlers point to this fixture, so they must go before it is destroyed; the events
		// are static and outlive it.
		CustomerController::onCame.Remove<&SweetsTest::OnCame>(this);
		CustomerController::onBrought.Remove<&SweetsTest::OnBrought>(this);
		LanternsTest::TearDown();
	}
};

TEST_F(SweetsTest, WhoServesAllGetsOneFromEachGuestInEachHotel) {
	LevelBot bot(player);
	for (auto [hotel, level] : {std::pair(2, 5), {3, 4}, {4, 4}, {5, 4}, {1, 7}}) {
		SCOPED_TRACE("hotel " + std::to_string(hotel));
		came = brought = 0;
		int before = Save().Candy;
		auto result = bot.Play(hotel, level);
		EXPECT_TRUE(result.won);
		EXPECT_GE(came, 3);
		// A guest whose order was missed may leave without bringing one: with 8 guests and 1
		// missed, at least 7 sweets are due.
		EXPECT_GE(brought, came - result.missed);
		EXPECT_EQ(Save().Candy - before, brought);

		// Nobody brings one with what can't be served.
		auto& ignored = tableHalloween->halloweenConfig.foodIgnoreCandy[0].foods;
		// GamePlayConfig now belongs to the hotel just played, so its foods are checked inside the
		// loop. A food must be on the ignore list exactly when it has no image or is a bag.
		for (auto& step : GamePlayConfig::Instance()->stepDefine)
			for (auto& choice : step.subOrder) {
				auto* food = GamePlayConfig::Instance()->GetFoodInforByNameCode(choice);
				ASSERT_TRUE(food) << choice;
				EXPECT_EQ(food->foodImage.empty() || food->isBag, Contains(ignored, choice)) << choice;
			}
	}
}

TEST_F(SweetsTest, GuestsOfASecondChanceBringNoMore) {
	GamePlayManager::currentHotel = 3;
	GamePlayManager::currentLevel = 4;
	ASSERT_TRUE(GamePlayManager::Instance()->SetUpLevel());
	GamePlayManager::Instance()->StartLevel();
	player.WaitUntil([this] { return came == 3; }, 60);
	GamePlayManager::Instance()->TakeSecondChance(2);
	int guests = GamePlayManager::Instance()->currentLevelData.num_cus;
	auto result = LevelBot(player).PlayOn();
	// The two extra guests come on top of num_cus but bring nothing: with 10 planned, 12 come and
	// at most 10 sweets do.
	EXPECT_EQ(came, guests + 2);
	EXPECT_LE(brought, guests);
	EXPECT_GE(brought, guests - result.missed);
}

TEST_F(SweetsTest, OnlyAWonLevelBringsThemHome) {
	struct {
		const char* end;
		void (*finish)();
		int won;
	} ends[]{{"lost", [] { GamePlayManager::Instance()->HandleGameLose(); }, 0},
		{"won", [] { GamePlayManager::Instance()->HandleGameWin(); }, 3},
		{"begun anew", [] { GamePlayManager::Instance()->RefreshLevel(); }, 0}};
	for (auto& [end, finish, won] : ends) {
		SCOPED_TRACE(end);
		GamePlayManager::currentHotel = 2;
		GamePlayManager::currentLevel = 4;
		ASSERT_TRUE(GamePlayManager::Instance()->SetUpLevel());
		GamePlayManager::Instance()->StartLevel();
		for (int i = 0; i < 3; ++i) EXPECT_EQ(APIManager::CountCandyInLevel(), 1);
		int before = Save().Candy;
		finish();
		player.Wait(5);
		// Sweets counted during a level are provisional: a win adds all 3 to the save, a loss or a
		// fresh start adds 0.
		EXPECT_EQ(Save().Candy - before, won);
		PopupManager::CloseAllPopups();
		GamePlayManager::Instance()->RefreshLevel();
		EXPECT_EQ(APIManager::GetNumCandyLevelAdd(), 0);
	}
	// The win was the second of the three ends, so its 3 must outlast the level begun anew after
	// it. Taking them resets the number, hence 0 on the second call.
	EXPECT_EQ(APIManager::TakeNewCandy(), 3) << "what the last win brought shows before the next level";
	EXPECT_EQ(APIManager::TakeNewCandy(), 0);
	Save().DoubleCandy = 1;
	EXPECT_EQ(APIManager::CountCandyInLevel(), 2);
}

// Somebody who lifts every sheet of every street, though his game keeps dying.
struct ARun : LanternsTest {
	HalloweenController* Open() {
		OpenEvent<HalloweenController>("btnHalloween");
		if (player.Sees("uiInfor")) player.Hit(Key::Escape);
		return PopupManager::Find<HalloweenController>();
	}
	// The next sheet: in the first street where one is left.
	void Lift(GameBoard& shown) {
		// Searches the open streets in order, pages to the one that has an unturned sheet and taps
		// it. A sheet's place in Tiles is also its child index in the grid. If nothing is left, it
		// does nothing.
		auto& board = APIManager::Board();
		for (int stage = 0; board.IsOpen(stage); ++stage) {
			auto tiles = board.Tiles(stage);
			for (size_t place = 0; place < tiles.size(); ++place) {
				if (board.IsTurned(stage, tiles[place])) continue;
				while (shown.GetCurrentStageIndex() > stage) player.Tap("btnBack");
				while (shown.GetCurrentStageIndex() < stage) player.Tap("btnNext");
				return shown.tileGrid->Children()[place]->Get<Button>()->Tap();
			}
		}
	}
	void WatchIt() {
		// Quiet means that neither the gift box nor the touch blocker is there. The check also
		// taps the box once it asks for that, so polling it moves the scene on.
		auto isQuiet = [this] {
			if (player.Sees("UIGiftBox(Clone)/txtTap")) player.TapAt({});
			return !player.Sees("UIGiftBox(Clone)") && !player.Sees("UIHalloween(Clone)/preventTouch");
		};
		player.WaitUntil(isQuiet, 40);
	}
};

TEST_F(ARun, EachPresentComesOnceFromHarbourStepsToTheLighthouse) {
	const auto streets = APIManager::Board().stages();
	std::map<RewardType, int> expected, before;
	auto balance = [](RewardType type) { return RewardKinds::Of(type).balance(-1); };
	for (auto& street : streets) {
		for (auto& reward : street.present) expected[reward.type] += reward.number;
		for (auto& tile : street.tiles) expected[tile.reward[0].type] += tile.reward[0].number;
	}
	int sheets = 0;
	for (auto& street : streets) sheets += static_cast<int>(street.tiles.size());
	// A sheet costs 5 sweets, and sweets found under sheets pay for later ones. With 36 sheets
	// hiding 20 sweets, he starts with 180 - 20 + 5 = 165, spends 180 and ends with 5. The spare 5
	// keep the last sheet affordable even if it hides sweets itself.
	int candy = 5 * sheets - expected[RewardType::Candy] + 5; // those may be under the last one
	// Has to follow the sum above, which still needs the Candy entry. Sweets are checked through
	// the save at the end; the other two kinds are left out of the comparison.
	for (auto type : {RewardType::Candy, RewardType::Pumpkin, RewardType::InfiniteLives}) expected.erase(type);
	for (auto& [type, number] : expected) before[type] = balance(type);

	player.WaitFor("UIHalloween(Clone)/uiInfor"); // it introduces itself
	Save().Candy = candy;
	player.Wait(.1);
	for (int lives = 1; !APIManager::HasClaimedAllReward(); ++lives) {
		ASSERT_LT(lives, 50);
		auto* popup = Open();
		for (bool isDead = false; !isDead && !APIManager::HasClaimedAllReward();) {
			Lift(*popup->board);
			// Unless Upto gives 0, the opening is watched to its end. Otherwise the game dies
			// after some frames, 300 of them being five seconds, so the kill may fall before,
			// during or after a present is handed over.
			if (Upto(9)) {
				WatchIt();
				continue;
			}
			for (int frames = Upto(300); frames > 0; --frames) player.Wait(1 / 60.);
			player.Kill();
			player.Restart();
			Arrive();
			isDead = true;
		}
	}
	EXPECT_EQ(Save().Candy, 5);
	// Compares gains, not balances, so a present that is lost by a kill or given again after a
	// restart shows up here.
	for (auto& [type, number] : expected) EXPECT_EQ(balance(type) - before[type], number) << ToName(type);
	Open();
	EXPECT_TRUE(player.Sees("txtEventCompleted"));
	EXPECT_EQ(APIManager::GetNumCandyInlevel(5), 0);

	server.GoToNext("halloween2023");
	APIServerManager::Instance()->DoLogin();
	player.Wait(1);
	player.Hit(Key::Escape);
	player.PlayUntil([&] { return player.Sees("UIHalloween(Clone)/uiInfor"); });
	EXPECT_EQ(Save().Candy, 0);
	EXPECT_FALSE(APIManager::Board().IsOpen(1));
}

static std::string WhatTheTimeSays() { return PopupManager::Find<HalloweenController>()->txtTime->GetBelow<Localised>()->term; }

TEST_F(LanternsTest, WhoHasBeenHereGetsALastLook) {
	player.LookAround();
	server.Ask("test/clock", R"({"seconds": 1080000})"); // twelve and a half days
	// The last look opens by itself only for someone who was introduced and hasn't had it yet: row
	// 0, 0 was never introduced, and row 1, 1 has had it.
	struct {
		int intro, last;
		bool opens;
	} cases[]{{0, 0, false}, {1, 0, true}, {1, 0, true}, {1, 1, false}};
	for (auto& [intro, last, opens] : cases) {
		SCOPED_TRACE(std::to_string(intro) + std::to_string(last));
		Save().FirstTimeShow = intro;
		Save().LastTimeShow = last;
		Save().Candy = 7;
		player.Wait(.1);
		player.Kill(); // before it was closed
		player.Restart();
		Arrive();
		player.Wait(4);
		EXPECT_EQ(player.Sees("UIHalloween(Clone)"), opens);
		EXPECT_FALSE(player.Sees("btnHalloween"));
	}
	Save().LastTimeShow = 0;
	// A sheet costs 5, so 17 become 12 and then 7: after both lifts he could still pay for
	// another, and the popup has to ask before it closes.
	Save().Candy = 17;
	// Sheets 1 and 2 go to the end, so the taps at places 0 and 1 lift sheets 3 and 4.
	Save().board.SetRandomTileListByIndex(0, {3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 1, 2}); // both lanterns would bring a present
	player.Restart();
	Arrive();
	player.WaitFor("UIHalloween(Clone)/txtTime");
	EXPECT_EQ(WhatTheTimeSays(), "txt_finish");
	player.Wait(1);
	player.TapAt({740, -460}); // he wanted to play
	player.Wait(1);
	ASSERT_TRUE(player.Sees("UIHalloween(Clone)"));
	for (size_t sheet = 0; sheet < 2; ++sheet) {
		PopupManager::Find<HalloweenController>()->board->tileGrid->Children()[sheet]->Get<Button>()->Tap();
		EXPECT_EQ(Save().board.GetShownTileList(0).size(), sheet + 1);
		player.Hit(Key::Escape); // too early
		player.Wait(.5);
		EXPECT_EQ(player.FrontPopup(), "UIHalloween");
		player.WaitUntil([&] { return !player.Sees("preventTouch"); });
		player.Hit(Key::Escape);
		player.Wait(1);
		EXPECT_EQ(player.FrontPopup(), "UIMsgBox") << "he could lift another one";
		EXPECT_EQ(Save().LastTimeShow, 0);
		// Yes stays for the second sheet. After that one the question is left open for btnNo
		// below, and only that answer ends the last look.
		if (sheet == 0) player.Tap("btnYes");
		player.Wait(1);
	}
	player.Tap("btnNo");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "");
	EXPECT_EQ(Save().LastTimeShow, 1);
}

TEST_F(LanternsTest, WhatGetsMoreDaysEndsAgain) {
	player.LookAround();
	ComeBackAfter(13);
	EXPECT_EQ(player.LookAround(), "UIHalloween ");
	// He has had his last look by now. More days must bring back the button and the shop without
	// the popup opening by itself.
	GiveItMoreDays();
	ComeBackAfter(1);
	EXPECT_EQ(player.LookAround(), "");
	EXPECT_TRUE(player.Sees("btnHalloween"));
	EXPECT_TRUE(CandyShop::GetOffers()[0].canArrive()) << "he can buy them";
}

TEST_F(LanternsTest, WhoTapsTheButtonFirstIsIntroducedThen) {
	player.LookAround();
	Save().FirstTimeShow = 0; // another event's introduction was first
	for (bool isNew : {true, false}) {
		player.Tap("btnHalloween");
		player.Wait(1);
		EXPECT_EQ(player.Sees("UIHalloween(Clone)/uiInfor"), isNew);
		EXPECT_EQ(Save().FirstTimeShow, 1) << "or sweets that he buys now have no last look";
		player.LookAround();
	}
	Save().Candy = 7;
	player.Tap("btnHalloween");
	player.Wait(1);
	// Sets the clock to the moment the event ends while its popup is open; the wait after it lets
	// the popup notice.
	TimeUtils::SyncServerTime(TimeUtils::GetStableServerTime() + APIManager::Lanterns().TimeLeft());
	player.Wait(1.5);
	EXPECT_EQ(WhatTheTimeSays(), "Halloween/event_finish") << "what is left can still be spent in his last look";
}

TEST_F(LanternsTest, AStreetWithNothingLeftToFindGivesItsPresent) {
	player.LookAround();
	auto& board = APIManager::Board();
	// Marks the sheets as lifted straight in the save, so no tap is left that could finish the
	// street. Opening the popup has to hand over the present instead.
	for (int sheet : board.Tiles(0)) Save().board.AddShownTile(0, sheet); // a newer table has taken the last ones away
	player.Tap("btnHalloween");
	player.TakePresent();
	EXPECT_TRUE(board.IsFinished(0) && board.IsOpen(1));
	EXPECT_EQ(player.LookAround(), "UIHalloween ");
}

TEST_F(LanternsTest, EachStreetHasWhatItNeeds) {
	auto& table = tableHalloween->halloweenConfig;
	ASSERT_FALSE(table.stages.empty());
	for (size_t i = 0; i < table.stages.size(); ++i) {
		auto& street = table.stages[i];
		std::string id = std::to_string(street.stageId);
		SCOPED_TRACE("street " + id);
		EXPECT_EQ(street.tileReward.size(), table.stages[0].tileReward.size());
		EXPECT_EQ(street.numTile, std::ssize(street.tileReward));
		EXPECT_EQ(street.candyRequired, table.stages[0].candyRequired) << "the dot asks what the first one costs";
		int lanterns = 0, next = 1;
		for (auto& tile : street.tileReward) {
			EXPECT_EQ(tile.tileId, next++);
			ASSERT_EQ(tile.reward.size(), 1u);
			EXPECT_GT(tile.reward[0].number, 0);
			lanterns += tile.reward[0].type == RewardType::Pumpkin ? tile.reward[0].number : 0;
		}
		EXPECT_EQ(lanterns, street.pumpkinRequired);
		EXPECT_TRUE(Localisation::HasTerm("Halloween/street_" + id));
		Object* shown = Templates::Open("prefabs/ui/eventhalloween/Street" + id, World::Get().root);
		ASSERT_TRUE(shown);
		EXPECT_EQ(std::ssize(shown->Get<LanternStreet>()->corners), lanterns);
		shown->Destroy();
	}
	EXPECT_EQ(table.candyPerLvl.front().levelFrom, 1);
	EXPECT_GT(table.candyPerLvl.back().levelTo, 100'000) << "levels come again with higher numbers";
	EXPECT_EQ(table.iapPacks.size(), 2u);
}

TEST_F(LanternsTest, ATableWithoutStreetsMakesNoEvent) {
	player.LookAround();
	auto& table = tableHalloween->halloweenConfig;
	table.candyPerLvl = {{1, 1000, 3, 1}};
	EXPECT_EQ(APIManager::GetNumCandyInlevel(9), 3) << "the upper bound is too low";
	// Level 9 lies outside 1 to 8, so it brings none.
	table.candyPerLvl = {{1, 8, 3, 5}};
	EXPECT_EQ(APIManager::GetNumCandyInlevel(9), 0);
	table.iapPacks.resize(1);
	HalloweenController::Open()->sides->Choose(1);
	player.Wait(1);
	EXPECT_EQ(CandyShop::GetOffers().size(), 1u);
	player.Hit(Key::Escape);
	table.stages.clear();
	player.Wait(2);
	EXPECT_FALSE(player.Sees("btnHalloween"));
	EXPECT_FALSE(HalloweenController::Open());
	EXPECT_EQ(APIManager::GetNumCandyInlevel(1), 0);
	APIManager::Lanterns().Ask();
	// An error is expected here, so the test waits for it and then clears the log.
	player.PlayUntil([] { return !Log::Errors().empty(); });
	Log::ClearErrors();
}

TEST_F(LanternsTest, TooFewSweetsLeadToALevelOrToTheShop) {
	player.LookAround();
	// Without sweets the tap on the first sheet brings up a question: Yes leads to the shop, No to
	// a level.
	auto tap = [this] {
		auto* popup = HalloweenController::Open();
		player.Wait(1);
		popup->board->tileGrid->Children()[0]->Get<Button>()->Tap();
		player.Wait(1);
		return popup;
	};
	auto* popup = tap();
	player.Tap("UIMsgBox(Clone)/btnYes");
	player.Wait(.6);
	EXPECT_EQ(popup->sides->chosen, 1);
	player.Tap("btnNext"); // a street that is still locked
	EXPECT_EQ(popup->sides->chosen, 0);
	EXPECT_TRUE(player.Sees("txtLockedStage"));
	player.LookAround();

	tap();
	player.Tap("UIMsgBox(Clone)/btnNo");
	player.WaitFor("UILevelGoal(Clone)/HalloweenDropDown(Clone)");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UILevelGoal");
}

TEST_F(LanternsTest, TheScarfIsBoughtOnceAndArrivesWhateverHappens) {
	player.LookAround();
	DataManager::Get().currency.TotalBuyIAP = 1; // or there is a present for the first purchase
	auto buy = [this](const char* pack) {
		HalloweenController::Open()->sides->Choose(1);
		player.Wait(1);
		// The comparison serves as the index: false picks pack 0, true pack 1. One side has to be
		// a std::string, or two pointers would be compared.
		PopupManager::Find<HalloweenController>()->shop->packs[pack == std::string("scarf")]->btnBuy->Tap();
		player.Wait(.6);
		player.Tap("btnPay");
	};
	int gems = CurrencyManager::GetGem();
	buy("sweets");
	player.TakePresent();
	EXPECT_EQ(Save().Candy, 50);
	EXPECT_FALSE(APIManager::HasDoubleCandy());
	player.LookAround();

	buy("scarf");
	player.Wait(.1);
	player.Kill(); // he has paid
	player.Restart();
	Arrive();
	player.TakePresent();
	// 50 from the first pack and 60 from the scarf.
	EXPECT_EQ(Save().Candy, 110);
	EXPECT_EQ(CurrencyManager::GetGem() - gems, 180);
	EXPECT_TRUE(APIManager::HasDoubleCandy());
	player.LookAround();
	HalloweenController::Open()->sides->Choose(1);
	player.Wait(1);
	auto& packs = PopupManager::Find<HalloweenController>()->shop->packs;
	EXPECT_TRUE(packs[0]->btnBuy->usable);
	EXPECT_FALSE(packs[1]->btnBuy->usable);
}
