#include "engine/App.h"
#include "engine/World.h"
#include "game/Game.h"

int main() {
	World world;
	if (!Game::Open(true)) return 1;
	App::Run();
	Game::Close();
}
