#include <gtest/gtest.h>
#include "engine/Localisation.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using namespace Social;

struct TeamsTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void Come(int level) {
		player.WaitForMap(1, level);
		player.PlayUntil(APIServerManager::IsLoggedIn);
		SocialManager::SetTotalLevelsPlayed();
	}
	void TapAndWait(const std::string& name, const std::function<bool()>& until) {
		player.Tap(name);
		player.PlayUntil(until);
		player.Wait(1);
	}
};

TEST_F(TeamsTest, WhoJoinsSitsAmongTheOthers) {
	Come(21);
	TapAndWait("btnSocial", [&] { return !APITeamManager::listSuggestTeam.empty(); });
	EXPECT_EQ(APITeamManager::listSuggestTeam.size(), 2u); // the others ask for more
	TapAndWait("btnJoin", [&] { return player.Sees("UITeamAbout(Clone)"); });
	TapAndWait("UITeamAbout(Clone)/btnJoin", [] { return SocialManager::IsJoinTeam(); });
	player.Tap("inputName"); // the others want to know who he is
	player.Type("Mia");
	TapAndWait("btnOke", [&] { return !player.Sees("UIUserProfile(Clone)"); });
	EXPECT_EQ(player.Read("modulesParent/txtMember"), "6/30");

	player.Tap("modulesParent/btnInfo");
	player.Tap("UITeamMeAbout(Clone)/btnLeave");
	TapAndWait("UIMsgBox(Clone)/btnYes", [] { return !SocialManager::IsJoinTeam(); });
	EXPECT_EQ(player.FrontPopup(), "UISocial");

	player.Tap("btnSearch");
	player.Tap("inputField");
	player.Type("EARLY");
	TapAndWait("UITeamSearch(Clone)/btnSearch", [&] { return !APITeamManager::listSearchTeamData.empty(); });
	EXPECT_EQ(player.Read("UITeamSearch(Clone)/txtTeamName"), "Early Birds");
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}
