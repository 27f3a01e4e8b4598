/*
 * Photographs the chef race: its introduction, a round in several states, and leaving a level
 * during the race. The first rounds use made-up players from FakeGetPlayersData, with the lambda
 * begin setting their start time and scores. Later that data is dropped and the players come from
 * the TestServer. Rankings do not follow the scores by themselves, so RefreshRankings is called
 * after each change.
 */
#include "game/base/DateTimeUtils.h"
#include "game/contests/race/APIManager.h"
#include "game/contests/race/ChefRaceManager.h"
#include "game/contests/race/DataChefRace.h"
#include "game/contests/race/UIChefRace.h"
#include "game/contests/race/UIChefRaceIntro.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/WaitClock.h"
#include "game/level/GamePlayManager.h"
#include "game/level/popups/LevelGoalController.h"
#include "game/level/popups/UILoseHeart.h"
#include "game/net/APIServerManager.h"
#include "game/ui/PopupManager.h"
#include "tests/TestServer.h"
#include "tools/pictures/Photographer.h"

using namespace EventChefRace;
namespace Race = EventChefRace::APIManager;

static const Pictures race("race", 2, 10, [](Photographer& player) {
	TestServer server;
	server.RunOnly({"chef_race"});
	server.GoToNext("chef_race");
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([] { return Race::Race().IsOn(); });
	player.WaitFor("UIChefRaceIntro(Clone)");
	player.Take("race-explained");
	player.ClearMap("race");
	// Set after ClearMap, which has already followed and photographed the tutorials that were
	// running.
	DataManager::Get().common.ChefRaceEventTutorial = 1;
	auto& save = dataChefRace;
	for (int goal : {0, 1, 4}) {
		save.CurrentGoalMode = goal;
		save.IsGoalModeSet = 1;
		player.Show("race-intro-" + std::to_string(goal), UIChefRaceIntro::Open);
	}
	player.Show("race-goal-start", [] { LevelGoalController::Open(10); });
	// The loop left goal mode 4, which the goal popup just shown still had.
	save.CurrentGoalMode = 0;
	Race::FakeGetPlayersData();
	player.Show("race-start", UIChefRace::Open);
	// Starts a made-up round that has run for some time. The start time is written before the
	// opponents get their scores, as those depend on how long the round has lasted; the player's
	// own score comes next, and the rankings last.
	auto begin = [&](int minutesAgo, int score) {
		save.CurrentGoalMode = 0;
		save.IsGoalModeSet = 1;
		Race::FakeGetPlayersData();
		for (int i = 0; i < ChefRaceManager::Opponents; ++i)
			save.SetBotId(Race::FirstCousin + i, i + 3); // all but the quick ones
		// Now minus the minutes in seconds: begin(540, 3) puts the start 32400 seconds, or nine
		// hours, back.
		save.RoundStartTime = DateTimeUtils::GetStringFormatExact(WaitClock::Now() + -60 * minutesAgo);
		ChefRaceManager::CheckAddScoreBotOnWin();
		save.SetScore(ChefRaceManager::myId, score);
		ChefRaceManager::RefreshRankings();
	};
	begin(540, 3);
	UIChefRace::Open();
	player.Take("race-oh", 2.4);
	player.Show("race-half-way", UIChefRace::Open);
	player.Take("race-map", 1);
	player.Show("race-goal", [] { LevelGoalController::Open(10); });
	save.SetScore(ChefRaceManager::myId, 5);
	ChefRaceManager::RefreshRankings();
	UIChefRace::Open();
	player.Take("race-won", 4.2);
	player.TakePresent();
	player.Take("race-next", 3);
	PopupManager::CloseAllPopups();
	// Nearly 67 hours ago, long enough for the opponents to get ahead of a score of 2.
	begin(4000, 2);
	player.Show("race-lost", UIChefRace::Open, 4);
	PopupManager::CloseAllPopups();
	// Drops the made-up players first; the new ones are asked from the server and only there once
	// a round is available.
	Race::ResetData();
	Race::GetPlayersData();
	player.PlayUntil(ChefRaceManager::IsRoundAvailable);
	// Moves the start 26 hours back, after the round has arrived, since the arriving data could
	// overwrite it.
	save.RoundStartTime = DateTimeUtils::GetStringFormatExact(WaitClock::Now() + -3600 * 26);
	player.Show("race-neighbours", UIChefRace::Open);
	LevelGoalController::Open(10);
	player.Wait(1);
	player.Tap("UILevelGoal(Clone)/btnPlay");
	player.WaitUntil([] { return GamePlayManager::inGame && PopupManager::IsNoActivePopup(); }, 30);
	UILoseHeart::Open();
	player.Wait(1);
	player.Tap("btnYes");
	player.Wait(2);
	player.Tap("btnChefRace");
	player.Take("race-quit", 1);
});
