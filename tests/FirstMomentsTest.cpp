/*
 * Plays a new player's first levels by winning them at once, and watches what the map opens in
 * between. The fixture's cycle is to win, to look around on the map until it stays quiet, and to
 * begin the next level. One test writes down what appears for the first time before which level,
 * and compares that with a fixed calendar; the other counts the windows between two levels and
 * allows two at most.
 */
#include <gtest/gtest.h>
#include "game/base/InternetManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/tutorial/TutorialController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/minigames/common/IMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// Somebody wins level after level from his first start on, and follows whatever the map shows him.
struct FirstMomentsTest : testing::Test {
	ScriptedPlayer player;
	std::set<std::string> known;
	std::vector<std::string> firsts; // the hotel and level that came next, and what opened for the first time
	void SetUp() override {
		Log::ClearErrors();
		InternetManager::SetCheck([] { return true; });
	}
	// The message is put together only when the check fails, so an empty list is not asked for its
	// first entry.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	static std::string RunningTutorial() {
		for (auto& row : TableManager::Get().tableTutorialMap->configs)
			if (TutorialMapManager::IsRunning(row.save_key)) return row.save_key;
		return "";
	}
	void ComeBack() { // from wherever a tutorial led
		player.Restart();
		player.WaitUntil(GameUtils::InSceneMap);
	}
	void LookAround(const std::string& next) {
		std::string now;
		// The set lets a name through once, so a popup that comes back later isn't noted again.
		// With the space in front, 1/5 and UIDailyBonus make one line of the calendar.
		auto note = [&](const std::string& what) {
			if (known.insert(what).second) now += " " + what;
		};
		player.WaitUntil([&] { return GameUtils::InSceneMap() && !player.Sees("UILoading(Clone)"); }, 30);
		// The map counts as quiet after six looks, half a second apart, at which nothing new was
		// handled. Whatever is handled sets the count back to 0.
		for (double quiet = 0; quiet < 3 && !GameUtils::InSceneGamePlay(); quiet += .5) {
			player.Wait(.5);
			if (player.Sees("UILoading(Clone)")) continue;
			if (IMiniGame::Instance() || !GameUtils::InSceneMap()) ComeBack();
			std::string tutorial = RunningTutorial(), popup = player.FrontPopup();
			if (!tutorial.empty()) {
				note(tutorial);
				// Where no hand points at anything, a tap is tried, for steps that just want to be
				// tapped away.
				if (!player.FollowHand()) player.TapAt({});
			} else if (popup == "UILevelGoal") {
				// This popup belongs to the next level. It stays open, because Begin() presses the
				// button in it.
				break;
			} else if (!popup.empty()) {
				note(popup);
				if (popup == "UIDailyBonus") DailyBonusManager::Claim();
				player.Hit(Key::Escape);
			} else
				continue;
			quiet = 0;
		}
		if (!now.empty()) firsts.push_back(next + now);
	}
	void Win() {
		player.WaitUntil([] { return GameUtils::InSceneGamePlay() && GamePlayManager::inGame; }, 30);
		player.Wait(2);
		// A lesson that still runs in the level is ended first, so that it doesn't stand in the
		// way of the win.
		World::Get().root.EachBelow<TutorialController>([](auto& tutorial) { tutorial.End(); });
		CurrencyManager::AddCoin(GamePlayManager::currentHotel, 400);
		GamePlayManager::Instance()->HandleGameWin();
		player.WaitFor("UIGameWin(Clone)", 60);
		player.Wait(5);
		player.Hit(Key::Escape);
	}
	void Begin() {
		HeartManager::SetFullHeart();
		// With something already open, the loop below has to find the way: it follows a tutorial's
		// hand first, and otherwise presses play in the level's popup.
		if (GameUtils::InSceneMap() && PopupManager::IsNoActivePopup()) player.Tap("btnPlay2");
		auto begin = [this] {
			player.Wait(1);
			if (!player.FollowHand() && player.Sees("UILevelGoal(Clone)/btnPlay")) player.Tap("UILevelGoal(Clone)/btnPlay");
			return GameUtils::InSceneGamePlay();
		};
		player.WaitUntil(begin, 60);
	}
};

