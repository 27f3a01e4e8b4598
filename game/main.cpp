#include "engine/App.h"
#include "engine/World.h"
#include "game/Game.h"
#include "game/boot/DownloadData.h"
#include "game/net/APIConstants.h"
#include "game/net/CompanionServer.h"
#include "game/services/AllAdsManager.h"
#include "game/services/PracticeFilms.h"

// ./play --test: with a save of its own, and a server that calls whoever plays a tester.
static bool isTest = false;

static std::unique_ptr<CompanionServer> server;
static void StartServer() {
	if (!APIConstants::API_URL.empty()) return; // the player has named another
	server = std::make_unique<CompanionServer>(App::DataFolder() + "server.db", isTest);
	APIConstants::API_URL = server->Url();
}

int main(int count, char** arguments) {
	isTest = count > 1 && std::string_view(arguments[1]) == "--test";
	World world;
	AllAdsManager::newService = PracticeFilms::Make;
	DownloadData::steps.Add(46, StartServer); // just before the login
	if (!Game::Open(true, isTest ? "pebble-bay-test" : "pebble-bay")) return 1;
	App::Run();
	Game::Close();
}
