/*
 * Checks that a clock set wrong neither takes progress from the timed events nor has them pay
 * twice. `events` tells how to reach each timed event, and `all` holds for each thing worth
 * keeping one function that plays a little of it and one that writes its state as text. SetUp has
 * the server start all the events together; Turn then moves the clocks of game and server by the
 * same step and starts the game again. The tests play first, turn the clock away and back, and
 * compare the state with what it was.
 */
#include <gtest/gtest.h>
#include "engine/Files.h"
#include "engine/Json.h"
#include "game/collections/glasshouse/APIManager.h"
#include "game/collections/lanterns/APIManager.h"
#include "game/collections/lanterns/DataHalloween.h"
#include "game/collections/pearls/DataOcean.h"
#include "game/collections/pearls/GameBoardManager.h"
#include "game/collections/pearls/OceanManager.h"
#include "game/collections/treasure/DataFindingTreasure.h"
#include "game/collections/treasure/FindingTreasureManager.h"
#include "game/collections/worldtour/DataWorldTour.h"
#include "game/collections/worldtour/EventManagers.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/DataChefRace.h"
#include "game/contests/ticket/DataGoldenTicket.h"
#include "game/contests/ticket/GoldenTicketManager.h"
#include "game/player/CurrencyManager.h"
#include "game/quests/today/DailyQuestManager.h"
#include "game/quests/today/DataDailyQuest.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/DataTeamQuest.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using GoldenTicket::GoldenTicketManager::Season;

// Functions instead of pointers, so an event is fetched when a test needs it and not while this
// list is being built. SetUp writes one row on the server for each of them.
static const std::vector<TimedEvent* (*)()> events{[] { return &EventTulip::APIManager::Event(); },
	[] { return &EventWT::EventManagers::Tour(); }, [] { return &EventHalloween::APIManager::Lanterns(); },
	[] { return &EventOcean::OceanManager::Divers(); }, [] { return &Season(); },
	[] { return &EventChefRace::APIManager::Race(); }, [] { return &Social::APITeamQuestManager::Regatta(); }};

// The space after each number keeps neighbours apart: {1, 23} and {12, 3} would otherwise give the
// same text.
static std::string Join(std::initializer_list<int> numbers) {
	std::string text;
	for (int number : numbers) text += std::to_string(number) + " ";
	return text;
}

// A little of each event, and what of it must never get lost.
struct Played {
	const char* what;
	void (*play)();
	// Two texts are compared for equality, so only what must survive a wrong clock belongs in
	// here.
	std::string (*see)();
};
static const Played all[]{
	{"The Glasshouse",
		[] {
			for (int level = 0; level < 3; ++level) EventTulip::APIManager::LevelUp();
		},
		[] {
			return Join({EventTulip::APIManager::GetCurrentLevel(), EventTulip::APIManager::GetCurrentStage()});
		}},
	{"the Grand Tour",
		[] {
			for (int stop = 0; stop < 2; ++stop) EventWT::EventManagers::LevelUp();
			EventWT::EventManagers::ForgetWin();
			dataWorldTour.HasPass = 1;
			for (int stop = 0; stop < 2; ++stop)
				EventWT::EventManagers::SetClaimFree(stop), EventWT::EventManagers::SetClaimVip(stop);
		},
		[] { return Join({EventWT::EventManagers::GetCurrentLevel()}) + ToJson(EventWT::EventManagers::GetLevels()); }},
	{"Lantern Nights",
		[] {
			dataHalloween.Candy = 30;
			EventHalloween::APIManager::Board().Turn(0, 3);
			dataHalloween.DoubleCandy = 1;
		},
		[] {
			auto& save = dataHalloween;
			// Both tile lists are part of the text, so a board laid out anew is noticed even when
			// Candy is the same.
			return Join({save.Candy, save.DoubleCandy}) + ToJson(save.board.GetShownTileList(0)) +
				ToJson(save.board.GetRandomTileListByIndex(1));
		}},
	{"Pearl Divers",
		[] {
			dataOcean.Seashell = 30;
			EventOcean::GameTab::GameBoardManager::Board().Turn(0, 3);
			dataOcean.AddScore(1, 7, true);
		},
		[] {
			auto& save = dataOcean;
			return Join({save.Seashell, save.GetMissionDataById(1).sc}) + ToJson(save.board.GetShownTileList(0)) +
				ToJson(save.board.GetRandomTileListByIndex(1));
		}},
	{"the Season Ticket",
		[] {
			dataGoldenTicket.BuyGoldenTicket = 1;
			GoldenTicket::GoldenTicketManager::CheckAddScore(200, {});
			// Everything reached is claimed on both floors. A claim that got lost would then raise
			// the notification count that `see` reads.
			for (int stop = 0; stop <= GoldenTicket::GoldenTicketManager::GetReachedLevel(); ++stop)
				for (auto floor : {TicketType::FREE, TicketType::GOLDEN}) GoldenTicket::GoldenTicketManager::Claim(floor, stop);
		},
		[] {
			return Join({GoldenTicket::GoldenTicketManager::IsFirstClass(), GoldenTicket::GoldenTicketManager::GetReachedLevel(),
				GoldenTicket::GoldenTicketManager::CanShowNotification().count});
		}},
	{"the Tray Race",
		[] {
			EventChefRace::APIManager::FakeGetPlayersData();
			dataChefRace.AddScore(EventChefRace::ChefRaceManager::myId, 1);
		},
		[] {
			auto& save = dataChefRace;
			// The start time is included because a race begun anew could reach the same score
			// again.
			return Join({save.GetModel(EventChefRace::ChefRaceManager::myId).sc}) + std::string(save.RoundStartTime);
		}},
	{"Team Quest", [] { dataTeamQuest.AddScore(1, 40, true); }, [] { return Join({dataTeamQuest.GetModelById(1).sc}); }},
	{"today's tasks", [] { dataDailyQuest.SetScore(2, 3); }, [] { return Join({dataDailyQuest.GetModel(2).score}); }},
	{"Treasure Hunt",
		[] {
			EventFindingTreasure::FindingTreasureManager::SetDataOnStartRound();
			auto& save = dataFindingTreasure;
			save.CurrentLevel = 3;
			save.LevelAnim = 3;
		},
		[] {
			return Join({dataFindingTreasure.CurrentLevel, EventFindingTreasure::FindingTreasureManager::IsRoundActive(),
				EventFindingTreasure::FindingTreasureManager::IsWon()});
		}},
};

