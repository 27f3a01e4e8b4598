/*
 * Lets several players of one TestServer found, join, search and lead teams by plain JSON
 * requests, without a game. Guests come with a level, ask under their own token, and Try reduces
 * an answer to yes, no or a reason. Players are numbered from 1001 and founded teams from 101 in
 * the order they appear, so expected strings depend on the order of the calls. Neighbours, who act
 * by the server's clock, are tested by moving it.
 */
#include <gtest/gtest.h>
#include "engine/Json.h"
#include "tests/TestServer.h"

// Several players of one server, and what it lets them do to each other.
struct TeamsServerTest : testing::Test {
	struct Guest {
		std::string token;
		int id = 0;
	};
	TestServer server;

	// Logs in under the given device name and stores the number of won levels, which the server
	// takes as the player's level.
	Guest Come(const std::string& name, int level = 30, const std::string& language = "en") {
		Json body{{"device_id", name}, {"client_info", {{"language", language}, {"country", "Norway"}}}};
		Json login = server.Ask("auth/user_login_by_device_id", body.dump())["data"];
		Guest guest{login["token"], login["user_id"]};
		server.Ask("player/set_client_data", Json{{"common_i", {{"win_count", level}}}}.dump(), guest.token);
		return guest;
	}
	Json Ask(const Guest& who, const std::string& path, const Json& body = Json::object()) {
		return server.Ask("team/" + path, body.dump(), who.token);
	}
	// 1 for yes, 0 for no, or the reason.
	int Try(const Guest& who, const std::string& path, const Json& body) {
		Json answer = Ask(who, path, body);
		// A reason wins over a plain no: a full team gives 1004, not 0. The fallback is worked out
		// in any case, so every answer must carry "success".
		return answer.value("error_code", answer["success"].get<int>());
	}
	// The defaults make a team that is accepted, so a test can spoil one value and know what the
	// refusal was for.
	static Json Wanted(const std::string& name = "Two Gulls", int type = 0, const std::string& motto = "") {
		return {{"name", name}, {"avatar", {{"frame", 1}, {"icon", 2}}}, {"type", type}, {"description", motto},
			{"require_level", 21}};
	}
	// With type 0 anyone may come in, with type 1 one has to ask. The leader must not be in a team
	// yet.
	int Found(const Guest& leader, int type) {
		EXPECT_EQ(Try(leader, "create", Wanted("Two Gulls", type)), 1);
		return Ask(leader, "get_my_team")["data"]["team_info"]["team_id"];
	}
	// "1001:999 1002:1 ", by the time of their coming.
	std::string Crew(const Guest& member) {
		std::string crew;
		// Someone without a team has no list of members and gets an empty string instead of an
		// error.
		for (auto& one : Ask(member, "get_my_team")["data"].value("member_info", Json::array()))
			crew += to_string(one["player_id"]) + ":" + to_string(one["role"]) + " ";
		return crew;
	}
	size_t Count(const Guest& member) { return Ask(member, "get_my_team")["data"]["member_info"].size(); }
	void LetTimePass(double hours) { server.Ask("test/clock", Json{{"seconds", static_cast<int>(hours * 3600)}}.dump()); }
};

