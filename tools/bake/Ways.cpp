/*
 * Reads the walk graph of each hotel, reports its faults under the name of the file and writes the
 * text out as it was read. Faults don't keep the text from being written.
 */
#include "game/level/actors/WalkGraph.h"
#include "tools/bake/Makers.h"

// Where people walk in the hotels. Nobody may get stuck.
std::vector<Step> Ways(const Content& content) {
	std::vector<std::string> files = content.Files("hotels", "/walk.json");
	auto make = [&content, files](Output& output) {
		for (auto& file : files)
			output.Guarded([&] {
				std::string text = content.ReadJson(file);
				WalkGraph graph;
				FromJson(text, graph, content.Shown(file));
				for (auto& fault : graph.Faults()) output.Error(content.Shown(file) + ": " + fault);
				output.Write(file, text);
			});
	};
	return {{"ways", files, make}};
}
