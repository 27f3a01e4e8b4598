/*
 * Packs pictures into the pages of an atlas and writes each page as compressed pixels and a JSON
 * description. WriteSheet calls ArrangeWell until its list is empty: that tries several widths
 * with Arrange, moves what fits onto the page and leaves the rest for the next. Only when all
 * pages are known does WritePage fill and write them, because the first one has to tell their
 * number.
 */
#include "tools/bake/Sheet.h"
#include <set>
#include <zstd.h>
#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

// The 2 leaves room for the repeated border on both sides of the largest picture.
static constexpr int Largest = Picture::Largest + 2; // what every graphics card takes
static constexpr int PageHeight = 1024;              // unless a picture is higher

// Places sprites on a page of that width and gives its height. What doesn't fit isn't `was_packed`.
static int Arrange(std::vector<stbrp_rect>& places, int width) {
	int highest = PageHeight;
	// At least as high as the highest picture, so that height alone never keeps one off an empty
	// page.
	for (auto& place : places) highest = std::max(highest, place.h);
	std::vector<stbrp_node> nodes(width);
	stbrp_context context;
	// With as many nodes as the page is wide, the packer needn't round widths up.
	stbrp_init_target(&context, width, highest, nodes.data(), width);
	stbrp_pack_rects(&context, places.data(), static_cast<int>(places.size()));
	int height = 0;
	// The page ends at its lowest picture and is often less high than the packer was allowed.
	for (auto& place : places)
		if (place.was_packed) height = std::max(height, place.y + place.h);
	return height;
}

// The next page, with as many of the sprites as fit, which leave the list.
static AtlasData ArrangeWell(std::vector<DrawnSprite>& sprites, std::vector<DrawnSprite>& onPage) {
	std::vector<stbrp_rect> places, best;
	for (auto& sprite : sprites) places.push_back({.w = sprite.picture.width + 2, .h = sprite.picture.height + 2});
	AtlasData atlas;
	for (int width = 256; width <= Largest; width *= 2) {
		int height = Arrange(places, width);
		bool fit = std::ranges::all_of(places, [](auto& place) { return place.was_packed; });
		// Until something is chosen, a width must take all sprites, except the largest, which may
		// leave some over. After that only a full fit with a smaller area wins: 512 x 400 replaces
		// 256 x 1000, but 1024 x 200 doesn't replace 512 x 400.
		if (best.empty() ? !fit && width < Largest : !fit || width * height >= atlas.width * atlas.height) continue;
		atlas.width = width, atlas.height = height;
		best = places;
	}
	std::vector<DrawnSprite> rest;
	for (size_t i = 0; i < best.size(); ++i) {
		if (!best[i].was_packed) {
			rest.push_back(std::move(sprites[i]));
			continue;
		}
		auto& [data, picture] = sprites[i];
		// The place includes the border, the sprite's own position doesn't.
		data.x = best[i].x + 1, data.y = best[i].y + 1;
		data.w = picture.width, data.h = picture.height;
		atlas.sprites.push_back(data);
		onPage.push_back(std::move(sprites[i]));
	}
	sprites = std::move(rest);
	return atlas;
}

// Its border pixels are repeated around it: a stretched picture mixes them in.
static void Paste(DrawnSprite& sprite, std::vector<Pixel>& sheet, int sheetWidth) {
	auto& [data, picture] = sprite;
	// One pixel beyond each edge: for a width of 10, x runs from -1 to 10 and takes columns 0 and
	// 9 at the ends. This fills the 2 pixels that ArrangeWell added.
	for (int y = -1; y <= data.h; ++y)
		for (int x = -1; x <= data.w; ++x)
			sheet[static_cast<size_t>(data.y + y) * sheetWidth + data.x + x] =
				picture.At(std::clamp(x, 0, data.w - 1), std::clamp(y, 0, data.h - 1));
}

static void WritePage(const std::string& path, const AtlasData& atlas, std::vector<DrawnSprite>& sprites, Output& output) {
	std::vector<Pixel> pixels(static_cast<size_t>(atlas.width) * atlas.height);
	for (auto& sprite : sprites) {
		// Before Paste, which copies the pixels.
		sprite.picture.Bleed();
		Paste(sprite, pixels, atlas.width);
	}
	size_t bytes = pixels.size() * sizeof(Pixel);
	// Room for the worst case; the resize then cuts it to the size really used.
	std::string packed(ZSTD_compressBound(bytes), '\0');
	packed.resize(ZSTD_compress(packed.data(), packed.size(), pixels.data(), bytes, 9)); // more takes long and saves little
	output.Write(path + ".pixels", packed);
	output.Write(path + ".json", ToJson(atlas));
}

void WriteSheet(const std::string& path, std::vector<DrawnSprite> sprites, Output& output) {
	// Below, `pages[0]` needs at least one page.
	if (sprites.empty()) return; // none could be drawn
	std::set<std::string> names;
	for (auto& sprite : sprites)
		if (!names.insert(sprite.data.name).second) output.Error(path + ": there are two pictures called " + sprite.data.name);
	output.summary = std::to_string(sprites.size()) + " pictures";
	std::vector<std::pair<AtlasData, std::vector<DrawnSprite>>> pages;
	while (!sprites.empty()) {
		auto& [atlas, onPage] = pages.emplace_back();
		atlas = ArrangeWell(sprites, onPage);
		output.summary +=
			(pages.size() == 1 ? " on " : " and ") + std::to_string(atlas.width) + " x " + std::to_string(atlas.height);
	}
	pages[0].first.pages = static_cast<int>(pages.size());
	for (size_t i = 0; i < pages.size(); ++i)
		WritePage(PageOfAtlas(path, static_cast<int>(i) + 1), pages[i].first, pages[i].second, output);
}
