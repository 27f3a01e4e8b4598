/*
 * Checks how the game logs in, stays logged in and copes with servers that are slow, broken or
 * absent. A scripted player runs the game against a local test server, whose next answers to a
 * path can be planned. PlayUntil lets the game run until a condition holds, so waiting is measured
 * in the game's realTime. Saved data outlives Restart while the login doesn't, and several tests
 * build on that. The last ones go below the login, to single requests, the settings and the
 * reading of answers.
 */
#include <gtest/gtest.h>
#include <sqlite3.h>
#include "engine/App.h"
#include "engine/Files.h"
#include "game/base/TimeUtils.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/PlayerRequests.h"
#include "game/player/GameUtils.h"
#include "tests/HttpServer.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

static const std::string Login = "auth/user_login_by_device_id";

struct LoginTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	void LogIn() { player.PlayUntil(APIServerManager::IsLoggedIn); }
};

TEST_F(LoginTest, WhoStartsTheGameIsAGuest) {
	LogIn();
	EXPECT_EQ(DataLoginUtils::SyncFullName.Get(), "Guest 1001");
	EXPECT_TRUE(TimeUtils::HasServerTime());
	std::string device = DataLoginUtils::SyncDeviceId.Get();
	EXPECT_EQ(device.size(), 43u);

	player.Restart();
	EXPECT_FALSE(APIServerManager::IsLoggedIn());
	LogIn();
	// The saved device leads back to the same account.
	EXPECT_EQ(DataLoginUtils::SyncUserId.Get(), 1001);
	EXPECT_EQ(DataLoginUtils::SyncDeviceId.Get(), device);
	EXPECT_TRUE(Log::Errors().empty());
}

TEST_F(LoginTest, OneThatFailsComesAgain) {
	// Each failed try waits longer: 5, 7, then 10 seconds. An answer that claims success without a
	// usable token and user id is a failure too. The first demand for a new device is followed at
	// once, a second one in a row has to wait.
	struct {
		std::vector<const char*> answers; // of the server, before it behaves
		double atLeast;                   // seconds until the player is logged in
		bool newDevice;
	} cases[] = {
		{{R"({"drop": "request"})", R"({"drop": "answer"})", R"({"answer": "?"})"}, 5 + 7 + 10, false},
		{{R"({"answer": {"success": 1, "data": {"user_id": 5}}})"}, 5, false},
		{{R"({"answer": {"success": 1, "data": {"token": "a"}}})"}, 5, false},
		{{R"({"answer": {"success": 1, "data": {"user_id": "a", "token": "a"}}})"}, 5, false},
		{{R"({"answer": {"success": 0, "data": {"need_create_new_device": 1}}})"}, 0, true},
		{{R"({"answer": {"success": 0, "data": {"need_create_new_device": 1}}})",
			 R"({"answer": {"success": 0, "data": {"need_create_new_device": 1}}})"},
			5, true},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.answers[0]);
		// Must be done before the answers are planned, or this login would use them up.
		LogIn();
		std::string device = DataLoginUtils::SyncDeviceId.Get();
		for (auto answer : c.answers) server.Plan(Login, answer);
		player.Restart();
		LogIn();
		// For the first case 1 + 5 + 7 + 10 = 23 seconds.
		EXPECT_GT(World::Get().realTime, 1 + c.atLeast);
		EXPECT_EQ(DataLoginUtils::SyncDeviceId.Get() != device, c.newDevice);
	}
	EXPECT_TRUE(Log::Errors().empty());
}

TEST_F(LoginTest, AServerInTroubleRefusesNobody) {
	LogIn();
	sqlite3* database = nullptr;
	sqlite3_open((server.folder.path + "/server.db").c_str(), &database);
	// ASSERT_EQ leaves only this lambda, not the test.
	auto change = [&](const char* sql) { ASSERT_EQ(sqlite3_exec(database, sql, nullptr, nullptr, nullptr), SQLITE_OK); };
	// Without its table the server can't look up the device, and the login fails on its side.
	change("ALTER TABLE devices RENAME TO away");
	player.Restart();
	player.WaitForMap();
	// Time for a login to be tried and to fail.
	player.PlayUntil([] { return World::Get().realTime > 4; });
	EXPECT_FALSE(APIServerManager::IsLoggedIn());
	change("ALTER TABLE away RENAME TO devices");
	LogIn();
	sqlite3_close(database);
}