TEST_F(FirstMomentsTest, EachThingHasOneOfItsOwn) {
	// There is no Begin() before it: a first start is expected to lead into a level by itself.
	Win();
	for (int hotel : {1, 2})
		for (int level = 3 - hotel; level <= (hotel == 1 ? 30 : 16); ++level) {
			LookAround(std::to_string(hotel) + "/" + std::to_string(level));
			Begin();
			Win();
		}
	// Levels before which nothing new appears have no line, such as 1/13. Within a line the order
	// counts too.
	const std::vector<std::string> calendar{
		"1/4 UIGiftBox mtut_upgrade UIUpgrade",
		"1/5 UIDailyBonus",
		"1/6 UIFirstPurchase",
		"1/7 UIAchievementUnlock mtut_lv7",
		"1/8 mtut_lv8",
		"1/9 mtut_navi",
		"1/10 mtut_lv28",
		"1/11 UIBeginnerPack",
		"1/12 UIMiniGamePromote",
		"1/14 UIRewardRate UIRate mtut_lv30",
		"1/15 cb_tut",
		"1/16 UIStarterPack",
		"1/17 chapter_unlock UIChapter",
		"1/18 mtut_deco",
		"1/19 UIPiggyBank",
		"1/20 mtut_spin UISpinWheel mtut_spin_end",
		"1/21 cb_cv UIBackPack",
		"1/22 fashion_unlock UIFashion",
		"2/1 mcomplete_hotel2",
		"2/2 mtut_happiness UIDailyHappiness",
		"2/6 minigame_unlock",
		"2/16 PopupFindingTreasureIntro",
	};
	EXPECT_EQ(firsts, calendar);
}

static int windows;
static void CountWindow(const std::string& place) {
	// Loading and the popups that lead into a level are no interruption, so they are not counted.
	bool isOnTheWay = place.starts_with("UILoading") || place.starts_with("UILevelGoal") || place.starts_with("UIGoal(");
	windows += !isOnTheWay && place.ends_with("_Open");
}

// For somebody who claims what he is given, and buys what is recommended.
TEST_F(FirstMomentsTest, NoCrowdStandsBeforeTheFirstLevels) {
	UIPopup::placeReached.Add<&CountWindow>();
	for (int next = 2; next <= 11; ++next) {
		player.WaitUntil([] { return GameUtils::InSceneGamePlay() && GamePlayManager::inGame; }, 30);
		GamePlayManager::dataCount.smiles = 15;
		Win();
		player.WaitUntil([&] { return GameUtils::InSceneMap() && !player.Sees("UILoading(Clone)"); }, 30);
		// Counting starts when the loading popup is gone. What opened on the way doesn't matter.
		windows = 0;
		std::string seen;
		for (double quiet = 0; quiet < 3 && !GameUtils::InSceneGamePlay(); quiet += .5) {
			player.Wait(.5);
			std::string front = player.FrontPopup();
			int before = windows;
			if (player.Sees("UILevelGoal(Clone)")) break;
			if (TutorialMapManager::IsRunning()) {
				// The limit of 60 steps keeps a lesson that doesn't move on from holding up the
				// test for good.
				for (int step = 0; step < 60 && TutorialMapManager::IsRunning(); ++step) {
					if (!player.FollowHand()) player.TapAt({});
					player.Wait(.5);
				}
				front = "a lesson";
				windows = before + 1; // whatever it led to
			} else if (front.empty()) {
				continue;
			} else if (front == "UIDailyBonus") {
				player.Wait(1);
				player.Tap("UIDailyBonus(Clone)/btnClaim");
			} else if (front == "UIGiftBox") {
				player.TakePresent();
			} else {
				player.Wait(2);
				// He buys once per visit to the map: the name gets into the list further down,
				// after the first time it was handled.
				bool isShopping = player.FrontPopup() == "UIUpgrade" && seen.find("UIUpgrade") == std::string::npos;
				if (isShopping && player.Sees("upgradeDetail/btnUpgrade")) player.Tap("upgradeDetail/btnUpgrade");
				player.Wait(1);
				player.Hit(Key::Escape);
				windows = before; // he asked for what a purchase brings
			}
			seen += " " + front;
			quiet = 0;
		}
		EXPECT_LE(windows, 2) << "before level " << next << ":" << seen;
		Begin();
	}
	// The handler would otherwise go on counting in the tests that run after this one.
	UIPopup::placeReached.Remove<&CountWindow>();
}
