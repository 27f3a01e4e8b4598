#pragma once
#include "engine/Atlas.h"
#include "tools/bake/Picture.h"
#include "tools/bake/Step.h"

struct DrawnSprite {
	SpriteData data; // its place and size on the sheet are found out here
	Picture picture;
};

// Lays the pictures side by side and writes them as an atlas of that path, "art/ui".
void WriteSheet(const std::string& path, std::vector<DrawnSprite> sprites, Output& output);
