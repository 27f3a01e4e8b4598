/*
 * Plays the map's tutorials with a scripted player and checks what they light up, what they cost
 * and how they end. Some tests reach the map with a chosen level and purse through Arrive, then
 * let Follow obey the pointing hand until the tutorial is over. Others build their own steps with
 * Step and Start, whose actions and end write into one log, so that the order of events can be
 * compared as text. Level and coins live in shared game data and are set before the map is
 * awaited.
 */
#include <gtest/gtest.h>
#include <set>
#include "engine/ui/Screen.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/UpgradeManager.h"
#include "game/level/UpgradeSteps.h"
#include "game/map/MapButtons.h"
#include "game/map/tutorial/TutorialGetPosition.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"
#include "game/upgrades/UpgradeController.h"
#include "game/upgrades/UpgradeShop.h"
#include "tests/ScriptedPlayer.h"

using Tutorials = TutorialMapManager;

// The map shows what is new, one thing after the other.
struct MapTutorialTest : testing::Test {
	ScriptedPlayer player;
	// The player is built before this runs, so errors from his start or from an earlier test don't
	// count.
	void SetUp() override { Log::ClearErrors(); }
	void ExpectNoErrors() { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	// To the map, having won this level.
	void Arrive(int won, int coins) {
		// Level and coins come before the map, since they decide which tutorial starts: with 149
		// coins mtut_upgrade stays away, with 160 it runs.
		DataManager::Get().GetDataHotel(1)->SetLevel(won);
		CurrencyManager::SetCoin(1, coins);
		player.WaitUntil(GameUtils::InSceneMap);
		player.ForgoOffers();
		player.Wait(.5);
	}
	// Does nothing but what is lit up. Elsewhere a tap has no effect.
	void Follow(const std::string& tutorial) {
		ASSERT_TRUE(Tutorials::IsRunning(tutorial));
		player.WaitUntil([&] {
			player.Wait(.5);
			player.Hit(Key::Escape);
			player.FollowHand();
			return !Tutorials::IsRunning(tutorial);
		});
		EXPECT_EQ(Seen(tutorial), 1);
		ExpectNoErrors();
	}
	static int Seen(const std::string& tutorial) { return DataManager::Get().tutorial.GetInt(tutorial); }
	static int InForce(const char* thing) { return UpgradeManager::GetUpgradeData(thing, 1)->level; }

	std::string log;
	// Making a step also registers its action under the same name, before Start gets the steps. An
	// action that runs adds its name and a space, so "a b " means that a ran and then b.
	TutorialStep Step(const std::string& target, const std::string& action) {
		Tutorials::AddAction(action, [this, action] { log += action + " "; });
		return {.obj_focus = target, .action_name = action};
	}
	// The callback writes "end " however the tutorial ends: after its last step, for want of a
	// target, or because another one takes its place.
	void Start(std::vector<TutorialStep> steps) {
		Tutorials::InitTutorialData({.save_key = "test", .steps = std::move(steps)});
		Tutorials::StartTutorial([this] { log += "end "; });
	}
};

TEST_F(MapTutorialTest, TheFirstUpgradeLeadsToTheNextLevel) {
	Arrive(3, 149);
	EXPECT_FALSE(Tutorials::IsRunning()); // a coin is missing
	player.Restart();
	Arrive(3, 160);
	Follow("mtut_upgrade");
	EXPECT_EQ(CurrencyManager::GetCoin(1), 10);
	EXPECT_EQ(InForce("coffee_machine"), 2);
	player.WaitUntil([] { return GamePlayManager::inGame; });
	EXPECT_EQ(GamePlayManager::currentLevel, 4);
}

TEST_F(MapTutorialTest, WhoCanPayForAnotherUpgradeIsNotSentAway) {
	Arrive(3, 1000);
	Follow("mtut_upgrade");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIUpgrade");
	player.Tap("upgradeDetail/btnUpgrade");
	// The first upgrade took 150 of the 1000, so less than 850 means that this tap bought a second
	// one.
	EXPECT_LT(CurrencyManager::GetCoin(1), 850);
}

// Only its last words leave the player free: what he taps instead opens, and not first the next goal.
TEST_F(MapTutorialTest, AfterTheFirstUpgradeThePlayerMayLookAtMore) {
	GamePlayManager::previousState = GamePreviousState::Win;
	Arrive(3, 160);
	const std::string words = "UITutorial(Clone)/txtContent", last = Localisation::Term("Tutorial/upgrade_play");
	player.WaitUntil([&] {
		player.Wait(.5);
		// Taps along until the last words show. The comma makes a round with a tap yield false,
		// and once the words are there the hand isn't followed any more.
		return (player.Sees(words) && player.Read(words) == last) || (player.FollowHand(), false);
	});
	player.TapAt(Screen::MiddleOf(player.Find("btnUpgrade")) * 100);
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIUpgrade");
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UILevelGoal");
}

// A hotel's file may have been downloaded, and lack what the tutorials are about.
TEST_F(MapTutorialTest, TheMapOpensWhateverAHotelLacks) {
	player.WaitForMap();
	for (auto& hotel : std::vector(TableManager::Get().tableMap->datas)) {
		// Thins out the game's own table, which is handed out as const. Each round starts again
		// from whole: with the ids 0, 1 and 3 the map opens without any rows, then without row 1,
		// then without row 3.
		auto* config = const_cast<UpgradeConfig*>(UpgradeManager::GetUpgradeDatas(hotel.hotel_id));
		if (!config) continue;
		const std::vector<UpgradeData> whole = config->data;
		std::set<int> ids{0}; // all of them are missing
		for (auto& row : whole) ids.insert(row.id);
		for (int missing : ids) {
			SCOPED_TRACE("hotel " + std::to_string(hotel.hotel_id) + " without " + std::to_string(missing));
			config->data = whole;
			std::erase_if(config->data, [=](auto& row) { return !missing || row.id == missing; });
			for (auto& tutorial : TableManager::Get().tableTutorialMap->configs)
				DataManager::Get().tutorial.SetInt(tutorial.save_key, 0);
			player.Restart();
			player.WaitForMap(hotel.hotel_id, 8);
			EXPECT_EQ(UpgradeSteps(hotel.hotel_id, missing).state, Upgrade_State::Invalid);
		}
		// The game goes on using this table, so the rows have to come back.
		config->data = whole;
	}
}

TEST_F(MapTutorialTest, TheFirstDeliveryIsHurriedForNothing) {
	DataManager::Get().tutorial.SetInt("mtut_upgrade", 1);
	CurrencyManager::SetGem(7);
	Arrive(7, 220);
	const UpgradeData& bed = *UpgradeSteps(1, 3).next;
	ASSERT_TRUE(UpgradeShop::Buy(1, bed, *UpgradeShop::PriceOf(1, bed)));
	player.LetTimePass(bed.timeDelivery);
	player.Restart();
	Arrive(7, 300);
	player.WaitFor("btnClaim"); // what waits already comes first
	player.Tap("btnClaim");
	player.Wait(1);
	Follow("mtut_lv8");
	// 300 coins less the 280 for the upgrade bought in the tutorial. The gems stay at 7, as
	// hurrying is free here.
	EXPECT_EQ(CurrencyManager::GetCoin(1), 20);
	EXPECT_EQ(CurrencyManager::GetGem(), 7);
	EXPECT_EQ(InForce("room_4"), 2);
	player.Wait(2);
	EXPECT_TRUE(PopupManager::IsNoActivePopup()); // the upgrades don't come back
}

TEST_F(MapTutorialTest, ANewBoosterIsTriedForNothing) {
	Arrive(6, 0);
	player.Tap("btnPlay2");
	player.Wait(.5);
	int owned = CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff);
	Follow("mtut_lv7");
	player.WaitUntil([] { return GamePlayManager::inGame; });
	EXPECT_TRUE(GamePlayManager::boostData.superStaff);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::SuperStaff), owned);
}

