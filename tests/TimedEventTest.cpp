/*
 * Drives TimedEvent in a running game and checks which run it takes for the current one, what it
 * wipes or keeps in the save and when it explains itself. In most tests no server is asked: About
 * stores the callback of the last question in answer, the test calls it with a run made by OneRun,
 * and told collects what the event did. The last test uses the real server and turns its clock.
 */
#include "game/events/TimedEvent.h"
#include <gtest/gtest.h>
#include "engine/Files.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapButtons.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/services/CheatManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/UIUtils.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

static std::string told; // w: wiped, h: heard
// Made at the first call, so the DataManager isn't touched while the program's globals are still
// being set up.
static SavedInt& SavedRun() {
	static SavedInt run(DataManager::Get().common, "test_run", 0);
	return run;
}
static TimedEvent::Answer answer; // to the last question
static TimedEvent::About About(bool untilShowEnds, bool wipesAtEnd) {
	return {.ask = [](TimedEvent::Answer newAnswer) { answer = newAnswer; },
		.untilShowEnds = untilShowEnds,
		.savedRun = SavedRun,
		.wiped = [] { told += 'w'; },
		.wipesAtEnd = wipesAtEnd,
		.heard = [] { told += 'h'; }};
}
// Both times count from now, and a negative one has already passed: OneRun(5, -1, 3600) has ended
// but is still shown for an hour.
static EventHalloween::EventModel OneRun(int id, int seconds, int shown) {
	DateTime now = TimeUtils::GetStableServerTime();
	return {.time_to = DateTimeUtils::GetStringFormatExact(now + seconds),
		.time_show_to = DateTimeUtils::GetStringFormatExact(now + shown),
		.id = id};
}

struct TimedEventTest : testing::Test {
	// Built in this order because the server tells its URL only if a World exists by then.
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		// Four days on, three days off, then the next run.
		Files::Write(server.folder.path + "/events.json",
			R"([{"type": "test"}, {"type": "test", "first": "2026/01/05", "every": 7, "days": 4}])");
		player.WaitForMap(1, 5);
		player.PlayUntil(APIServerManager::IsLoggedIn);
		player.LookAround();
	}
};

