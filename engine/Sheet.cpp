/*
 * Holds the sheets of sprites and finds a sprite by its name. An atlas page is read and checked at
 * once, while its pixels can be unpacked on another thread; a picture from outside is decoded,
 * shrunk if need be, and becomes a sheet with one sprite. Either way AddSheet takes it in and
 * IndexSprites builds the table of names anew. Unloading frees sprites, so whoever keeps pointers
 * to them must watch Edition and look again when it changes.
 */
#include "engine/Sheet.h"
#include <SDL_image.h>
#include <set>
#include <zstd.h>
#include "engine/Assets.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Painter.h"

static constexpr int Largest = 8192; // no graphics card of today refuses that
static constexpr int LargestPicture = 4096;

// Points into the sheets' own vectors, so it must be rebuilt whenever a sheet comes or goes.
static std::map<std::string, Sprite*, std::less<>> byName;
static int edition = 0;
static std::map<std::string, std::string> lookAlikes;

std::vector<std::unique_ptr<Sheet>>& Sheet::All() {
	static std::vector<std::unique_ptr<Sheet>> all;
	return all;
}

static void IndexSprites() {
	++edition;
	byName.clear();
	// Of equal names, the one on the sheet loaded last wins.
	for (auto& sheet : Sheet::All())
		for (auto& sprite : sheet->sprites) byName[sprite.data->name] = &sprite;
	// Old links may lead into a sheet that is gone.
	for (auto& [name, sprite] : byName) sprite->smaller = nullptr;
	for (auto& [name, copy] : byName) { // "cup@44" goes behind "cup" and "cup@80"
		auto whole = byName.find(name.substr(0, name.rfind('@')));
		if (whole == byName.end() || whole->second == copy) continue;
		// The chain runs from large to small. With widths of 44 and 80, "cup@44" first goes behind
		// "cup"; then "cup@80" finds 44 not larger than itself and steps in between.
		Sprite* larger = whole->second;
		while (larger->smaller && larger->smaller->size.x > copy->size.x) larger = larger->smaller;
		copy->smaller = std::exchange(larger->smaller, copy);
	}
	// Last, so that a borrowed look takes no part in the chains. If the other sprite isn't loaded,
	// the name keeps its own.
	for (auto& [name, other] : lookAlikes)
		if (auto found = byName.find(other); found != byName.end()) byName[name] = found->second;
}

// Each sprite points to its sheet and into data.sprites. The sheet keeps its address when its
// owner moves into the list, but data.sprites must not change from here on.
static void AddSheet(std::unique_ptr<Sheet> sheet) {
	auto real = [](int value) { return static_cast<float>(value); };
	for (auto& s : sheet->data.sprites)
		sheet->sprites.push_back(
			{{real(s.x), real(s.y)}, {real(s.w), real(s.h)}, s.out[0], s.out[1], s.out[2], s.out[3], s.slice, sheet.get(), &s});
	Sheet::All().push_back(std::move(sheet));
	IndexSprites();
}

static void Check(const AtlasData& atlas) {
	if (atlas.width < 1 || atlas.height < 1 || atlas.width > Largest || atlas.height > Largest)
		throw std::runtime_error("a sheet can't have this size");
	// Compares with the room that is left, as x + w could overflow: at x 100 on a sheet 120 wide,
	// a width of 50 exceeds 20 and is refused.
	for (auto& s : atlas.sprites)
		if (s.x < 0 || s.y < 0 || s.w < 1 || s.h < 1 || s.w > atlas.width - s.x || s.h > atlas.height - s.y ||
			s.out.size() != 4 || s.scale <= 0)
			throw std::runtime_error("sprite " + s.name + " doesn't lie on the sheet");
}

static Sheet::Pixels Unpack(const std::string& file, size_t size) {
	std::string packed = Files::Read(file).value_or("");
	Sheet::Pixels pixels(size);
	if (ZSTD_decompress(pixels.data(), size, packed.data(), packed.size()) == size) return pixels;
	Log::Error(file + ": these are not the pixels of the atlas");
	return {};
}

// None: it isn't there or can't be read, and the log says so.
static std::unique_ptr<Sheet> ReadPage(const std::string& path) {
	std::optional<std::string> text = Assets::Read(path + ".json");
	std::string file = Assets::PathOnDisk(path + ".pixels");
	if (!text) return nullptr;
	auto sheet = std::make_unique<Sheet>();
	try {
		if (file.empty()) throw std::runtime_error("its pixels are missing");
		FromJson(*text, sheet->data, path + ".json");
		Check(sheet->data);
	} catch (const std::exception& e) {
		Log::Error(path + ": " + e.what());
		return nullptr;
	}
	// Holds copies and nothing of the sheet, as it may run on another thread.
	sheet->readPixels = [file, size = size_t(4) * sheet->data.width * sheet->data.height] { return Unpack(file, size); };
	return sheet;
}
bool Painter::LoadAtlas(const std::string& path) {
	auto loaded = [&](auto& sheet) { return sheet->path == path; };
	if (std::any_of(Sheet::All().begin(), Sheet::All().end(), loaded)) return true;
	int pages = 1;
	for (int page = 1; page <= pages; ++page) {
		auto sheet = ReadPage(PageOfAtlas(path, page));
		if (!sheet) return page > 1; // what there is can be shown
		if (page == 1) pages = sheet->data.pages;
		// All pages share the path, so UnloadAtlas takes them together.
		sheet->path = path;
		if (current) sheet->pixels = std::async(std::launch::async, sheet->readPixels);
		AddSheet(std::move(sheet));
	}
	return true;
}
void Painter::ReadAhead() {
	for (auto& sheet : Sheet::All())
		if (!sheet->texture && !sheet->pixels.valid()) sheet->pixels = std::async(std::launch::async, sheet->readPixels);
}
void Painter::UnloadAtlas(const std::string& path) {
	std::erase_if(Sheet::All(), [&](auto& sheet) {
		if (sheet->path != path) return false;
		if (current) current->Forget(*sheet);
		return true;
	});
	IndexSprites();
}