TEST_F(LoginTest, ADeadTokenLogsInAgain) {
	LogIn();
	std::string token = DataLoginUtils::SyncToken.Get();
	bool answered = false;
	// Returns once there was an answer, even one that refuses; a null result leaves answered false
	// and the game plays on.
	auto ask = [&](const std::string& oldToken) {
		answered = false;
		APIHandler::SendPost(
			APILog{}, [&](const APIResultBase* result) { answered = result; }, oldToken);
		player.PlayUntil([&] { return answered; });
	};
	ask("the token of somebody who has left"); // says nothing about this player
	EXPECT_TRUE(APIServerManager::IsLoggedIn());

	// Code 4 says that the token is no longer valid, which ends the login.
	server.Plan("player/log", R"({"answer": {"success": 0, "error_code": 4}})");
	ask("");
	EXPECT_FALSE(APIServerManager::IsLoggedIn());
	LogIn();
	// A new token, but still the same player.
	EXPECT_NE(DataLoginUtils::SyncToken.Get(), token);
	EXPECT_EQ(DataLoginUtils::SyncUserId.Get(), 1001);

	// A server that refuses every token isn't asked without end.
	for (int i = 0; i < 3; ++i) server.Plan("player/set_client_data_force", R"({"answer": {"success": 0, "error_code": 4}})");
	double before = World::Get().realTime;
	// Makes the game send the request planned above; the value falls back to 0 when the server has
	// taken it. Three refusals must cost at least the first two waits, 5 + 7 seconds.
	DataLoginUtils::SyncForceLastDeviceId.Set(1);
	player.PlayUntil([] { return !DataLoginUtils::SyncForceLastDeviceId.Get(); });
	EXPECT_GT(World::Get().realTime - before, 5 + 7);
}

TEST_F(LoginTest, TheCountryIsAskedForUntilItIsKnown) {
	// The order matters, since the country is saved over restarts. Two useless answers leave the
	// default, the third is taken, and the fourth comes too late to change it.
	struct {
		const char *answer, *country, *code;
	} starts[] = {
		{R"({"status": "fail", "country": "Norway"})", "United States", "US"},
		{R"({"success": 1, "data": {"status": "success", "country": "Norway"}})", "United States", "US"},
		{R"({"status": "success", "country": "Norway", "countryCode": "NO", "city": "Oslo"})", "Norway", "NO"},
		{R"({"status": "success", "country": "Chile", "countryCode": "CL"})", "Norway", "NO"},
	};
	LogIn();
	for (auto& start : starts) {
		SCOPED_TRACE(start.answer);
		server.Plan("player/country", std::string(R"({"answer": )") + start.answer + "}");
		player.Restart();
		LogIn();
		// The country is asked for apart from the login, so it gets two seconds more.
		player.PlayUntil([at = World::Get().realTime] { return World::Get().realTime > at + 2; });
		EXPECT_EQ(DataLoginUtils::PlayerCountry.Get(), start.country);
		EXPECT_EQ(DataLoginUtils::PlayerCountryCode.Get(), start.code);
	}
	EXPECT_EQ(DataLoginUtils::PlayerCity.Get(), "Oslo");
}

TEST_F(LoginTest, WithoutAServerTheGameGoesOn) {
	server.Stop();
	player.WaitForMap();
	player.Wait(100);
	EXPECT_FALSE(APIServerManager::IsLoggedIn());
	// Being offline is no error worth the log.
	EXPECT_TRUE(Log::Errors().empty());
	server.Start();
	LogIn();
}

TEST(LoginWithoutPython, TheGameGoesOn) {
	for (auto python : {"/nowhere/python3", "/bin/false"}) { // none, and one that lacks a package
		SCOPED_TRACE(python);
		ScriptedPlayer player;
		player.WaitForMap();
		// The variable is shared by all servers, so it is put back as soon as this one is built.
		auto usual = std::exchange(CompanionServer::python, python);
		CompanionServer server(player.device.path + "/server.db");
		CompanionServer::python = usual;
		APIConstants::API_URL = server.Url();
		// The address is set only after the game has started, so the login has to be called by
		// hand.
		APIServerManager::Instance()->DoLogin();
		player.Wait(100);
		EXPECT_FALSE(APIServerManager::IsLoggedIn());
		EXPECT_TRUE(Log::Errors().empty());
	}
	// It would otherwise stay set for the tests that follow.
	APIConstants::API_URL.clear();
}

TEST_F(LoginTest, WhoMayAskBeforeTheLogin) {
	// Keeps the login open for as long as this test needs.
	server.Plan(Login, R"({"delay": 60})");
	player.Wait(2);
	std::string heard;
	// Generic because the two requests have different result types. A null result adds the code of
	// the failure.
	auto hear = [&](auto* result) { heard += result ? "answer" : std::to_string(APIHandler::failure.code) + " "; };
	APIHandler::SendPost(APILog{}, hear);
	// Refused on the spot, with no frame in between; the other request may go out without a login.
	EXPECT_EQ(heard, "1996 ");
	APIHandler::SendPost(APITesterDevice{}, hear);
	player.PlayUntil([&] { return heard == "1996 answer"; });
}

