/*
 * Lays out lines of text as rectangles on a texture, where each letter is drawn once for its size,
 * outline and quarter of a pixel. Lay answers a known line at once; for a new one Add places the
 * letters, Find draws those not yet there, Reserve looks for room row by row and Paste uploads
 * them. When the room runs out, null goes back to Lay's caller, who has to call StartAnew.
 */
#include "engine/Letters.h"
#include <SDL.h>

static constexpr size_t MostLines = 500; // of one size; counters show a new text in every frame

// In 64ths of a pixel: size 20 with outline 1.5 gives 1280 << 12 | 96. An outline must stay below
// 64 pixels to fit into the lower 12 bits.
static uint32_t SizeKey(float pixels, float outline) {
	auto fixed = [](float value) { return static_cast<uint32_t>(std::lround(value * 64)); };
	return fixed(pixels) << 12 | fixed(outline);
}

Letters::Letters(SDL_Texture* texture, int top, int width, int height)
	: texture(texture), top(top), right(width), bottom(top + height) {
	StartAnew();
}

void Letters::StartAnew() {
	lines.clear();
	letters.clear();
	x = rowHeight = 0;
	y = top;
	// What was there before would show as thin lines around the letters.
	SDL_Rect all{0, top, right, bottom - top};
	SDL_UpdateTexture(texture, &all, std::vector<uint32_t>(static_cast<size_t>(all.w) * all.h).data(), all.w * 4);
	Paste({.width = 3, .height = 3, .cover = std::vector<uint8_t>(9, 255)});
}

bool Letters::Reserve(int width, int height) {
	if (x + width > right) {
		x = 0;
		y += rowHeight;
		rowHeight = 0;
	}
	rowHeight = std::max(rowHeight, height);
	return x + width <= right && y + height <= bottom;
}

void Letters::Paste(const Font::Picture& picture) {
	std::vector<uint32_t> white(picture.cover.size());
	// White, with the cover as alpha. The swap keeps alpha the last of the four bytes in memory on
	// every machine.
	for (size_t i = 0; i < white.size(); ++i) white[i] = SDL_SwapLE32(0xFFFFFF | picture.cover[i] << 24);
	SDL_Rect area{x, y, picture.width, picture.height};
	SDL_UpdateTexture(texture, &area, white.data(), picture.width * 4);
	x += picture.width;
}

const Letters::Place* Letters::Find(const Font::Letter& letter, float pixels, float outline, int quarter) {
	uint64_t key = uint64_t(SizeKey(pixels, outline)) << 32 | letter.glyph << 3 | letter.face << 2 | quarter;
	auto [found, fresh] = letters.try_emplace(key);
	Place& place = found->second;
	if (!fresh) return &place;

	Font::Picture picture = Font::Draw(letter, pixels, outline, quarter / 4.f);
	// The empty place stays known, so a space isn't drawn again; Add skips it by its zero width.
	if (picture.cover.empty()) return &place; // a space
	if (!Reserve(picture.width, picture.height)) {
		// If it stayed, the next search would find an empty place and take the letter for a space.
		letters.erase(found);
		return nullptr;
	}
	auto real = [](int value) { return static_cast<float>(value); };
	place = {real(picture.left), real(picture.top), real(picture.width), real(picture.height), real(x), real(y)};
	Paste(picture);
	return &place;
}

bool Letters::Add(std::vector<Place>& places, const std::vector<Font::Letter>& line, float pixels, float outline) {
	bool small = pixels < 32; // in these an uneven gap shows
	for (auto& letter : line) {
		float at = letter.x * pixels;
		// Small letters stand on quarters of a pixel: 10.3 becomes 10.25, which is whole 10 and
		// quarter 1. Large ones stand on whole pixels, so one picture for each size does.
		float start = small ? std::floor(at * 4 + .5f) / 4 : std::round(at), whole = std::floor(start);
		const Place* place = Find(letter, pixels, outline, static_cast<int>((start - whole) * 4));
		if (!place) return false;
		if (place->width == 0) continue;
		places.push_back(*place);
		places.back().x += whole;
	}
	return true;
}

const Letters::Line* Letters::Lay(std::string_view text, float pixels, float outline) {
	Lines& known = lines[SizeKey(pixels, outline)];
	if (auto found = known.find(text); found != known.end()) return &found->second;

	if (known.size() > MostLines) known.clear();
	Line line;
	auto all = Font::Lay(text).letters;
	if (outline > 0 && !Add(line.outlines, all, pixels, outline)) return nullptr;
	if (!Add(line.letters, all, pixels, 0)) return nullptr;
	return &known.emplace(text, std::move(line)).first->second;
}
