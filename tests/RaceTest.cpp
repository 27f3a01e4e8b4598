/*
 * Plays the chef race, in which the player and four opponents score towards a shared goal, through
 * the real map and popups. Begin plants a reset round with chosen bots, BeganAgo then moves its
 * start into the past, and CheckAddScoreBotOnWin turns the time gone by into scores for the bots.
 * Standings, the popups or the balances tell what came of it. The race data and its table are
 * globals, so Begin has to come before the start time and the scores. AWeekend adds the way into a
 * real level and out again.
 */
#include "engine/Painter.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/DataChefRace.h"
#include "game/contests/race/TableChefRace.h"
#include "game/contests/race/UIChefRace.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/WaitClock.h"
#include "game/events/EventIntro.h"
#include "game/level/GamePlayManager.h"
#include "game/level/LevelManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/map/MapController.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"
#include "tests/EventTest.h"

using namespace EventChefRace;
namespace Race = EventChefRace::APIManager;

static DataChefRace& Save() { return dataChefRace; }

// A weekend with the cousins, on the real server.
struct RaceTest : EventTest {
	// The 2 and 9 are the pair that Arrive and the restarts hand to WaitForMap, so they have to
	// change together.
	RaceTest() : EventTest({"chef_race", Race::Race, 2, 9}) {}

	void Arrive() override { // and the end of a round may be open
		player.WaitForMap(2, 9);
		player.PlayUntil([] { return Race::Race().IsKnown(); });
	}
	// The opponents must exist before their bots can be swapped, hence FakeGetPlayersData first.
	// bots[0] goes to the id FirstCousin, bots[3] to FirstCousin + 3.
	void Begin(GoalMode goal, std::array<int, 4> bots) {
		Race::ResetData();
		Save().CurrentGoalMode = static_cast<int>(goal);
		Save().IsGoalModeSet = 1;
		Race::FakeGetPlayersData();
		for (int i = 0; i < 4; ++i) Save().SetBotId(Race::FirstCousin + i, bots[static_cast<size_t>(i)]);
	}
	// A negative age puts the start into the future: -30 gives now plus 1800 seconds.
	void BeganAgo(int minutes) { Save().RoundStartTime = DateTimeUtils::GetStringFormatExact(WaitClock::Now() + -60 * minutes); }
	// Racers come in the order of GetRacers, not by rank, and each leaves a space behind it, which
	// the expected texts need at their end too.
	std::string Standings() { // "5#1 0#3 ...", the player first
		std::string all;
		for (auto& racer : ChefRaceManager::GetRacers()) all += std::to_string(racer.sc) + "#" + std::to_string(racer.rank) + " ";
		return all;
	}
};

TEST_F(RaceTest, WhereOpponentsAreFollowsFromTheTime) {
	// Ranks stay distinct when scores are equal: after 26 minutes the player's 0 is third, ahead
	// of two bots with 0. A start 30 minutes ahead counts as no time gone by, one 61 minutes ahead
	// as if all four bots had arrived.
	struct {
		int minutes, score;
		const char* standings;
	} cases[]{
		{0, 0, "0#1 0#2 0#3 0#4 0#5 "}, {6, 1, "1#2 4#1 0#3 0#4 0#5 "}, {26, 0, "0#3 4#1 1#2 0#4 0#5 "},
		{27, 4, "4#2 5#1 1#3 0#4 0#5 "}, {24 * 60, 4, "4#3 5#1 5#2 3#4 0#5 "}, {66 * 60 + 30, 4, "4#5 5#1 5#2 5#3 5#4 "},
		{-30, 0, "0#1 0#2 0#3 0#4 0#5 "}, // daylight saving ended, or somebody corrected the clock
		{-61, 0, "0#5 5#1 5#2 5#3 5#4 "}, // somebody set it back
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.minutes);
		Begin(GoalMode::WIN_LEVEL, {1, 2, 3, 4});
		BeganAgo(c.minutes);
		Save().SetScore(ChefRaceManager::myId, c.score);
		ChefRaceManager::CheckAddScoreBotOnWin();
		EXPECT_EQ(Standings(), c.standings);
	}
	// With equal scores the earlier arrival wins. The bots are reversed here, so bot 1 sits in the
	// last lane and still gets rank 1.
	Begin(GoalMode::WIN_LEVEL, {4, 3, 2, 1}); // all arrive while nobody looks
	BeganAgo(66 * 60 + 30);
	ChefRaceManager::CheckAddScoreBotOnWin();
	EXPECT_EQ(Standings(), "0#5 5#4 5#3 5#2 5#1 ");
}

