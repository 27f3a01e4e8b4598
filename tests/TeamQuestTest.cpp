/*
 * Checks the team regatta from two sides. TeamQuestTest drives the game with a ScriptedPlayer
 * against a TestServer, and often asks the server directly as the same user, so that what the game
 * shows can be held against what the server booked. RegattaServerTest leaves the game out and
 * sends JSON for several players at once. Both fixtures run just the "team_quest" event and step
 * to a fresh one first; after that, tests move the server's clock or plan lost, late or odd
 * answers. Plans must be made before the request they are meant for.
 */
#include <gtest/gtest.h>
#include "engine/ui/Screen.h"
#include "game/level/GamePlayManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/player/HeartManager.h"
#include "game/players/MyProfile.h"
#include "game/quests/GoTo.h"
#include "game/services/AllAdsManager.h"
#include "game/services/CheatManager.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/teamquest/APITeamQuestManager.h"
#include "game/social/teamquest/UITeamQuest.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UIChangeTeam.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using namespace Social;
using Quests = APITeamQuestManager;

// Regattas on the real server.
struct TeamQuestTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void SetUp() override {
		// Errors of an earlier test would otherwise fail this one in TearDown.
		Log::ClearErrors();
		server.RunOnly({"team_quest"});
		server.GoToNext("team_quest");
	}
	// An error logged anywhere during the test fails it, even if its own checks passed. The
	// message is built only on failure, so [0] is not read from an empty list.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	// The usual start for a player who may row: the map at (2, 6) is past (2, 3), where a regatta
	// is known but not yet on. It waits for the login because the requests that follow need the
	// user's token.
	void Come() {
		player.WaitForMap(2, 6);
		MyProfile::Settle();
		player.PlayUntil(APIServerManager::IsLoggedIn);
		SocialManager::SetTotalLevelsPlayed();
	}
	// Joining is answered later, so this waits twice: first until the game knows it is in a team,
	// then until it has the regatta running. Tests read Regatta().Id() right after this call and
	// rely on the second wait.
	void GetInto(int team) {
		APITeamManager::JoinTeam(team, TeamType::Public);
		player.PlayUntil([] { return SocialManager::IsJoinTeam(); });
		player.PlayUntil([] { return Quests::Regatta().IsOn(); });
	}
	// Goes to the server with the game's own token but past its managers, so nothing the game
	// remembers can colour the answer.
	Json Ask(const std::string& path, Json body) {
		return server.Ask("team-quest/" + path, body.dump(), DataLoginUtils::SyncToken.Get());
	}
	// Reads the crew list as the server has it. -1 means that the player has no row there, which
	// differs from a row with 0 metres.
	int Metres(int event) { // the player's own
		Json crew = Ask("get_our", {{"event_id", event}})["data"]["team_member_score"];
		for (auto& row : crew)
			if (row["user_id"] == DataLoginUtils::SyncUserId.Get()) return row["score"];
		return -1;
	}
	// One pass isn't enough, because a popup can open after it. The loop ends only when none is
	// active, so a caller finds a bare map.
	std::string LookAround() {
		std::string seen;
		do seen += player.LookAround();
		while (!PopupManager::IsNoActivePopup()); // a new star is on its way
		return seen;
	}
	// The polled condition also acts: as long as the intro isn't there, it closes whatever lies in
	// front with Escape. The intro is looked for first, or it would be closed as well.
	void WaitForIntro() { // other things may open before
		player.PlayUntil([&] {
			if (player.Sees("UITeamQuestIntro(Clone)")) return true;
			if (!player.FrontPopup().empty()) player.Hit(Key::Escape);
			return false;
		});
		player.Wait(1);
	}
	// Starts a level by the usual buttons but ends it by calling HandleGameWin, so no move is
	// played. It needs a map to start from and returns to it, so calls can follow one another.
	// Full hearts keep the start from depending on earlier play.
	void Win() {
		HeartManager::SetFullHeart();
		LookAround();
		GoTo::Level();
		player.WaitFor("UILevelGoal(Clone)/btnPlay");
		player.Wait(1);
		player.Tap("UILevelGoal(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
		player.Wait(2);
		// A fixed number makes the smile quest countable: two wins give 6 + 6 = 12, which the
		// first test expects.
		GamePlayManager::dataCount.smiles = 6;
		GamePlayManager::Instance()->HandleGameWin();
		player.WaitFor("UIGameWin(Clone)");
		player.Wait(5);
		player.Hit(Key::Escape);
		player.WaitUntil(GameUtils::InSceneMap, 30);
	}
};

