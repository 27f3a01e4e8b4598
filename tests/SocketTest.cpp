/*
 * Plays the game against a test server and checks its socket: who of a team is online, how a bad
 * token is answered, and that a broken line is opened again. Each test waits for the map and then
 * for IsConnected, as there is no line to look at before. The second player exists only as
 * requests made with his own token and, for a while, as a socket of his own.
 */
#include <gtest/gtest.h>
#include "engine/Contains.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ServerEvents.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/SocketIO.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/teams/APITeamManager.h"
#include "tests/ScriptedPlayer.h"
#include "tests/TestServer.h"

using namespace Social;

// The game's open line to the real server.
struct SocketTest : testing::Test {
	ScriptedPlayer player;
	TestServer server;
	static bool IsConnected() { return GameSocketManager::Instance()->IsConnected(); }
	Json Login(const std::string& device) {
		return server.Ask("auth/user_login_by_device_id", Json{{"device_id", device}}.dump())["data"];
	}
};

TEST_F(SocketTest, WhoIsThereIsSeenAtOnce) {
	player.WaitForMap(1, 30);
	player.PlayUntil(IsConnected);
	int me = DataLoginUtils::SyncUserId.Get();
	Json other = Login("other");
	auto ask = [&](const std::string& path, Json body) {
		// The body is a copy, so the level can be added to each request in this one place.
		body["level"] = 30;
		return server.Ask("team/" + path, body.dump(), other["token"])["data"];
	};
	ask("create", {{"name", "Two Gulls"}, {"avatar", Json::object()}, {"type", 1}, {"description", ""}, {"require_level", 0}});
	int team = ask("get_my_team", Json::object())["team_info"]["team_id"];
	auto isOnline = [&] { // before the other one has a line of his own
		Json team = ask("get_my_team", Json::object());
		for (auto& member : team["member_info"])
			if (member["player_id"] == me) return member["is_online"] == 1;
		return false;
	};

	// He is let in while he looks at the map, and hears of it.
	bool hasAsked = false;
	APITeamManager::JoinTeam(team, TeamType::Private, [&] { hasAsked = true; });
	// The request has to be with the server before the other one can accept it.
	player.PlayUntil([&] { return hasAsked; });
	ask("accept_request", {{"team_id", team}, {"member_id", me}});
	player.PlayUntil([] { return APITeamManager::myTeamData.has_value(); });
	EXPECT_TRUE(isOnline());

	// The other one comes and goes.
	auto* line = World::Get().root.NewChild("other")->Add<SocketIO>();
	std::string address =
		APIConstants::SocketUrl() + "/socket.io/?EIO=4&transport=websocket&token=" + other["token"].get<std::string>();
	auto online = [] {
		// This counts in the game's own copy of the team, so that must have arrived first: 1 is
		// the player alone, 2 is both.
		auto& crew = APITeamManager::myTeamData->member_info;
		return std::count_if(crew.begin(), crew.end(), [](auto& member) { return member.is_online; });
	};
	line->Open([=] { return address; });
	player.PlayUntil([&] { return online() == 2; });
	line->Close();
	player.PlayUntil([&] { return online() == 1; });
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}

TEST_F(SocketTest, ADeadTokenIsRefused) {
	player.WaitForMap(1, 30);
	player.PlayUntil(IsConnected);
	std::string said;
	// hear answers on this line, so it is declared before hear and caught by reference; it holds
	// nothing until Open has returned.
	std::shared_ptr<WebSocket> line;
	auto hear = [&](const WebSocketMessage& message) {
		if (!message.isText) said = message.bytes;
		if (!message.isText || !message.bytes.starts_with('0')) return;
		// The server opens with a text packet that starts with 0, and the answer is a Socket.IO
		// connect packet, type 0. Type 4, expected below, is a connect error.
		auto hello = Json::to_msgpack({{"type", 0}, {"nsp", "/"}});
		line->Send({{hello.begin(), hello.end()}, false});
	};
	line = WebSocket::Open(APIConstants::SocketUrl() + "/socket.io/?EIO=4&transport=websocket&token=nobody's", hear, [] {});
	player.PlayUntil([&] { return !said.empty(); });
	EXPECT_EQ(Json::from_msgpack(said)["type"], 4);
}

TEST_F(SocketTest, ItIsConnectedAnewWhateverHappens) {
	player.WaitForMap(1, 30);
	player.PlayUntil(IsConnected);
	auto* socket = GameSocketManager::Instance()->Get<SocketIO>();
	auto comesBack = [&] {
		// The loss has to be seen first, or the old connection would pass for the new one.
		player.PlayUntil([&] { return !socket->IsConnected(); });
		player.PlayUntil([&] { return socket->IsConnected(); });
	};
	server.Ask("test/socket", "{}");
	comesBack();
	// No MessagePack; a number in place of a packet; nested too deep; too large.
	std::string deep(1200, 'k'), large(1'400'000, 'A'); // "kZGR" and so on: 0x91, a list in a list
	// 1200 characters are 300 groups of three bytes, so 900 lists one in another. The large frame
	// comes to 1,050,000 bytes.
	for (size_t i = 0; i < deep.size(); i += 4) deep.replace(i, 4, "kZGR");
	// All four must be of one type for the list, hence c_str beside the literals.
	for (std::string frame : {"wQ==", "BQ==", deep.c_str(), large.c_str()}) {
		server.Ask("test/socket", Json{{"frame", frame}}.dump());
		comesBack();
	}
	// What the broken frames have logged must not count in the check at the end.
	Log::ClearErrors();

	player.PlayUntil([frames = 0]() mutable { return ++frames > 300; }); // all that it has asked since is answered

	std::string token = DataLoginUtils::SyncToken.Get(); // of another login meanwhile
	DataLoginUtils::SyncToken.Set("nobody's");
	server.Ask("test/socket", "{}");
	player.PlayUntil([&] { return !socket->IsConnected(); });
	player.Wait(20);
	// With a wrong token it has to stay away all this time; it returns after the token is put back
	// and a new login.
	EXPECT_FALSE(socket->IsConnected());
	DataLoginUtils::SyncToken.Set(token);
	APIServerManager::Instance()->DoLogin();
	player.PlayUntil([&] { return socket->IsConnected(); });
	EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
}