// A long table of requests that must be refused, by outsiders, an asker, a member, a deputy and
// the leader, followed by those that are allowed. The game hides such buttons, but the server has
// to decide by itself.
TEST_F(TeamsServerTest, EveryRightIsTestedHereAgain) {
	Guest leader = Come("a"), deputy = Come("b"), deputy2 = Come("c"), member = Come("d"), other = Come("e"), asker = Come("f"),
		  nobody = Come("g");
	int team = Found(leader, 1);
	// One body serves for accepting, removing and changing a role.
	auto with = [&](const Guest& who, int role = 0) {
		return Json{{"team_id", team}, {"member_id", who.id}, {"new_role", role}};
	};
	for (auto who : {&deputy, &deputy2, &member, &other, &asker})
		EXPECT_EQ(Try(*who, "join", {{"team_id", team}, {"level", 30}}), 1);
	// The asker is left out and stays at the door: some refusals below are about him.
	for (auto who : {&deputy, &deputy2, &member, &other}) EXPECT_EQ(Try(leader, "accept_request", with(*who)), 1);
	// The roles are 999 for the leader, 888 for a deputy and 1 for a member.
	for (auto who : {&deputy, &deputy2}) EXPECT_EQ(Try(leader, "change_role", with(*who, 888)), 1);
	Json edit = Wanted("Three Gulls", 1);
	edit["team_id"] = team;

	// A refusal could still have changed something, so the crew and the team's name are compared
	// after the table as well.
	std::string crew = Crew(leader);
	struct {
		const Guest& who;
		const char* what;
		Json body;
	} const refused[]{
		{nobody, "edit", edit},
		{nobody, "list_request", with(nobody)},
		{nobody, "accept_request", with(asker)},
		{nobody, "accept_request", with(nobody)},
		{nobody, "kick_member", with(member)},
		{nobody, "change_role", with(member, 888)},
		{nobody, "leave", {{"team_id", "x"}}},
		{asker, "accept_request", with(asker)},
		{member, "edit", edit},
		{member, "list_request", with(member)},
		{member, "accept_request", with(asker)},
		{member, "reject_request", with(asker)},
		{member, "kick_member", with(other)},
		{member, "kick_member", with(leader)},
		{member, "change_role", with(member, 999)},
		{member, "join", {{"team_id", 1}, {"level", 30}}},
		{member, "create", Wanted()},
		{member, "leave", {{"team_id", 1}}},
		{deputy, "edit", edit},
		{deputy, "kick_member", with(leader)},
		{deputy, "kick_member", with(deputy2)},
		{deputy, "kick_member", with(deputy)},
		{deputy, "change_role", with(member, 888)},
		{deputy, "change_role", with(deputy, 999)},
		{leader, "kick_member", with(leader)},
		{leader, "kick_member", with(asker)},
		{leader, "change_role", with(leader, 1)},
		{leader, "change_role", with(member, 999)},
		{leader, "change_role", with(asker, 888)},
		{leader, "change_role", with(member, 5)},
		{leader, "accept_request", with(nobody)},
	};
	for (auto& c : refused) EXPECT_EQ(Try(c.who, c.what, c.body), 0) << c.who.id << " " << c.what << " " << c.body;
	EXPECT_EQ(Crew(leader), crew);
	EXPECT_EQ(Ask(leader, "get_my_team")["data"]["team_info"]["name"], "Two Gulls");

	EXPECT_EQ(Try(deputy, "accept_request", with(asker)), 1);
	EXPECT_EQ(Try(leader, "accept_request", with(asker)), 1); // whose list is older
	EXPECT_EQ(Try(deputy, "kick_member", with(asker)), 1);
	EXPECT_EQ(Try(leader, "change_role", with(member, 888)), 1);
	// There are three deputies by now, the first two and the member, and a fourth is refused with
	// a reason.
	EXPECT_EQ(Try(leader, "change_role", with(other, 888)), 1003);
	// There is one leader: giving 999 away turns the old one into a deputy, as the crew below
	// shows.
	EXPECT_EQ(Try(leader, "change_role", with(deputy, 999)), 1);
	EXPECT_EQ(Crew(leader), "1001:888 1002:999 1003:888 1004:888 1005:1 ");
	EXPECT_EQ(Try(deputy, "leave", {{"team_id", team}}), 1);
	EXPECT_EQ(Crew(leader), "1001:999 1003:888 1004:888 1005:1 "); // to the deputy who was there first
	// When the last one goes, the team is gone too.
	for (auto who : {&leader, &deputy2, &member, &other}) EXPECT_EQ(Try(*who, "leave", {{"team_id", team}}), 1);
	EXPECT_EQ(Try(nobody, "get_team_info", {{"team_id", team}}), 0);
	EXPECT_EQ(Found(leader, 0), team + 1); // its number doesn't come back
}

// A save can name any number of won levels.
TEST_F(TeamsServerTest, NobodyMakesAListUnreadable) {
	// One player saves absurd numbers of levels and joins the team; the lists that others read
	// must still fit the game's types, or one save would spoil them for everybody.
	Guest honest = Come("a"), cheat = Come("b");
	Found(honest, 0);
	// Too large for a double, too large for 64 bits, too low for 32 bits, and two that aren't
	// numbers. The text is put together by hand because a Json value couldn't carry the first.
	for (auto wins : {"1e400", "1000000000000000000000", "-3000000000", "\"x\"", "[]"}) {
		server.Ask("player/set_client_data", R"({"common_i": {"win_count": )" + std::string(wins) + "}}", cheat.token);
		// Whether he gets in doesn't matter here, so the answer isn't looked at.
		Try(cheat, "join", {{"team_id", 101}, {"level", 30}});
		// Takes any of the three answers, each of which fills one of the lists. The int fields
		// make a number that doesn't fit fail while reading.
		struct TopList {
			struct Row {
				int level = 0, score = 0;
				FIELDS(level, score)
			};
			std::vector<Row> list_player, list_team, member_info;
			FIELDS(list_player, list_team, member_info)
		};
		for (auto path : {"top_player_without_team", "top_team", "get_my_team"}) {
			TopList list;
			EXPECT_NO_THROW(FromJson(Ask(honest, path, {{"top_type", "global"}})["data"].dump(), list, path)) << wins;
			// An answer without rows would be readable as well and prove nothing.
			EXPECT_FALSE(list.list_player.empty() && list.list_team.empty() && list.member_info.empty()) << path;
		}
	}
}

