// bake PROJECT ASSETS: turns the folder content/ of the project into the files that the game opens.
#include <fstream>
#include <iostream>
#include "tools/bake/Baker.h"
#include "tools/bake/Makers.h"

struct Maker {
	std::vector<Step> (*steps)(const Content&);
	std::string source;
};
static const Maker Makers[] = {{Atlases, "Atlases"}, {Boards, "Boards"}, {People, "People"}, {Sounds, "Sounds"},
	{Tables, "Tables"}, {Templates, "Templates"}, {Texts, "Texts"}, {Ways, "Ways"}};

// All source files that have a say in what this one does: those that it includes, and what stands behind these.
static void CollectSources(
	const std::filesystem::path& file, const std::filesystem::path& project, std::set<std::string>& found) {
	std::ifstream stream(file);
	if (!stream || !found.insert(file).second) return;
	for (std::string line; std::getline(stream, line);)
		if (line.starts_with("#include \""))
			for (const char* extension : {".h", ".cpp"})
				CollectSources((project / line.substr(10, line.rfind('"') - 10)).replace_extension(extension), project, found);
}

// When the code changes, its steps are done anew.
static std::vector<Step> AllSteps(const Content& content, const std::filesystem::path& project) {
	std::vector<Step> all;
	for (auto& maker : Makers) {
		std::set<std::string> sources;
		CollectSources(project / "tools/bake" / (maker.source + ".cpp"), project, sources);
		for (Step& step : maker.steps(content)) {
			if (step.inputs.empty()) continue;
			step.inputs.insert(step.inputs.end(), sources.begin(), sources.end());
			all.push_back(std::move(step));
		}
	}
	return all;
}

int main(int count, char** arguments) try {
	if (count != 3) throw std::runtime_error("usage: bake PROJECT ASSETS");
	std::filesystem::path project = std::filesystem::absolute(arguments[1]);
	Content content(project / "content");
	return Baker(content, arguments[2]).Run(AllSteps(content, project)) ? 0 : 1;
} catch (const std::exception& e) {
	std::cerr << "bake: " << e.what() << "\n";
	return 1;
}
