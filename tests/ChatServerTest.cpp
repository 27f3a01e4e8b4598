/*
 * Sends requests to a test server and checks what it makes of a team's talk: who may write, who
 * may ask and help, and what the neighbours say by themselves. Come() logs a player in under a
 * device name and puts him in a team; the token it returns stands for him from then on.
 * LetTimePass() moves the server's clock, so that days go by within a test. Numbers up to 1000
 * belong to neighbours, and the first player to log in is 1001, on which several tests rely.
 * ChatContentTest needs no server and reads the content files.
 */
#include <gtest/gtest.h>
#include "engine/Files.h"
#include "engine/Json.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/players/WordFilterManager.h"
#include "tests/TestServer.h"

// What the server makes of a team's talk.
struct ChatServerTest : testing::Test {
	TestServer server;

	std::string Come(const std::string& name, int team = 1) {
		Json login = server.Ask("auth/user_login_by_device_id", Json{{"device_id", name}}.dump())["data"];
		server.Ask("team/join", Json{{"team_id", team}, {"level", 200}}.dump(), login["token"]);
		return login["token"];
	}
	Json Ask(const std::string& token, const std::string& path, const Json& body = Json::object()) {
		return server.Ask("chat/" + path, body.dump(), token);
	}
	Json Talk(const std::string& token) { return Ask(token, "chat_get_current_message")["data"]["msg_list"]; }
	void LetTimePass(int seconds) { server.Ask("test/clock", Json{{"seconds", seconds}}.dump()); }
	int RequestOf(const std::string& token, int player) {
		// A later entry overwrites an earlier one, so the last request in the talk wins; 0 means
		// that there is none.
		int request = 0;
		Json talk = Talk(token);
		for (auto& entry : talk)
			if (entry["request_type"] == 0 && entry["user_id"] == player) request = entry["request_id"];
		return request;
	}
};

// Two look in each day, at the same moment, and the server is started anew in between.
TEST_F(ChatServerTest, EachSceneIsPlayedOnceAndWhole) {
	Json people = ParseJson(*Files::Read("tools/server/neighbours.json"), "neighbours");
	Json rows = ParseJson(*Files::Read("tools/server/talk.json"), "talk");
	// The pointers lead into rows, which must stay as it is while they are in use.
	std::map<std::string, const Json*> begins; // scenes by their first line
	std::map<std::string, std::string> english;
	for (auto& row : rows)
		for (auto& line : row["lines"]) {
			english[line["de"]] = line["en"];
			if (row["what"] == "scene") begins[row["lines"][0]["en"]] = &row["lines"];
		}
	for (int team = 1; team <= 10; ++team) {
		SCOPED_TRACE("team " + std::to_string(team));
		std::string players[]{Come("a" + std::to_string(team), team), Come("b" + std::to_string(team), team)};
		LetTimePass(86400); // some teams let in who asks at midnight
		// The request number is the key, so what both players see, or see again the next day, is
		// kept once and in order.
		std::map<int, Json> said;
		for (int day = 0; day < 8; ++day) {
			for (auto& token : players) {
				Json talk = Talk(token);
				for (auto& entry : talk)
					if (entry["request_type"] == -1) said[entry["request_id"]] = entry;
			}
			LetTimePass(86400);
			if (team == 1 && day == 4) server.Stop(), server.Start();
		}
		std::map<std::string, int> played;
		for (auto entry = said.begin(); entry != said.end(); ++entry) {
			auto inEnglish = [&](const Json& message) {
				auto found = english.find(message["msg"]); // one of them comes from abroad
				return found == english.end() ? message["msg"].get<std::string>() : found->second;
			};
			auto scene = begins.find(inEnglish(entry->second));
			if (scene == begins.end()) continue;
			++played[scene->first];
			// From its first line on, a scene has to follow line by line, with no other words in
			// between.
			for (size_t line = 0; line < scene->second->size(); ++line, ++entry) {
				if (entry == said.end()) break; // they were still talking when the players looked last
				EXPECT_EQ(inEnglish(entry->second), (*scene->second)[line]["en"]);
				// Who speaks is awake.
				const Json& person = people[entry->second["user_id"].get<int>() - 1];
				DateTime time;
				DateTimeUtils::TryParseExact(entry->second["time_request"], time);
				int hour = TimeUtils::ToLocal(time).Split().hour, from = person["hours"][0], to = person["hours"][1];
				// Hours may run past midnight. From 20 to 4, the hours 23 and 2 pass and 12
				// doesn't; from 7 to 22, both bounds must hold.
				EXPECT_TRUE(from < to ? hour >= from && hour < to : hour >= from || hour < to)
					<< person["name"] << " at " << hour;
				EXPECT_EQ(person["team"], team);
			}
			// The inner loop has already gone past the scene, and the outer one steps on too.
			// Without this step back, the first line of a scene that follows directly would be
			// skipped.
			--entry;
		}
		EXPECT_EQ(played.size(), 7u);
	}
}

