/*
 * Asks a running server what the game would ask and compares the answers, mostly as JSON text. A
 * login returns a token that the later questions of a player carry, and an account's id and code
 * let a save move to another device. Some tests stop the server, touch its file or its limits and
 * start it again, to see what survives. Player numbers begin at 1001 on a fresh server, which
 * several expected texts rely on.
 */
#include <filesystem>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include "engine/Files.h"
#include "tests/TestServer.h"

// Two devices, and what they ask.
struct ServerTest : testing::Test {
	TestServer server;
	Json LogIn(const std::string& device) {
		Json answer = server.Ask("auth/user_login_by_device_id", Json{{"device_id", device}}.dump());
		return answer["data"];
	}
	// Returns the whole answer, unlike LogIn and SignIn, so that a refusal can be compared with
	// Bad. The account's id travels as the username.
	Json Connect(const std::string& device, const Json& account) {
		Json body{{"device_id", device}, {"username", account["id"]}, {"access_token", account["access_token"]},
			{"fullname", account["name"]}};
		return server.Ask("auth/user_login_by_cloud_username", body.dump());
	}
	Json SignIn(const std::string& body) { return server.Ask("practice/sign_in", body)["data"]; }
	// The time of the upload differs from run to run, so it is taken out before the answer becomes
	// text. That is why Good has empty data.
	std::string Ask(const std::string& path, const std::string& body, const Json& login) {
		Json answer = server.Ask("player/" + path, body, login["token"]);
		if (answer.contains("data")) answer["data"].erase("last_time_sync");
		return answer.dump();
	}
	std::string Save(const Json& login) { return server.Ask("player/get_client_data", "{}", login["token"])["data"].dump(); }
};

static const std::string Good = R"({"success":1,"data":{}})", Bad = R"({"success":0})";