TEST_F(MapTutorialTest, ADeliveryDoesNotCoverWhatIsLitUp) {
	DataManager::Get().tutorial.SetInt("mtut_upgrade", 1);
	Arrive(6, 220);
	const UpgradeData& bed = *UpgradeSteps(1, 3).next;
	ASSERT_TRUE(UpgradeShop::Buy(1, bed, *UpgradeShop::PriceOf(1, bed)));
	player.Tap("btnPlay2");
	// The delivery falls due while the goal panel is open, with three seconds to spare, and must
	// not push in front.
	player.Wait(bed.timeDelivery + 3);
	EXPECT_EQ(player.FrontPopup(), "UILevelGoal");
	Follow("mtut_lv7");
	player.WaitUntil([] { return GamePlayManager::inGame; });
}

TEST_F(MapTutorialTest, OneFollowsTheOther) {
	// Done before the map opens, so two tutorials have a reason to start: the lost heart and the
	// 160 coins.
	HeartManager::Minus();
	Arrive(3, 160);
	Follow("lose_heart");
	player.Wait(.5);
	EXPECT_TRUE(Tutorials::IsRunning("mtut_upgrade"));
}

TEST_F(MapTutorialTest, EscapePressesOnlyACloseButtonThatIsLitUp) {
	Arrive(4, 0);
	for (auto& row : TableManager::Get().tableTutorialMap->configs) DataManager::Get().tutorial.SetInt(row.save_key, 1);
	UpgradeController::Open();
	player.Wait(1);
	Start({Step("btnPlay2", "play"), Step("btnCloseUpgrade", "close")});
	player.Wait(1);
	// The play button is lit up, so Escape does nothing, although the upgrades are open and could
	// be closed.
	player.Hit(Key::Escape);
	EXPECT_EQ(log, "");
	player.FollowHand();
	player.Wait(1);
	player.Hit(Key::Escape);
	EXPECT_EQ(log, "play close end ");
}