TEST_F(ChatServerTest, WhoMayHelp) {
	std::string asker = Come("a");
	EXPECT_EQ(Ask(asker, "chat_send_request_heart")["success"], 1);
	EXPECT_EQ(Ask(asker, "chat_send_request_heart")["success"], 0); // not so soon again
	int request = RequestOf(asker, 1001);
	// The request is captured by reference, so once it is read anew below, the same call asks
	// about the new one.
	auto help = [&](const std::string& token) { return Ask(token, "chat_accept_request_heart", {{"request_id", request}}); };
	EXPECT_EQ(help(asker)["success"], 0);
	Json fromElsewhere = help(Come("elsewhere", 2));
	EXPECT_EQ(fromElsewhere["success"], 0);
	EXPECT_FALSE(fromElsewhere["data"].contains("user_id")); // nor does he hear who asks there
	std::string first = Come("b1");
	// b1 logs in a second time here and is still the player whose token is in first. Five helpers
	// fill the request, and b6 comes too late.
	for (auto name : {"b1", "b2", "b3", "b4", "b5"}) EXPECT_EQ(help(Come(name))["success"], 1) << name;
	Json late = help(Come("b6"));
	EXPECT_EQ(late["success"], 0);
	EXPECT_EQ(late["data"]["msg"], "Social/help_full");

	LetTimePass(4 * 3600);
	EXPECT_EQ(Ask(asker, "chat_send_request_heart")["success"], 1);
	EXPECT_EQ(help(first)["success"], 1); // his answer got lost, and that request is gone
	// It is the same old request, but b6 hasn't helped there, so he gets no second yes.
	EXPECT_EQ(help(Come("b6"))["data"]["msg"], "Social/help_over");
	request = RequestOf(asker, 1001);
	LetTimePass(8 * 3600);
	EXPECT_EQ(help(first)["data"]["msg"], "Social/help_over");
	// Five came from b1 to b5 for the first request, the others for the second.
	EXPECT_EQ(server.Ask("player/get_gift", "{}", asker)["data"]["list_gift"].size(), 8u); // three more from neighbours
	Json gift{{"gift_id", 1}};
	EXPECT_EQ(server.Ask("player/claim_gift", gift.dump(), first)["success"], 0); // it isn't his
	// Asking twice gets a yes twice, so whoever lost the first answer can simply ask again.
	for (int i = 0; i < 2; ++i) EXPECT_EQ(server.Ask("player/claim_gift", gift.dump(), asker)["success"], 1);
}

// Neighbours get up for a heart, and then they aren't said to have been away.
TEST_F(ChatServerTest, WhoHelpsIsSeen) {
	std::string asker = Come("a");
	int helps = 0;
	for (int hour = 0; hour < 24; hour += 4) {
		Ask(asker, "chat_send_request_heart");
		LetTimePass(4 * 3600);
		// The talk is fetched before the members, so last_online is no older than the help it is
		// compared with.
		Json talk = Talk(asker), members = server.Ask("team/get_my_team", "{}", asker)["data"]["member_info"];
		for (auto& entry : talk)
			for (auto& member : members) {
				if (entry["request_type"] != 3 || entry["user_id"] != member["player_id"]) continue;
				DateTime helped, seen;
				DateTimeUtils::TryParseExact(entry["time_request"], helped);
				DateTimeUtils::TryParseExact(member["last_online"], seen);
				// A minute is allowed: whoever helped at 12:00:30 must have been seen after
				// 11:59:30.
				EXPECT_GT(seen + 60, helped) << member["player_id"];
				++helps;
			}
	}
	// If nobody helped, nothing would be compared above and the test would pass without having
	// checked a thing.
	EXPECT_GT(helps, 0);
}

