/*
 * Turns the art folders of the content into sprite sheets, one build step for each folder. Atlases
 * lists the steps without drawing; when a step runs, MakeAtlas draws the folder's files into a
 * list of sprites and hands it to WriteSheet. SpriteNames goes over the same folders and gives the
 * names without drawing, so it must name things as the drawing does.
 */
#include "engine/Fields.h"
#include "tools/bake/EmojiFont.h"
#include "tools/bake/Makers.h"
#include "tools/bake/Sheet.h"
#include "tools/bake/Svg.h"

static DrawnSprite DrawFile(const Content& content, const std::string& file, float scale) {
	std::string shown = content.Shown(file);
	DrawnSprite sprite;
	if (file.ends_with(".svg")) {
		Svg svg(content.Read(file), shown);
		// Margins and slice are given in the units of the drawing and are scaled along with it. A
		// PNG has neither and keeps the defaults.
		sprite.data.out = svg.Numbers("data-out", {0, 0, 0, 0});
		for (float& side : sprite.data.out) side *= scale;
		sprite.data.slice = svg.Numbers("data-slice", {0})[0] * scale;
		sprite.data.scale = scale;
		sprite.picture = svg.Draw(scale);
	} else if (file.ends_with(".png"))
		sprite.picture = Picture::FromPng(content.PathOnDisk(file), shown);
	else
		throw std::runtime_error(shown + ": a picture is an .svg or a .png");

	auto& [data, picture] = sprite;
	if (picture.IsEmpty()) throw std::runtime_error(shown + ": nothing is drawn");
	// The margins don't count: a picture 100 wide with 10 on either side leaves 80, so a slice of
	// 40 still fits.
	float width = picture.width - data.out[0] - data.out[2], height = picture.height - data.out[1] - data.out[3];
	if (2 * data.slice > std::min(width, height)) throw std::runtime_error(shown + ": is too small for its data-slice");
	return sprite;
}

static std::map<std::string, std::string> ReadEmoji(const Content& content, const std::string& file) {
	std::map<std::string, std::string> signs;
	FromJson(content.Read(file), signs, content.Shown(file));
	return signs;
}

// Beside each glyph lie smaller copies, "coffee@80" and "coffee@44": a large one looks rough when it is drawn small.
static void DrawEmoji(const Content& content, const std::string& file, std::vector<DrawnSprite>& sprites, Output& output) {
	EmojiFont font;
	// The try is inside the loop, so a sign that fails is reported by name and the rest are still
	// drawn.
	for (auto& [name, sign] : ReadEmoji(content, file)) try {
			for (int width : {0, 80, 44}) {
				Picture picture = font.Draw(sign, width);
				sprites.push_back({{.name = name + (width ? "@" + std::to_string(width) : "")}, std::move(picture)});
			}
		} catch (const std::exception& e) { output.Error(content.Shown(file) + ": " + name + ": " + e.what()); }
}

// For the folder art/food, art/food/bed.svg becomes "bed". A folder below it would stay in the
// name.
static std::string SpriteName(const std::string& folder, const std::string& file) {
	return file.substr(folder.size() + 1, file.rfind('.') - folder.size() - 1);
}

// One that is also shown larger than usual has its usual size beside it, as a smaller copy: "bed" and "bed@156".
static void DrawPicture(
	const Content& content, const std::string& file, const std::string& name, std::vector<DrawnSprite>& sprites) {
	float large = file.ends_with(".svg") ? Svg(content.Read(file), content.Shown(file)).Numbers("data-large", {1})[0] : 1;
	sprites.push_back(DrawFile(content, file, large));
	sprites.back().data.name = name;
	if (large <= 1) return;
	sprites.push_back(DrawFile(content, file, 1));
	sprites.back().data.name = name + "@" + std::to_string(sprites.back().picture.width);
}

static void MakeAtlas(const Content& content, const std::string& folder, const std::vector<std::string>& files, Output& output) {
	std::vector<DrawnSprite> sprites;
	for (auto& file : files)
		output.Guarded([&] {
			if (file == folder + "/emoji.json") return DrawEmoji(content, file, sprites, output);
			DrawPicture(content, file, SpriteName(folder, file), sprites);
		});
	WriteSheet(folder, std::move(sprites), output);
}

// Each folder of content/art is an atlas, and so is the folder art of each hotel.
static std::vector<std::string> AtlasFolders(const Content& content) {
	std::vector<std::string> folders;
	for (auto& name : content.Folders("art")) folders.push_back("art/" + name);
	// A hotel without art files is left out, so that no empty sheet is made for it.
	for (auto& hotel : content.Folders("hotels"))
		if (std::string folder = "hotels/" + hotel + "/art"; !content.Files(folder).empty()) folders.push_back(folder);
	return folders;
}

std::vector<Step> Atlases(const Content& content) {
	std::vector<Step> steps;
	for (auto& folder : AtlasFolders(content)) {
		std::vector<std::string> files = content.Files(folder);
		// Folder and files are copied into the step, but the content is held by reference and has
		// to outlive it.
		steps.push_back({folder, files, [=, &content](Output& output) { MakeAtlas(content, folder, files, output); }});
	}
	return steps;
}

// Smaller copies such as "bed@156" are not among the names, and a name used in two folders appears
// once.
std::set<std::string> SpriteNames(const Content& content) {
	std::set<std::string> names;
	for (auto& folder : AtlasFolders(content))
		for (auto& file : content.Files(folder))
			if (file.ends_with("/emoji.json"))
				for (auto& [name, sign] : ReadEmoji(content, file)) names.insert(name);
			else
				names.insert(SpriteName(folder, file));
	return names;
}