// The cheat gives quest 1 a score of 1 and two wins add one each, which makes 3. That is one full
// goal, worth 30 metres, and nothing is left over: the score ends at 0.
TEST_F(TeamQuestTest, ThreeLevelsPullTheBoatAlong) {
	Come();
	GetInto(2);
	ASSERT_TRUE(CheatManager::Run("btnTeamQuest", {{"inputTeamQuestId", "1"}, {"inputTeamQuestScore", "1"}}));
	Win();
	LookAround();
	player.Tap("btnTeamQuest");
	player.Wait(1);
	Object& first = *PopupManager::Find<UITeamQuest>()->object->GetBelow<QuestController>()->scrollView->RowOf(0);
	player.TapAt(Screen::MiddleOf(*first.Find("btnGo")) * 100);
	player.Wait(1);
	// The quest's own button leads to the same popup as the map does. Win() clears it away again
	// before it starts its level.
	EXPECT_EQ(player.FrontPopup(), "UILevelGoal");
	Win();
	EXPECT_FALSE(player.Sees("UITeamQuest(Clone)"));
	LookAround();
	player.Tap("btnTeamQuest");
	int event = Quests::Regatta().Id();
	// The claim below is to move a boat, so the standings must have come before its place is read.
	player.PlayUntil([&] { return Quests::GetDictLeagueData(event); });
	player.Wait(1);
	// The player's own boat is the last in the list.
	Object& boat = *PopupManager::Find<UITeamQuest>()->water->boats.back()->object;
	// Must be read before the tap, as the claim pulls the boat forward from here.
	float start = boat.at.x;
	EXPECT_TRUE(player.Sees("redNoti"));
	player.Tap("UITeamQuest(Clone)/btnClaim");
	player.PlayUntil([&] { return boat.at.x > start; });
	player.Wait(2);
	EXPECT_FALSE(player.Sees("redNoti"));
	EXPECT_EQ(TeamQuestManager::GetScore(1), 0);
	EXPECT_EQ(TeamQuestManager::GetScore(2), 12); // smiles
	EXPECT_EQ(Metres(event), 30);

	PopupManager::CloseAllPopups();
	// Opens the question for a change from team 2 to team 1 without answering it; what counts is
	// that its text warns of the running regatta.
	UIChangeTeam::Open(APITeamManager::myTeamData->team_info, {.team_id = 1, .name = "Wet Socks"}); // they would stay there
	player.Wait(1);
	EXPECT_TRUE(player.Read("UIChangeTeam(Clone)/txtContent").starts_with("A regatta is on!"));
}

// At (2, 3) the regatta is there but closed to the player, and one win opens it. Come() can't be
// used here, since it expects a later level.
TEST_F(TeamQuestTest, ItOpensWithTheFourthLevelOfTheSecondHotel) {
	player.WaitForMap(2, 3);
	MyProfile::Settle();
	// Without IsKnown, the check for "not on" would also pass when the server simply hadn't
	// answered yet.
	player.PlayUntil([] { return APIServerManager::IsLoggedIn() && Quests::Regatta().IsKnown(); });
	SocialManager::SetTotalLevelsPlayed();
	EXPECT_FALSE(Quests::Regatta().IsOn());
	Win();
	WaitForIntro();
	EXPECT_TRUE(player.Sees("UITeamQuestIntro(Clone)/btnJoin"));
	// A player without a team can't row, so joining takes him to the teams first.
	player.Tap("UITeamQuestIntro(Clone)/btnJoin");
	player.PlayUntil([&] { return player.FrontPopup() == "UISocial"; });
}

TEST_F(TeamQuestTest, WhatTheMapAskedInVainIsAskedAgain) {
	// A plan serves one request, so each of the three paths loses its first three. The buttons and
	// the intro can appear only if the game goes on asking by itself.
	for (auto* path : {"team-quest/get_current_event", "mail/get_mail", "team/get_my_team"})
		for (int i = 0; i < 3; ++i) server.Plan(path, R"({"drop": "request"})");
	Come();
	player.PlayUntil([&] { return player.Sees("btnTeamQuest") && player.Sees("btnEmail"); });
	WaitForIntro();
}

TEST_F(TeamQuestTest, WhoIsInATeamIsIntroducedAsOneOfTheCrew) {
	Come();
	GetInto(2);
	// The next regatta begins while the player is already in team 2, so its intro is still to
	// come.
	server.GoToNext("team_quest");
	// Planned before the restart, because the game asks for its team while it starts.
	for (int i = 0; i < 3; ++i) server.Plan("team/get_my_team", R"({"drop": "request"})");
	player.Restart();
	Come();
	player.PlayUntil([] { return Quests::Regatta().IsOn(); });
	// Time for a wrong intro to show up. As long as the team isn't known, the player must not be
	// taken for someone without one and be invited to join.
	player.Wait(3);
	EXPECT_FALSE(player.Sees("UITeamQuestIntro(Clone)/btnJoin"));
	player.Tap("btnTeamQuest");
	player.Wait(1);
	// With the team unknown, the button opens the teams; in the first test, with the team known,
	// the same button opened the regatta.
	EXPECT_EQ(player.FrontPopup(), "UISocial");
	// These calls are not waited for one by one; WaitForIntro does the waiting.
	for (int i = 0; i < 3; ++i) APITeamManager::GetMyTeam();
	WaitForIntro();
	EXPECT_TRUE(player.Sees("UITeamQuestIntro(Clone)/btnPlay"));
}

