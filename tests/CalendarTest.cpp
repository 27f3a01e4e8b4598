/*
 * Plays through the calendar of daily rewards by moving the clock, and checks which day is due,
 * when the popup opens and what is paid. DailyBonusManager decides on the day and books the claim,
 * while the popup only shows the one and triggers the other; the tests therefore compare coins and
 * stored state after closing, doubling or killing the game. The last test covers the daily gift,
 * which has a popup and a state of its own.
 */
#include <gtest/gtest.h>
#include "game/base/InternetManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/LocalNotificationManager.h"
#include "game/quests/calendar/DailyBonusController.h"
#include "game/quests/calendar/DailyBonusManager.h"
#include "game/quests/calendar/DailyGiftController.h"
#include "game/quests/calendar/DailyGiftManager.h"
#include "game/quests/calendar/TableDailyBonus.h"
#include "game/quests/calendar/TableDailyGift.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/WithFilms.h"

// The calendar of seven days.
struct CalendarTest : WithFilms, testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		InternetManager::SetCheck([] { return true; });
		player.isOffered = true;
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }
	static constexpr double Day = 86400;
};

TEST_F(CalendarTest, DaysInARowCount) {
	player.WaitForMap(1, 5);
	int id = 0;
	for (auto& day : tableDailyBonus->configs) {
		EXPECT_EQ(day.id, ++id);
		EXPECT_TRUE(day.reward.size() == 1 || day.reward.size() == 2) << id; // no more are shown
	}
	EXPECT_EQ(id, DailyBonusManager::TOTAL_DAY_REWARD);
	// A claim on the following day goes on in the row, a gap starts again at day 1, and so does
	// the day after the seventh. Two days back nothing is due, nor one day later, which is still
	// before the last claim; two more days make it the day after, and day 2 follows. After thirty
	// days back, the row goes on one day later with day 3.
	struct {
		double days; // since the last visit
		int day;     // that can be claimed then
	} visits[]{{0, 1}, {0, -1}, {1, 2}, {1, 3}, {2, 1}, {1, 2}, {1, 3}, {1, 4}, {1, 5}, {1, 6}, {1, 7}, {1, 1}, {30, 1}, {-2, -1},
		{1, -1}, {2, 2}, {-30, -1}, {1, 3}};
	for (auto& visit : visits) {
		player.LetTimePass(visit.days * Day);
		// Asked before the claim, which would change the answer.
		EXPECT_EQ(DailyBonusManager::GetDayRewards(), visit.day);
		EXPECT_EQ(DailyBonusManager::Claim().empty(), visit.day < 0);
	}
}

TEST_F(CalendarTest, ItOpensByItselfUntilTheDayIsClaimed) {
	// Restarts at the given level and returns the names of the popups that came up by themselves.
	auto arrive = [&](int level) {
		player.Restart();
		player.WaitForMap(1, level);
		return player.LookAround();
	};
	EXPECT_EQ(arrive(4), "");
	EXPECT_EQ(arrive(5), "UIDailyBonus ");
	// Having seen it isn't enough: it comes again until the claim below.
	EXPECT_EQ(arrive(5), "UIDailyBonus ");
	DailyBonusManager::Claim();
	EXPECT_EQ(arrive(5), "");
}

TEST_F(CalendarTest, EachDayIsPaidOnceOrDoubled) {
	struct {
		const char* what;
		int coins;
	} cases[]{{"claimed twice", 100}, {"killed", 100}, {"popups closed", 100}, {"doubled", 200},
		{"doubled, and closed meanwhile", 200}};
	for (auto& c : cases) {
		SCOPED_TRACE(c.what);
		std::string what = c.what;
		player.WaitForMap(1, 5);
		PopupManager::CloseAllPopups();
		player.Wait(1);
		// Three days break the row, so each case begins at day 1 and its 100 coins.
		player.LetTimePass(3 * Day);
		int coins = CurrencyManager::GetCoin(1);
		auto* popup = DailyBonusController::Open();
		player.Wait(1);
		if (what.starts_with("doubled")) {
			player.Tap("btnClaimX2");
			// The film goes on without the popup that started it, and its end still has to pay
			// double.
			if (what != "doubled") PopupManager::CloseAllPopups();
			player.WaitFor("PracticeFilm(Clone)/btnClose", 20);
			player.Tap("PracticeFilm(Clone)/btnClose");
			player.Wait(.1);
		} else {
			popup->btnClaim->Tap();
			// A second tap in the same frame must not pay again.
			popup->btnClaim->Tap();
			player.Wait(.1);
		}
		if (what == "popups closed") PopupManager::CloseAllPopups();
		if (what == "killed") {
			// Nobody has taken the present yet, so the coins have to be saved at the claim itself.
			player.Kill();
			player.Restart();
			player.WaitForMap();
		}
		// In the other cases the present was closed or lost with the game, and there is none left
		// to take.
		if (what == "claimed twice" || what == "doubled") {
			player.TakePresent();
			EXPECT_TRUE(PopupManager::IsNoActivePopup());
		}
		EXPECT_EQ(CurrencyManager::GetCoin(1), coins + c.coins);
		EXPECT_TRUE(DailyBonusManager::Claim(2).empty());
		// The day was counted once, however the popup ended.
		EXPECT_EQ(DataManager::Get().common.GetInt("dailybonus_idx"), 1);
	}
}

TEST_F(CalendarTest, MidnightBringsTheNextDay) {
	player.WaitForMap(1, 5);
	DailyBonusManager::Claim();
	auto* popup = DailyBonusController::Open();
	player.Wait(1);
	EXPECT_FALSE(popup->btnClaim->usable);
	// The popup stays open over midnight and has to notice the new day by itself. Days count from
	// 0 here, so the second is days[1].
	player.LetTimePass(Day);
	player.Wait(.1);
	EXPECT_TRUE(popup->days[1]->IsToday());
	EXPECT_TRUE(popup->btnClaim->usable);
}

// Nothing opens it, and it gives nothing.
TEST_F(CalendarTest, TheDailyGiftIsOnlyShown) {
	player.WaitForMap(1, 5);
	for (int day = 1; day <= 7; ++day) tableDailyGift->configs.push_back({day, "", {{.number = 10 * day}}});
	// Writes down a sign for each day: ! for the highlighted one, x for one received, a dot for
	// the rest. The tap comes after that, so its effect could only show in the next look.
	auto look = [&] {
		auto* popup = PopupManager::Open<DailyGiftController>("Prefabs/UI/Quests/UIDailyGift");
		player.Wait(1);
		std::string days;
		for (auto& day : popup->days) days += day->hightLight->Active() ? '!' : day->imgReceived->Active() ? 'x' : '.';
		if (popup->btnClaim->object->Active()) player.Tap("btnClaim");
		player.Wait(1);
		PopupManager::CloseAllPopups();
		return days;
	};
	int coins = CurrencyManager::GetCoin(1);
	EXPECT_EQ(look(), "!......");
	// The tap on the claim button in the first look changed nothing.
	EXPECT_EQ(look(), "!......");
	// Marks the day as received directly, which the popup doesn't do.
	DailyGiftManager::SaveDailyBonusState();
	EXPECT_EQ(look(), "x......");
	player.LetTimePass(Day);
	EXPECT_EQ(look(), "x!.....");
	EXPECT_EQ(CurrencyManager::GetCoin(1), coins);
}