// Nobody has looked at the new boat for three days.
TEST_F(ChatServerTest, OnlyWhoIsAboardTalksAndGives) {
	std::string leader = server.Ask("auth/user_login_by_device_id", R"({"device_id": "a"})")["data"]["token"];
	auto create = R"({"name": "Two Gulls", "avatar": {}, "type": 0, "description": "", "require_level": 0})";
	EXPECT_EQ(server.Ask("team/create", create, leader)["success"], 1);
	EXPECT_EQ(Ask(leader, "chat_send_request_heart")["success"], 1);
	LetTimePass(3 * 86400);
	std::set<int> aboard;
	std::string first;
	Json talk = Talk(leader);
	for (auto& entry : talk) {
		int who = entry["user_id"];
		if (entry["request_type"] == 5) aboard.insert(who);
		// The entries stand in order, so a neighbour's arrival has to come before his first word
		// or gift.
		EXPECT_TRUE(who > 1000 || aboard.contains(who)) << entry;
		if (entry["request_type"] == -1 && first.empty()) first = entry["msg"];
	}
	EXPECT_GT(aboard.size(), 3u);
	Json rows = ParseJson(*Files::Read("tools/server/talk.json"), "talk");
	auto arrival = std::ranges::find_if(rows, [](auto& row) { return row["what"] == "arrival" && row["team"] == 0; });
	EXPECT_TRUE(first == (*arrival)["lines"][0]["en"] || first == (*arrival)["lines"][0]["de"]) << first;
}

TEST_F(ChatServerTest, OnlyWordsAreTaken) {
	std::string token = Come("a");
	struct {
		Json body;
		int success;
	} const cases[]{
		{{{"msg", std::string(299, 'x')}}, 1},
		{{{"msg", std::string(300, 'x')}}, 0},
		{{{"msg", "  "}}, 0},
		{{{"msg", 5}}, 0},
		{Json::object(), 0},
		{{{"msg", "Hello"}, {"request_type", 0}}, 0},
		{{{"msg", "Hello"}, {"request_type", -1}, {"user_id", 5}, {"name", 2}}, 1},
	};
	// 299 letters pass and 300 don't. The number 5 as a message is refused too, and so is a
	// request type of 0 on this path.
	for (auto& c : cases)
		EXPECT_EQ(Ask(token, "chat_message_to_topic", c.body)["success"], c.success) << c.body.dump().substr(0, 60);
	EXPECT_EQ(server.Ask("chat/chat_message_to_topic", R"({"msg": "half \ud83d"})", token)["success"], 0); // nobody could read it
	EXPECT_EQ(Talk(token).back()["user_id"], 1001); // whoever the request names

	int taken = 0;
	for (int i = 0; i < 30; ++i) taken += Ask(token, "chat_message_to_topic", {{"msg", "Hello"}})["success"].get<int>();
	// Of thirty messages sent at once, 11 to 19 may get through, and a minute later the next one
	// is taken again.
	EXPECT_LT(taken, 20); // nobody types so fast
	EXPECT_GT(taken, 10);
	LetTimePass(60);
	EXPECT_EQ(Ask(token, "chat_message_to_topic", {{"msg", "Hello"}})["success"], 1);

	auto translated = [&](const std::string& text) {
		return server.Ask("get_translate_text", Json{{"text", text}, {"to_language", "EN"}}.dump(), token);
	};
	EXPECT_EQ(translated("Ebbe.")["data"]["text"], "Low tide.");
	EXPECT_EQ(translated("Hello")["success"], 0);

	// This spoils the copy in the server's own folder, not the file under tools/server.
	Files::Write(server.folder.path + "/talk.json", "[{"); // the neighbours are silent, all else works
	LetTimePass(86400);
	EXPECT_EQ(Ask(token, "chat_message_to_topic", {{"msg", "Anybody here?"}})["success"], 1);
}

TEST(ChatContentTest, NeighboursWriteWhatEverybodyMay) {
	WordFilterManager::Init();
	Json rows = ParseJson(*Files::Read("tools/server/talk.json"), "talk");
	for (auto& row : rows)
		for (auto& line : row["lines"])
			for (auto language : {"en", "de"}) {
				std::string text = line.value(language, "");
				EXPECT_EQ(WordFilterManager::Replace(text), text);
				// size() counts bytes, so an umlaut takes two of the 120. A language that is
				// missing gives an empty text and fails here.
				EXPECT_TRUE(!text.empty() && text.size() <= 120) << text;
			}
	Json chat = ParseJson(*Files::Read("content/game_config/table_chat.json"), "chat");
	std::set<int> ids;
	bool hasFirst = false;
	for (auto& category : chat["sticker_data"]) {
		EXPECT_LT(category["id"], 100);
		for (auto& sticker : category["items"]) {
			// insert() reports false for a number it already holds, and ids is kept over the
			// categories, so a sticker's number must be unique in the whole table.
			EXPECT_TRUE(sticker["id"] < 100 && ids.insert(sticker["id"].get<int>()).second) << sticker;
			hasFirst |= sticker["resource"] == "sticker_01";
			EXPECT_TRUE(Files::Read("content/art/chat/" + sticker["resource"].get<std::string>() + ".svg")) << sticker;
		}
	}
	EXPECT_TRUE(hasFirst);
	EXPECT_EQ(ParseJson(*Files::Read("content/game_config/table_global.json"), "global")["reward_accept_heart"].size(), 1u);
}