TEST_F(TimedEventTest, WhatIsOnAndWhatTheSaveKeeps) {
	static TimedEvent played(About(false, false)), shown(About(true, false)), wiped(About(false, true));
	EventHalloween::EventModel none, on = OneRun(5, 3600, 7200), over = OneRun(5, -1, 3600), gone = OneRun(5, -7200, -3600),
									 noNumber = OneRun(-1, 3600, 7200), noEnd{.time_to = "soon", .id = 5};
	// isOn is the number of the run, 0 if it is known that none is on, and -1 if the answer was of
	// no use. Such an answer changes nothing in the save. Another number than the saved one wipes
	// first, then tells ("wh"); a saved 0 means there is nothing to wipe.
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
		// Makes the event unknown again, so that a -1 can't be hidden by the row before.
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

// A level counts for the run in which it began, and what it brought can still be taken.
TEST_F(TimedEventTest, AnotherRunWaitsUntilTheMapIsQuiet) {
	static TimedEvent event(About(false, true));
	auto hear = [](const EventHalloween::EventModel& run) {
		event.Ask();
		answer(run);
	};
	// The number of the run and whatever was told since the last look: "5wh" is run 5, wiped and
	// then heard. 0 stands for no run.
	auto what = [&] {
		player.Wait(.3);
		return std::to_string(event.Id()) + std::exchange(told, "");
	};
	SavedRun() = 4;
	hear(OneRun(4, 3600, 3600));
	EXPECT_EQ(what(), "4h");

	auto* popup = UIUtils::ShowMsgBox({.title = "notice", .message = "OK"});
	// Run 5 is held back while the popup is open; Release lets it in.
	hear(OneRun(5, 3600, 3600));
	EXPECT_EQ(what(), "4");
	popup->Release();
	EXPECT_EQ(what(), "5wh");

	player.Tap("btnPlay2");
	if (player.Sees("UILevelGoal(Clone)")) player.Tap("UILevelGoal(Clone)/btnPlay");
	player.WaitUntil([] { return GamePlayManager::inGame; });
	// This run would be over after the Wait(5) below. The second answer replaces it while both are
	// held back, and its 40 seconds last until the map is back.
	hear(OneRun(6, 5, 5));
	EXPECT_EQ(what(), "5");
	hear(OneRun(6, 40, 40));
	ASSERT_TRUE(CheatManager::Run("btnWin"));
	player.WaitFor("UIGameWin(Clone)");
	player.Wait(5);
	player.Hit(Key::Escape);
	player.WaitFor("UILevelGoal(Clone)");
	EXPECT_EQ(what(), "6wh") << "before the next level begins";

	SavedRun() = 3; // another save takes the place of this one
	GameEventManager::serverDataChosen.Run();
	EXPECT_FALSE(event.IsKnown());
	answer(OneRun(6, 12, 12));
	EXPECT_EQ(what(), "0") << "the popup is still open";
	player.Hit(Key::Escape);
	player.Wait(.5);
	EXPECT_EQ(what(), "6wh");

	// The end of a run waits for the popup too: 12 seconds later the event is still on, with a
	// negative time left.
	popup = UIUtils::ShowMsgBox({.title = "notice", .message = "OK"});
	player.Wait(12);
	EXPECT_TRUE(event.IsOn());
	EXPECT_LT(event.TimeLeft(), 0);
	// Emptied so that the check below can tell whether the event asks again by itself once its run
	// has ended.
	answer = {};
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_EQ(what(), "0w");
	EXPECT_EQ(SavedRun(), 0);
	ASSERT_TRUE(answer) << "what comes next?";

	GameEventManager::loggedOut.Run();
	// The question was put before the logout, so its answer no longer counts.
	answer(OneRun(7, 3600, 3600));
	EXPECT_EQ(what(), "0") << "that was for somebody else";
	EXPECT_FALSE(event.IsKnown());
}

// By itself, unless another event was first, or else when the player opens it.
TEST_F(TimedEventTest, EachRunIsExplainedOnceByWhicheverWayItOpens) {
	static std::string seen;
	static SavedInt firstMark(DataManager::Get().common, "test_first", 0),
		secondMark(DataManager::Get().common, "test_second", 0);
	// The result is kept by events that are static, so the letter is captured by value.
	auto note = [](char what) { // small letters explain
		return [what] {
			seen += what;
			return UIUtils::ShowMsgBox({.title = "notice", .message = "OK"});
		};
	};
	auto about = About(false, false);
	// The return type is spelled out because a lambda would otherwise return a copy of the
	// SavedInt, and the mark would be lost.
	about.explained = []() -> SavedInt& { return firstMark; };
	static TimedEvent first(about);
	about.savedRun = nullptr;
	about.explained = []() -> SavedInt& { return secondMark; };
	static TimedEvent second(about);
	first.AddButton({AutoPopup::OceanFirstTime, note('a')}, {.name = "btnA", .icon = "gift", .order = 15, .onTap = note('A')});
	second.AddButton({AutoPopup::WorldTour, note('b')}, {.name = "btnB", .icon = "gift", .order = 15, .onTap = note('B')});
	SavedRun() = 0;
	auto play = [&](int run) {
		GameSceneManager::LoadScene("Map");
		player.Wait(3);
		for (auto event : {&first, &second}) {
			event->Ask();
			answer(OneRun(run, 3600, 3600));
		}
		player.Wait(.5);
		player.LookAround();
		// btnB is tapped twice: neither the automatic popup nor a tap may lead to a second
		// explanation in the same run.
		for (auto button : {"btnA", "btnB", "btnB"}) {
			player.Tap(button);
			player.Wait(.5);
			player.LookAround();
		}
		EXPECT_FALSE(second.Explain());
		return std::exchange(seen, "");
	};
	// b opens by itself and holds back a, which then comes with the first tap on btnA. Both taps
	// on btnB find it explained.
	EXPECT_EQ(play(5), "baBB") << "only one by itself";
	EXPECT_EQ(play(5), "ABB");
	EXPECT_EQ(play(6), "baBB");
	TimedEvent::ForgetAll();
	SavedRun() = 7; // as an earlier version left it
	// A mark of 1 next to the saved run 7 counts as explained for run 7, so btnA gives A. The
	// second mark still says 6, and b explains again.
	firstMark = 1;
	EXPECT_EQ(play(7), "bABB");
}

TEST_F(TimedEventTest, TheServerSaysWhatRunsAndTestersTurnItsClock) {
	static TimedEvent event({.type = [] { return std::string("test"); }});
	event.AddButton({.name = "btnTest", .icon = "gift", .order = 15, .onTap = [] {}});
	server.GoToNext("test");
	// The game learns the server's time at login, so it has to start anew after the clock was
	// moved.
	player.Restart();
	player.WaitForMap(1, 5);
	player.PlayUntil([&] { return player.Sees("btnTest"); });
	int first = event.Id();
	EXPECT_GT(first, 50);
	EXPECT_NEAR(event.TimeLeft(), 4 * 86400, 600);
	for (int day = 2; day <= 8; ++day) {
		ASSERT_TRUE(CheatManager::Run("btnNextDay"));
		// A turned clock takes a whole day off the time left, ordinary waiting far less. A drop of
		// over 12 hours therefore shows that the new day has reached the game.
		int left = event.IsOn() ? event.TimeLeft() - 12 * 3600 : 0;
		player.PlayUntil([&] { return day == 8 ? event.IsOn() : event.TimeLeft() < left || !event.IsOn(); });
		player.Wait(1.1);
		// Days 2 to 4 belong to the first run, 5 to 7 lie between, and day 8 begins the next.
		EXPECT_EQ(player.Sees("btnTest"), day < 5 || day == 8) << day;
	}
	EXPECT_EQ(event.Id(), first + 1);

	auto says = [&] {
		return server.Ask("event/get_current_with_type", R"({"event_type": "test"})", DataLoginUtils::SyncToken.Get())["success"];
	};
	server.RunOnly({"wt"});
	server.GoToNext("wt");
	EXPECT_THROW(server.GoToNext("test"), std::runtime_error);
	// That no run is on is a valid answer with success 1. The mistyped row below, with "5" as a
	// string, gives no success at all, so the two can be told apart.
	EXPECT_EQ(says(), 1) << "there is none";
	Files::Write(server.folder.path + "/events.json", R"([{"type": "test", "first": "2026/01/06", "days": "5"}])");
	EXPECT_TRUE(says().is_null()) << "who has mistyped a row hasn't ended the event";
}
