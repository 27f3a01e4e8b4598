#pragma once
#include <string>
#include <unordered_map>
#include "engine/Font.h"
#include "engine/Geometry.h"

struct SDL_Texture;

// The letters drawn so far, on a free part of a texture. When it is full they start anew.
class Letters {
public:
	Letters(SDL_Texture* texture, int top, int width, int height);

	// Where a letter stands, from the line's start on the baseline, y downwards, and where it lies on the texture. In pixels.
	struct Place {
		float x = 0, y = 0, width = 0, height = 0, u = 0, v = 0;
	};
	struct Line {
		std::vector<Place> outlines, letters;
	};
	// The outlines reach beyond the letters by `outline`; there are none at 0. None when the room is full: draw whatever still needs
	// the old letters, then start anew. A line stays valid until the next call.
	const Line* Lay(std::string_view text, float pixels, float outline);
	void StartAnew();
	Vec2 WhitePixel() const { return {1.5f, static_cast<float>(top) + 1.5f}; } // for plain rectangles

private:
	struct Hash : std::hash<std::string_view> {
		using is_transparent = void;
	};
	using Lines = std::unordered_map<std::string, Line, Hash, std::equal_to<>>;

	bool Add(std::vector<Place>& places, const std::vector<Font::Letter>& letters, float pixels, float outline);
	const Place* Find(const Font::Letter& letter, float pixels, float outline, int quarter);
	bool Reserve(int width, int height);
	void Paste(const Font::Picture& picture);

	SDL_Texture* texture;
	int top, right, bottom;
	int x = 0, y = 0, rowHeight = 0;             // where the next one goes
	std::unordered_map<uint32_t, Lines> lines;   // by size and outline
	std::unordered_map<uint64_t, Place> letters; // by size, outline, letter and its place between two pixels
};
