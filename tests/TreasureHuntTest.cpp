#include <gtest/gtest.h>
#include "game/base/InternetManager.h"
#include "game/base/TimeUtils.h"
#include "game/collections/treasure/DataFindingTreasure.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/collections/treasure/PopupFindingTreasure.h"
#include "game/collections/treasure/TableFindingTreasure.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/PastRun.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/map/MapController.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

using namespace EventFindingTreasure;

constexpr double Day = 86400;

static DataFindingTreasure& Save() { return dataFindingTreasure; }

struct TreasureHuntTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		Log::ClearErrors();
		InternetManager::SetCheck([] { return true; });
		player.WaitForMap(2, 16);
		player.LookAround();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	static void ForgetWindows() {
		for (auto& past : PastRun::Of(Save())) PastRun::Take(Save(), past.run);
		for (auto* time : {&Save().TimeEventEnd, &Save().TimeCurrentRound, &Save().TimeWaitRound}) *time = "";
	}
	void KillAndComeBack() {
		player.Kill();
		player.Restart();
		player.WaitUntil(GameUtils::InSceneMap);
	}
	void Begin(LevelModeType mode = LevelModeType::Normal) {
		player.LookAround();
		HeartManager::SetFullHeart();
		GamePlayManager::SetMode(mode);
		GamePlayManager::LoadToGameplay(LevelManager::GetNextLevelPlay(2));
		player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
		player.Wait(3);
	}
	void Win() {
		Begin();
		GamePlayManager::Instance()->HandleGameWin();
		player.WaitFor("UIGameWin(Clone)");
		player.Wait(5);
		GamePlayManager::ReturnToMap();
		PopupManager::CloseAllPopups();
		player.WaitUntil(GameUtils::InSceneMap);
	}
};

TEST_F(TreasureHuntTest, FromTheBeachToTheChest) {
	Save().ShowIntro = 0;
	MapController::Instance()->AskAgain(AutoPopup::TreasureHuntIntro);
	player.WaitFor("PopupFindingTreasureIntro(Clone)/btnStart");
	player.Wait(1);
	InternetManager::SetCheck([] { return false; });
	player.Tap("btnStart");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIMsgBox");
	EXPECT_FALSE(FindingTreasureManager::IsRoundActive());
	player.Hit(Key::Escape);
	InternetManager::SetCheck([] { return true; });
	player.Wait(1);
	player.Tap("btnStart");
	player.WaitFor("PopupFindingPlayers(Clone)/btnTapToContinue");
	player.Tap("btnTapToContinue");
	player.WaitFor("PopupFindingTreasure(Clone)/btnTapToContinue");
	EXPECT_EQ(player.Read("txtPlayerCount"), "61/61");

	for (int rock = 1; rock <= FindingTreasureManager::Chest; ++rock) {
		SCOPED_TRACE(rock);
		Win();
		EXPECT_EQ(Save().CurrentLevel, rock);
		if (rock % 3 == 1) KillAndComeBack();
		int gems = CurrencyManager::GetGem();
		player.WaitFor("PopupFindingTreasure(Clone)");
		bool isThere = rock == FindingTreasureManager::Chest;
		EXPECT_EQ(CurrencyManager::GetGem() > gems, isThere);
		if (!isThere) {
			player.WaitFor("btnTapToContinue");
			EXPECT_EQ(player.Read("txtLevelCount"), std::to_string(rock) + "/7");
			continue;
		}
		gems = CurrencyManager::GetGem() - gems;
		EXPECT_GE(gems, 12);
		EXPECT_LE(gems, 16);
		player.WaitFor("btnTapToClaim");
		EXPECT_EQ(player.Read("txtRewardAmount"), std::to_string(gems));
		player.Tap("btnTapToClaim");
		player.Wait(3);
		EXPECT_NE(player.FrontPopup(), "PopupFindingTreasure");
	}
	player.LookAround();
	EXPECT_FALSE(player.Sees("btnFindingTreasure")) << "until the next window";
}

TEST_F(TreasureHuntTest, WhoLosesALevelFallsIn) {
	auto start = [&] {
		FindingTreasureManager::SetInitialEventData();
		FindingTreasureManager::SetDataOnStartRound();
	};
	start();
	Begin();
	GamePlayManager::Instance()->HandleGameLose();
	EXPECT_TRUE(FindingTreasureManager::IsWaitingForNewRound()) << "also for who closes the game now";
	player.WaitFor("PopupFindingTreasure(Clone)/btnTapToContinue");
	EXPECT_TRUE(player.Sees("losePanel"));
	player.Tap("btnTapToContinue");
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIGameLose");
	player.Hit(Key::Escape);
	player.WaitUntil(GameUtils::InSceneMap);
	EXPECT_EQ(player.LookAround().find("Treasure"), std::string::npos) << "he has seen it";
	player.Tap("btnFindingTreasure");
	EXPECT_EQ(player.FrontPopup(), "PopupFindingTreasureFailure");

	start();
	Begin();
	UILoseHeart::Open();
	player.Wait(1);
	player.Tap("UILoseHeart(Clone)/btnYes");
	player.WaitFor("UIEventMissOut(Clone)/btnFindingTreasure");
	player.Wait(2);
	player.Tap("UILoseHeart(Clone)/btnYes");
	player.WaitUntil(GameUtils::InSceneMap);
	player.WaitFor("PopupFindingTreasure(Clone)/losePanel");

	start();
	Begin(LevelModeType::WorldTour);
	GamePlayManager::Instance()->HandleGameLose();
	EXPECT_TRUE(FindingTreasureManager::IsRoundActive()) << "only the hotels' own levels count";
	EXPECT_EQ(Save().CurrentLevel, 0);
}

