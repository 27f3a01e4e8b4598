/*
 * Plays the team pages as a scripted player against a test server: joining, founding, editing,
 * rankings, roles, being removed and changing teams. A test acts by taps or by direct calls to
 * APITeamManager, then plays frames until the shared state of SocialManager and APITeamManager,
 * and mostly the screen too, has come to what it expects. Rower sends requests straight to the
 * same server under another account, so the player meets changes he didn't make. server.Plan makes
 * the answer to a path late, lost or refused. Waiting matters throughout, because a request
 * changes that state some frames after it was made.
 */
#include <gtest/gtest.h>
#include "engine/Painter.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/map/MapController.h"
#include "game/map/tutorial/TutorialMapManager.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/CurrencyManager.h"
#include "game/players/MyProfile.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MemberItem.h"
#include "game/social/teams/MenuBarController.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"
#include "game/social/teams/TeamAvatarManager.h"
#include "game/social/teams/TeamItem.h"
#include "game/social/teams/TeamPrice.h"
#include "game/social/teams/UIChangeTeam.h"
#include "game/ui/GameSceneManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using namespace Social;

// GoogleTest builds a new fixture for each test, so each has its own player and server.
struct TeamsTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void Come(int level) {
		player.WaitForMap(1, level);
		// The map can be there before the login is through, and the team requests that follow go
		// out under the player's account.
		player.PlayUntil(APIServerManager::IsLoggedIn);
		SocialManager::SetTotalLevelsPlayed();
	}
	void TapAndWait(const std::string& name, const std::function<bool()>& until) {
		player.Tap(name);
		// Both must hold in the same frame: the state can change while the load indicator still
		// covers the page and would take the next tap.
		player.PlayUntil([&] { return until() && !player.Sees("UILoadIndicator(Clone)"); });
		player.Wait(1);
	}
	void TapIn(const std::string& list, int number) { // from 0
		Object& row = *player.Find(list).Children().at(number);
		// The middle of the row comes from its layout, so rows that were just added must be laid
		// out before it is read.
		Screen::Get().LayoutNow();
		player.TapAt(Screen::MiddleOf(row) * 100);
		player.Wait(1);
	}
	void LookAtCrew() { // from the stove
		EXPECT_TRUE(player.Sees("UISocial(Clone)/ChatPanel(Clone)"));
		// Whoever has a team lands on the chat first. The tab is chosen through the controller, so
		// this works without knowing where its button sits.
		player.Find("UISocial(Clone)").GetBelow<MenuBarController>()->SelectTab(MenuTab::MY_TEAM);
		player.Wait(.1);
	}
	// With no tip on the screen this gives "", so comparing with "" checks that nothing was said.
	std::string Notice() { return player.Sees("UITipPopup(Clone)") ? player.Read("UITipPopup(Clone)/txtMsg") : ""; }
};

// Another player of the same server, who does what he likes.
struct Rower {
	// Only a reference: the server must outlive the Rower. The tests pass the fixture's own, which
	// does.
	const TestServer& server;
	std::string token;
	int id;
	// The device id decides the account, so "a" and "b" are two different people on one server.
	explicit Rower(const TestServer& server, const std::string& device) : server(server) {
		Json login = server.Ask("auth/user_login_by_device_id", Json{{"device_id", device}}.dump())["data"];
		token = login["token"], id = login["user_id"];
	}
	// One body serves all actions. Values that an action has no use for go along as 0, and a
	// refusal fails the test with the name of the action.
	void Do(const std::string& what, int team, int member = 0, int role = 0) const {
		Json body{{"team_id", team}, {"member_id", member}, {"new_role", role}, {"level", 30}};
		EXPECT_EQ(server.Ask("team/" + what, body.dump(), token)["success"], 1) << what;
	}
	// Asks the server itself, so it tells how things are there, whatever the player's game
	// believes.
	Json Team() const { return server.Ask("team/get_my_team", "{}", token)["data"]; }
};

