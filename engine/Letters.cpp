#include "engine/Letters.h"
#include <SDL.h>

Letters::Letters(SDL_Texture* texture, int top, int width, int height)
	: texture(texture), top(top), right(width), bottom(top + height) {
	StartAnew();
}

void Letters::StartAnew() {
	sizes.clear();
	x = rowHeight = 0;
	y = top;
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

const Letters::Place* Letters::Find(Size& size, const Font::Letter& letter, float pixels, float outline, int quarter) {
	auto [found, fresh] = size.letters.try_emplace(letter.glyph << 3 | letter.face << 2 | quarter);
	Place& place = found->second;
	if (!fresh) return &place;

	Font::Picture picture = Font::Draw(letter, pixels, outline, quarter / 4.f);
	if (picture.cover.empty()) return &place; // a space
	if (!Reserve(picture.width, picture.height)) {
		size.letters.erase(found);
		return nullptr;
	}
	auto real = [](int value) { return static_cast<float>(value); };
	place = {real(picture.left), real(picture.top), real(picture.width), real(picture.height), real(x), real(y)};
	Paste(picture);
	return &place;
}

void Letters::Paste(const Font::Picture& picture) {
	std::vector<uint32_t> white(picture.cover.size());
	for (size_t i = 0; i < white.size(); ++i) white[i] = SDL_SwapLE32(0xFFFFFF | picture.cover[i] << 24);
	SDL_Rect area{x, y, picture.width, picture.height};
	SDL_UpdateTexture(texture, &area, white.data(), picture.width * 4);
	x += picture.width;
}

const Letters::Line* Letters::Lay(std::string_view text, float pixels, float outline) {
	auto fixed = [](float value) { return static_cast<uint32_t>(std::lround(value * 64)); };
	Size& size = sizes[fixed(pixels) << 12 | fixed(outline)];
	if (auto found = size.lines.find(text); found != size.lines.end()) return &found->second;

	if (size.lines.size() > 500) size.lines.clear(); // counters show a new text in every frame
	bool small = pixels < 32;                        // in these an uneven gap shows
	Line line;
	for (auto& letter : Font::Lay(text).letters) {
		float at = letter.x * pixels;
		float whole = small ? std::floor(at * 4 + .5f) / 4 : std::round(at);
		int quarter = static_cast<int>((whole - std::floor(whole)) * 4);
		const Place* place = Find(size, letter, pixels, outline, quarter);
		if (!place) return nullptr;
		if (place->width == 0) continue;
		line.push_back(*place);
		line.back().x += std::floor(whole);
	}
	return &size.lines.emplace(text, std::move(line)).first->second;
}
