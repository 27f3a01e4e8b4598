#include "game/events/TimedEvent.h"
#include <gtest/gtest.h>
#include "engine/Files.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

static std::string told; // w: wiped, h: heard
static SavedInt& SavedRun() {
	static SavedInt run(DataManager::Get().common, "test_run", 0);
	return run;
}
static TimedEvent::Answer answer; // to the last question
static TimedEvent::About About(bool untilShowEnds, bool wipesAtEnd) {
	return {.ask = [](TimedEvent::Answer newAnswer) { answer = newAnswer; },
		.untilShowEnds = untilShowEnds,
		.savedRun = SavedRun,
		.wipe = [] { told += 'w'; },
		.wipesAtEnd = wipesAtEnd,
		.heard = [] { told += 'h'; }};
}
static EventHalloween::EventModel OneRun(int id, int seconds, int shown) {
	DateTime now = TimeUtils::GetStableServerTime();
	return {.time_to = DateTimeUtils::GetStringFormatExact(now + seconds),
		.time_show_to = DateTimeUtils::GetStringFormatExact(now + shown),
		.id = id};
}

struct TimedEventTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		player.WaitForMap(1, 5);
		player.PlayUntil(APIServerManager::IsLoggedIn);
		player.LookAround();
	}
};

TEST_F(TimedEventTest, WhatIsOnAndWhatTheSaveKeeps) {
	static TimedEvent played(About(false, false)), shown(About(true, false)), wiped(About(false, true));
	EventHalloween::EventModel none, on = OneRun(5, 3600, 7200), over = OneRun(5, -1, 3600), gone = OneRun(5, -7200, -3600),
									 noNumber = OneRun(-1, 3600, 7200), noEnd{.time_to = "soon", .id = 5};
	struct {
		TimedEvent& event;
		int saved;
		EventHalloween::EventModel answer;
		int isOn, nowSaved;
		const char* told;
	} cases[] = {
		{played, 0, on, 5, 5, "h"},
		{played, 5, on, 5, 5, "h"},
		{played, 4, on, 5, 5, "wh"},
		{played, 4, none, 0, 4, ""},
		{played, 4, over, 0, 4, ""},
		{played, 4, noNumber, -1, 4, ""},
		{played, 4, noEnd, -1, 4, ""},
		{shown, 4, over, 5, 5, "wh"},
		{shown, 5, gone, 0, 5, ""},
		{wiped, 5, over, 0, 0, "w"},
		{wiped, 5, none, 0, 0, "w"},
		{wiped, 0, none, 0, 0, ""},
		{wiped, 5, noEnd, -1, 5, ""},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(&c - cases);
		TimedEvent::ForgetAll();
		SavedRun() = c.saved;
		told.clear();
		c.event.Ask();
		answer(c.answer);
		player.Wait(.3);
		EXPECT_EQ(c.event.IsKnown() ? c.event.Id() : -1, c.isOn);
		EXPECT_EQ(SavedRun(), c.nowSaved);
		EXPECT_EQ(told, c.told);
	}
}