TEST_F(RaceTest, AfterARoundTheNextOneWaitsIfAnotherEventSpeaksUp) {
	// A static needs no capture, so the registered lambda doesn't refer to this test's frame.
	static int others;
	others = 1;
	MapController::AddAutoPopup(AutoPopup::WorldTour, [] {
		// The count drops with every question, and the notice opens while it was above zero. Set
		// to 1, it opens once; later questions go below zero and stay false.
		return others-- > 0 && EventIntro::Open("", [] { return UIUtils::ShowMsgBox({.title = "notice", .message = "OK"}); });
	});
	player.LookAround();
	others = 1;
	Begin(GoalMode::WIN_LEVEL, {1, 1, 1, 1});
	// Bot 1 has its five points after 27 minutes, as the first test shows, so after 600 all four
	// are in and the player has lost.
	BeganAgo(600);
	ChefRaceManager::CheckAddScoreBotOnWin();
	std::string seen;
	for (int arrival = 0; arrival < 2; ++arrival) {
		GameSceneManager::LoadScene("Map");
		player.Wait(3);
		seen += player.LookAround() + "| ";
	}
	// The first arrival shows the lost round and then the notice, which holds the race's intro
	// back until the second arrival.
	EXPECT_EQ(seen, "UIChefRace UIMsgBox | UIChefRaceIntro | ");
}

TEST_F(RaceTest, WhoComesBackHearsAtOnceThatTheOthersWereQuicker) {
	player.LookAround();
	Begin(GoalMode::WIN_LEVEL, {1, 1, 1, 1});
	BeganAgo(600);
	server.Plan("auth/user_login_by_device_id", R"({"delay": 1})"); // the map has asked by then
	player.Restart();
	player.WaitForMap(2, 9);
	// What shows before the race is known is joined with what shows after it, so it doesn't matter
	// on which side of the server's answer a popup falls.
	std::string seen = player.LookAround();
	player.PlayUntil([] { return Race::Race().IsKnown(); });
	EXPECT_EQ(seen + player.LookAround(), "UIChefRace UIChefRaceIntro ");
}