TEST_F(TeamsTest, WhoJoinsSitsAmongTheOthers) {
	Come(21);
	TapAndWait("btnSocial", [&] { return !APITeamManager::listSuggestTeam.empty(); });
	EXPECT_EQ(APITeamManager::listSuggestTeam.size(), 2u); // the others ask for more
	TapAndWait("btnJoin", [&] { return player.Sees("UITeamAbout(Clone)"); });
	TapAndWait("UITeamAbout(Clone)/btnJoin", [] { return SocialManager::IsJoinTeam(); });
	// The first join brings up the question for a name. Tests that aren't about it call
	// MyProfile::Settle beforehand.
	player.Tap("inputName"); // the others want to know who he is
	player.Type("Mia");
	TapAndWait("btnOke", [&] { return !player.Sees("UIUserProfile(Clone)"); });
	LookAtCrew();
	// Five were there before, and he is counted too.
	EXPECT_EQ(player.Read("modulesParent/txtMember"), "6/30");

	player.Tap("modulesParent/btnInfo");
	player.Tap("UITeamMeAbout(Clone)/btnLeave");
	TapAndWait("UIMsgBox(Clone)/btnYes", [] { return !SocialManager::IsJoinTeam(); });
	EXPECT_EQ(player.FrontPopup(), "UISocial");

	player.Tap("btnSearch");
	player.Tap("inputField");
	// Finds "Early Birds": capitals don't matter, and a part of the name is enough.
	player.Type("EARLY");
	TapAndWait("UITeamSearch(Clone)/btnSearch", [&] { return !APITeamManager::listSearchTeamData.empty(); });
	EXPECT_EQ(player.Read("UITeamSearch(Clone)/txtTeamName"), "Early Birds");
	// GoogleTest evaluates what follows << only when the check fails, so [0] is never read from an
	// empty list.
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(TeamsTest, FieldsTakeWhatNamesCanHold) {
	Come(30);
	// Founding costs 50, as the next test shows (60 leaves 10), so a grey create button here isn't
	// due to missing gems.
	CurrencyManager::SetGem(50);
	TapAndWait("btnSocial", [] { return !APITeamManager::listSuggestTeam.empty(); });
	static constexpr const char *blanks = "One blank between two words is enough.", *few = "Three letters at least, please.";
	// What is typed, what the field keeps of it, whether the live button shows, and the two tips.
	// "a#%b" keeps "ab", which is under three letters, so the button stays grey. "a  b" becomes "a
	// b" with a tip, yet counts as good. Of eighteen digits the first fifteen stay.
	struct {
		const char *typed, *field;
		bool isGood;
		const char *notice, *whenTapped; // on the grey button
	} const cases[]{
		{"", "", false, "", "Type a name first."},
		{" ", "", false, blanks, "Type a name first."},
		{"ab", "ab", false, "", few},
		{"a#%b", "ab", false, "", few},
		{"\U0001F980abc", "abc", true, "", ""},
		{"a  b", "a b", true, blanks, ""},
		{"Möwe_1.", "Möwe_1.", true, "", ""},
		{"123456789012345678", "123456789012345", true, "", ""},
	};
	// Runs the same cases on the search field and on the field for a new team's name, since both
	// must follow the same rules.
	auto check = [&](const std::string& field, const std::string& button) {
		for (auto& c : cases) {
			SCOPED_TRACE(field + c.typed);
			// The field still holds the text of the case before, so it is emptied letter by letter
			// first.
			player.Tap(field);
			while (!player.Read(field).empty()) player.Hit(Key::Backspace);
			player.Type(c.typed);
			player.Wait(.1);
			EXPECT_EQ(player.Read(field), c.field);
			EXPECT_EQ(Notice(), c.notice);
			EXPECT_EQ(player.Sees(button), c.isGood);
			// Lets the tip vanish. Otherwise the next Notice would read the old one.
			player.Wait(3);
			if (c.isGood) continue;
			// The grey button is an object of its own, named like the live one with "Dis" behind
			// it.
			player.Tap(button + "Dis");
			EXPECT_EQ(Notice(), c.whenTapped);
			player.Wait(3);
		}
	};
	player.Tap("btnSearch");
	player.Wait(1);
	check("inputField", "UITeamSearch(Clone)/btnSearch");
	player.Tap("UITeamSearch(Clone)/btnClose");
	player.Wait(1);
	TapIn("menuBar/tabs", 1);
	check("inputTeamName", "CreateTeamModule(Clone)/btnCreate");
}

TEST_F(TeamsTest, ATeamIsFoundedAsItsLeaderWantsIt) {
	Come(30);
	CurrencyManager::SetGem(60);
	DataLoginUtils::SyncFullName.Set("Mia");
	MyProfile::Settle();
	TapAndWait("btnSocial", [] { return !APITeamManager::listSuggestTeam.empty(); });
	TapIn("menuBar/tabs", 1);
	player.Tap("inputTeamName");
	player.Type("Two Gulls");
	player.Tap("inputTeamDesc");
	player.Type("First come, first rowed.");
	// The levels go 21, 25, 30: a step up from 21 lands on the next multiple of five, not on 26.
	// At 30, which is also the player's own level, btnNext changes nothing. The row ends on 25,
	// which the founded team must have.
	for (auto [button, level] : {std::pair("btnBack", "21"), {"btnNext", "25"}, {"btnNext", "30"}, {"btnNext", "30"},
			 {"btnBack", "25"}, {"btnBack", "21"}, {"btnNext", "25"}}) {
		player.Tap(button);
		player.Wait(.2);
		EXPECT_EQ(player.Read("txtRequiredLevel"), level);
	}

	player.Tap("btnChangeEmblem");
	player.Wait(1);
	// Children count from 0 and ids from 1, so this is frame 3, and child 7 further down is icon
	// 8.
	TapIn("frames", 2);
	player.Tap("UITeamEmblem(Clone)/btnApply");
	player.Wait(1);
	player.Tap("btnChangeEmblem");
	player.Wait(1);
	TapIn("UITeamEmblem(Clone)/tabs", 1);
	TapIn("icons", 18);
	TapIn("colours", 10);
	// The grey button answers with the level that unlocks the icon, and leaves the emblem as it
	// was.
	player.Tap("btnApplyDis");
	EXPECT_EQ(Notice(), "This picture comes with level 1\nof Creaky Castle.");
	player.Hit(Key::Escape); // the crown isn't his yet
	player.Wait(1);
	player.Tap("btnChangeEmblem");
	player.Wait(1);
	TapIn("UITeamEmblem(Clone)/tabs", 1);
	TapIn("icons", 7);
	player.Tap("UITeamEmblem(Clone)/btnApply");
	player.Wait(2);

	TapAndWait("btnCreate", [] { return SocialManager::IsJoinTeam(); });
	const TeamData& team = APITeamManager::myTeamData->team_info;
	// Both sides become JSON, so one comparison covers the nested avatar as well. Building a
	// CreateTeamData from the team leaves out what the server adds, such as the team's id.
	EXPECT_EQ(ToJson(CreateTeamData{team.name, team.avatar, team.type, team.description, team.require_level}),
		ToJson(CreateTeamData{"Two Gulls", {.frame = 3, .icon = 8, .icon_color = ColorName::YELLOW_3}, TeamType::Public,
			"First come, first rowed.", 25}));
	EXPECT_EQ(CurrencyManager::GetGem(), 10);

	player.Tap("btnEditTeam");
	player.Wait(1);
	TapIn("UITeamEdit(Clone)/tabs", 1);
	player.Tap("inputTeamName");
	// The field opens with the present name in it, so this is added at the end and gives "Two
	// Gulls 2".
	player.Type(" 2");
	TapAndWait("btnSave", [] { return APITeamManager::myTeamData->team_info.name == "Two Gulls 2"; });
	EXPECT_EQ(APITeamManager::myTeamData->team_info.type, TeamType::Private);
	EXPECT_EQ(player.FrontPopup(), "UISocial");
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(TeamsTest, OnlyATeamThatIsThereIsPaidFor) {
	Come(30);
	// The price must follow what the server did, not what the game heard. With a lost answer, or a
	// game closed before the answer came, the team exists and 60 gems become 10. With a lost
	// request or a refusal there is no team, and the 60 stay.
	struct {
		const char* what;
		bool isKilled, isFounded;
	} const cases[]{
		{R"({"drop": "answer"})", false, true},
		{R"({"delay": 9})", true, true},
		{R"({"drop": "request"})", false, false},
		{R"({"answer": {"success": 0}})", false, false},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.what);
		CurrencyManager::SetGem(60);
		server.Plan("team/create", c.what);
		std::string token = DataLoginUtils::SyncToken.Get();
		TeamPrice::FoundTeam({.name = "Two Gulls", .require_level = 21});
		if (c.isKilled) {
			// Asks the server directly, to catch the time when the team exists there but the
			// delayed answer hasn't reached the game. That is when the game is killed.
			player.PlayUntil([&] { return !server.Ask("team/get_my_team", "{}", token)["data"].empty(); });
			player.Kill();
			player.Restart();
		}
		// Not being in a team means little before isKnown is set, so the wait needs all three:
		// founding over, membership known, and the expected result.
		player.PlayUntil(
			[&] { return !APITeamManager::isCreating && APITeamManager::isKnown && SocialManager::IsJoinTeam() == c.isFounded; });
		// A price noted in the saved data is settled once it is 0 again. Gems counted earlier
		// could still change.
		player.PlayUntil([] { return DataManager::Get().common.GetInt("team_price") == 0; });
		EXPECT_EQ(CurrencyManager::GetGem(), c.isFounded ? 10 : 60);
		if (!c.isFounded) continue;
		// Asks for the team and leaves it at nearly the same time. Neither may take the price
		// again or give it back, so the gems stay at 10.
		APITeamManager::GetMyTeam();
		APITeamManager::LeaveTeam(APITeamManager::myTeamData->team_info.team_id);
		player.PlayUntil([] { return !SocialManager::IsJoinTeam(); });
		player.Wait(1);
		EXPECT_EQ(CurrencyManager::GetGem(), 10);
	}
}

TEST_F(TeamsTest, EmblemsHaveWhatBadgesNeed) {
	player.WaitForMap(1, 21);
	// Ids must run 1, 2, 3 without a gap or a repeat, since the picture's name is made from the
	// id: icon 5 needs "icon_5". The parameters are auto because frames and icons are different
	// types.
	auto check = [](auto& all, const std::string& sprite, auto type) {
		int last = 0;
		for (auto& one : all) {
			SCOPED_TRACE(sprite + std::to_string(one.id));
			EXPECT_EQ(one.id, ++last);
			EXPECT_TRUE(Painter::Has(sprite + std::to_string(one.id)));
			EXPECT_EQ(one.type, type);
			EXPECT_GE(one.unlockLv.level, 1);
		}
	};
	auto& table = SocialManager::TableConfigs();
	check(table.frames, "frame_", FrameType::NO_CHANGE_COLOR);
	check(table.icons, "icon_", IconType::CAN_CHANGE_COLOR);
	EXPECT_EQ(table.frames.size(), 9u);
	EXPECT_EQ(table.icons.size(), 24u);

	// The same table that is read through "table" above, so the repair shows there. It gets a
	// tenth frame, an icon id that occurs twice and a step of 0. MakeTableSound must drop the two
	// additions and raise the step to 1.
	TableSocial& broken = *tableSocial; // as a newer one could be
	broken.frames.push_back({.id = 10});
	broken.icons.push_back(broken.icons[0]);
	broken.requiredLevelStep = 0;
	TeamAvatarManager::MakeTableSound();
	EXPECT_EQ(table.frames.size(), 9u);
	EXPECT_EQ(table.icons.size(), 24u);
	EXPECT_EQ(table.requiredLevelStep, 1);
}

TEST_F(TeamsTest, RankingsShowWhoRowsBest) {
	Come(30);
	TapAndWait("btnSocial", [] { return !APITeamManager::listSuggestTeam.empty(); });
	TapIn("menuBar/tabs", 2);
	player.PlayUntil([&] { return player.Sees("TeamItemRating(Clone)"); });
	auto& teams = APITeamManager::listTopTeamGlobal;
	EXPECT_EQ(teams.size(), 10u);
	// Falling order. Teams with equal scores may stand next to each other in either order.
	EXPECT_TRUE(std::ranges::is_sorted(teams, std::greater(), &TeamData::score));
	// The table has 24 icons, so a higher number would have no picture.
	for (auto& team : teams) EXPECT_LE(team.avatar.icon, 24) << team.name;

	TapIn("RatingsModule(Clone)/tabs", 1);
	player.PlayUntil([&] { return player.Sees("MemberItemRating(Clone)/btnInfo"); });
	player.Wait(1);
	// Each row has a btnInfo, so the one wanted is looked up below the first row rather than by
	// name alone.
	player.TapAt(Screen::MiddleOf(*player.Find("worldwide/content").Children()[0]->Find("btnInfo")) * 100);
	player.PlayUntil([&] { return player.Sees("UITeamAbout(Clone)"); });
	player.Wait(1);
	player.Hit(Key::Escape);
	MyProfile::Settle();
	// Joins behind the open page's back, which has to change over by itself.
	APITeamManager::JoinTeam(1, TeamType::Public);
	player.PlayUntil([] { return SocialManager::IsJoinTeam(); });
	player.Wait(1);
	EXPECT_TRUE(player.Sees("ChatPanel(Clone)")); // he wants to hear who is there
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(TeamsTest, HowLongAgoSomebodyWasThere) {
	player.WaitForMap(1, 21);
	// A bare object will do: SetLastOnlineStatus gets the Localised, and the words are read from
	// the Text beside it.
	Object label("label");
	auto* text = label.Add<Text>();
	auto* status = label.Add<Localised>();
	// Times on both sides of each limit. Below 360 seconds, and for a time in the future (-60), it
	// is "just now". After that the units are cut, not rounded: 3599 seconds are 59 minutes, and
	// 86399 are 23 hours.
	for (auto& [seconds, shown] :
		std::vector<std::pair<int, std::string>>{{-60, "here just now"}, {359, "here just now"}, {360, "here 6 min ago"},
			{3599, "here 59 min ago"}, {3600, "here 1 h ago"}, {86399, "here 23 h ago"}, {86400, "here 1 d ago"}}) {
		SocialManager::SetLastOnlineStatus(ToText(TimeUtils::GetStableServerTime() + -seconds), *status);
		EXPECT_EQ(text->text, shown) << seconds;
	}
}

TEST_F(TeamsTest, TheMapLeadsThereOnce) {
	Come(30);
	auto* map = MapController::Instance();
	// 0 marks this tutorial as not yet seen, so that the map starts it when asked again.
	DataManager::Get().tutorial.SetInt("mtut_social", 0);
	map->AskAgain(AutoPopup::MapTutorial);
	player.WaitUntil([] { return TutorialMapManager::IsRunning("mtut_social"); });
	player.Wait(1);
	EXPECT_TRUE(player.FollowHand());
	player.PlayUntil([] { return !APITeamManager::listSuggestTeam.empty(); });
	player.Wait(2);
	EXPECT_EQ(player.FrontPopup(), "UISocial");
	EXPECT_TRUE(player.Sees("UISocial(Clone)/uiInfo"));
	player.Hit(Key::Escape);
	player.LookAround();

	// The same win twice: the first brings the invitation, the second must bring nothing.
	// LookAround gives the names of the popups it met, each with a blank behind it, so "" means
	// there were none.
	for (bool isFirst : {true, false}) {
		GamePlayManager::previousState = GamePreviousState::Win;
		map->AskAgain(AutoPopup::JoinTeam);
		EXPECT_EQ(player.LookAround(), isFirst ? "UIRecommendJoinTeamUnlock " : "");
	}
	// A static value, which would otherwise stay at Win after this test.
	GamePlayManager::previousState = GamePreviousState::None;
}

TEST_F(TeamsTest, WhoHasLeftHearsNothingMore) {
	Come(30);
	bool isHeard = false;
	// Half a second is enough for Forget to come before both answers.
	for (auto path : {"team/join", "team/get_my_team"}) server.Plan(path, R"({"delay": 0.5})");
	for (int i = 0; i < 5; ++i) server.Plan("team/get_my_team", R"({"drop": "request"})"); // the open line makes it ask, too
	APITeamManager::GetMyTeam([&] { isHeard = true; }, [&] { isHeard = true; });
	APITeamManager::JoinTeam(
		1, TeamType::Public, [&] { isHeard = true; }, [&] { isHeard = true; });
	APITeamManager::Forget();
	// The start time is captured once, when the lambda is made. Two seconds are well past the
	// delays, so a late answer would have shown by now, either through a callback or by setting
	// isKnown.
	player.PlayUntil([at = World::Get().realTime] { return World::Get().realTime > at + 2; });
	EXPECT_FALSE(isHeard);
	EXPECT_FALSE(APITeamManager::isKnown);
}

// From the page of a team that wants to be asked to its helm, and into another boat.
TEST_F(TeamsTest, ThePagesLeadFromTheJettyToTheHelm) {
	Come(30);
	DataLoginUtils::SyncFullName.Set("Mia");
	MyProfile::Settle();
	Rower leader(server, "a"), guest(server, "b");
	// Type 1 is a team that has to be asked first, so joining it leaves a request. Type 0, in a
	// later test, lets people in at once.
	Json wanted{{"name", "Two Gulls"}, {"avatar", Json::object()}, {"type", 1}, {"description", ""}, {"require_level", 21}};
	server.Ask("team/create", wanted.dump(), leader.token);
	int team = leader.Team()["team_info"]["team_id"], me = DataLoginUtils::SyncUserId.Get();
	// Goes through the rows by name, since the team can stand anywhere in the list. Two taps in a
	// row must open one page.
	auto look = [&] {
		player.Find("JoinTeamModule(Clone)").EachBelow<TeamItem>([&](TeamItem& row) {
			if (row.txtTeamName->text != "Two Gulls") return;
			row.btnJoin->Tap();
			row.btnJoin->Tap(); // he can't wait
		});
		player.PlayUntil([&] { return player.Sees("UITeamAbout(Clone)"); });
		player.Wait(1);
	};
	// Names the buttons that can be seen, in the order asked for, each with a blank behind it.
	// Comparing the whole text also checks that the others are hidden.
	auto seen = [&](const std::string& popup, std::initializer_list<const char*> buttons) {
		std::string all;
		for (auto button : buttons)
			if (player.Sees(popup + "/" + button)) all += std::string(button) + " ";
		return all;
	};
	auto offered = [&] { return seen("UITeamAbout(Clone)", {"btnJoin", "btnRequestToJoin", "btnCancel"}); };

	TapAndWait("btnSocial", [] { return !APITeamManager::listSuggestTeam.empty(); });
	look();
	// One Escape has to lead back to UISocial. A second page from the double tap would still be in
	// front.
	player.Hit(Key::Escape);
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UISocial");
	look();
	EXPECT_EQ(offered(), "btnRequestToJoin ");
	TapAndWait("UITeamAbout(Clone)/btnRequestToJoin", [&] { return !player.Sees("UITeamAbout(Clone)"); });
	look();
	// The page may open before it knows of his request, so this waits for the button instead of
	// checking at once.
	player.PlayUntil([&] { return offered() == "btnCancel "; });
	TapAndWait("UITeamAbout(Clone)/btnCancel", [&] { return offered() == "btnRequestToJoin "; });
	TapAndWait("UITeamAbout(Clone)/btnRequestToJoin", [&] { return !player.Sees("UITeamAbout(Clone)"); });
	leader.Do("accept_request", team, me);
	player.PlayUntil([] { return SocialManager::IsJoinTeam(); }); // he hears it at once
	player.Wait(1);
	LookAtCrew();
	EXPECT_EQ(seen("MyTeamModule(Clone)", {"btnMemberRequest", "btnEditTeam", "btnChangeRole"}), "");

	// The open page must take the new name without a tap. Afterwards the old name is restored,
	// because the rows and the message further down expect "Two Gulls".
	wanted["name"] = "Three Gulls", wanted["team_id"] = team;
	server.Ask("team/edit", wanted.dump(), leader.token);
	player.PlayUntil([&] { return player.Read("MyTeamModule(Clone)/txtTeamName") == "Three Gulls"; });
	wanted["name"] = "Two Gulls";
	server.Ask("team/edit", wanted.dump(), leader.token);
	// The server's numbers for roles: 888 makes him EDITOR here, and 999 makes him OWNER below.
	leader.Do("change_role", team, me, 888);
	guest.Do("join", team);
	player.PlayUntil([] { return SocialManager::MyRole() == TeamMemberRole::EDITOR; });
	player.Wait(1);
	EXPECT_EQ(seen("MyTeamModule(Clone)", {"btnMemberRequest", "btnEditTeam", "btnChangeRole"}), "btnMemberRequest ");
	TapAndWait("btnMemberRequest", [&] { return player.Sees("MemberRequestItem(Clone)"); });
	TapAndWait("btnReject", [&] { return player.Sees("emptyPanel"); });
	// The rejected guest asks again. The popup is closed and reopened to fetch the new request.
	guest.Do("join", team);
	player.Tap("UIMemberRequest(Clone)/btnClose");
	player.Wait(1);
	TapAndWait("btnMemberRequest", [&] { return player.Sees("MemberRequestItem(Clone)"); });
	TapAndWait("btnAccept", [&] { return player.Sees("emptyPanel"); });
	player.Tap("UIMemberRequest(Clone)/btnClose");
	player.PlayUntil([] { return APITeamManager::myTeamData->member_info.size() == 3; });
	player.Wait(1);

	leader.Do("change_role", team, me, 999);
	player.PlayUntil([] { return SocialManager::MyRole() == TeamMemberRole::OWNER; });
	player.Wait(1);
	// Taps the role button in the row of this player, if it is active, and tells what the bubble
	// offers. With no active button no bubble opens, and the result is "".
	auto tapRole = [&](int id) {
		player.Find("MyTeamModule(Clone)").EachBelow<MemberItem>([&](MemberItem& row) {
			if (row.teamMemberData.player_id == id && row.btnChangeRole->object->Active()) row.btnChangeRole->Tap();
		});
		player.Wait(.1);
		return seen("TeamRoleBubble(Clone)", {"btnTransfer", "btnPromote", "btnDemote", "btnRemove"});
	};
	// To a leader, a plain member can be promoted or removed. The former leader, now a deputy, can
	// also be handed the team, and be demoted instead of promoted.
	EXPECT_EQ(tapRole(guest.id), "btnPromote btnRemove ");
	EXPECT_EQ(tapRole(leader.id), "btnTransfer btnDemote btnRemove ");
	player.Tap("btnTransfer");
	player.Wait(1);
	EXPECT_EQ(player.Read("UIMsgBox(Clone)/txtMessage"),
		"Shall Guest " + std::to_string(leader.id) + " lead Two Gulls from now on? You stay on board as a deputy.");
	TapAndWait("UIMsgBox(Clone)/btnYes", [] { return SocialManager::MyRole() == TeamMemberRole::EDITOR; });
	// As a deputy again he has no say over the leader, and can only remove plain members.
	EXPECT_EQ(tapRole(leader.id), "");
	EXPECT_EQ(tapRole(guest.id), "btnRemove ");
	TapAndWait("btnRemove", [] { return APITeamManager::myTeamData->member_info.size() == 2; });

	player.Find("UISocial(Clone)").GetBelow<MenuBarController>()->SelectTab(MenuTab::RATINGS);
	player.PlayUntil([&] { return player.Sees("TeamItemRating(Clone)"); });
	player.Wait(1);
	player.Tap("RatingsModule(Clone)/btnSearch");
	player.Wait(1);
	player.Tap("inputField");
	player.Type("wet s");
	TapAndWait("UITeamSearch(Clone)/btnSearch", [&] { return player.Sees("UITeamSearch(Clone)/TeamItem(Clone)"); });
	TapAndWait("UITeamSearch(Clone)/btnJoin", [&] { return player.Sees("UITeamAbout(Clone)"); });
	// "No" must leave the team's page open, because the second round taps the same button there.
	for (auto answer : {"btnNo", "btnYes"}) {
		player.Tap("UITeamAbout(Clone)/btnJoin");
		player.Wait(1);
		player.Tap("UIChangeTeam(Clone)/" + std::string(answer));
		player.Wait(1);
	}
	player.PlayUntil([] { return SocialManager::IsJoinTeam() && APITeamManager::myTeamData->team_info.team_id == 1; });
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UISocial");
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

// Each thing that members can do to each other, once as usual and once with every answer lost.
TEST_F(TeamsTest, TwoPlayersInOneBoat) {
	Come(30);
	DataLoginUtils::SyncFullName.Set("Mia");
	MyProfile::Settle();
	for (bool isLost : {false, true}) {
		SCOPED_TRACE(isLost);
		// Another account for the second round, so nothing from the first clings to it.
		Rower other(server, isLost ? "b" : "a");
		int asked = 0, yes = 0;
		// Makes a new callback for each request. They write to this round's counter, so all must
		// have come in before the round ends.
		auto end = [&] { return [&] { ++yes; }; };
		// He has heard the end of it, and knows how things are.
		auto change = [&](const std::string& path, const std::function<void()>& act, const std::function<bool()>& isDone) {
			SCOPED_TRACE(path);
			// The server does what it was asked, but the game never hears so and has to find out
			// by itself.
			if (isLost) server.Plan("team/" + path, R"({"drop": "answer"})");
			++asked;
			act();
			// Equal, not at least: a callback that came twice would put "yes" ahead of "asked",
			// and the wait would fail.
			player.PlayUntil([&] { return yes == asked && isDone(); });
		};
		// Without a team there is no member list to rely on, so it is read only after IsJoinTeam
		// and counts as 0 otherwise.
		auto crew = [] { return SocialManager::IsJoinTeam() ? APITeamManager::myTeamData->member_info.size() : 0; };
		// Gives back a condition for the waits. The role is copied into it, since the parameter is
		// gone by the time it runs.
		auto myRole = [](TeamMemberRole role) { return [=] { return SocialManager::MyRole() == role; }; };

		CreateTeamData wanted{.name = "Two Gulls", .type = TeamType::Private, .require_level = 21};
		change(
			"create", [&] { APITeamManager::CreateTeam(wanted, end()); }, [&] { return crew() == 1; });
		// A copy, as the number is still needed after he has been removed from the team.
		int team = APITeamManager::myTeamData->team_info.team_id;
		wanted.name = "Three Gulls";
		change(
			"edit", [&] { APITeamManager::EditTeam(wanted, end()); },
			[] { return APITeamManager::myTeamData->team_info.name == "Three Gulls"; });

		player.Tap("btnSocial");
		player.Wait(1);
		LookAtCrew();
		for (auto what : {"join", "cancel_request_me", "join"}) { // he sees it while he looks at his boat
			other.Do(what, team);
			// Compares with a std::string, since two const char* would compare addresses. The sign
			// must come with a request, go when it is withdrawn and come again, which leaves one
			// request open to be accepted.
			player.PlayUntil([&] { return player.Sees("notiMemberRequest") == (what == std::string("join")); });
		}
		change(
			"accept_request", [&] { APITeamManager::AcceptMemberRequest(team, other.id, end()); }, [] { return true; });
		// The request above counts as done with its callback alone. The longer member list is
		// awaited here.
		SocialManager::FireEventOnTeamMemberChanged(true);
		player.PlayUntil([&] { return crew() == 2; });
		change(
			"change_role", [&] { APITeamManager::ChangeRole(team, other.id, TeamMemberRole::EDITOR, end()); },
			[] { return APITeamManager::myTeamData->member_info[1].role == TeamMemberRole::EDITOR; });
		// Making another the leader costs him his own lead, so his own role is what shows that it
		// worked.
		change(
			"change_role", [&] { APITeamManager::ChangeRole(team, other.id, TeamMemberRole::OWNER, end()); },
			myRole(TeamMemberRole::EDITOR));

		// The other one leads now, and removes him while he looks at their boat.
		other.Do("kick_member", team, DataLoginUtils::SyncUserId.Get());
		// The server has already removed him when he sends this. He must end up without a team and
		// be told why, not be left with an old list.
		APITeamManager::KickMember(team, other.id);
		player.PlayUntil([] { return !SocialManager::IsJoinTeam(); });
		player.Wait(1);
		EXPECT_TRUE(player.Sees("UISocial(Clone)/JoinTeamModule(Clone)"));
		EXPECT_EQ(Notice(), "You're no longer on board.");

		// A private team only notes the request, so there is no membership to wait for yet.
		change(
			"join", [&] { APITeamManager::JoinTeam(team, TeamType::Private, end()); }, [] { return true; });
		other.Do("accept_request", team, DataLoginUtils::SyncUserId.Get());
		APITeamManager::GetMyTeam(); // as on the next arrival on the map
		player.PlayUntil([&] { return crew() == 2; });
		player.Wait(1);
		EXPECT_TRUE(player.Sees("ChatPanel(Clone)"));
		EXPECT_EQ(other.Team()["team_info"]["leader_id"], other.id);

		other.Do("leave", team); // the boat is his again
		APITeamManager::GetMyTeam();
		player.PlayUntil(myRole(TeamMemberRole::OWNER));
		change(
			"leave", [&] { APITeamManager::LeaveTeam(team, end()); }, [&] { return !crew(); });
		// Five plus him, in both rounds, because he leaves again below.
		change(
			"join", [&] { APITeamManager::JoinTeam(1, TeamType::Public, end()); }, [&] { return crew() == 6; });
		change(
			"leave", [&] { APITeamManager::LeaveTeam(1, end()); }, [&] { return !crew(); });
		player.Wait(1);
		player.Hit(Key::Escape);
		player.Wait(1);
		EXPECT_EQ(player.FrontPopup(), "");
	}
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

// While the line is cut, in a level, and while the game is closed.
TEST_F(TeamsTest, WhoIsSentAwayIsToldOnce) {
	Come(30);
	DataLoginUtils::SyncFullName.Set("Mia");
	MyProfile::Settle();
	Rower leader(server, "a");
	Json wanted{{"name", "Two Gulls"}, {"avatar", Json::object()}, {"type", 0}, {"description", ""}, {"require_level", 0}};
	server.Ask("team/create", wanted.dump(), leader.token);
	int team = leader.Team()["team_info"]["team_id"], me = DataLoginUtils::SyncUserId.Get();
	// Used only in the first round, before the game is killed and restarted in the last.
	auto* socket = [] { return GameSocketManager::Instance()->Get<SocketIO>(); }();
	for (std::string where : {"line", "level", "closed"}) {
		SCOPED_TRACE(where);
		APITeamManager::JoinTeam(team, TeamType::Public);
		// Unread messages must be there first, or the check below that none are left would prove
		// nothing.
		player.PlayUntil([] { return SocialManager::IsJoinTeam() && GameSocketManager::HasNewMsg(); });
		EXPECT_TRUE(MenuBarController::HasNews());
		if (where == "line") {
			server.Ask("test/socket", "{}");
			// He must be removed while the line is down, so that no push can tell him.
			player.PlayUntil([&] { return !socket->IsConnected(); });
		}
		if (where == "level") GamePlayManager::LoadToGameplay(5);
		if (where == "closed") player.Kill();
		leader.Do("kick_member", team, me);
		if (where == "closed") player.Restart();
		// After a restart he seems to have no team until the server has answered, hence isKnown as
		// well.
		player.PlayUntil([] { return APITeamManager::isKnown && !SocialManager::IsJoinTeam(); });
		if (where == "level") GameSceneManager::LoadScene("Map");
		player.PlayUntil([&] { return player.Sees("UIMsgBox(Clone)"); });
		player.Wait(1);
		EXPECT_EQ(player.Read("UIMsgBox(Clone)/txtMessage"), "You're no longer on board.");
		player.LookAround();
		EXPECT_FALSE(MenuBarController::HasNews());
		// Another answer without a team must not bring the message a second time.
		APITeamManager::GetMyTeam();
		player.Wait(2);
		EXPECT_EQ(player.LookAround(), "");
	}
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(TeamsTest, WhoLeavesIsntToldThatHeWasSentAway) {
	Come(30);
	for (auto mishap : {R"({"delay": 0.5})", R"({"drop": "answer"})"}) {
		SCOPED_TRACE(mishap);
		APITeamManager::JoinTeam(1, TeamType::Public);
		player.PlayUntil([] { return SocialManager::IsMyTeam(1); });
		player.Wait(1);
		server.Plan("team/leave", mishap);
		// Questions before, right after and well after the leaving. Whichever answer comes first,
		// finding himself without a team mustn't look as if others had removed him.
		APITeamManager::GetMyTeam();
		APITeamManager::LeaveTeam(1);
		APITeamManager::GetMyTeam();
		player.PlayUntil([] { return !SocialManager::IsJoinTeam(); });
		APITeamManager::GetMyTeam();
		// The lambda keeps its own count and ends the wait at its 301st call, time enough for a
		// wrong message to appear.
		player.PlayUntil([frames = 0]() mutable { return ++frames > 300; });
		EXPECT_EQ(player.LookAround(), "");
	}
}

TEST_F(TeamsTest, WhoChangesBoatsIsNeverLeftInTheWater) {
	Come(30);
	DataLoginUtils::SyncFullName.Set("Mia");
	MyProfile::Settle();
	// The popup compares both teams, so it opens in the callback, once teamInfoData holds the new
	// one.
	auto choose = [&] {
		APITeamManager::GetTeamInfo(
			2, [] { UIChangeTeam::Open(APITeamManager::myTeamData->team_info, APITeamManager::teamInfoData.team_info); });
		player.PlayUntil([&] { return player.Sees("UIChangeTeam(Clone)"); });
		player.Wait(1);
	};
	APITeamManager::JoinTeam(1, TeamType::Public);
	player.PlayUntil([] { return SocialManager::IsMyTeam(1); });

	// It is full by now.
	Json full = server.Ask("team/get_team_info", R"({"team_id": 2})", DataLoginUtils::SyncToken.Get());
	// A team has 30 seats, so this copy of the real answer says there is none left.
	full["data"]["team_info"]["member"] = 30;
	choose();
	// Planned after choose(), which asks for the same path itself and would use up the false
	// answer. This way it meets the question asked after "Yes".
	server.Plan("team/get_team_info", Json{{"answer", full}}.dump());
	player.Tap("UIChangeTeam(Clone)/btnYes");
	player.PlayUntil([&] { return Notice() == "This boat is full."; });
	// The new team is looked at before the old one is left, so a full one costs him nothing.
	EXPECT_TRUE(SocialManager::IsMyTeam(1));
	player.LookAround();

	// Nobody in the new one hears him. He gets in at his second try.
	choose();
	// Here he has already left the old team when the joining fails. The plan holds for one
	// request, so the second try gets through.
	server.Plan("team/join", R"({"drop": "request"})");
	player.Tap("UIChangeTeam(Clone)/btnYes");
	player.PlayUntil([&] { return player.Sees("UIMsgBox(Clone)"); });
	player.Wait(1);
	EXPECT_FALSE(SocialManager::IsJoinTeam());
	player.Tap("UIMsgBox(Clone)/btnYes");
	player.PlayUntil([] { return SocialManager::IsMyTeam(2); });
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "");
}

TEST_F(TeamsTest, WhoLeavesFromTheMapsChatNeedntWait) {
	Come(30);
	MyProfile::Settle();
	APITeamManager::JoinTeam(1, TeamType::Public);
	player.PlayUntil([] { return SocialManager::IsMyTeam(1); });
	player.Wait(1);
	// First the server refuses and he stays in the team, then leaving works. The chat is opened
	// once and remains open for the second round.
	for (bool isRefused : {true, false}) {
		if (isRefused) server.Plan("team/leave", R"({"answer": {"success": 0}})");
		if (isRefused) player.Tap("btnChat");
		player.Wait(1);
		player.Tap("btnEditTeam");
		player.Wait(1);
		player.Tap("UITeamMeAbout(Clone)/btnLeave");
		player.Wait(1);
		double before = World::Get().realTime;
		TapAndWait("UIMsgBox(Clone)/btnYes", [&] {
			return isRefused ? Notice() == "That doesn't seem to have worked. Look again in a moment."
							 : !SocialManager::IsJoinTeam();
		});
		// Includes the second that TapAndWait itself adds at the end, which leaves less than three
		// for the answer.
		EXPECT_LT(World::Get().realTime - before, 4);
		if (isRefused) player.Hit(Key::Escape);
		player.Wait(1);
	}
	EXPECT_EQ(player.FrontPopup(), ""); // nor does he sit by a stove of others
}
