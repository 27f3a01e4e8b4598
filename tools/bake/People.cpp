#include "tools/bake/Makers.h"
#include "tools/bake/Sheet.h"
#include "tools/bake/Svg.h"

// A person's drawing is cut into its groups: "waiter/head" keeps the place that it has in there.
static void DrawPieces(const Content& content, const std::string& file, std::vector<DrawnSprite>& sprites) {
	Svg svg(content.Read(file), content.Shown(file));
	std::string name = file.substr(file.rfind('/') + 1, file.size() - file.rfind('/') - 5);
	std::vector<float> view = svg.Numbers("viewBox", {0, 0, 0, 0});
	for (auto& group : svg.Groups()) {
		Picture picture = svg.Draw(1, group);
		float scale = static_cast<float>(picture.width) / view[2];
		if (picture.IsEmpty()) continue;
		if (picture.TouchesItsBorder())
			throw std::runtime_error(content.Shown(file) + ": " + group + " reaches beyond the viewBox");
		picture.Trim();
		SpriteData data{.name = name + "/" + group, .scale = scale};
		data.left = view[0] * scale + static_cast<float>(picture.left);
		data.top = view[1] * scale + static_cast<float>(picture.top);
		sprites.push_back({data, std::move(picture)});
	}
}

// The drawings become one atlas; how people are put together and move is JSON beside them.
std::vector<Step> People(const Content& content) {
	std::vector<std::string> drawings = content.Files("people", ".svg"), rigs = content.Files("people", ".json");
	auto draw = [&content, drawings](Output& output) {
		std::vector<DrawnSprite> sprites;
		for (auto& file : drawings) output.Guarded([&] { DrawPieces(content, file, sprites); });
		WriteSheet("art/people", std::move(sprites), output);
	};
	auto copy = [&content, rigs](Output& output) {
		for (auto& file : rigs) output.Guarded([&] { output.Write(file, content.ReadJson(file)); });
	};
	return {{"art/people", drawings, draw}, {"people", rigs, copy}};
}