TEST_F(RaceTest, CousinsRunFromTheMapAndNeighboursBeforeALevel) {
	player.WaitFor("UIChefRaceIntro(Clone)/uiInfo");
	player.Wait(1);
	player.Hit(Key::Escape);
	player.Wait(1);
	player.Tap("UIChefRaceIntro(Clone)/btnStart");
	player.WaitFor("UIChefRace(Clone)/btnPlay");
	EXPECT_EQ(PopupManager::Find<UIChefRace>()->lanes[4]->txtName->text, "Starry");
	EXPECT_EQ(Standings(), "0#1 0#2 0#3 0#4 0#5 ");
	// After a restart the round and its cousins can come only from what was saved.
	player.Restart();
	Arrive();
	player.LookAround();
	EXPECT_TRUE(ChefRaceManager::IsRoundAvailable());
	player.Tap("btnChefRace");
	player.WaitFor("UIChefRace(Clone)/btnPlay");
	EXPECT_EQ(PopupManager::Find<UIChefRace>()->lanes[1]->txtName->text, "Frosty");
	player.Hit(Key::Escape);

	Race::ResetData();
	player.LookAround();
	DataManager::Get().common.ChefRaceEventTutorial = 0;
	// With the tutorial mark back at 0, the first tap brings the info page, and the second tap no
	// longer does.
	for (bool isNew : {true, false}) {
		player.Tap("btnChefRace");
		player.Wait(1);
		EXPECT_EQ(player.Sees("UIChefRaceIntro(Clone)/uiInfo"), isNew);
		player.LookAround();
	}
	player.Tap("btnPlay2");
	player.WaitFor("UILevelGoal(Clone)/rootStart/btnStart");
	// The load indicator stands while the server is asked, so its going tells that the answer, or
	// the failure, has been dealt with.
	auto start = [&] {
		player.Wait(1);
		player.Tap("UILevelGoal(Clone)/rootStart/btnStart");
		player.PlayUntil([&] { return !player.Sees("UILoadIndicator(Clone)"); });
	};
	// The server has to refuse a limit of zero, a number in quotes and a truth value.
	for (const char* limit : {"0", "\"4\"", "true"})
		EXPECT_EQ(server.Ask("player/get_random_user", std::string(R"({"limit": )") + limit + "}",
					  DataLoginUtils::SyncToken.Get())["success"],
			0);
	// The brackets at the end close those that the planned answer opens below, so both pieces only
	// make valid JSON together.
	const std::string person = R"({"id": 1, "fullname": "Benno"},)", end = R"({"id": 2}]}})";
	// A round needs four different opponents. The first answer has the ids 1, 3, 2; the second has
	// four entries, 1, 1, 3, 2, but still three people.
	for (auto& [what, answer] :
		{std::pair("three", person + R"({"id": 3},)" + end), {"one twice", person + person + R"({"id": 3},)" + end}}) {
		SCOPED_TRACE(what);
		server.Plan("player/get_random_user", R"({"answer": {"success": 1, "data": [)" + answer);
		start();
		EXPECT_TRUE(player.Sees("UILevelGoal(Clone)/rootStart/btnStart"));
		EXPECT_FALSE(ChefRaceManager::IsRoundAvailable());
	}
	// The lost answer must leave no half-made round, and the next start, which has no plan,
	// reaches the real server and succeeds.
	server.Plan("player/get_random_user", R"({"drop": "answer"})");
	start();
	EXPECT_FALSE(ChefRaceManager::IsRoundAvailable());
	start();
	EXPECT_TRUE(player.Sees("UILevelGoal(Clone)/rootRace"));
	EXPECT_NE(player.Read("rootRace/txtGoal").find(std::to_string(ChefRaceManager::GetCurrentGoal())), std::string::npos);
	std::set<int> opponents;
	for (auto& racer : ChefRaceManager::GetRacers()) opponents.insert(racer.id);
	EXPECT_EQ(opponents.size(), 5u);
	// A set is sorted, so its last id is the largest. Cousins, with ids such as 900000, would
	// exceed 60.
	EXPECT_LE(*opponents.rbegin(), 60) << "no real players";
	player.Tap("UILevelGoal(Clone)/btnOpen");
	player.WaitFor("UIChefRace(Clone)/btnPlay");
	player.Wait(1);
	player.Tap("UIChefRace(Clone)/btnPlay");
	player.WaitFor("UILevelGoal(Clone)/rootRace");
}

// Five points reach the goal and four don't, so the two passes compare a winner with somebody who
// is still short when the event closes.
TEST_F(RaceTest, OnMondayWinnersStillSeeTheirDish) {
	for (int score : {5, 4}) {
		SCOPED_TRACE(score);
		player.LookAround();
		Begin(GoalMode::WIN_LEVEL, {1, 2, 3, 4});
		Save().SetScore(ChefRaceManager::myId, score);
		ChefRaceManager::RefreshRankings();
		// 345600 seconds are four days, enough to leave the weekend.
		server.Ask("test/clock", R"({"seconds": 345600})");
		player.Restart();
		player.WaitForMap(2, 9);
		if (score == 5) {
			player.WaitFor("UIChefRace(Clone)/btnStartNewDis");
			player.TakePresent();
		}
		player.LookAround();
		player.PlayUntil([] { return Race::Race().IsKnown(); });
		EXPECT_FALSE(ChefRaceManager::IsRoundAvailable());
		EXPECT_FALSE(player.Sees("btnChefRace"));
		// The second pass begins a round of its own, so the event has to be open again by then.
		server.GoToNext("chef_race");
		player.Restart();
		Arrive();
		player.WaitFor("UIChefRaceIntro(Clone)");
	}
}