TEST_F(TeamsServerTest, OnlyNamesThatCanBeTypedAreTaken) {
	Guest founder = Come("a");
	// Nothing, too short, just blanks, a line break, a bird, sixteen characters, two forbidden
	// signs, and a line separator that isn't a plain "\n".
	for (auto name :
		{"", "ab", "    ", "Two\nGulls", "Gulls \U0001F426", "sixteen letters.", "Gulls!", "Gulls#1", "Gulls\u2028ab"})
		EXPECT_EQ(Try(founder, "create", Wanted(name)), 0) << name;
	// Half of a surrogate pair, which exists only as an escape in the text and can't be written as
	// a C++ string for Wanted.
	EXPECT_EQ(
		server.Ask("team/create", R"({"name": "abc\ud83d", "avatar": {}, "type": 0, "description": "", "require_level": 21})",
			founder.token)["success"],
		0);
	EXPECT_EQ(Try(founder, "create", Wanted("Two Gulls", 0, std::string(61, 'a'))), 0);
	EXPECT_EQ(Try(founder, "create", Wanted("Two Gulls", 7)), 0);
	// Umlauts, the underscore and the space are accepted in the next name, so it is the & that
	// spoils this one.
	EXPECT_EQ(Try(founder, "create", Wanted("Grün_& Öl")), 0);
	EXPECT_EQ(Try(founder, "create", Wanted("Möwen_23 é~'<>", 0, "Wer rudert, der findet: Land?")), 1);

	Json account =
		server.Ask("practice/sign_in", R"({"name": "Mia\n\n<b>who rows and rows and rows"})")["data"]; // others see it, too
	Json login{{"device_id", "c"}, {"username", account["id"]}, {"access_token", account["access_token"]}};
	// Here the name is cleaned and not refused: line breaks, <, / and > drop out, and the rest is
	// cut to 15 characters.
	EXPECT_EQ(server.Ask("auth/user_login_by_cloud_username", login.dump())["data"]["fullname"], "Miabwho rows an");

	Guest guest = Come("b", 21, "de");
	auto found = [&](const std::string& part) {
		std::string names;
		for (auto& team : Ask(guest, "search", {{"name", part}})["data"].value("list_team", Json::array()))
			names += team["name"].get<std::string>() + " ";
		return names;
	};
	// Capitals don't matter, not even for Ö.
	EXPECT_EQ(found("MÖWEN_"), "Möwen_23 é~'<> ");
	EXPECT_EQ(found("ruder"), "Linke Ruder "); // the neighbours' teams have German names, too
	// The underscore is looked for as it is. As a wildcard it would have found the other teams as
	// well.
	EXPECT_EQ(found("_"), "Möwen_23 é~'<> ");
}

// A team is suggested only to those who could enter: high enough in level, and with a place free.
TEST_F(TeamsServerTest, WhoMayJoinIsToldAndOthersAreNot) {
	Guest founder = Come("a"), novice = Come("b", 21), veteran = Come("c", 60);
	Found(founder, 0);
	auto suggested = [&](const Guest& who, int level) {
		std::string teams;
		for (auto& team :
			Ask(who, "suggest_team", {{"level", level}, {"country", "NO"}})["data"].value("list_team", Json::array()))
			teams += to_string(team["team_id"]) + " ";
		return teams;
	};
	EXPECT_EQ(suggested(novice, 21), "101 1 2 ");
	EXPECT_EQ(suggested(veteran, 60), "101 8 7 6 5 3 4 1 2 ");
	// Team 5 wasn't suggested to the novice either; asking all the same gives the reason, a level
	// too low.
	EXPECT_EQ(Try(novice, "join", {{"team_id", 5}, {"level", 21}}), 1005);
	// With the founder these 29 make thirty, and the team is full. The novice is then refused with
	// 1004 and no longer sees it suggested.
	for (int i = 0; i < 29; ++i) EXPECT_EQ(Try(Come("guest " + std::to_string(i)), "join", {{"team_id", 101}, {"level", 30}}), 1);
	EXPECT_EQ(Try(novice, "join", {{"team_id", 101}, {"level", 21}}), 1004);
	EXPECT_EQ(suggested(novice, 21), "1 2 ");

	Json best = Ask(novice, "top_team", {{"country", "Norway"}, {"top_type", "global"}})["data"]["list_team"];
	EXPECT_EQ(best.size(), 11u);
	EXPECT_EQ(best[0]["team_id"], 101); // thirty times thirty
	Json players =
		Ask(novice, "top_player_without_team", {{"country", "Norway"}, {"top_type", "country"}})["data"]["list_player"];
	EXPECT_GT(players.size(), 32u); // all three, their friends, and some of the neighbours
	// His game learns where he is only after its first login.
	players = Ask(veteran, "top_player_without_team", {{"country", "Chile"}, {"top_type", "country"}})["data"]["list_player"];
	EXPECT_TRUE(std::ranges::any_of(players, [&](const Json& one) { return one["user_id"] == veteran.id; }));
	EXPECT_EQ(Try(novice, "top_team", {{"top_type", "moon"}}), 0);
}