TEST_F(LoginTest, OddServerSettingsAreIgnored) {
	player.Wait(2);
	// Holds the address, the first wait and the number of errors that each setting leaves. A
	// closing slash is dropped. Plain http is accepted for this machine alone, judged by the real
	// host: a local address before an @ or at the start of a longer name doesn't count. What is
	// refused falls back to its default, here 5 seconds for the wait.
	struct {
		const char *settings, *url;
		float delay;
		size_t errors;
	} cases[] = {
		{R"({"api_url": "https://example.org/", "api_retry_time": [2, 3], "api_new": "?"})", "https://example.org", 2, 0},
		{R"({"api_url": 5)", "https://example.org", 2, 1}, // the last good ones hold
		{R"({"api_url": "http://example.org", "api_retry_time": [0.5]})", "", 5, 2},
		{R"({"api_socket_url": "http://example.org", "api_translate": "http://example.org/{text}"})", "", 5, 2},
		{R"({"api_url": "http://127.0.0.1:80@example.org"})", "", 5, 1},
		{R"({"api_url": "http://127.0.0.1.example.org"})", "", 5, 1},
		{R"({"api_url": "http://localhost:8010", "api_schedule_time": 0})", "http://localhost:8010", 5, 1},
		{"{}", "", 5, 0},
	};
	for (auto& c : cases) {
		SCOPED_TRACE(c.settings);
		Log::ClearErrors();
		// The second case lacks a bracket, so the whole file is unreadable and the values of the
		// case before stay. It must keep its place.
		Files::Write(App::DataFolder() + "remote_config.json", std::string(R"({"api_config_LIVE": )") + c.settings + "}");
		APIConstants::InitAPIServerCfg();
		EXPECT_EQ(APIConstants::API_URL, c.url);
		EXPECT_EQ(APIConstants::RetryDelay(0), c.delay);
		EXPECT_EQ(Log::Errors().size(), c.errors);
	}
}

// What only a broken server, or none of ours, sends: a hotel's Wi-Fi page is enough.
TEST_F(LoginTest, WhatCountsAsAnAnswer) {
	LogIn();
	// Success gives the number t, 0 if the data has none. Readable JSON without success is a
	// refusal. A wrong type, text that isn't JSON, very deep nesting or 9 MB give code 0, while an
	// empty body or another status gives the HTTP status. The redirect isn't followed.
	struct {
		std::string answer, heard;
	} cases[] = {
		{HttpServer::Answer(R"({"success": 1, "data": {"t": 1}})"), "1"},
		{HttpServer::Answer(R"({"success": 1, "data": []})"), "0"},
		{HttpServer::Answer(R"({"success": 1, "data": null, "new": true})"), "0"},
		{HttpServer::Answer("{}"), "refused"},
		{HttpServer::Answer("<html>Welcome</html>"), "failed 0"},
		{HttpServer::Answer("[]"), "failed 0"},
		{HttpServer::Answer(R"({"success": "yes"})"), "failed 0"},
		{HttpServer::Answer(R"({"success": 1, "data": {"t": "1"}})"), "failed 0"},
		{HttpServer::Answer(R"({"data": )" + std::string(100'000, '[')), "failed 0"},
		{HttpServer::Answer(std::string(9'000'000, ' ')), "failed 0"},
		{HttpServer::Answer(""), "failed 200"},
		{HttpServer::Answer("{}", "500 Internal Server Error"), "failed 500"},
		{HttpServer::Answer("", "302 Found", "Location: /other\r\n"), "failed 302"},
		{"nonsense", "failed 0"},
	};
	std::string answer;
	HttpServer other([&](auto&) { return answer; });
	// Only after the login, which needs the real test server.
	APIConstants::API_URL = other.Url("");
	for (auto& c : cases) {
		// Keeps the huge answers out of the trace.
		SCOPED_TRACE(c.answer.substr(0, 200));
		answer = c.answer;
		std::string heard;
		APIHandler::SendPost(APITesterDevice{}, [&](const APITesterDeviceResult* result) {
			auto& [code, why] = APIHandler::failure;
			// A null result means failure; the word "failed" appears only if a reason was given as
			// well.
			heard = IsSuccess(result) ? std::to_string(result->t)
				: result              ? "refused"
									  : (why.empty() ? "" : "failed ") + std::to_string(code);
		});
		player.PlayUntil([&] { return !heard.empty(); });
		EXPECT_EQ(heard, c.heard);
	}
	EXPECT_TRUE(Log::Errors().empty());
}