// Gaps are filled with cousins whose ids aren't taken: with 900001 present, 900000 and 900002
// join. Of five opponents the last, id 5, is dropped. The others line up by score behind the
// player, and the scores 900 and 4000 come back as 0.
TEST_F(RaceTest, ADamagedRosterIsMended) {
	struct {
		std::vector<PlayerModel> racers; // the player first
		const char* mended;              // id:score, by their lanes
	} cases[]{
		{{{.id = -1, .sc = 2}}, "-1:2 900000:0 900001:0 900002:0 900003:0 "},
		{{{.id = -1, .sc = 2}, {.id = 7, .order = 2, .sc = 1, .bot = 1}, {.id = 900001, .order = 3, .sc = 3, .bot = 99}},
			"-1:2 900001:3 7:1 900000:0 900002:0 "},
		{{{.id = -1, .sc = 900, .gm = 1}, {.id = 1, .order = 2, .sc = 1, .bot = 1}, {.id = 2, .order = 3, .sc = 1, .bot = 2},
			 {.id = 3, .order = 4, .sc = 4000, .bot = 7, .gm = 1}, {.id = 4, .order = 5, .sc = 3, .bot = 3},
			 {.id = 5, .order = 6, .bot = 4}},
			"-1:0 4:3 1:1 2:1 3:0 "},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.mended);
		Begin(GoalMode::WIN_LEVEL, {1, 2, 3, 4});
		Save().ForceSetListPlayer(c.racers[0], {c.racers.begin() + 1, c.racers.end()});
		std::string mended;
		for (auto& racer : ChefRaceManager::GetRacers())
			mended += std::to_string(racer.id) + ":" + std::to_string(racer.sc) + " ";
		EXPECT_EQ(mended, c.mended);
		// Nothing is compared after this; the mended roster just has to get through the bots'
		// scoring.
		ChefRaceManager::CheckAddScoreBotOnWin();
	}
}

TEST_F(RaceTest, AGoalThatBreaksTheTablesRulesIsNeverDrawn) {
	const TableChefRace good = *tableChefRace;
	std::function<void(TableChefRace&)> faults[]{
		// Each fault harms rows at the front of the table. Bot 18, for one, is the Dreamer of the
		// third goal in AWeekend, 12 + 6, and doesn't belong in the first row.
		[](auto& table) { table.goalConfig[0].goal = 0; },
		[](auto& table) { table.botConfig.erase(table.botConfig.begin(), table.botConfig.begin() + 3); },
		[](auto& table) { table.botConfig[0].time_max = 0; },
		[](auto& table) { table.botConfig[0].time_max = table.botConfig[1].time_max = 3000; },
		[](auto& table) { table.botConfig[0].bot_id = 18; },
		[](auto& table) { table.botConfig[2].score.pop_back(); },
		[](auto& table) { table.botConfig[2].score[9] = 5; },
	};
	for (auto& spoil : faults) {
		SCOPED_TRACE(&spoil - faults);
		*tableChefRace = good;
		spoil(*tableChefRace);
		// Otherwise an error from the previous fault would pass for one about this fault.
		Log::ClearErrors();
		ChefRaceManager::CheckTable();
		EXPECT_FALSE(Log::Errors().empty());
		// The draw is random, so one try proves little. If three modes were equally likely, a bad
		// one would escape 20 draws about three times in 10000.
		for (int i = 0; i < 20; ++i) {
			Race::ResetData();
			ChefRaceManager::SetRandomGoalMode();
			EXPECT_NE(ChefRaceManager::GetCurrentGoalMode(), 0);
		}
	}
	*tableChefRace = good;
	tableChefRace->rewards.pop_back();
	Race::ResetData();
	EXPECT_FALSE(ChefRaceManager::CanShowEventIcon());
	Log::ClearErrors();
}

static int granted = 0; // things from the dishes
// Runs for whatever is tracked, so events without a change_type are passed over.
static void OnTracked(const std::string&, const AnalyticsData& data) {
	auto change = data.find("change_type");
	if (change != data.end() && change->second == AnalyticsData::mapped_type("CLAIM_REWARD_CHEF_RACE")) ++granted;
}