TEST_F(MapTutorialTest, WhatIsNotThereLocksNobodyIn) {
	player.WaitForMap();
	Start({Step("nowhere", "a"), Step("btnPlay2", "b")});
	player.Wait(1);
	EXPECT_FALSE(player.FollowHand());
	// A target that doesn't turn up within these eight seconds ends the whole tutorial: neither a
	// nor b runs, only the end.
	player.Wait(7);
	EXPECT_EQ(log, "end ");
	EXPECT_FALSE(player.Sees("UIFocus(Clone)"));
	Start({{}}); // nothing to tap
	player.Wait(1);
	player.TapAt({});
	EXPECT_EQ(log, "end end ");
	Start({});
	EXPECT_EQ(log, "end end end ");
}

TEST_F(MapTutorialTest, WhatIsScrolledAwayIsBroughtBack) {
	for (int i = 1; i <= 12; ++i)
		MapButtons::Add({.name = "btn" + std::to_string(i), .icon = "gift", .order = 20 + i, .onTap = [] {}});
	player.WaitForMap();
	EXPECT_THROW(player.Tap("btn10"), std::runtime_error);
	Start({Step("btn10", "a")});
	player.Wait(.5);
	EXPECT_EQ(player.Find("UIFocus(Clone)/holes").GetBelow<FocusHole>()->model.center, Screen::MiddleOf(player.Find("btn10")));
	EXPECT_TRUE(player.FollowHand());
	EXPECT_EQ(log, "a end ");
	player.Tap("btn10");
}

TEST_F(MapTutorialTest, ATargetMayComeLate) {
	player.WaitForMap();
	Start({Step("guest", "a")});
	player.Wait(5);
	EXPECT_FALSE(player.FollowHand());
	Object* guest = PopupManager::UiCanvas().NewChild("guest");
	guest->size = {100, 100};
	guest->Add<TutorialGetPosition>();
	guest->at.x = 5000; // out of reach
	player.Wait(.5);
	// A target that exists but lies off the screen isn't pointed at yet.
	EXPECT_FALSE(player.FollowHand());
	guest->at.x = 0;
	player.Wait(.5);
	EXPECT_TRUE(player.FollowHand());
	EXPECT_EQ(log, "a end ");
}

TEST_F(MapTutorialTest, WhoseTargetNeverComesIsLearntInTheEnd) {
	// The restart in the loop's head follows each visit. Visits 1 to 3 wait in vain for the
	// target; the third marks the tutorial as seen, so the fourth doesn't start it.
	for (int visit = 1; visit <= 4; ++visit, player.Restart()) {
		DataManager::Get().currency.SetLevelMap(1, 1);
		player.WaitUntil(GameUtils::InSceneMap);
		TableManager::Get().tableTutorialMap->configs = {
			{.save_key = "test", .hotel_id = 1, .level_show = 1, .steps = {{.obj_focus = "nowhere"}}}};
		player.Wait(1);
		EXPECT_EQ(Tutorials::IsRunning("test"), visit < 4);
		player.Wait(9);
		EXPECT_FALSE(Tutorials::IsRunning()); // nor does it come back at once
		EXPECT_EQ(Seen("test"), visit >= 3);
	}
}

TEST_F(MapTutorialTest, WhatAStepLeftBehindDoesNothing) {
	player.WaitForMap();
	auto follow = [this] {
		player.Wait(.5);
		player.FollowHand();
	};
	// This step would move on by itself, but is tapped after half a second. If its timer still
	// counted then, it would skip step b during the three seconds, and the next tap would log c
	// instead.
	TutorialStep hasty = Step("btnPlay2", "a");
	hasty.auto_next_step = 1;
	hasty.delay_show = 2;
	Start({hasty, Step("btnPlay2", "b"), Step("btnPlay2", "c")});
	follow();
	player.Wait(3); // its time is over in the second step
	follow();
	EXPECT_EQ(log, "a b ");

	// An action begins another one, which isn't moved on.
	Start({Step("btnPlay2", "d"), Step("btnPlay2", "e")});
	Tutorials::AddAction("d", [this] { Start({Step("btnPlay2", "f"), Step("btnPlay2", "g")}); });
	follow();
	// One end comes from the steps left at c when the next tutorial began, the other from d and e
	// when the action began f and g. The new d logs nothing, and its tap doesn't count for f.
	EXPECT_EQ(log, "a b end end ");
	follow();
	follow();
	EXPECT_EQ(log, "a b end end f g end ");
	EXPECT_FALSE(Tutorials::IsRunning());
}
