#include "game/Game.h"
#include "engine/App.h"
#include "engine/Painter.h"
#include "engine/Scenes.h"
#include "game/Features.h"
#include "game/data/DataManager.h"

bool Game::Open(bool window) {
	RegisterFeatures();
	if (!App::Open({.title = "Pebble Bay", .folder = "pebble-bay", .window = window})) return false;
	DataManager::Get().ReloadAll(); // a test may open the game several times, each time with another save
	DataManager::Get().download.LoadAll();
	for (auto atlas : {"art/ui", "art/people", "art/level", "art/map", "art/title"}) Painter::LoadAtlas(atlas);
	Scenes::Load("DownloadData");
	return true;
}
void Game::Close() { App::Close(); }