// Rounds of somebody whose game keeps dying.
struct AWeekend : RaceTest {
	void BeginLevel() {
		player.LookAround();
		player.Tap("btnPlay2");
		player.WaitFor("UILevelGoal(Clone)/btnPlay");
		player.Wait(1);
		player.Tap("UILevelGoal(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	}
	// The race popup is looked for before Escape is pressed; the other way round, Escape could
	// close the very popup that is awaited.
	void SeeHowItEnded() {
		player.PlayUntil([&] {
			if (GameUtils::InSceneMap() && PopupManager::Find<UIChefRace>()) return true;
			if (!PopupManager::IsNoActivePopup()) player.Hit(Key::Escape);
			return false;
		});
	}
};

// Twelve rounds: three goals, each with none to three opponents ahead. The player finishes in
// place before + 1, and the fourth place gets no dish.
TEST_F(AWeekend, EachDishComesOnceWhateverHappens) {
	MapController::AddAutoPopup(AutoPopup::TreasureHuntIntro, [] { return false; }); // the next round would wait for it
	GameAnalytics::Tracked.Add<&OnTracked>();
	// Within the 30 minutes set below a Hare reaches the goal and a Dreamer doesn't.
	constexpr int Hare = 1, Dreamer = 6;
	for (auto goal : {GoalMode::WIN_LEVEL, GoalMode::COLLECT_COIN, GoalMode::SERVE_GUEST})
		for (int before = 0; before <= 3; ++before) { // so many are at the table already
			SCOPED_TRACE(ToName(goal) + " after " + std::to_string(before));
			int first = goal == GoalMode::WIN_LEVEL ? 0 : goal == GoalMode::COLLECT_COIN ? 6 : 12;
			// For COLLECT_COIN with two ahead, first is 6 and the lanes get the bots 7, 7, 12, 12.
			auto bot = [&](int lane) { return first + (lane < before ? Hare : Dreamer); };
			player.LookAround();
			Begin(goal, {bot(0), bot(1), bot(2), bot(3)});
			BeginLevel();
			// The start moves back after the level has begun, so the Hares arrive while the player
			// is cooking.
			BeganAgo(30);
			ChefRaceManager::CheckAddScoreBotOnWin();
			// One point short, so a win reaches the goal in every mode.
			Save().SetScore(ChefRaceManager::myId, ChefRaceManager::GetCurrentGoal() - 1);
			GamePlayManager::dataCount.dishes = {{"cake", 3}, {"room", 2}};
			GamePlayManager::dataCount.gold = 10;
			std::map<RewardType, int> expected;
			auto balance = [](RewardType type) { return RewardKinds::Of(type).balance(-1); };
			for (auto type : {RewardType::Gem, RewardType::Rocket, RewardType::SuperStaff, RewardType::Coin})
				expected[type] = balance(type);
			auto& level = *GamePlayManager::Instance();
			int coins = WinReward::For(level.currentLevelData, GamePlayManager::dataCount).Total();
			// Three cakes and two rooms make the 5 for SERVE_GUEST; a won level counts 1.
			int points = goal == GoalMode::COLLECT_COIN ? coins : goal == GoalMode::SERVE_GUEST ? 5 : 1;
			expected[RewardType::Coin] += coins;
			if (before < 3)
				for (auto& reward : ChefRaceManager::RewardsOf(before + 1)) expected[reward.type] += reward.number;
			granted = 0;
			level.HandleGameWin();
			player.WaitFor("UIGameWin(Clone)");
			// The dish is paid with the win itself, before the race popup has shown it.
			for (auto& [type, number] : expected) EXPECT_EQ(balance(type), number) << ToName(type);
			EXPECT_EQ(granted, before < 3 ? std::ssize(ChefRaceManager::RewardsOf(before + 1)) : 0);
			EXPECT_EQ(Save().GetModel(ChefRaceManager::myId).sc, ChefRaceManager::GetCurrentGoal() - 1 + points);
			// From here on, anything counted would be a second payment.
			granted = 0;
			Stumble(3);
			// The ending is watched again after each stumble as long as the round is still open.
			do SeeHowItEnded();
			while (Stumble(3) && ChefRaceManager::IsRoundAvailable());
			if (before < 3 && PopupManager::Find<UIChefRace>()) player.TakePresent();
			player.WaitUntil([] { return !ChefRaceManager::IsRoundAvailable(); });
			EXPECT_EQ(granted, 0) << "it comes twice";
			player.Wait(2);
			player.Tap("UIChefRace(Clone)/btnClose");
			std::string next = player.LookAround();
			EXPECT_NE(next.find("UIChefRaceIntro "), std::string::npos) << next;
			EXPECT_EQ(next.find("UILevelGoal "), std::string::npos) << next;
		}
	GameAnalytics::Tracked.Remove<&OnTracked>();
}
