#pragma once
#include <functional>
#include <future>
#include "engine/Atlas.h"
#include "engine/Geometry.h"

struct SDL_Texture;
struct Sheet;

// What drawing needs of it at hand; the rest is in `data`.
struct Sprite {
	Vec2 at, size;                                  // on the sheet
	float left = 0, top = 0, right = 0, bottom = 0; // how far it reaches beyond its object
	float slice = 0;
	Sheet* sheet = nullptr;
	const SpriteData* data = nullptr;
	Sprite* smaller = nullptr; // the next smaller copy, for drawing it small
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
	Pixels rest;                    // while only some rows of them are on it
	int rows = 0;
	float width = 0, height = 0; // of the texture, which may be larger than the sheet; 0: it can't be used yet

	static std::vector<std::unique_ptr<Sheet>>& All(); // in the order of their loading
};