// Each metre counts once, whatever happens to the claim, and what was done meanwhile stays.
TEST_F(TeamQuestTest, AClaimIsRepeatedAsItWas) {
	Come();
	GetInto(2);
	int event = Quests::Regatta().Id(), metres = 0;
	for (std::string what : {R"({"delay": 1})", R"({"drop": "answer"})", R"({"drop": "request"})", "killed"}) {
		SCOPED_TRACE(what);
		int before = TeamQuestManager::GetScore(1);
		// Fills the quest up to 7 whatever the last round left: 0 + 7 at first, 4 + 3 later. With
		// a goal of 3 that is two full goals, so the claim is worth 60 metres and leaves 1.
		TeamQuestManager::AddQuestScore(Social::CountType::WIN_LEVEL, 7 - before);
		// A killed game needs an answer that is still under way when it dies, hence the long
		// delay.
		server.Plan("team-quest/add_score", what == "killed" ? R"({"delay": 9})" : what);
		bool isAnswered = false;
		Quests::AddScore(1, [&](int) { isAnswered = true; });
		// Done while the claim is open, so the score stands at 10 until the claim is settled. Then
		// 6 are taken off and 4 must remain, not 1.
		TeamQuestManager::AddQuestScore(Social::CountType::WIN_LEVEL, 3);
		metres += 60;
		if (what == "killed") {
			// Waits for the server's books, not for the game: the kill has to fall after the
			// booking and before the answer.
			player.PlayUntil([&] { return Metres(event) == metres; });
			player.Kill();
			player.Restart();
			Come();
		} else {
			player.PlayUntil([&] { return isAnswered; });
			// A score of still 10 means that the claim was lost. Trying again must send the old
			// claim of 60 metres; a new one made from 10 would be worth 90.
			if (TeamQuestManager::GetScore(1) == 10) Quests::AddScore(1);
		}
		// After a kill no claim is made by the test, so reaching 4 shows that the game remembered
		// the open claim and repeated it after its start.
		player.PlayUntil([] { return TeamQuestManager::GetScore(1) == 4; });
		EXPECT_EQ(Metres(event), metres);
	}
}

// One regatta from the quests to the prize: each quest is filled exactly once, the metres are
// claimed, the clock is moved past the end, and the prize is fetched over three starts. The next
// regatta then has to begin with nothing left open and the team one league higher.
TEST_F(TeamQuestTest, AWholeRegatta) {
	Come();
	GetInto(2);
	int event = Quests::Regatta().Id();
	// The gems are there just to be spent, which is what a quest counts.
	CurrencyManager::SetGem(30);
	CurrencyManager::CostGem(30);
	for (int i = 0; i < 3; ++i) CurrencyManager::MinusBooster(BoostType::Genie, 5);
	for (int i = 0; i < 2; ++i) {
		AllAdsManager::Watched("test");
		GameSocketManager::heartGiven();
	}
	TeamQuestManager::AddQuestScore(Social::CountType::WIN_LEVEL, 3);
	TeamQuestManager::AddQuestScore(Social::CountType::EARN_SMILE, 20);
	for (auto& quest : TeamQuestManager::GetQuestList()) {
		// What can be claimed equals the reward for one goal, so the steps above filled every
		// quest once and none twice.
		EXPECT_EQ(TeamQuestManager::GetClaimable(quest), quest.scoreEarned) << quest.id;
		bool isAnswered = false;
		Quests::AddScore(quest.id, [&](int) { isAnswered = true; });
		// The next claim waits for this answer, so that no two are under way together.
		player.PlayUntil([&] { return isAnswered; });
	}
	EXPECT_EQ(Metres(event), 80);

	// 520000 seconds are a little more than six days (518400), which is past the end of the
	// regatta.
	server.Ask("test/clock", R"({"seconds": 520000})");
	Json rank = Ask("get_rank", {{"event_id", event}})["data"];
	EXPECT_EQ(rank["team_score"]["result"], "UP");
	int place = 0;
	for (auto& boat : rank["leaderboard"])
		if (boat["team_id"] == 2) place = boat["rank"];
	auto* band = TeamQuestManager::FindLeagueRewards(0, place);
	ASSERT_TRUE(band);
	// The first reward of the band is taken to be gems, since it is compared with the gem count
	// below.
	int gems = band->rewards.at(0).number;
	// From zero, the count shows the prize and nothing else.
	CurrencyManager::SetGem(0);
	for (std::string what : {"lost", "killed", "good"}) {
		SCOPED_TRACE(what);
		// In both bad cases the prize may already be booked on the server while the game hasn't
		// heard of it. The third start gets it only if the claim is repeated under the same
		// number; the server refuses a second number.
		if (what != "good") server.Plan("team-quest/claim", what == "lost" ? R"({"drop": "answer"})" : R"({"delay": 9})");
		player.Restart();
		Come();
		player.PlayUntil([&] { return player.Sees("UITeamQuest(Clone)"); });
		// The indicator is gone once the game has given up on the lost answer, so the checks below
		// see the final state of that start.
		if (what == "lost") player.PlayUntil([&] { return !player.Sees("UILoadIndicator(Clone)"); });
		if (what == "good") player.PlayUntil([&] { return player.Sees("UIGiftBox(Clone)"); });
		player.Wait(3);
		EXPECT_EQ(player.Sees("UIGiftBox(Clone)"), what == "good");
		// The gems are counted before the box is opened: they belong to the player as soon as it
		// shows, and not before.
		EXPECT_EQ(CurrencyManager::GetGem(), what == "good" ? gems : 0);
		if (what == "killed") player.Kill();
	}
	// The box must be taken first; the league's new standing is shown after it.
	player.TakePresent();
	player.WaitFor("uiLeagueStatus");
	player.Wait(4);
	EXPECT_EQ(player.Read("uiLeagueStatus/txtLeagueName"), "Bronze Bell");

	server.GoToNext("team_quest");
	player.Restart();
	Come();
	player.PlayUntil([&] { return player.Sees("UITeamQuestIntro(Clone)"); });
	EXPECT_EQ(Quests::Regatta().Id(), event + 1);
	EXPECT_FALSE(TeamQuestManager::HasPendingClaimQuest());
	EXPECT_EQ(APITeamManager::myTeamData->team_info.league, 1);
	EXPECT_EQ(Quests::HasRewardEventId(), -1);
}

