// What bake writes about a sheet of pictures: where each sprite lies.
#pragma once
#include "engine/Fields.h"

// Everything is in the sheet's pixels, of which `scale` make one unit of the game.
struct SpriteData {
	std::string name;
	int x = 0, y = 0, w = 0, h = 0;
	std::vector<float> out{0, 0, 0, 0}; // how far the picture reaches beyond its object's rectangle: left, top, right, bottom
	float slice = 0;                    // corner size of a nine-slice picture; 0: it is stretched as a whole
	float left = 0, top = 0;            // its place in the drawing it was cut from (pieces of people)
	float scale = 1;
	FIELDS(name, x, y, w, h, out, slice, left, top, scale)
};

// <atlas>.json; the pixels (RGBA, 4 bytes each, not premultiplied) lie beside it in <atlas>.pixels, packed by zstd. A large atlas goes on
// in <atlas>-2.json and so on, so that no frame has to put too much onto the graphics card.
struct AtlasData {
	int width = 0, height = 0;
	std::vector<SpriteData> sprites;
	int pages = 1; // of the whole atlas; only the first one says it
	FIELDS(width, height, sprites, pages)
};
inline std::string PageOfAtlas(const std::string& atlas, int page) {
	return page == 1 ? atlas : atlas + "-" + std::to_string(page);
}
