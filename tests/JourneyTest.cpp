/*
 * Checks what a change of time zone or clock does to running waits, the daily score and the
 * streak. Each case sets up the same progress in Berlin, moves to its zone, lets time pass and
 * compares what is left. It then takes zone and clock back, so that the next case starts from the
 * same morning.
 */
#include <gtest/gtest.h>
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/DataUpgrade.h"
#include "game/data/WaitClock.h"
#include "game/level/UpgradeSteps.h"
#include "game/map/navi/HotelCoins.h"
#include "game/player/HeartManager.h"
#include "game/quests/moments/DailyHappinessManager.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/quests/today/DataDailyQuest.h"
#include "tests/ScriptedPlayer.h"

// From Berlin, on a morning.
TEST(JourneyTest, TakesNothingThatWasEarnedOrBought) {
	constexpr int Hour = 3600, Day = 24 * Hour;
	// POSIX zones count westwards: JST-9 is nine hours ahead of UTC and HST10 ten behind. From
	// Berlin's CET-1, Tokyo is 8 hours ahead and Honolulu 11 behind.
	struct {
		const char *place, *zone;
		int later;                 // seconds
		int unlimited, bed, coins; // seconds that are left
		bool isSameDay;
		int streak;
	} cases[]{
		{"Tokyo", "JST-9", 0, 2 * Hour, 60, 0, true, 13},
		{"Tokyo, when all is over", "JST-9", 3 * Hour, 0, 0, 0, true, 13},
		{"Tokyo, at midnight", "JST-9", 11 * Hour, 0, 0, 0, false, 13},
		{"Honolulu, where it is yesterday", "HST10", 0, 2 * Hour, 60, 0, true, 13},
		{"Honolulu, where it is today for the second time", "HST10", Day, 0, 0, 0, true, 13},
		{"Honolulu, on the next day", "HST10", 2 * Day, 0, 0, 0, false, 13},
		{"Berlin, and the clock is set back", "CET-1", -5 * Day, 2 * Hour, 60, 4 * Hour, false, 7},
	};
	ScriptedPlayer::LiveIn("CET-1");
	ScriptedPlayer player;
	player.WaitForMap(1, 5);
	DataManager& save = DataManager::Get();
	for (auto& c : cases) {
		SCOPED_TRACE(c.place);
		HeartManager::SetUnlimit(2 * Hour);
		// The upgrade is ready in 60 seconds, so bed is 60 where no time passes and 0 after three
		// hours.
		save.GetDataHotel(1)->upgrade.SaveModel(
			std::make_shared<UpgradeModel>(UpgradeModel{.id = 3, .level = 2, .time_dv = ToText(WaitClock::Now() + 60)}));
		save.GetDataHotel(1)->TimeReward = ToText(WaitClock::Now());
		save.common.SetString("dailyquest_time", ToText(TimeUtils::GetGameClockTime()));
		dataDailyQuest.SetScore(2, 3);
		DailyHappinessManager::ResetData();
		DailyHappinessManager::CheckResetDayStreak();
		// With day 12 claimed and today's tasks finished below, the streak stands at 13.
		save.common.CurrentStageHappiness = 3;
		save.common.LastClaimedDayHappiness = 12;
		for (auto& task : DailyHappinessManager::GetTasks()) DailyHappinessManager::Finish(task);

		player.LiveIn(c.zone);
		player.LetTimePass(c.later);
		// Time that ran out may come back negative and counts as 0 here.
		EXPECT_EQ(std::max(HeartManager::GetUnlimitTime(), 0), c.unlimited);
		EXPECT_EQ(UpgradeSteps(1, 3).secondsLeft, c.bed);
		EXPECT_EQ(HotelCoins::GetSecondsLeft(1), c.coins);
		// A new day takes effect in this check, so the score is read after it.
		DailyQuestManager::CheckResetNewDay();
		EXPECT_EQ(dataDailyQuest.GetModel(2).score, c.isSameDay ? 3 : 0);
		DailyHappinessManager::CheckResetDayStreak();
		EXPECT_EQ(DailyHappinessManager::GetDay(), c.streak);
		player.LiveIn("CET-1");
		player.LetTimePass(-c.later);
	}
	player.LiveIn("UTC");
}