// Metres are booked for three regattas in a row without the game, so three ends wait for it. Each
// start then shows one of them, and a fourth start shows none.
TEST_F(TeamQuestTest, MissedRegattasAreShownOneByOne) {
	Come();
	GetInto(2);
	int first = Quests::Regatta().Id();
	std::string token = DataLoginUtils::SyncToken.Get();
	for (int i = 0; i < 3; ++i) {
		// SetUp has already gone to the first regatta, so the step is left out for it. The ids
		// follow one another, which makes this one first + i.
		if (i) server.GoToNext("team_quest");
		Json body{{"event_id", first + i}, {"score", 100}, {"claim_id", i + 1}};
		EXPECT_EQ(server.Ask("team-quest/add_score", body.dump(), token)["success"], 1);
	}
	// The first two were ended by the steps to the next; the last one needs the clock.
	server.Ask("test/clock", R"({"seconds": 520000})");
	for (int i = 0; i < 4; ++i) {
		player.Restart();
		Come();
		player.PlayUntil([] { return APITeamManager::isKnown; });
		bool isShown = false;
		if (i < 3) {
			player.PlayUntil([&] { return isShown = player.Sees("UITeamQuest(Clone)"); });
			// The gift box comes with an answered claim, so from here the server's list must be
			// one shorter.
			player.PlayUntil([&] { return player.Sees("UIGiftBox(Clone)"); });
		}
		Json waiting = Ask("get_list_waiting_claim", Json::object())["data"]["list_reward_events"];
		// The four starts leave 2, 1, 0 and 0 waiting; the last one has nothing to take and must
		// not go below zero.
		EXPECT_EQ(waiting.size(), static_cast<size_t>(std::max(2 - i, 0)));
	}
}

// The ranking has no row for the player's own team 2, so no place can be shown. The game has to
// leave the prize unclaimed, so that a later start with a proper answer can still fetch it.
TEST_F(TeamQuestTest, AnEndThatCannotBeExplainedWaitsForTheNextStart) {
	Come();
	GetInto(2);
	int event = Quests::Regatta().Id();
	EXPECT_EQ(Ask("add_score", {{"event_id", event}, {"score", 100}, {"claim_id", 1}})["success"], 1);
	server.Ask("test/clock", R"({"seconds": 520000})");
	Json odd{{"leaderboard", {{{"team_id", 3}, {"rank", 1}}}},
		{"team_score", {{"team_id", 2}, {"result", "UP"}}}}; // where is his boat?
	// More than one is planned because the game may ask repeatedly during one start.
	for (int i = 0; i < 5; ++i) server.Plan("team-quest/get_rank", Json{{"answer", {{"success", 1}, {"data", odd}}}}.dump());
	player.Restart();
	Come();
	// Once the odd answer has arrived, a popup that stays away was held back and isn't just late.
	player.PlayUntil([&] { return Quests::GetDictLeagueData(event); });
	player.Wait(3);
	EXPECT_FALSE(player.Sees("UITeamQuest(Clone)"));
	// The request is the condition itself: each round uses up a planned answer until the real
	// ranking returns. Otherwise the restart below could still meet an odd one.
	while (Ask("get_rank", {{"event_id", event}})["data"] == odd) {}
	EXPECT_EQ(Ask("get_list_waiting_claim", Json::object())["data"]["list_reward_events"].size(), 1u);
	player.Restart();
	Come();
	player.PlayUntil([&] { return player.Sees("UIGiftBox(Clone)"); });
}

// The regatta is over when the player moves from team 2 to team 1. Its crew list must still be
// that of the boat he rowed in, not that of his new team.
TEST_F(TeamQuestTest, WhoChangesBoatsAfterTheEndSeesHisOldCrew) {
	Come();
	GetInto(2);
	int event = Quests::Regatta().Id();
	EXPECT_EQ(Ask("add_score", {{"event_id", event}, {"score", 100}, {"claim_id", 1}})["success"], 1);
	server.Ask("test/clock", R"({"seconds": 520000})");
	APITeamManager::LeaveTeam(2);
	player.PlayUntil([] { return !SocialManager::IsJoinTeam(); });
	GetInto(1);
	Quests::GetOurTeamScoreData(event);
	player.PlayUntil([&] { return Quests::GetDictOurTeamScoreData(event); });
	EXPECT_EQ(Quests::GetDictMemberScores(event).size(), 6u);
}

