/*
 * Checks which reminders are planned when the game goes to the background, when they are shown and
 * that they keep out of the night. Desktop puts a notify-send of its own in front of the real one,
 * which appends what it is given to a file. Firing App::Paused plans the reminders, which Planned
 * reads back, and App::Resumed clears them. The third test plans by hand and waits in real time.
 */
#include <fstream>
#include <gtest/gtest.h>
#include <thread>
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Localisation.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/player/HeartManager.h"
#include "game/player/LocalNotificationManager.h"
#include "tests/ScriptedPlayer.h"

// A desktop that writes down what it shows.
struct Desktop {
	ScriptedPlayer player;
	// Both need the player, and path has to be read before the constructor changes the variable.
	std::string path = std::getenv("PATH"), shown = player.device.path + "/shown";
	Desktop() {
		std::string program = player.device.path + "/notify-send";
		// Leaves out the first three arguments and writes the others, title and text, each with a
		// bar behind it.
		std::ofstream(program) << "#!/bin/bash\nprintf '%s|' \"${@:4}\" >>'" + shown + "'\n";
		std::filesystem::permissions(program, std::filesystem::perms::owner_all);
		// The own folder comes first and so wins; the rest stays, so that other programs are still
		// found.
		setenv("PATH", (player.device.path + ":" + path).c_str(), true);
		setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere", true);
		player.WaitForMap();
	}
	~Desktop() {
		// Nothing planned here may go off after the test.
		LocalNotificationManager::CancelAll();
		setenv("PATH", path.c_str(), true);
		unsetenv("DBUS_SESSION_BUS_ADDRESS");
	}
	// No file reads like an empty plan.
	std::string Planned() { return Files::Read(App::DataFolder() + "reminders").value_or(""); }
	std::string Shown() { return Files::Read(shown).value_or(""); }
};

TEST(LocalNotificationTest, ThePlayerIsRemindedWhileTheGameIsAway) {
	Desktop desktop;
	while (HeartManager::GetHeart() > 0) HeartManager::Minus();
	App::Paused()();
	std::string planned = desktop.Planned();
	EXPECT_NE(planned.find("Welcome to Pebble Bay!"), planned.npos);
	EXPECT_NE(planned.find("A heart for you"), planned.npos);
	// Three lines for each reminder: 3 * 28 = 84.
	EXPECT_EQ(std::count(planned.begin(), planned.end(), '\n'), 3 * (1 + 1 + 20 + 6)); // and the mornings of a week
	App::Resumed()();
	EXPECT_EQ(desktop.Planned(), "");
	// With a heart in hand there is nothing to announce.
	HeartManager::AddHeart();
	App::Paused()();
	EXPECT_EQ(desktop.Planned().find("Welcome"), planned.npos); // once is enough
	EXPECT_EQ(desktop.Planned().find("A heart"), planned.npos);
}

// But nobody is told at night, or when it is too late.
TEST(LocalNotificationTest, AFullPiggyBankAsksForThePlayerBeforeItIsEmptied) {
	Desktop desktop;
	desktop.player.WaitForMap(1, 10);
	DataManager& save = DataManager::Get();
	struct {
		int gems, endsAt; // in two days
		std::string reminders;
	} cases[]{{120, 20, "123"}, {120, 7, "12"}, {110, 20, ""}};
	for (auto& c : cases) {
		// Two whole days after the start of today, plus the hour.
		DateTime end = TimeUtils::GetGameClockTime().Date() + (48 + c.endsAt) * 3600;
		save.common.SetInt("pg_qty", c.gems);
		save.common.SetString("pg_timer", DateTimeUtils::GetStringFormatExact(end));
		App::Paused()();
		std::string planned = desktop.Planned(), found;
		// Collects the numbers of those whose title is in the plan, as in "12".
		for (std::string number : {"1", "2", "3"})
			if (planned.find(Localisation::Term("piggy_bank_notification" + number + "_title")) != planned.npos) found += number;
		EXPECT_EQ(found, c.reminders) << c.gems << " gems, until " << c.endsAt;
		// Clears the plan, or the next case would find the reminders of this one.
		App::Resumed()();
	}
}

TEST(LocalNotificationTest, TheDesktopShowsEachInItsTime) {
	Desktop desktop;
	// The first argument is the delay in seconds. The text looks like a shell command and has a
	// line break: it must arrive unexecuted, with a space for the break.
	LocalNotificationManager::SendNotification(1, "Later", "$(exit)\n1");
	LocalNotificationManager::SendNotification(0, "Now", "-x");
	LocalNotificationManager::SendNotification(3, "Never", "the game is back by then");
	LocalNotificationManager::PlanAll();
	auto seconds = [](double time) { std::this_thread::sleep_for(std::chrono::duration<double>(time)); };
	// Waits 2.5 seconds at most, so that the cancelling still comes before the third second.
	for (int i = 0; i < 50 && desktop.Shown().find("Later") == std::string::npos; ++i) seconds(0.05);
	seconds(0.1);
	LocalNotificationManager::CancelAll();
	// Long enough for the third one to appear if it hadn't been cancelled.
	seconds(2.5);
	EXPECT_EQ(desktop.Shown(), "Now|-x|Later|$(exit) 1|");
}

TEST(LocalNotificationTest, NobodyIsWoken) {
	auto at = [](int day, int hour, int minute) { return DateTime::At(2026, 12, day, hour, minute); };
	struct {
		// The night lasts from 22:00 to 8:00: 21:59 stays, 22:00 moves to the next morning, 0:15
		// to the same one. Day 32 is the first of January, so one case crosses the year.
		DateTime moment, suits;
	} cases[] = {{at(5, 10, 30), at(5, 10, 30)}, {at(5, 21, 59), at(5, 21, 59)}, {at(5, 22, 0), at(6, 8, 0)},
		{at(31, 23, 30), at(32, 8, 0)}, {at(6, 0, 15), at(6, 8, 0)}, {at(6, 8, 0), at(6, 8, 0)}};
	for (auto& c : cases) EXPECT_EQ(LocalNotificationManager::AtDaytime(c.moment, 8), c.suits) << ToText(c.moment);
}