struct WrongClockTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;

	void SetUp() override { // all events are on, since yesterday
		Json rows = Json::array();
		for (auto type : {"golden_pass", "wt", "tulip", "halloween2023", "ocean", "team_quest", "chef_race"})
			rows.push_back({{"type", type}, {"first", "2024/01/01"}, {"every", 28}, {"days", 12}});
		Files::Write(server.folder.path + "/events.json", rows.dump());
		server.GoToNext("wt");
		// 90000 seconds are 25 hours, so each event is in the second of its 12 days. From there 14
		// days lead past the end, 28 into the next round and -1.5 to before the beginning.
		server.Ask("test/clock", R"({"seconds": 90000})");
		player.WaitForMap(2, 20);
		Arrive();
		for (auto event : events) {
			ASSERT_TRUE(event()->IsOn());
			event()->Explain();
			player.LookAround();
		}
	}
	// Waits until the server has told about every event. The condition also acts: each time it
	// finds a popup in the way it closes it and asks again later.
	void Arrive() {
		player.PlayUntil([this] {
			if (std::ranges::all_of(events, [](auto event) { return event()->IsKnown(); })) return true;
			if (!PopupManager::IsNoActivePopup()) player.Hit(Key::Escape);
			return false;
		});
		player.LookAround();
	}
	// `days` is a step from the present time, not a date, and may be negative or a fraction: -1.5
	// becomes -129600 seconds.
	void Turn(double days) { // the game's own server goes by the same clock
		server.Ask("test/clock", Json{{"seconds", static_cast<int>(days * 86400)}, {"wrong", true}}.dump());
		player.LetTimePass(days * 86400);
		player.Restart();
		player.WaitForMap();
		Arrive();
	}
};

TEST_F(WrongClockTest, TakesNothingFromAnyEvent) {
	std::vector<std::string> before;
	for (auto& each : all) {
		each.play();
		before.push_back(each.see());
	}
	// Each list is one trip, given as days away from the right time. A trip starts with what the
	// one before has left, which must by then be the same as `before`.
	for (std::vector<double> sessions :
		std::vector<std::vector<double>>{{1}, {14}, {28}, {30}, {-1.5}, {-28}, {-3650}, {28, 56}}) {
		SCOPED_TRACE(ToJson(sessions) + " days off");
		double off = 0;
		for (double days : sessions) {
			// Turns by the difference to the last stay: for {28, 56} the clock goes 28 days ahead,
			// then 28 more, and Turn(-off) takes back all 56.
			Turn(days - std::exchange(off, days));
			if (Season().IsOn()) GoldenTicket::GoldenTicketManager::BeginSeason(); // its introduction may have come
			DailyQuestManager::CheckResetNewDay();
			player.Wait(1);
		}
		Turn(-off);
		// Has to run again at the right time, since the same call at the wrong time may have begun
		// another day's tasks.
		DailyQuestManager::CheckResetNewDay();
		for (size_t i = 0; i < std::size(all); ++i) EXPECT_EQ(all[i].see(), before[i]) << all[i].what;
	}
}

// What the ends of two events have paid isn't paid again when they come back, nor at their real ends.
TEST_F(WrongClockTest, WhatWasPaidTooEarlyIsPaid) {
	// Leaves something to be paid when each of the two events ends: a full board with shells left
	// over, and ticket rewards that were reached but not claimed.
	EventOcean::GameTab::GameBoardManager::SetFull();
	dataOcean.Seashell = 50;
	GoldenTicket::GoldenTicketManager::CheckAddScore(200, {});
	auto comeBackTwice = [this] { // each time one event shows how it ended
		for (int arrival = 0; arrival < 2; ++arrival) {
			GameSceneManager::LoadScene("Map");
			player.Wait(3);
			player.LookAround();
		}
	};
	int gems = CurrencyManager::GetGem();
	// The first step lands between two rounds, where the events are over, the second in the next
	// round.
	for (double days : {14., 14.}) {
		Turn(days);
		comeBackTwice();
	}
	int paid = CurrencyManager::GetGem();
	EXPECT_GE(paid, gems + 10);
	// Back at the right time both events run again. What was reached is still there, but the
	// shells are spent and no ticket reward can be claimed once more.
	Turn(-28);
	EXPECT_EQ(dataOcean.Seashell, 0);
	EXPECT_TRUE(EventOcean::GameTab::GameBoardManager::Board().HasFlipAllTiles());
	EXPECT_GT(GoldenTicket::GoldenTicketManager::GetReachedLevel(), 0);
	EXPECT_EQ(GoldenTicket::GoldenTicketManager::CanShowNotification().count, 0);
	// The same two steps again, now standing for the real end; not one gem may be added.
	for (double days : {14., 14.}) {
		Turn(days);
		comeBackTwice();
	}
	EXPECT_EQ(CurrencyManager::GetGem(), paid);
}
