#pragma once
#include <memory>
#include "engine/Geometry.h"

struct SDL_Renderer;
struct SpriteData;

// How letters look. Sizes are in canvas units.
struct TextStyle {
	float size = 32;
	Colour colour;
	float outline = 0; // width around the letters
	Colour outlineColour{29, 40, 80, 255};
	Vec2 shadow; // its shift; none at 0
	Colour shadowColour{29, 40, 80, 90};
};

// A sprite of a loaded atlas, or a picture that was added while playing.
struct Sprite;

// Draws sprites and letters through SDL, in as few calls as the order allows.
class Painter {
public:
	explicit Painter(SDL_Renderer* renderer);
	~Painter();

	// ---- pictures. An atlas is known by its path below the assets, "art/ui". Of two sprites of one name the last loaded one counts.
	static bool LoadAtlas(const std::string& path);
	static void UnloadAtlas(const std::string& path);
	// A PNG or JPEG that came from outside; from now on it is a sprite of that name. False if it can't be read.
	static bool AddPicture(const std::string& name, std::string_view bytes);
	// None if no loaded atlas has it. A sprite stays valid until an atlas is loaded or unloaded: `Edition` tells.
	static const Sprite* Find(std::string_view name);
	static int Edition();
	static const SpriteData& DataOf(const Sprite& sprite);

	// ---- a frame
	void Begin(int width, int height, Colour background);
	void End();
	// Fills a rectangle of the matrix' units with the sprite, whose corners keep their shape if it is sliced.
	void Draw(const Matrix& toPixels, const Sprite& sprite, Vec2 corner, Vec2 size, Colour colour);
	// A part of the sprite, in its own pixels, y downwards: for pieces of people, and bars that are partly filled.
	void DrawPart(const Matrix& toPixels, const Sprite& sprite, Vec2 corner, Vec2 size, Vec2 from, Vec2 part, Colour colour);
	void DrawText(const Matrix& toPixels, std::string_view line, Vec2 leftMiddle, const TextStyle& style, float alpha);
	// Everything until the matching Unclip is cut off at this rectangle; they nest.
	void Clip(const Matrix& toPixels, Vec2 corner, Vec2 size);
	void Unclip();
	// Everything until the matching EndGroup fades as one picture, so that parts which overlap don't shine through.
	void BeginGroup(float alpha);
	void EndGroup();

	static float TextWidth(std::string_view line, float size);
	bool Save(const std::string& pngFile);

private:
	struct Impl;
	std::unique_ptr<Impl> impl;
};
