/*
 * Counts the users of each atlas by name: the first Need loads it, and the NeedNoMore that brings
 * the count to zero unloads it.
 */
#include "game/ui/OwnArt.h"
#include <map>
#include "engine/Painter.h"

static std::map<std::string, int> users;

void OwnArt::Need(const std::string& atlas) {
	if (!users[atlas]++) Painter::LoadAtlas(atlas);
}
void OwnArt::NeedNoMore(const std::string& atlas) {
	if (!--users[atlas]) Painter::UnloadAtlas(atlas);
}
void OwnArt::Created() { Need(atlas); }
void OwnArt::Destroyed() { NeedNoMore(atlas); }
