#pragma once
#include <memory>
#include <span>
#include "engine/Geometry.h"

struct SDL_Renderer;
struct Sheet;
struct SpriteData;

// How letters look. Sizes are in canvas units.
struct TextStyle {
	float size = 32;
	Colour colour;
	float outline = 0; // how far it reaches beyond the letters; a tenth of the size looks right
	Colour outlineColour{29, 40, 80, 255};
	Vec2 shadow; // its shift; none at 0
	Colour shadowColour{29, 40, 80, 90};
};

// A sprite of a loaded atlas, or a picture that was added while playing.
struct Sprite;

// Where a line across a sprite comes to lie; `down` is its place in there, from 0 at the top to 1.
struct BandRow {
	Vec2 left, right;
	float down = 0;
};

// What is left out of a cover: an ellipse, or a rectangle with round corners.
struct Hole {
	Vec2 middle, half; // how far it reaches from its middle
	bool round = true;
};

// Draws sprites and letters through SDL, in as few calls as the order allows. There is one at a time.
class Painter {
public:
	explicit Painter(SDL_Renderer* renderer);
	~Painter();

	// ---- pictures. An atlas is known by its path below the assets, "art/ui". Of two sprites of one name the last loaded one counts.
	// Letters lie on the texture of the atlas that was loaded first: load the one of the ui first.
	static bool LoadAtlas(const std::string& path);
	static void UnloadAtlas(const std::string& path);
	// Reads the pixels of what is loaded already, while the window opens. Later atlases are read ahead anyway.
	static void ReadAhead();
	static bool IsReady(const std::string& atlas); // or the first frame with its pictures would take long
	// A PNG or JPEG that came from outside; from now on it is a sprite of that name. False if it can't be read. One that is larger than
	// so many pixels is shrunk, and `UnloadAtlas` forgets it.
	static bool AddPicture(const std::string& name, std::string_view bytes, int largest = 4096);
	// From now on the first sprite looks like the second, if there is such a one: "coin" like "coin2".
	static void LetLookLike(const std::string& name, const std::string& other);
	// None if no loaded atlas has it, and the log says so once. A sprite stays valid until an atlas is loaded or unloaded:
	// `Edition` tells. Smaller copies ("cup@80", "cup@44") are found by themselves: ask for "cup".
	static const Sprite* Find(std::string_view name);
	static bool Has(std::string_view name);
	static int Edition();
	static const SpriteData& DataOf(const Sprite& sprite);
	static Vec2 SizeOf(const Sprite& sprite); // of an object that shows it unstretched, in canvas units

	// World units to the pixels of a window or picture of this size: the screen's 1920 × 1080 canvas units (a hundredth of a
	// world unit each) lie in its middle and always fit, a wider or taller one shows more.
	static Matrix Camera(Vec2 pixels);

	// ---- a frame
	void Begin(int width, int height, Colour background);
	void End();
	Vec2 Size() const; // in pixels
	// Fills a rectangle of the matrix' units with the sprite, whose corners keep their shape if it is sliced.
	void Draw(const Matrix& toPixels, const Sprite& sprite, Vec2 corner, Vec2 size, Colour colour);
	void Fill(const Matrix& toPixels, Vec2 corner, Vec2 size, Colour colour); // a plain rectangle
	// The same with holes, whose edges are soft.
	void FillAround(const Matrix& toPixels, Vec2 corner, Vec2 size, Colour colour, std::span<const Hole> holes);
	// A line around a hole, as far as a clock's hand has passed over it, 0 to 1.
	void DrawRim(const Matrix& toPixels, const Hole& hole, float width, float part, Colour colour);
	// A part of the sprite, in its own pixels, y downwards: for pieces of people, and bars that are partly filled.
	void DrawPart(const Matrix& toPixels, const Sprite& sprite, Vec2 corner, Vec2 size, Vec2 from, Vec2 part, Colour colour);
	// The sprite as far as a clock's hand has passed over it, 0 to 1 from twelve o'clock on.
	void DrawPie(const Matrix& toPixels, const Sprite& sprite, Vec2 corner, Vec2 size, float part, Colour colour);
	// The sprite as a band that bends.
	void DrawBand(const Matrix& toPixels, const Sprite& sprite, std::span<const BandRow> rows, Colour colour);
	// One line. Capital letters are centred on the given height.
	void DrawText(const Matrix& toPixels, std::string_view line, Vec2 leftMiddle, const TextStyle& style, float alpha);
	// Everything until the matching Unclip is cut off at this rectangle; they nest.
	void Clip(const Matrix& toPixels, Vec2 corner, Vec2 size);
	void Unclip();
	// Everything until the matching EndGroup fades as one picture, so that parts which overlap don't shine through.
	void BeginGroup(float alpha);
	void EndGroup();

	static float TextWidth(std::string_view line, float size);
	bool Save(const std::string& pngFile);

	// For benchmarks: keeps what the next frame hands to SDL; Replay hands it over again and does nothing else.
	void Record();
	void Replay();

private:
	static Painter* current;
	void Forget(Sheet& sheet); // it is about to go
	struct Impl;
	std::unique_ptr<Impl> impl;
};
