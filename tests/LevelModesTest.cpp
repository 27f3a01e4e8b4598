/*
 * Checks that ending a level has the effects its mode promises. A table pairs three modes with
 * five ways to end and compares three things: the reports and callbacks, gathered in heard, the
 * change in what the player owns, and the popup in front. A made-up ladder mode is registered
 * beside the hotel's and the tour's, described by nothing but its callbacks, hearts and report
 * names. Two further tests look at the event rows shown with a level's goal and at the question
 * put to someone who gives up.
 */
#include <gtest/gtest.h>
#include "engine/Preferences.h"
#include "game/base/GameManager.h"
#include "game/collections/glasshouse/DataTulip.h"
#include "game/collections/worldtour/DataWorldTour.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/LevelMode.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UIGameLose.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/quests/stars/StarGiftManager.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// At file scope because the modes' callbacks capture nothing; it must be cleared before each case.
static std::string heard; // what was booked and reported since the level began

// A ladder of an event that nobody else knows.
static void AddLadder() {
	// SetUp calls this before each test, but the static lets the hearts be added only once; later
	// calls reuse them.
	static Hearts& hearts = Hearts::Add({.counter = TopBarItem::HeartTulip,
		.store = []() -> DataItemBase& { return dataTulip; },
		.rules = [] { return Hearts::Rules(); },
		.buyPopup = "Prefabs/UI/Map/UIBuyHeart"});
	LevelMode::Add({.type = LevelModeType::Tulip,
		.hearts = &hearts,
		.data = [](int level) { return GamePlayDataManager::GetLevelData(1, level + 4); },
		.won = [] { heard += "won "; },
		.lost = [] { heard += "lost "; },
		.givenUp = [] { heard += "left "; },
		.showWin = [] { PopupManager::OpenPopup("Prefabs/UI/Map/UIComingSoon"); },
		.showLoss = [] { UIGameLose::Open(); },
		.playReport = "ClickPlayLadder",
		.startReport = "StartLadder",
		.leaveReport = "LeaveLadder"});
}

struct LevelModesTest : testing::Test {
	ScriptedPlayer player;
	void OnTracked(const std::string& name, const AnalyticsData&) {
		// The spaces on both sides make it a whole-word search: "BackMap" isn't found inside
		// "BackMapWorldTour". Reports must therefore begin and end with a space and have one where
		// its two literals meet.
		if (std::string known(Reports); known.find(" " + name + " ") != std::string::npos) heard += name + " ";
	}
	static constexpr const char* Reports =
		" StartGamePlay BackMap GameWin GameLose ClickPlayLadder StartLadder LeaveLadder ClickPlayWorldTour StartGamePlayWT"
		" BackMapWorldTour GameWinWorldTour GameLoseWorldTour ";
	void SetUp() override {
		AddLadder();
		Hearts::Of(TopBarItem::HeartWT)->isOn = nullptr; // as if the tour were on
		LevelManager::Won.Add(1, [](auto&) { heard += "Won "; });
		LevelManager::Lost.Add(1, [](auto&) { heard += "Lost "; });
		LevelManager::GivenUp.Add(1, [](auto&) { heard += "GivenUp "; });
		GameAnalytics::Tracked.Add<&LevelModesTest::OnTracked>(this);
	}
	void TearDown() override { GameAnalytics::Tracked.Remove<&LevelModesTest::OnTracked>(this); }

	void WaitForLevel() {
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	}
	// The map sorts its keys, so the changes in the cases have to be written in alphabetical
	// order.
	static std::map<std::string, int> Owned() {
		return {{"ads", Preferences::GetInt("count_lv_ads")}, {"coins", CurrencyManager::GetCoin(1)},
			{"hearts", HeartManager::GetHeart()}, {"ladder hearts", Hearts::Of(TopBarItem::HeartTulip)->GetHeart()},
			{"levels", DataManager::Get().GetDataHotel(1)->Level()}, {"stars", StarGiftManager::GetStars(1)},
			{"stops", dataWorldTour.Level}, {"tasks", DailyQuestManager::GetProgress(*DailyQuestManager::Find(2)).score},
			{"travel hearts", Hearts::Of(TopBarItem::HeartWT)->GetHeart()}};
	}
};