// The longer side of a PNG or JPEG as it claims; 0 for anything else.
static int ClaimedSize(std::string_view bytes) {
	// Two bytes, the higher first. A PNG gives each side in four: if the upper two aren't zero,
	// the side is at least 65536 and counts as too large.
	auto number = [&](size_t at) { return static_cast<uint8_t>(bytes[at]) << 8 | static_cast<uint8_t>(bytes[at + 1]); };
	if (bytes.starts_with("\x89PNG") && bytes.size() > 24)
		return number(16) || number(20) ? std::numeric_limits<int>::max() : std::max(number(18), number(22));
	if (!bytes.starts_with("\xFF\xD8")) return 0;
	// A JPEG is a row of parts, each with two bytes of marker and a length that counts itself.
	// With a length of 16, the part at 2 is followed by one at 20.
	for (size_t part = 2; part + 9 < bytes.size(); part += 2 + number(part + 2)) {
		int kind = number(part) & 0xff;
		bool describesPicture = kind >= 0xc0 && kind <= 0xcf && kind != 0xc4 && kind != 0xc8 && kind != 0xcc;
		if (describesPicture) return std::max(number(part + 5), number(part + 7));
	}
	return 0;
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Each pixel is the mean of those whose place it takes.
static Surface Shrunk(const SDL_Surface& picture, int largest) {
	// Only for making smaller: then each new pixel covers at least one old one and count can't be
	// zero. 300 by 200 with a largest of 100 gives 100 by 66, and the new row 0 takes in the old
	// rows 0 to 2.
	int longer = std::max(picture.w, picture.h);
	int width = std::max(1, picture.w * largest / longer), height = std::max(1, picture.h * largest / longer);
	Surface small(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
	auto pixel = [](const SDL_Surface& of, int x, int y) { return static_cast<uint8_t*>(of.pixels) + y * of.pitch + x * 4; };
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) {
			int sums[4]{}, count = 0;
			for (int v = y * picture.h / height; v < (y + 1) * picture.h / height; ++v)
				for (int u = x * picture.w / width; u < (x + 1) * picture.w / width; ++u, ++count)
					for (int part = 0; part < 4; ++part) sums[part] += pixel(picture, u, v)[part];
			for (int part = 0; part < 4; ++part) pixel(*small, x, y)[part] = static_cast<uint8_t>(sums[part] / count);
		}
	return small;
}

bool Painter::AddPicture(const std::string& name, std::string_view bytes, int largest) {
	int size = ClaimedSize(bytes); // a small file may unfold to more than the memory holds
	if (size < 1 || size > LargestPicture) {
		Log::Error("picture " + name + ": " + (size ? "too large" : "neither PNG nor JPEG"));
		return false;
	}
	Surface read(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), true), SDL_FreeSurface);
	Surface picture(read ? SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
	if (!picture) {
		Log::Error("picture " + name + ": " + SDL_GetError());
		return false;
	}
	if (std::max(picture->w, picture->h) > largest) picture = Shrunk(*picture, largest);
	// Not before the new picture is ready, so that bad bytes leave an earlier one of this name in
	// place.
	UnloadAtlas(name);
	auto sheet = std::make_unique<Sheet>();
	auto* first = static_cast<uint8_t*>(picture->pixels);
	sheet->path = name;
	sheet->data = {picture->w, picture->h, {{.name = name, .w = picture->w, .h = picture->h}}};
	// A copy, because the surface is freed when this method ends.
	sheet->readPixels = [pixels = Sheet::Pixels(first, first + picture->h * picture->pitch)] { return pixels; };
	AddSheet(std::move(sheet));
	return true;
}

void Painter::LetLookLike(const std::string& name, const std::string& other) {
	if (std::exchange(lookAlikes[name], other) != other) IndexSprites();
}
bool Painter::Has(std::string_view name) { return byName.contains(name); }
const Sprite* Painter::Find(std::string_view name) {
	if (auto found = byName.find(name); found != byName.end()) return found->second;
	static std::set<std::string, std::less<>> missed;
	if (missed.emplace(name).second) Log::Error("missing sprite " + std::string(name));
	return nullptr;
}
int Painter::Edition() { return edition; }
const SpriteData& Painter::DataOf(const Sprite& sprite) { return *sprite.data; }
// Leaves out what reaches beyond the object: 120 pixels with 8 at the left and 12 at the right, at
// scale 2, make 50 units.
Vec2 Painter::SizeOf(const Sprite& sprite) {
	return (sprite.size - Vec2{sprite.left + sprite.right, sprite.top + sprite.bottom}) * (1 / sprite.data->scale);
}