TEST_F(ServerTest, AnUploadChangesWhatItNames) {
	Json player = LogIn("a");
	// The rows build on each other. In the merge, "ch" sets fields and "del" removes them: pg goes
	// from 5 to 6, c1 disappears, and c2, which was not there, does no harm. Parts that are not
	// named, such as tips, stay as they were.
	struct {
		const char *path, *body;
		std::string answer, save;
	} cases[] = {
		{"set_client_data_force", R"({"cr_i": {"pg": 5, "c1": 7}, "tips": {"a": [1, "ü"]}})", Good,
			R"({"cr_i":{"pg":5,"c1":7},"tips":{"a":[1,"ü"]}})"},
		{"merge_client_data", R"({"cr_i": {"ch": {"pg": 6}, "del": ["c1", "c2"]}, "new": {"ch": {"x": 1}}})", Good,
			R"({"cr_i":{"pg":6},"new":{"x":1},"tips":{"a":[1,"ü"]}})"},
		{"set_client_data", R"({"new": {}})", Good, R"({"cr_i":{"pg":6},"new":{},"tips":{"a":[1,"ü"]}})"},
		// Half good is bad: nothing of it is kept.
		{"merge_client_data", R"({"cr_i": {"ch": {"pg": 9}}, "new": 5})", Bad, ""},
		{"merge_client_data", R"({"cr_i": {"ch": {"pg": 9}}, "new": {"ch": [1]}})", Bad, ""},
		{"set_client_data", R"({"cr_i": {"pg": 9}, "new": "{}"})", Bad, ""},
		{"set_client_data", R"({"cr_i": {"pg": NaN}})", Bad, ""},
		{"set_client_data", R"({"cr_i": {"pg": 1e999}})", Bad, ""},
		{"set_client_data", R"({"cr_i": {"pg": "\ud800"}})", Bad, ""},
		{"set_client_data", R"({"cr_i": {"pg": 9})", Bad, ""},
		{"set_client_data", R"(["cr_i"])", Bad, ""},
		{"set_other_data", R"({"cr_i": {"pg": 9}})", Bad, ""},
	};
	// Holds the last save that was accepted. A row with an empty save expects a refusal, after
	// which this older text must still come back.
	std::string save;
	for (auto& c : cases) {
		SCOPED_TRACE(c.body);
		EXPECT_EQ(Ask(c.path, c.body, player), c.answer);
		if (!c.save.empty()) save = c.save;
		EXPECT_EQ(Save(player), save);
	}
	EXPECT_EQ(LogIn("a")["player_data"].dump(), R"({"cr_i":{"pg":6}})");
	EXPECT_EQ(Ask("set_client_data", "{}", {{"token", "unknown"}}), R"({"success":0,"error_code":4})");
	// Brackets nested 100,000 deep could exhaust the stack of a parser that calls itself for each
	// level. The server has to answer with a refusal and live on.
	EXPECT_EQ(Ask("set_client_data", R"({"a": )" + std::string(100'000, '['), player), Bad);
	// This is valid JSON behind nine million spaces, so it is the size that gets refused and not
	// the syntax.
	EXPECT_EQ(Ask("set_client_data", std::string(9'000'000, ' ') + "{}", player), Bad);
}

TEST_F(ServerTest, EachUploadHasALaterTime) {
	Json player = LogIn("a");
	EXPECT_FALSE(player.contains("last_time_sync"));
	std::string last;
	// The times are compared as text, so they must also sort as text. The empty string comes
	// before the first one.
	for (int i = 0; i < 5; ++i) {
		std::string time = server.Ask("player/set_client_data", "{}", player["token"])["data"]["last_time_sync"];
		EXPECT_GT(time, last);
		last = time;
	}
	EXPECT_EQ(LogIn("a")["last_time_sync"], last);
}

TEST_F(ServerTest, TheLastLoginsOfADeviceStayValid) {
	std::vector<Json> logins;
	// Six logins are one more than a device may keep: the first token is refused below and the
	// second still works. The login of device b in between does not push out one of a's.
	for (int i = 0; i < 6; ++i) logins.push_back(LogIn("a"));
	EXPECT_NE(LogIn("b")["user_id"], logins[0]["user_id"]);
	EXPECT_EQ(Ask("log", "{}", logins[0]), R"({"success":0,"error_code":4})");
	EXPECT_EQ(Ask("log", "{}", logins[1]), R"({"success":1})");
}

TEST_F(ServerTest, GuestsHaveANameInTheirLanguage) {
	for (auto& [language, name] : {std::pair("de", "Gast 1001"), std::pair("en", "Guest 1002")}) {
		Json body{{"device_id", language}, {"client_info", {{"language", language}}}};
		EXPECT_EQ(server.Ask("auth/user_login_by_device_id", body.dump())["data"]["fullname"], name);
	}
}

TEST_F(ServerTest, AnAccountGoesOnElsewhere) {
	Json guest = LogIn("a"), other = LogIn("b");
	Ask("set_client_data", R"({"cr_i": {"pg": 5}})", guest);

	Json account = SignIn(R"({"name": " Ann "})");
	std::string code = account["access_token"];
	EXPECT_EQ(account["name"], "Ann");
	EXPECT_EQ(code.size(), 12u);
	for (int i = 0; i < 2; ++i) { // the first answer may have been lost
		Json first = Connect("a", account)["data"];
		EXPECT_EQ(first["user_id"], guest["user_id"]);
		EXPECT_EQ(first["fullname"], "Ann");
		EXPECT_EQ(first["is_first_login_cloud"], 1);
		EXPECT_EQ(first["need_force_push"], 1);
		// Go on with the newest login, as its token is the one used for the upload below.
		guest = first;
	}
	// The first upload settles the takeover. Until then the server repeats is_first_login_cloud
	// and need_force_push, so a lost answer can be asked for again.
	Ask("set_client_data", R"({"cr_i": {"pg": 6}})", guest);
	EXPECT_FALSE(Connect("a", account)["data"].contains("is_first_login_cloud"));

	// People type codes by hand: lower case and a space after the fourth character must lead to
	// the same account.
	std::transform(code.begin(), code.end(), code.begin(), tolower);
	Json found = SignIn(Json{{"code", code.substr(0, 4) + " " + code.substr(4)}}.dump());
	EXPECT_EQ(found, account);
	Json second = Connect("b", found)["data"];
	EXPECT_EQ(second["player_data"].dump(), R"({"cr_i":{"pg":6}})");
	EXPECT_FALSE(second.contains("need_force_push"));
	EXPECT_EQ(Ask("log", "{}", guest), R"({"success":0,"error_code":4})"); // it is in use elsewhere

	EXPECT_EQ(LogIn("b")["user_id"], other["user_id"]); // the guest waited
	EXPECT_NE(LogIn("a")["user_id"], guest["user_id"]); // this one went with the account

	Json wrong = account;
	wrong["access_token"] = "ABCDEFGHJKMN";
	EXPECT_EQ(Connect("c", wrong).dump(), Bad);
	// A refusal carries no data, so SignIn gives null for it.
	for (auto body : {R"({"name": " "})", R"({"name": 5})", R"({"code": "ABCDEFGHJKMN"})", R"({"code": null})", "{}"})
		EXPECT_TRUE(SignIn(body).is_null()) << body;
}

TEST_F(ServerTest, AnAccountOfAnotherServerIsWelcome) {
	Json account;
	{
		// The other server is gone before its account is used here, so this one knows nothing but
		// what the device sends. It sets up a new player beside the guest and asks for the save
		// with need_force_push. Afterwards the code works here too.
		TestServer another;
		account = another.Ask("practice/sign_in", R"({"name": "Ann"})")["data"];
	}
	Json guest = LogIn("a"), login = Connect("a", account)["data"];
	EXPECT_NE(login["user_id"], guest["user_id"]);
	EXPECT_EQ(login["fullname"], "Ann");
	EXPECT_EQ(login["need_force_push"], 1);
	EXPECT_FALSE(login.contains("is_first_login_cloud"));
	EXPECT_EQ(SignIn(Json{{"code", account["access_token"]}}.dump()), account);
}

TEST_F(ServerTest, KeepsWhatItHasOnAFullDisk) {
	Json player = LogIn("a");
	Ask("set_client_data", R"({"cr_i": {"pg": 5}})", player);
	server.Stop();
	rlimit before{};
	getrlimit(RLIMIT_FSIZE, &before);
	// Only the soft limit is lowered; with the hard one untouched it can be raised again below.
	rlimit little{500'000, before.rlim_max};
	setrlimit(RLIMIT_FSIZE, &little);
	server.Start();
	// The server has to be up before the limit is lifted for the test. A process keeps the limits
	// it was started with, so the server stays at 500,000 bytes.
	EXPECT_FALSE(Save(player).empty());
	setrlimit(RLIMIT_FSIZE, &before);
	// A million characters cannot fit into a file of at most 500,000 bytes. The old save must
	// remain, and the small upload after it must work again.
	EXPECT_EQ(Ask("set_client_data", R"({"cr_i": {}, "new": {"a": ")" + std::string(1'000'000, 'x') + "\"}}", player),
		"null"); // no refusal
	EXPECT_EQ(Save(player), R"({"cr_i":{"pg":5}})");
	EXPECT_EQ(Ask("set_client_data", R"({"cr_i": {"pg": 6}})", player), Good);
}

TEST_F(ServerTest, PutsADamagedFileAside) {
	LogIn("a");
	server.Stop();
	std::string file = server.folder.path + "/server.db", damaged(10'000, 'x');
	Files::Write(file, damaged);
	server.Start();
	// Device a had number 1001 before, so seeing it again for b shows that the server began with
	// an empty store.
	EXPECT_EQ(LogIn("b")["user_id"], 1001);
	EXPECT_EQ(Files::Read(file + ".damaged-1"), damaged);
}

TEST_F(ServerTest, HidesWhatIsSecret) {
	Json login = LogIn("the device's id"), account = SignIn(R"({"name": "Ann"})");
	Connect("the device's id", account);
	server.Stop();
	std::string file = Files::Read(server.folder.path + "/server.db").value();
	// Finding the name proves that the search would see plain text in this file. Without it the
	// checks for the secrets could pass for the wrong reason.
	EXPECT_NE(file.find("Ann"), file.npos);
	for (auto& secret : {std::string(login["token"]), std::string(account["access_token"]), std::string("the device's id")})
		EXPECT_EQ(file.find(secret), file.npos);
}

TEST_F(ServerTest, EverybodyMayKnowNamesAndPictures) {
	Json player = LogIn("a");
	LogIn("b");
	auto ask = [&](const std::string& ids) {
		std::string names;
		Json answer = server.Ask("player/user_info_get_list", "{\"user_ids\": " + ids + "}", player["token"]);
		for (auto& [id, profile] : answer["data"].items()) names += id + " " + profile["fullname"].get<std::string>() + ", ";
		return names;
	};
	// The ids are keys and come back in text order, hence 1001 before 3. The repeated 3 appears
	// once and the unknown 77 is left out.
	EXPECT_EQ(ask("[1002, 3, 1001, 3, 77]"), "1001 Guest 1001, 1002 Guest 1002, 3 Paola, ");
	for (auto bad : {"[]", "null", "{}", "5", R"(["3", [3], 3.5, true, 1e99, null])", "[99999999999999999999999]"})
		EXPECT_EQ(ask(bad), "") << bad;
}

TEST_F(ServerTest, OnlyRealNamesAreTaken) {
	Json player = LogIn("a");
	// Name and avatar are pieces of raw JSON, so wrong types can be sent as well. Avatars 0 and 15
	// pass while -1 and 16 fail, and a name of 16 letters is too long.
	struct {
		const char *name, *avatar;
		bool good;
	} cases[] = {{"\"Zoë 5\"", "15", true}, {"\" 一 \"", "0", true}, {"\"ABCDEFGHIJKLMNOP\"", "1", false}, {"\"  \"", "1", false},
		{"\"\"", "1", false}, {"\"a\\nb\"", "1", false}, {"\"\\ud800\"", "1", false}, {"\"😀\"", "1", false},
		{"\"<b>\"", "1", false}, {"5", "1", false}, {"null", "1", false}, {"\"Nemo\"", "16", false}, {"\"Nemo\"", "-1", false},
		{"\"Nemo\"", "\"1\"", false}, {"\"Nemo\"", "true", false}};
	for (auto& c : cases) {
		std::string body = std::string("{\"fullname\": ") + c.name + ", \"avatar_id\": " + c.avatar + "}";
		EXPECT_EQ(server.Ask("player/change_profile", body, player["token"])["success"], c.good ? 1 : 0) << body;
	}
	// The second row was the last good one. Its name is stored without the spaces, and none of the
	// refused rows has changed it.
	EXPECT_EQ(LogIn("a")["fullname"], "一");
}
