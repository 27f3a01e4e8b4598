#include "engine/Fields.h"
#include "tools/bake/EmojiFont.h"
#include "tools/bake/Makers.h"
#include "tools/bake/Sheet.h"
#include "tools/bake/Svg.h"

// Cuts off the clear space around a picture. It keeps its place and size in the game, because `out` may be negative.
static void Trim(DrawnSprite& sprite) {
	auto& [data, picture] = sprite;
	int width = picture.width, height = picture.height;
	picture.Trim();
	int cut[]{picture.left, picture.top, width - picture.left - picture.width, height - picture.top - picture.height};
	for (int side = 0; side < 4; ++side) data.out[side] -= static_cast<float>(cut[side]);
}

static DrawnSprite DrawSvg(const Content& content, const std::string& file) {
	Svg svg(content.Read(file), content.Shown(file));
	DrawnSprite sprite;
	SpriteData& data = sprite.data;
	data.slice = svg.Numbers("data-slice", {0})[0];
	data.scale = svg.Numbers("data-scale", {1})[0];
	data.out = svg.Numbers("data-out", {0, 0, 0, 0});
	for (float& reach : data.out) reach *= data.scale;
	sprite.picture = svg.Draw(data.scale);
	if (data.slice > 0 && data.scale != 1)
		throw std::runtime_error(content.Shown(file) + ": data-slice and data-scale don't go together");
	return sprite;
}

static DrawnSprite DrawFile(const Content& content, const std::string& file) {
	DrawnSprite sprite;
	if (file.ends_with(".svg"))
		sprite = DrawSvg(content, file);
	else
		sprite.picture = Picture::FromPng(content.PathOnDisk(file), content.Shown(file));
	if (sprite.picture.IsEmpty()) throw std::runtime_error(content.Shown(file) + ": nothing is drawn");
	if (sprite.data.slice == 0) Trim(sprite);
	return sprite;
}

// Beside each glyph lie smaller copies, "coffee@80" and "coffee@44": a large one looks rough when it is drawn small.
static void DrawEmoji(const Content& content, const std::string& file, std::vector<DrawnSprite>& sprites, Output& output) {
	std::map<std::string, std::string> signs;
	FromJson(content.Read(file), signs, content.Shown(file));
	EmojiFont font;
	for (auto& [name, sign] : signs) try {
			for (int width : {0, 80, 44})
				sprites.push_back({{.name = name + (width ? "@" + std::to_string(width) : "")}, font.Draw(sign, width)});
		} catch (const std::exception& e) { output.Error(content.Shown(file) + ": " + name + ": " + e.what()); }
}

static void MakeAtlas(const Content& content, const std::string& folder, const std::vector<std::string>& files, Output& output) {
	std::vector<DrawnSprite> sprites;
	for (auto& file : files)
		output.Guarded([&] {
			if (file == folder + "/emoji.json") return DrawEmoji(content, file, sprites, output);
			if (!file.ends_with(".svg") && !file.ends_with(".png"))
				throw std::runtime_error(content.Shown(file) + ": a picture is an .svg or a .png");
			sprites.push_back(DrawFile(content, file));
			sprites.back().data.name = file.substr(folder.size() + 1, file.size() - folder.size() - 5);
		});
	WriteSheet(folder, std::move(sprites), output);
}

// Each folder of content/art is an atlas.
std::vector<Step> Atlases(const Content& content) {
	std::vector<Step> steps;
	for (auto& name : content.Folders("art")) {
		std::string folder = "art/" + name;
		std::vector<std::string> files = content.Files(folder);
		steps.push_back({folder, files, [=, &content](Output& output) { MakeAtlas(content, folder, files, output); }});
	}
	return steps;
}
