/*
 * Checks how dates are read and written, and how the game's clocks part ways. Times are whole
 * seconds since 0001/01/01 00:00:00. The device clock and the time zone are replaced, so the
 * expected texts don't depend on the machine.
 */
#include <ctime>
#include <gtest/gtest.h>
#include "engine/World.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"

TEST(DateTime, TextsAreReadStrictly) {
	const DateTime before = DateTime::At(2000, 1, 1);
	struct {
		std::string text;
		int64_t seconds; // since the earliest date; -1 if it is none
	} cases[] = {
		{"0001/01/01 00:00:00", 0},
		{"0001/01/02 00:00:01", 86401},
		{"1970/01/01 00:00:00", 62135596800},
		{"2024/02/29 23:59:59", 63844847999},
		{"9999/12/31 23:59:59", 315537897599},
		{"2023/02/29 00:00:00", -1},
		{"2024/3/5 14:07:09", -1},
		{"2024-03-05 14:07:09", -1},
		{"2024/03/05 24:00:00", -1},
		{"2024/03/05 14:07:60", -1},
		{"0000/01/01 00:00:00", -1},
		{" 2024/03/05 14:07:09", -1},
		{"2024/03/05 14:07:09Z", -1},
		{"2024/03/05", -1},
		{"", -1},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.text);
		DateTime kept = before, earliest = before;
		// Both readers agree on what is valid but fail differently: the first leaves its target
		// untouched, the second sets it to the earliest date.
		EXPECT_EQ(DateTimeUtils::TryParseExact(c.text, kept), c.seconds >= 0);
		EXPECT_EQ(DateTimeUtils::TryParseExact2(c.text, earliest), c.seconds >= 0);
		EXPECT_EQ(kept.seconds, c.seconds >= 0 ? c.seconds : before.seconds);
		EXPECT_EQ(earliest.seconds, std::max<int64_t>(c.seconds, 0));
		EXPECT_EQ(DateTimeUtils::GetStringFormatExact(kept), c.seconds >= 0 ? c.text : "2000/01/01 00:00:00");
	}
	DateTime day;
	EXPECT_TRUE(DateTimeUtils::TryParseShortDate("2024/03/05", day));
	// 50,000 seconds are 13:53:20, still the same day.
	EXPECT_EQ(DateTimeUtils::ToShortDateStringExact(day + 50'000), "2024/03/05");
	EXPECT_FALSE(DateTimeUtils::TryParseShortDate("2024/03/05 00:00:00", day));
}

TEST(DateTime, ClocksGoTheirOwnWays) {
	// EST5 is five hours behind UTC with no daylight saving, so local texts differ by exactly five
	// hours.
	setenv("TZ", "EST5", true);
	tzset();
	World world;
	static int64_t device = 1'709'690'829; // 2024/03/06 02:07:09 in the world's time
	TimeUtils::SetDeviceClock([] { return device; });
	auto text = [](DateTime time) { return DateTimeUtils::GetStringFormatExact(time); };
	EXPECT_EQ(text(TimeUtils::GetGameClockTime()), "2024/03/05 21:07:09");
	// The stamp is the last second of the local day, not the first of the next.
	EXPECT_EQ(text(DateTimeUtils::GetTomorrowTimeStamp()), "2024/03/05 23:59:59");
	EXPECT_EQ(text(TimeUtils::GetStableServerTime()), "2024/03/06 02:07:09");
	EXPECT_EQ(DateTimeUtils::ToLocalTime({0}), "0001/01/01 00:00:00"); // there is no earlier one

	world.Step(100);
	TimeUtils::SyncServerTime(DateTime::At(2024, 3, 6, 2));
	world.Step(60);
	device += 86400;
	// Once synced, server time grows with the world: 02:00:00 plus 60 seconds, whatever the device
	// says. The game clock does follow the device's jump of a day.
	EXPECT_EQ(text(TimeUtils::GetStableServerTime()), "2024/03/06 02:01:00");
	EXPECT_EQ(text(TimeUtils::GetGameClockTime()), "2024/03/06 21:07:09");
}
