#include "game/Game.h"
#include "engine/App.h"
#include "engine/Painter.h"
#include "engine/Scenes.h"
#include "engine/World.h"
#include "game/Features.h"
#include "game/data/DataManager.h"

bool Game::Open(bool window, const std::string& folder) {
	RegisterFeatures();
	for (auto atlas : {"art/ui", "art/title", "art/people", "art/map", "art/level", "art/shop", "art/minigames", "art/quests",
			 "art/players", "art/faces", "art/social", "art/emblems"})
		Painter::LoadAtlas(atlas);
	if (window) Painter::ReadAhead();
	if (!App::Open({.title = "Pebble Bay", .folder = folder, .window = window})) return false;
	DataManager::Get().ReloadAll(); // a test may open the game several times, each time with another save
	DataManager::Get().download.LoadAll();
	auto first = Scenes::Load("DownloadData");
	while (!first->done && !first->failed) World::Get().Step(0); // the window shows it from its first picture on
	return true;
}
void Game::Close() { App::Close(); }
