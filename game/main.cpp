#include "engine/App.h"
#include "engine/World.h"
#include "game/Game.h"
#include "game/boot/DownloadData.h"
#include "game/net/APIConstants.h"
#include "game/net/CompanionServer.h"

static std::unique_ptr<CompanionServer> server;
static void StartServer() {
	if (!APIConstants::API_URL.empty()) return; // the player has named another
	server = std::make_unique<CompanionServer>(App::DataFolder() + "server.db");
	APIConstants::API_URL = server->Url();
}

int main() {
	World world;
	DownloadData::steps.Add(46, StartServer); // just before the login
	if (!Game::Open(true)) return 1;
	App::Run();
	Game::Close();
}