TEST_F(LevelModesTest, EachEndMeansWhatItsModeSays) {
	constexpr auto Hotel = LevelModeType::Normal, Tour = LevelModeType::WorldTour, Ladder = LevelModeType::Tulip;
	std::string tour = "ClickPlayWorldTour StartGamePlayWT ", ladder = "ClickPlayLadder StartLadder ";
	// heard holds the reports in the order they come. changes covers the time from the running
	// level to its end. A row without a popup expects none in front.
	struct {
		LevelModeType mode;
		std::string end, heard, changes, popup;
	} cases[] = {
		{Hotel, "won", "StartGamePlay GameWin Won ", "ads 1 coins 100 levels 1 stars 1 tasks 1 ", "UIGameWin"},
		{Hotel, "lost", "StartGamePlay Lost GameLose ", "ads 1 hearts -1 ", "UIGameLose"},
		{Hotel, "left", "StartGamePlay BackMap GivenUp ", "ads 1 hearts -1 "},
		{Hotel, "closed", "StartGamePlay ", "hearts -1 "},
		{Hotel, "tried again", "StartGamePlay Lost GameLose StartGamePlay ", "ads 1 hearts -1 "},
		{Tour, "won", tour + "GameWinWorldTour ", "ads 1 stops 1 ", "UIWorldTourWin"},
		{Tour, "lost", tour + "GameLoseWorldTour ", "ads 1 travel hearts -1 ", "UIWorldTourLose"},
		{Tour, "left", tour + "BackMapWorldTour ", "ads 1 travel hearts -1 "},
		{Tour, "closed", tour, "travel hearts -1 "},
		{Tour, "tried again", tour + "GameLoseWorldTour StartGamePlayWT ", "ads 1 travel hearts -1 "},
		{Ladder, "won", ladder + "won ", "ads 1 ", "UIComingSoon"},
		{Ladder, "lost", ladder + "lost GameLose ", "ads 1 ladder hearts -1 ", "UIGameLose"},
		{Ladder, "left", ladder + "LeaveLadder left ", "ladder hearts -1 "},
		{Ladder, "closed", ladder, "ladder hearts -1 "},
		{Ladder, "tried again", ladder + "lost GameLose StartLadder ", "ads 1 ladder hearts -1 "},
	};
	for (auto& test : cases) {
		SCOPED_TRACE(ToName(test.mode) + " " + test.end);
		player.WaitForMap(1, 13);
		// Refilled so that a case doesn't run short of what earlier ones spent.
		for (auto kind : {TopBarItem::Heart, TopBarItem::HeartWT, TopBarItem::HeartTulip}) Hearts::Of(kind)->SetFullHeart();
		heard.clear();
		bool isHotels = test.mode == Hotel;
		std::string title = isHotels ? "Level 13" : "Level 3";
		// The tour and the ladder name the level by the last argument: 8 is passed first, but the
		// title says Level 3.
		ASSERT_TRUE(LevelGoalController::Open(isHotels ? 13 : 8, test.mode, isHotels ? 0 : 3));
		player.Wait(1);
		EXPECT_EQ(player.Read("txtTitle"), title);
		player.Tap("btnPlay");
		player.WaitFor("UIGoal(Clone)/txtLevel");
		EXPECT_EQ(player.Read("UIGoal(Clone)/txtLevel"), title);
		WaitForLevel();

		// Taken once the level runs, so what the start itself changed doesn't count.
		auto before = Owned();
		auto& level = *GamePlayManager::Instance();
		// A won hotel level pays these 100 as coins; the other rows show that no other end or mode
		// does.
		GamePlayManager::dataCount = {.gold = 100};
		if (test.end == "won") level.HandleGameWin();
		if (test.end == "lost" || test.end == "tried again") level.HandleGameLose();
		// Runs what happens on quitting without ending the process, so the losses can still be
		// read.
		if (test.end == "closed") GameManager::quitting.Run();
		if (test.end == "left") {
			level.PauseGame(true);
			std::vector<std::string> taps{"btnQuit", "btnYes"};
			if (isHotels) taps.push_back("btnYes"); // first he is asked what he forgot
			for (auto& button : taps) {
				player.Wait(1.5);
				player.Tap(button);
			}
		}
		player.Wait(4);
		// Trying again adds a second start report but costs no further heart: the changes equal
		// those of a plain loss.
		if (test.end == "tried again") {
			player.Tap("btnPlay");
			WaitForLevel();
		}
		std::string changes;
		// Only differences are written: coins going from 50 to 150 give "coins 100 ".
		for (auto& [what, now] : Owned())
			if (now != before[what]) changes += what + " " + std::to_string(now - before[what]) + " ";
		EXPECT_EQ(heard, test.heard);
		EXPECT_EQ(changes, test.changes);
		EXPECT_EQ(player.FrontPopup(), test.popup);
		GamePlayManager::Instance()->RefreshLevel();
		player.Restart();
	}
}