// Feeds made-up standings straight to the water, with the server stopped so that no real answer
// replaces them. It checks that boats with nearly equal scores don't cover each other, and that a
// leading boat is still seen to move when it gains metres.
TEST_F(TeamQuestTest, EachBoatAndEachPullIsSeen) {
	Come();
	GetInto(2);
	server.Stop();
	player.Wait(.5);           // an answer may have been on its way
	Quests::ForgetStandings(); // only these are shown
	auto* water = UITeamQuest::Open()->water.Get();
	LeagueData standing{.team_score = MyTeamScore{.team_id = 1}};
	// The scores run from 499 down to 494, so the boats lie just one metre apart.
	for (int team = 1; team <= 6; ++team) standing.leaderboard.push_back({.team_id = team, .score = 500 - team, .rank = team});
	auto places = [&] {
		std::vector<float> all;
		for (auto& boat : water->boats) all.push_back(boat->object->at.x);
		// The boats aren't kept in the order of their places, since the own one comes last; only
		// sorted can neighbours be compared.
		std::ranges::sort(all);
		return all;
	};
	water->Show(standing);
	auto all = places();
	// Drawn to scale these boats would overlap, so the view has to keep them at least 69 apart.
	for (size_t i = 1; i < all.size(); ++i) EXPECT_GE(all[i] - all[i - 1], 69) << i;

	Object& own = *water->boats.back()->object; // it leads, and goes on rowing
	float before = own.at.x;
	// Team 1 goes from 499 to 549 and was first already, so its place on the water can't change.
	// The pull must show as a push forward with moving oars, after which the boat drifts back to
	// where it was.
	standing.leaderboard[0].score += 50;
	water->Show(standing);
	player.Wait(.4);
	EXPECT_GT(own.at.x, before + 10);
	EXPECT_GT(water->boats.back()->oars[0]->angle, 10);
	player.Wait(1);
	EXPECT_NEAR(own.at.x, before, 1);
}

// Places that occur twice, are 0 or lie beyond the six boats, and a league of 9 where the table
// ends at 6, must still give a list that can be drawn and read.
TEST_F(TeamQuestTest, OddStandingsAreStillAList) {
	Come();
	GetInto(2);
	for (int league : {3, 0, 9}) {
		Json boats = Json::array();
		// The size is read before the row is added, so the teams are numbered 1 to 6 and the
		// player's team 2 shares first place with team 1.
		for (int place : {1, 1, 3, 0, 9, 6})
			boats.push_back({{"team_id", boats.size() + 1}, {"score", 50}, {"rank", place}, {"name", "Boat"}});
		Json data{{"leaderboard", boats}, {"team_score", {{"team_id", 2}, {"league", league}}}};
		server.Plan("team-quest/get_rank", Json{{"answer", {{"success", 1}, {"data", data}}}}.dump());
		server.Plan("team-quest/get_rank", Json{{"answer", {{"success", 1}, {"data", data}}}}.dump());
		auto* popup = UITeamQuest::Open();
		popup->menuBar->Choose(2);
		player.PlayUntil([&] { return player.Sees("txtTeamName"); });
		// Waits for this round's answer: the score is 50 in every round, so it is the league that
		// tells it from the one before.
		player.PlayUntil([&] {
			auto& known = *Quests::GetDictLeagueData(Quests::Regatta().Id());
			return known.team_score->league == league && known.leaderboard[0].score == 50;
		});
		player.Wait(1);
		// Row 0 is the heading. Rows 1 and 2 both claim first place, and the reward button may
		// stand at just one of them.
		if (league == 0) // below their heading
			for (int row : {1, 2}) {
				Object* boat = popup->leagueModule->scrollViewTeamLeague->RowOf(row);
				ASSERT_TRUE(boat);
				EXPECT_EQ(boat->Get<TeamLeagueItem>()->btnReward->object->Active(), row == 1) << "only one can be first";
			}
		player.Picture("regatta-odd-" + std::to_string(league));
		popup->Release();
		player.Wait(1);
	}
}

// Where a boat goes from its place.
static std::string Outcome(int league, int place) {
	int up = league == 0 ? 3 : league == 6 ? 0 : 2, keep = league == 0 ? 3 : league == 6 ? 4 : 2;
	return place <= up ? "UP" : place <= up + keep ? "KEEP" : "DOWN";
}

// Goes through the regatta's tables for gaps that would show up only in some league or place:
// quests without a goal or text, places without a reward, and moves between leagues that differ
// from Outcome().
TEST_F(TeamQuestTest, ItsTableIsWhole) {
	player.WaitForMap();
	auto& table = SocialManager::TableConfigs();
	// Term gives back the key itself when it has no text for it.
	auto hasTerm = [](const std::string& term) { EXPECT_NE(Localisation::Term(term), term) << term; };
	EXPECT_EQ(TeamQuestManager::GetQuestList().size(), table.questItems.size()) << "two of one kind";
	for (auto& quest : table.questItems) {
		EXPECT_GT(quest.goal, 0) << quest.id;
		EXPECT_GT(quest.scoreEarned, 0) << quest.id;
		hasTerm("Social/team_quest_" + std::to_string(quest.id));
	}
	for (int place = 1; place <= 3; ++place) EXPECT_FALSE(TeamQuestManager::GetRewardsByMemberRank(place).empty()) << place;
	EXPECT_EQ(table.leagueConfigs.size(), 7u);
	for (int league = 0; league <= 6; ++league) {
		SCOPED_TRACE(league);
		auto* config = TeamQuestManager::GetLeagueConfigByLeagueType(league);
		ASSERT_TRUE(config);
		EXPECT_EQ(config->maxTeams, 6);
		EXPECT_LE(config->rewardsByRank.size(), 4u) << "there are four gifts";
		for (int place = 1; place <= 6; ++place) {
			auto* band = TeamQuestManager::FindLeagueRewards(league, place);
			EXPECT_TRUE(band && !band->rewards.empty()) << place;
			std::string result = ToName(*TeamQuestManager::GetLeagueRankingStatus(league, place));
			EXPECT_EQ(result, Outcome(league, place)) << place;
			int next = TeamQuestManager::GetLeagueIdByRankingStatus({.league = league, .result = result});
			// The comparisons count as 1 or 0, so UP adds one and DOWN takes one off. Since league
			// 0 has no DOWN and league 6 no UP, the result stays within 0 to 6.
			EXPECT_EQ(next, league + (result == "UP") - (result == "DOWN"));
		}
		EXPECT_FALSE(TeamQuestManager::GetLeagueRankingStatus(league, 7));
		for (auto name : {"short", "full"}) hasTerm("Social/league_" + std::string(name) + "_name_" + std::to_string(league));
	}
	EXPECT_FALSE(TeamQuestManager::GetLeagueRankingStatus(7, 1));
	EXPECT_FALSE(TeamQuestManager::FindLeagueRewards(7, 1));
}

