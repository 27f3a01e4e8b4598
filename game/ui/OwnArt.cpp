#include "game/ui/OwnArt.h"
#include <map>
#include "engine/Painter.h"

static std::map<std::string, int> users;

void OwnArt::Created() {
	if (!users[atlas]++) Painter::LoadAtlas(atlas);
}
void OwnArt::Destroyed() {
	if (!--users[atlas]) Painter::UnloadAtlas(atlas);
}