// What happens to somebody, letter by letter: a level is (w)on or (l)ost, he (s)ees the water, or only (o)pens it, the game is (k)illed,
// a hunt's time (p)asses, he comes back to the map in the next (d)ays' window or the (n)ext week, his clock is set (b)ack by a year.
TEST_F(TreasureHuntTest, EveryWayThroughTheWater) {
	struct {
		const char* happens;
		int rock;
		const char* button;
		bool pays;
	} cases[]{
		{"", 0, "hunt", false},
		{"wws", 2, "hunt", false},
		{"wwls", 3, "high tide", false},
		{"wwlks", 3, "high tide", false},
		{"wwlwws", 3, "high tide", false},
		{"wwwwwwls", 7, "high tide", false},
		{"wwwwwwws", 0, "none", true},
		{"wwwwwwwwls", 0, "none", true},
		{"wwwwwwwkss", 0, "none", true},
		{"wwwwwwwokss", 0, "none", true},
		{"wwwwwwwns", 0, "start", true},
		{"wdls", 2, "start", false},
		{"wdwwwwwws", 0, "start", true},
		{"wwwwwwlns", 0, "start", false},
		{"wwpws", 2, "start", false},
		{"wwbws", 3, "hunt", false},
		{"lb", 1, "high tide", false},
		{"wwwwwwwsn", 0, "start", true},
	};
	auto level = [] { return LevelResult{.data = GamePlayManager::Instance()->currentLevelData}; };
	for (auto& c : cases) {
		SCOPED_TRACE(c.happens);
		FindingTreasureManager::SetInitialEventData();
		FindingTreasureManager::SetDataOnStartRound();
		int gems = CurrencyManager::GetGem();
		for (char what : std::string(c.happens)) {
			if (what == 'w') FindingTreasureManager::OnGameWin(level());
			if (what == 'l') FindingTreasureManager::OnGameLose(level());
			if (what == 's') {
				if (FindingTreasureManager::HasNewJump()) PopupFindingTreasure::Open();
				player.Wait(9);
				PopupManager::CloseAllPopups();
			}
			if (what == 'o') PopupFindingTreasure::Open();
			if (what == 'k') KillAndComeBack();
			if (what == 'p') player.LetTimePass(4 * Day);
			if (what == 'b') player.LetTimePass(-365 * Day);
			if (what == 'd' || what == 'n') {
				player.LetTimePass((what == 'd' ? 3.5 : 7) * Day);
				FindingTreasureManager::CheckSetTimeEvent();
			}
			player.Wait(.1);
		}
		EXPECT_EQ(Save().CurrentLevel, c.rock);
		gems = CurrencyManager::GetGem() - gems;
		EXPECT_GE(gems, c.pays ? 100 / 8 : 0);
		EXPECT_LE(gems, c.pays ? 100 / 6 : 0) << "twice";
		EXPECT_STREQ(FindingTreasureManager::IsWon()             ? "none"
				: FindingTreasureManager::IsWaitingForNewRound() ? "high tide"
				: FindingTreasureManager::IsRoundActive()        ? "hunt"
																 : "start",
			c.button);
		EXPECT_LE(FindingTreasureManager::GetRoundTimeLeft(), 4 * Day);
		EXPECT_LE(FindingTreasureManager::GetEventTimeLeft(), 3 * Day);
	}
}

TEST_F(TreasureHuntTest, ADamagedTableLeadsToTheChestToo) {
	auto& table = *tableFindingTreasure;
	table.totalLevels = 3;
	for (auto& row : table.levelConfigs) std::swap(row.minPlayers, row.maxPlayers);
	table.levelConfigs.erase(table.levelConfigs.begin() + 2);
	FindingTreasureManager::SetDataOnStartRound();
	for (int rock = 1; rock <= FindingTreasureManager::Chest; ++rock) {
		FindingTreasureManager::OnGameWin({.data = GamePlayManager::Instance()->currentLevelData});
		Jump jump = FindingTreasureManager::TakeJump();
		EXPECT_EQ(jump.to, rock);
		EXPECT_EQ(jump.after < jump.before, rock != 3);
		EXPECT_EQ(jump.gems > 0, rock == FindingTreasureManager::Chest);
		FindingTreasureManager::SetSeen(jump);
	}
}

