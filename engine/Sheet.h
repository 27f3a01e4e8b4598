#pragma once
#include <functional>
#include <future>
#include "engine/Atlas.h"

struct SDL_Texture;
struct Sheet;

struct Sprite {
	const SpriteData* data = nullptr;
	Sheet* sheet = nullptr;
	std::vector<const Sprite*> smaller; // copies for drawing it small, the narrowest first
};

// Pictures that lie together on one texture: a loaded atlas, or a single picture that came from outside.
struct Sheet {
	using Pixels = std::vector<uint8_t>; // RGBA; empty if they can't be read
	std::string path;
	AtlasData data;
	std::vector<Sprite> sprites;
	std::function<Pixels()> readPixels;
	std::future<Pixels> pixels; // read ahead, until they are on the texture

	SDL_Texture* texture = nullptr; // the painter's
	float width = 0, height = 0;    // of the texture, which may be larger than the sheet

	static std::vector<std::unique_ptr<Sheet>>& All(); // in the order of their loading
};