TEST_F(TeamsServerTest, NeighboursComeToPlayersTeams) {
	Guest founder = Come("a"), careful = Come("b");
	Found(founder, 0);
	struct {
		double hours;
		size_t crew;
	} const days[]{{9 / 60.0, 1}, {1 / 60.0, 2}, {49 / 60.0, 2}, {1 / 60.0, 3}, {3, 4}, {20, 5}, {48, 6}, {47, 6}, {1, 7},
		{48, 8}, {168, 8}};
	// The steps add up: one neighbour after 10 minutes but not after 9, the next after 60 but not
	// 59, then at 4 hours, one day, three, five and seven. After that nobody comes, even in
	// another week.
	for (auto& day : days) {
		LetTimePass(day.hours);
		EXPECT_EQ(Count(founder), day.crew) << day.hours;
	}
	// Members stand in the order of their coming, so this is the first neighbour after the
	// founder.
	Json member = Ask(founder, "get_my_team")["data"]["member_info"][1];
	EXPECT_LE(member["player_id"], 60);
	EXPECT_GE(member["level"], 21);
	EXPECT_EQ(Try(founder, "kick_member", {{"team_id", 101}, {"member_id", member["player_id"]}}), 1);
	LetTimePass(48);
	EXPECT_EQ(Count(founder), 8u);
	// The free place is filled again, but not by the one who was removed.
	EXPECT_EQ(Crew(founder).find(to_string(member["player_id"]) + ":"), std::string::npos);

	// Where one must ask, they ask. Two are left, and the one who was removed.
	int team = Found(careful, 1);
	LetTimePass(24 * 14);
	EXPECT_EQ(Count(careful), 1u);
	Json asking = Ask(careful, "list_request", {{"team_id", team}})["data"]["request_info"];
	EXPECT_EQ(asking.size(), 3u);
	Json first{{"team_id", team}, {"member_id", asking[0]["player_id"]}};
	EXPECT_EQ(Try(careful, "accept_request", first), 1);
	EXPECT_EQ(Try(careful, "change_role", {{"team_id", team}, {"member_id", first["member_id"]}, {"new_role", 888}}), 1);
	// The careful founder hands the lead to a neighbour, who needs no player to decide. The two
	// still asking get in, which makes 1 + 1 + 2 = 4.
	EXPECT_EQ(Try(careful, "change_role", {{"team_id", team}, {"member_id", first["member_id"]}, {"new_role", 999}}), 1);
	LetTimePass(1); // who leads now lets the others in
	EXPECT_EQ(Count(careful), 4u);
	EXPECT_EQ(Try(careful, "leave", {{"team_id", team}}), 1);
	EXPECT_EQ(Try(careful, "get_team_info", {{"team_id", team}}), 0); // without players it is over
}

// Neighbours' teams answer requests when their people are awake, so the hour of the day decides.
// One player asks two teams and must end up in the first that answers; the other waits for the
// late one.
TEST_F(TeamsServerTest, NeighboursLetInWhoAsks) {
	Guest early = Come("a", 60), late = Come("b", 60);
	// It is noon on the clock of this machine, whatever the time may be.
	time_t now = time(nullptr);
	tm local = *localtime(&now);
	// Goes to noon of the next day: at 15:30 it is 36 - 15.5 = 20.5 hours. From there the times
	// below are 12:12, 23:12 and 0:12.
	LetTimePass(36 - local.tm_hour - local.tm_min / 60.0);
	EXPECT_EQ(Try(early, "join", {{"team_id", 7}, {"level", 60}}), 1);
	EXPECT_EQ(Try(early, "join", {{"team_id", 8}, {"level", 60}}), 1);
	EXPECT_EQ(Try(late, "join", {{"team_id", 8}, {"level", 60}}), 1);
	EXPECT_EQ(Ask(early, "list_request_me")["data"]["list_request"].size(), 2u);
	// Asking isn't joining: both requests are open and he has no crew yet.
	EXPECT_EQ(Crew(early), "");
	LetTimePass(0.2);
	EXPECT_EQ(Ask(early, "get_my_team")["data"]["team_info"]["name"], "Key Jugglers");
	EXPECT_EQ(Ask(early, "list_request_me")["data"]["list_request"].size(), 0u); // he needs no other any more
	LetTimePass(11);
	// At 23:12 the team still hasn't answered; an hour later, past midnight, it has.
	EXPECT_EQ(Crew(late), "");
	LetTimePass(1);
	EXPECT_EQ(Ask(late, "get_my_team")["data"]["team_info"]["name"], "Nightcaps");
}