TEST_F(TreasureHuntTest, NobodyComesBackFromTheWater) {
	auto& table = FindingTreasureManager::GetConfigs();
	EXPECT_EQ(table.totalLevels, FindingTreasureManager::Chest);
	ASSERT_EQ(table.levelConfigs.size(), static_cast<size_t>(FindingTreasureManager::Chest));
	int before = table.totalPlayers, rock = 0;
	for (auto& row : table.levelConfigs) {
		EXPECT_EQ(row.level, ++rock);
		EXPECT_LT(row.maxPlayers, before);
		EXPECT_LE(row.minPlayers, row.maxPlayers);
		EXPECT_GE(row.minPlayers, 1);
		before = row.minPlayers;
	}
}

// A window opens in Berlin at 05:26. He sets out in it three hours further east, or while the clock is a day behind.
TEST_F(TreasureHuntTest, NeitherAJourneyNorAWrongClockTakesAHunt) {
	constexpr int Hour = 3600;
	for (bool isJourney : {true, false})
		for (int rocks : {3, FindingTreasureManager::Chest}) {
			SCOPED_TRACE(std::string(isJourney ? "journey " : "clock ") + std::to_string(rocks));
			player.LiveIn("CET-1");
			player.Restart();
			player.WaitForMap();
			DataManager::Get().common.SetInt("clock_offset", Hour);
			ForgetWindows();
			DateTime now = TimeUtils::GetGameClockTime();
			player.LetTimePass(static_cast<double>(now.Date() + 86400 + 5 * Hour + 26 * 60 - now));
			FindingTreasureManager::SetInitialEventData();
			const std::string end = Save().TimeEventEnd;

			if (isJourney)
				player.LiveIn("EST-4");
			else
				player.LetTimePass(-Day);
			FindingTreasureManager::CheckSetTimeEvent();
			FindingTreasureManager::SetDataOnStartRound();
			for (int i = 0; i < rocks; ++i) {
				FindingTreasureManager::OnGameWin({.data = GamePlayManager::Instance()->currentLevelData});
				FindingTreasureManager::SetSeen(FindingTreasureManager::TakeJump());
				FindingTreasureManager::CheckSetTimeEvent();
			}
			if (!isJourney) player.LetTimePass(Day);
			player.LetTimePass(2 * Day + 17 * Hour); // an hour and a half before the window closes
			FindingTreasureManager::CheckSetTimeEvent();
			EXPECT_EQ(std::string(Save().TimeEventEnd), end);
			EXPECT_EQ(FindingTreasureManager::IsWon(), rocks == FindingTreasureManager::Chest);
			EXPECT_EQ(FindingTreasureManager::IsRoundActive(), rocks == 3);
			EXPECT_EQ(Save().CurrentLevel, rocks % FindingTreasureManager::Chest);
		}
}

// A hunt may outlast its window. Whoever has won it while a clock was wrong has won it.
TEST_F(TreasureHuntTest, AWrongClockPaysNoChestTwice) {
	FindingTreasureManager::SetInitialEventData();
	FindingTreasureManager::SetDataOnStartRound();
	Save().CurrentLevel = FindingTreasureManager::Chest - 1;
	for (double days : {3.2, -3.2}) {
		player.LetTimePass(days * Day);
		player.Restart();
		player.WaitForMap();
		player.LookAround();
		FindingTreasureManager::OnGameWin({.data = GamePlayManager::Instance()->currentLevelData});
		EXPECT_EQ(FindingTreasureManager::TakeJump().gems > 0, days > 0);
	}
}

// The clock was a week ahead for a moment. The hunt that he wins afterwards takes none from him that the week would have brought anyway.
TEST_F(TreasureHuntTest, AClockThatWasAheadTakesNoLaterHunt) {
	auto arrive = [&](double days) {
		player.LetTimePass(days * Day);
		FindingTreasureManager::CheckSetTimeEvent();
	};
	ForgetWindows();
	arrive(0);
	arrive(7);
	arrive(-7);
	arrive(3); // the next window
	FindingTreasureManager::SetDataOnStartRound();
	for (int i = 0; i < FindingTreasureManager::Chest; ++i) {
		FindingTreasureManager::OnGameWin({.data = GamePlayManager::Instance()->currentLevelData});
		FindingTreasureManager::SetSeen(FindingTreasureManager::TakeJump());
	}
	EXPECT_TRUE(FindingTreasureManager::IsWon());
	arrive(4);
	EXPECT_FALSE(FindingTreasureManager::IsWon());

	// Nor does that week end a hunt that goes on.
	ForgetWindows();
	arrive(0);
	arrive(5);
	arrive(-5);
	arrive(2.9);
	FindingTreasureManager::CheckSetTimeEvent();
	FindingTreasureManager::SetDataOnStartRound();
	FindingTreasureManager::OnGameWin({.data = GamePlayManager::Instance()->currentLevelData});
	arrive(3);
	EXPECT_TRUE(FindingTreasureManager::IsRoundActive());
	EXPECT_EQ(Save().CurrentLevel, 1);
}
