#include <gtest/gtest.h>
#include "engine/Contains.h"
#include "game/data/DataManager.h"
#include "game/data/DataTeamQuest.h"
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
		Log::ClearErrors();
		server.RunOnly({"team_quest"});
		server.GoToNext("team_quest");
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void Come() {
		player.WaitForMap(2, 6);
		MyProfile::Settle();
		player.PlayUntil(APIServerManager::IsLoggedIn);
		SocialManager::SetTotalLevelsPlayed();
	}
	void GetInto(int team) {
		APITeamManager::JoinTeam(team, TeamType::Public);
		player.PlayUntil([] { return SocialManager::IsJoinTeam(); });
		player.PlayUntil([] { return Quests::Regatta().IsOn(); });
	}
	Json Ask(const std::string& path, Json body) {
		return server.Ask("team-quest/" + path, body.dump(), DataLoginUtils::SyncToken.Get());
	}
	int Metres(int event) { // the player's own
		Json crew = Ask("get_our", {{"event_id", event}})["data"]["team_member_score"];
		for (auto& row : crew)
			if (row["user_id"] == DataLoginUtils::SyncUserId.Get()) return row["score"];
		return -1;
	}
	std::string LookAround() {
		std::string seen;
		do seen += player.LookAround();
		while (!PopupManager::IsNoActivePopup()); // a new star is on its way
		return seen;
	}
	void Win() {
		HeartManager::SetFullHeart();
		LookAround();
		GoTo::Level();
		player.WaitFor("UILevelGoal(Clone)/btnPlay");
		player.Wait(1);
		player.Tap("UILevelGoal(Clone)/btnPlay");
		player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
		player.Wait(2);
		GamePlayManager::Instance()->HandleGameWin();
		player.WaitFor("UIGameWin(Clone)");
		player.Wait(5);
		player.Hit(Key::Escape);
		player.WaitUntil(GameUtils::InSceneMap, 30);
	}
};

TEST_F(TeamQuestTest, ThreeLevelsPullTheBoatAlong) {
	Come();
	GetInto(2);
	for (int i = 0; i < 3; ++i) Win();
	LookAround();
	player.Tap("btnTeamQuest");
	int event = Quests::Regatta().Id();
	player.PlayUntil([&] { return Quests::GetDictLeagueData(event); });
	player.Wait(1);
	auto* popup = PopupManager::Find<UITeamQuest>();
	Object& boat = *popup->water->boats.back()->object;
	float start = boat.at.x;
	EXPECT_TRUE(player.Sees("redNoti"));
	player.Picture("regatta-before");
	player.Tap("UITeamQuest(Clone)/btnClaim");
	player.PlayUntil([&] { return boat.at.x > start; });
	player.Wait(2);
	player.Picture("regatta-after");
	EXPECT_EQ(TeamQuestManager::GetScore(1), 0);
	EXPECT_EQ(Metres(event), 30);
}