// ---- the server alone

struct RegattaServerTest : testing::Test {
	// A player without a game: a login and the requests he may send. It keeps a reference to the
	// server, which must outlive it.
	struct Rower {
		const TestServer& server;
		std::string token;
		int id;
		// New players are numbered from 1001 in the order they log in, so the order in which a
		// test declares its rowers decides the ids it expects. The save sets how far he has come;
		// with level 3 instead of 4 he gets no regatta.
		Rower(const TestServer& server, const std::string& device, int level = 4) : server(server) {
			Json login = server.Ask("auth/user_login_by_device_id", Json{{"device_id", device}}.dump())["data"];
			token = login["token"], id = login["user_id"];
			Json save{{"cr_i", {{"lv2", level - 1}}}, {"common_i", {{"win_count", 40}}}};
			server.Ask("player/set_client_data", save.dump(), token);
		}
		Json Ask(const std::string& path, const Json& body = Json::object()) const {
			return server.Ask(path, body.dump(), token);
		}
		void Join(int team) const { EXPECT_EQ(Ask("team/join", {{"team_id", team}, {"level", 100}})["success"], 1); }
		// 0 stands for a player who has no regatta.
		int Event() const { return Ask("team-quest/get_current_event")["data"].value("id", 0); }
		// The claim's number is what makes a repeat harmless: sent again with the same one, it
		// succeeds without adding metres.
		bool Row(int event, int metres, const std::string& claim) const {
			return Ask("team-quest/add_score", {{"event_id", event}, {"score", metres}, {"claim_id", claim}})["success"] == 1;
		}
		Json Rank(int event) const { return Ask("team-quest/get_rank", {{"event_id", event}})["data"]; }
		std::string Crew(int event) const { // "1001:100 1002:50 ", without the neighbours
			std::string crew;
			Json rows = Ask("team-quest/get_our", {{"event_id", event}})["data"].value("team_member_score", Json::array());
			for (auto& row : rows)
				if (row["user_id"] > 1000) crew += to_string(row["user_id"]) + ":" + to_string(row["score"]) + " ";
			return crew;
		}
		std::string Waiting() const { return Ask("team-quest/get_list_waiting_claim")["data"]["list_reward_events"].dump(); }
	};
	TestServer server;
	void SetUp() override {
		server.RunOnly({"team_quest"});
		server.GoToNext("team_quest");
	}
	// Fractions of a day are allowed and are cut to whole seconds.
	void LetDaysPass(double days) const { // or back
		server.Ask("test/clock", Json{{"seconds", static_cast<int>(days * 86400)}, {"wrong", true}}.dump());
	}
};

// Ben founds a team, which lands in the same group as Ann's, and leaves it again, which ends it.
// The group must be back at six boats each time, so the gap is filled. The second round shows that
// this can be repeated.
TEST_F(RegattaServerTest, NeighboursTakeThePlaceOfATeamThatEnds) {
	Rower ann(server, "a"), ben(server, "b");
	ann.Join(2);
	int event = ann.Event();
	for (int number = 1; number < 3; ++number) {
		Json boat{{"name", "Six Oars"}, {"avatar", Json::object()}, {"type", 0}, {"description", ""}, {"require_level", 21}};
		ASSERT_EQ(ben.Ask("team/create", boat)["success"], 1);
		EXPECT_EQ(ben.Event(), event);
		EXPECT_EQ(ann.Rank(event)["leaderboard"], ben.Rank(event)["leaderboard"]);
		// Asked for anew, because the second team has another number than the first.
		int team = ben.Ask("team/get_my_team")["data"]["team_info"]["team_id"];
		ASSERT_EQ(ben.Ask("team/leave", {{"team_id", team}})["success"], 1);
		EXPECT_EQ(ann.Rank(event)["leaderboard"].size(), 6u);
	}
}