// "+10" over the goal, as an event says it.
static bool ShowGain(Object& row, const LevelData& level) {
	row.GetBelow<Text>()->text = "+" + std::to_string(level.is_hard ? 20 : 10);
	return true;
}
// False leaves the row out, so of the two drop-downs added below one is shown.
static bool ShowNothing(Object&, const LevelData&) { return false; }

TEST_F(LevelModesTest, EventsSayBeforeAHotelsLevelWhatItBrings) {
	LevelGoalController::AddDropDown(1, "prefabs/parts/Tag", ShowNothing);
	LevelGoalController::AddDropDown(2, "prefabs/parts/Tag", ShowGain);
	player.WaitForMap(1, 10);
	auto rows = [&](LevelModeType mode) {
		LevelGoalController::Open(10, mode);
		player.Wait(2);
		player.Picture("level-goal-" + ToName(mode));
		size_t number = player.Find("dropDowns").Children().size();
		PopupManager::CloseAllPopups();
		return number;
	};
	EXPECT_EQ(rows(LevelModeType::Normal), 1);
	// The drop-downs are for hotel levels, so the ladder's goal shows none.
	EXPECT_EQ(rows(LevelModeType::Tulip), 0);
}

TEST_F(LevelModesTest, WhoGivesUpIsAskedOnceALevelWhatHeForgot) {
	player.WaitForMap(1, 12);
	// Pauses and quits as far as the question about what he forgot, which stays open.
	auto leave = [&] {
		player.Wait(1);
		GamePlayManager::Instance()->PauseGame(true);
		player.Wait(1);
		player.Tap("btnQuit");
		player.Wait(1);
		player.Tap("btnYes");
		player.Wait(2);
	};
	LevelGoalController::Open(12);
	player.Wait(1);
	player.Tap("btnPlay");
	WaitForLevel();
	leave();
	EXPECT_TRUE(player.Sees("btnHeart") && player.Sees("btnStar") && player.Sees("btnDailyQuest"));
	player.Tap("btnStar");
	player.Wait(.5);
	player.Picture("nothing-forgotten");
	EXPECT_EQ(player.Read("txtMsg"), "Win this level for a star.");
	player.Tap("btnNo"); // and she goes with the question
	player.Wait(1);
	EXPECT_FALSE(player.Sees("UIEventMissOut(Clone)"));
	player.Tap("btnContinue");
	player.Wait(1);

	GamePlayManager::previousState = GamePreviousState::None;
	// Ends the level by hand. The question was asked in this level already, so closing the second
	// chance leads straight to the loss.
	GamePlayManager::Instance()->CheckGameResult();
	player.Wait(3);
	player.Tap("btnClose"); // the second chance: she was here already
	player.WaitFor("UIGameLose(Clone)");
	player.Wait(1);
	// With unlimited hearts a loss costs none, which is why btnHeart is missing from the question
	// below while btnStar is there.
	HeartManager::SetUnlimit(600);
	player.Tap("btnPlay"); // the next one
	WaitForLevel();
	// A new level has begun, so the question comes again.
	GamePlayManager::Instance()->CheckGameResult();
	player.Wait(3);
	player.Tap("btnClose");
	player.Wait(2);
	EXPECT_TRUE(player.Sees("btnStar"));
	EXPECT_FALSE(player.Sees("btnHeart"));
	player.Picture("nothing-forgotten-second-chance");
	player.Tap("btnClose");
	player.WaitFor("UIGameLose(Clone)");
}
