#include <set>
#include "engine/Rig.h"
#include "tools/bake/Faces.h"
#include "tools/bake/Makers.h"
#include "tools/bake/Sheet.h"
#include "tools/bake/Svg.h"

// "people/waiter.svg" is the waiter.
static std::string NameOf(const std::string& file) {
	size_t start = file.rfind('/') + 1;
	return file.substr(start, file.rfind('.') - start);
}

// `part` of the pixels that the drawing asks for.
static DrawnSprite DrawPiece(const Svg& svg, const std::string& group, float part = 1) {
	std::vector<float> view = svg.Numbers("viewBox", {0, 0, 0, 0});
	DrawnSprite sprite{{}, svg.Draw(part, group)};
	auto& [data, picture] = sprite;
	float scale = data.scale = static_cast<float>(picture.width) / view[2];
	picture.Trim();
	data.left = view[0] * scale + static_cast<float>(picture.left);
	data.top = view[1] * scale + static_cast<float>(picture.top);
	return sprite;
}

// A copy with fewer pixels is cut off a little elsewhere; `out` puts it exactly over the whole one.
static void PlaceOver(const DrawnSprite& whole, DrawnSprite& copy) {
	float k = copy.data.scale / whole.data.scale;
	auto& out = copy.data.out;
	out[0] = whole.data.left * k - copy.data.left;
	out[1] = whole.data.top * k - copy.data.top;
	out[2] = static_cast<float>(copy.picture.width) - static_cast<float>(whole.picture.width) * k - out[0];
	out[3] = static_cast<float>(copy.picture.height) - static_cast<float>(whole.picture.height) * k - out[1];
}

// A person's drawing is cut into its groups: "waiter/head" keeps the place that it has in there. Beside those for large figures
// lie copies for smaller ones, "waiter/head@2".
static void DrawPieces(const Content& content, const std::string& file, std::vector<DrawnSprite>& sprites) {
	Svg svg(content.Read(file), content.Shown(file));
	for (auto& group : svg.Groups()) {
		DrawnSprite whole = DrawPiece(svg, group);
		if (whole.picture.IsEmpty()) continue;
		if (whole.picture.TouchesItsBorder())
			throw std::runtime_error(content.Shown(file) + ": " + group + " reaches beyond the viewBox");
		whole.data.name = NameOf(file) + "/" + group;
		for (float part = .5f; whole.data.scale * part >= .5f; part /= 2) {
			DrawnSprite copy = DrawPiece(svg, group, part);
			copy.data.name = whole.data.name + "@" + std::to_string(copy.picture.width);
			PlaceOver(whole, copy);
			sprites.push_back(std::move(copy));
		}
		sprites.push_back(std::move(whole));
	}
}

// Looks for what would silently never show: pieces that no rig knows, and ones that it knows but nobody has.
static void CheckRigs(
	const Content& content, const std::vector<std::string>& rigs, const std::vector<std::string>& drawings, Output& output) {
	std::map<std::string, std::set<std::string>> drawn; // by file
	for (auto& file : drawings) {
		Svg svg(content.Read(file), content.Shown(file));
		drawn[file] = {svg.Groups().begin(), svg.Groups().end()};
	}
	std::set<std::string> known;
	for (auto& file : rigs)
		output.Guarded([&] {
			std::string text = content.ReadJson(file);
			for (auto& piece : Rig::Read(text, content.Shown(file)).pieces) {
				known.insert(piece.name);
				if (std::ranges::none_of(drawn, [&](auto& person) { return person.second.contains(piece.name); }))
					output.Error(content.Shown(file) + ": nobody has a piece " + piece.name);
			}
			output.Write(file, text);
		});
	for (auto& [file, groups] : drawn)
		for (auto& group : groups)
			if (!known.contains(group)) output.Error(content.Shown(file) + ": no rig shows " + group);
}

std::vector<std::string> Drawings(const Content& content) {
	std::vector<std::string> files = content.Files("people", ".svg");
	for (auto& hotel : content.Folders("hotels"))
		for (auto& file : content.Files("hotels/" + hotel + "/people", ".svg")) files.push_back(file);
	return files;
}

// The drawings of people become one atlas, and those who come to a single hotel one of its own. Their bones and movements are JSON
// beside them.
std::vector<Step> People(const Content& content) {
	std::vector<std::string> drawings = Drawings(content), rigs = content.Files("people", ".json");
	std::vector<Step> steps;
	std::map<std::string, std::vector<std::string>> atlases;
	for (auto& file : drawings) {
		std::string folder = file.substr(0, file.rfind('/'));
		atlases[folder == "people" ? "art/people" : folder].push_back(file);
	}
	for (auto& [atlas, files] : atlases)
		steps.push_back({atlas, files, [=, &content](Output& output) {
							 std::vector<DrawnSprite> sprites;
							 for (auto& file : files) output.Guarded([&] { DrawPieces(content, file, sprites); });
							 WriteSheet(atlas, std::move(sprites), output);
						 }});
	if (steps.empty()) return steps;
	auto check = [&content, rigs, drawings](Output& output) { CheckRigs(content, rigs, drawings, output); };
	std::vector<std::string> all = rigs;
	all.insert(all.end(), drawings.begin(), drawings.end());
	steps.push_back({"people", all, check});
	for (Step& step : Faces(content)) steps.push_back(std::move(step));
	return steps;
}