// Metres belong to the boat they were rowed for. Ann leaves during the regatta, Cem moves from
// team 3 to team 2, and Ben stays; six days later the end decides who may claim.
TEST_F(RegattaServerTest, WhoChangesBoatsLeavesHisMetresThere) {
	Rower ann(server, "a"), ben(server, "b"), cem(server, "c"), novice(server, "d", 3);
	ann.Join(2), ben.Join(2), cem.Join(3), novice.Join(3);
	EXPECT_EQ(novice.Event(), 0);
	int event = ann.Event();
	EXPECT_EQ(ben.Event(), event);
	EXPECT_EQ(cem.Event(), event);
	EXPECT_TRUE(ann.Row(event, 100, "1") && ben.Row(event, 50, "1") && cem.Row(event, 70, "1"));
	EXPECT_TRUE(ann.Row(event, 100, "1")) << "again";
	// A claim may be worth at most 10000 metres; 10000 itself is taken in the test of the wrong
	// clock.
	for (int metres : {-1, 10001}) EXPECT_FALSE(ann.Row(event, metres, "2"));
	EXPECT_FALSE(ann.Row(event + 1, 10, "2"));
	// Ann has 100 and not 200, so the repeated claim wasn't counted again.
	EXPECT_EQ(ann.Crew(event), "1001:100 1002:50 ");
	EXPECT_EQ(cem.Crew(event), "1003:70 ");
	Json seen = ann.Rank(event)["leaderboard"];
	EXPECT_EQ(seen.size(), 6u);
	EXPECT_EQ(ben.Rank(event)["leaderboard"], seen);
	EXPECT_EQ(cem.Rank(event)["leaderboard"], seen) << "they are in one group";

	LetDaysPass(4);
	ann.Ask("team/leave", {{"team_id", 2}});
	EXPECT_FALSE(ann.Row(event, 10, "3")) << "he sits in no boat";
	EXPECT_EQ(ann.Ask("team-quest/get_rank", {{"event_id", event}})["data"], Json::object());
	LetDaysPass(1);
	cem.Ask("team/leave", {{"team_id", 3}});
	cem.Join(2);
	// The answer is yes, as the claim was booked long ago, but nothing goes to the new boat: Cem's
	// row there shows 40 and not 110.
	EXPECT_TRUE(cem.Row(event, 70, "1")) << "that was for the other boat";
	EXPECT_TRUE(cem.Row(event, 40, "2"));
	// Ann's 100 metres stay with the boat although she has left it.
	EXPECT_EQ(ben.Crew(event), "1001:100 1002:50 1003:40 ");

	// Four, one and one make six days: the regatta is over. New metres are refused, but a claim
	// booked earlier is still confirmed, so that a game which missed the answer can finish it.
	LetDaysPass(1);
	EXPECT_FALSE(ben.Row(event, 10, "5"));
	EXPECT_TRUE(ben.Row(event, 50, "1")) << "booked in time";
	// Having a prize depends on the team at the end: Ann had left without joining another, while
	// Cem had changed in time.
	EXPECT_EQ(ann.Waiting(), "[]");
	EXPECT_EQ(cem.Waiting(), "[" + std::to_string(event) + "]");
	EXPECT_EQ(cem.Rank(event)["team_score"]["team_id"], 2);
	EXPECT_EQ(ben.Rank(event), cem.Rank(event));
	auto claim = [&](const Rower& who, const char* number) {
		return who.Ask("team-quest/claim", {{"event_id", event}, {"claim_id", number}})["success"];
	};
	// The first number settles the claim. The same one may come again, as after a lost answer, but
	// a second number gets nothing.
	EXPECT_EQ(claim(cem, "7"), 1);
	EXPECT_EQ(claim(cem, "7"), 1);
	EXPECT_EQ(claim(cem, "8"), 0);
	EXPECT_EQ(claim(ann, "7"), 0);
	EXPECT_EQ(cem.Waiting(), "[]");
}

// The clock jumps ahead or far back and then returns. Whatever the wrong time brought about, such
// as a finished regatta, a new league, messages or another regatta, must be undone, and the
// running one must stand as before.
TEST_F(RegattaServerTest, ARegattaThatAWrongClockHadEndedGoesOn) {
	Rower ann(server, "a");
	ann.Join(2);
	int event = ann.Event();
	// As much as one claim can hold, so that the boat surely rises when the regatta ends.
	EXPECT_TRUE(ann.Row(event, 10000, "1"));
	auto league = [&] { return ann.Ask("team/get_my_team")["data"]["team_info"]["league"].get<int>(); };
	auto words = [&] {
		int kinds = 0;
		Json told = ann.Ask("chat/chat_get_current_message")["data"]["msg_list"];
		// Messages with request_type 8 are counted; none may remain once the clock is back.
		for (auto& message : told) kinds += message["request_type"] == 8;
		return kinds;
	};
	Json boats = ann.Rank(event)["leaderboard"];
	for (double days : {8., 30., -3650.}) {
		SCOPED_TRACE(days);
		LetDaysPass(days);
		if (days == 8) {
			EXPECT_EQ(league(), 1);
			EXPECT_EQ(ann.Waiting(), "[" + std::to_string(event) + "]");
		}
		int other = ann.Event(); // he takes part there, too
		EXPECT_NE(other, event);
		LetDaysPass(-days);
		EXPECT_EQ(ann.Event(), event);
		EXPECT_EQ(league(), 0);
		EXPECT_EQ(words(), 0);
		EXPECT_EQ(ann.Waiting(), "[]");
		EXPECT_EQ(ann.Rank(event)["leaderboard"], boats);
		EXPECT_EQ(ann.Crew(event), "1001:10000 ");
	}
	// This time the days really pass, so the rise that was taken back before has to come and stay.
	LetDaysPass(7);
	EXPECT_EQ(league(), 1);
	EXPECT_EQ(ann.Rank(ann.Event())["team_score"]["league"], 1) << "also if he was there before";
}

// When a player enters a neighbours' team, it becomes a real one and joins another real team's
// group. If that very team was already rowing there as a neighbours' boat, the group keeps the old
// boat and the player gets a different group.
TEST_F(RegattaServerTest, RealTeamsComeTogetherAndOldBoatsRowOn) {
	Rower ann(server, "a"), ben(server, "b"), cem(server, "c");
	ann.Join(2);
	int event = ann.Event();
	auto boats = [&](const Rower& who) {
		std::map<int, int> metres;
		Json rows = who.Rank(event)["leaderboard"];
		for (auto& row : rows) metres[row["team_id"]] = row["score"];
		return metres;
	};
	LetDaysPass(3);
	auto before = boats(ann);
	EXPECT_EQ(before.size(), 6u);
	// Team 2 is Ann's, and teams 7 and 8 let nobody in without asking, so a plain Join would leave
	// the player outside.
	auto isOpenToAll = [](int team) { return team != 2 && team != 7 && team != 8; };
	// Looks for the lowest team that isn't in Ann's group yet, so that its arrival there can be
	// noticed.
	int other = 1, drawn = 0;
	while (before.contains(other) || !isOpenToAll(other)) ++other;

	ben.Join(other);
	EXPECT_EQ(ben.Event(), event);
	auto both = boats(ann);
	EXPECT_EQ(both.size(), 6u) << "a neighbours' team has made room";
	EXPECT_TRUE(both.contains(other));
	EXPECT_EQ(boats(ben), both);
	// Picks a neighbours' team that is drawn in Ann's group and can be joined freely; of several,
	// the last is taken.
	for (auto& [team, metres] : both)
		if (team != other && isOpenToAll(team)) drawn = team;

	cem.Join(drawn);
	EXPECT_EQ(cem.Event(), event);
	EXPECT_EQ(boats(ann), both) << "where it was drawn its old boat rows on";
	EXPECT_NE(cem.Rank(event)["team_score"]["group_id"], ann.Rank(event)["team_score"]["group_id"]);
	EXPECT_EQ(boats(cem).size(), 6u);
}

// After the first question nobody asks until 6.1 days have passed. The neighbours' arrivals and
// their metres have to be made up for when the next request comes.
TEST_F(RegattaServerTest, WhoComesOnTheWayRowsAlongThoughNobodyLooks) {
	Rower ann(server, "a");
	Json boat{{"name", "Spoons"}, {"avatar", {{"icon", 1}}}, {"type", 0}, {"description", ""}, {"require_level", 0}};
	ASSERT_EQ(ann.Ask("team/create", boat)["success"], 1);
	int event = ann.Event();
	LetDaysPass(6.1);
	Json end = ann.Ask("team-quest/get_our", {{"event_id", event}})["data"];
	EXPECT_GE(end["team_member_score"].size(), 5u) << "neighbours came on the first two days";
	EXPECT_GT(end["team_score"]["score"], 0);
}

// Calm and keen players end up among their equals, and nobody whom they left behind turns up in the next water.
TEST_F(RegattaServerTest, EverybodyFindsHisWater) {
	struct {
		int levels;         // a day
		double least, most; // the leagues of the last regattas on average
	} const cases[]{{2, 0, 1.6}, {6, 1.6, 4.2}, {14, 4, 5.9}};
	for (auto& c : cases) {
		SCOPED_TRACE(c.levels);
		TestServer own;
		own.RunOnly({"team_quest"});
		Rower rower(own, "a");
		rower.Join(2);
		std::map<int, std::string> met;
		std::string before;
		double sum = 0;
		for (int regatta = 1; regatta <= 20; ++regatta) {
			own.GoToNext("team_quest");
			int event = rower.Event();
			// What six days at this pace bring: 2 levels a day give 2 * 6 * 15 = 180 metres, 14
			// give 1260.
			rower.Row(event, c.levels * 6 * 15, "1");
			own.Ask("test/clock", R"({"seconds": 520000})");
			Json end = rower.Rank(event);
			int league = end["team_score"]["league"];
			EXPECT_TRUE(regatta > 1 || end["team_score"]["result"] == "UP");
			// The first eight regattas are the climb and don't count. The twelve from 9 to 20 do,
			// so dividing by 12 makes the sum an average.
			if (regatta > 8) sum += league / 12.0;
			std::map<int, std::string> now;
			for (auto& boat : end["leaderboard"]) {
				int team = boat["team_id"];
				now[team] = Outcome(league, boat["rank"]);
				// A boat may be met twice in a row only if it rose, stayed or fell just as the
				// rower's own did last time.
				EXPECT_TRUE(!met.contains(team) || met[team] == before) << regatta;
			}
			EXPECT_EQ(now.size(), 6u);
			// The rower's own boat ties Outcome() to the server's result, on which the check above
			// relies.
			EXPECT_EQ(now[2], end["team_score"]["result"]);
			// The order matters little, as both are taken from this regatta; they are what the
			// next one is compared with.
			met = now, before = now[2];
		}
		EXPECT_GE(sum, c.least);
		EXPECT_LE(sum, c.most);
	}
}
