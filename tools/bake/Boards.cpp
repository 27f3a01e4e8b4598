#include "engine/Json.h"
#include "game/data/FileCipher.h"
#include "tools/bake/Makers.h"
#include "tools/bake/SundaeBoards.h"

using SundaeRecipe = std::map<std::string, std::map<int, int>>; // mode → flavours → boards

static void MakeSundaes(const Content& content, const std::string& file, Output& output) {
	SundaeRecipe recipe;
	FromJson(content.ReadJson(file), recipe, content.Shown(file));
	int all = 0;
	for (auto& [mode, boards] : recipe) {
		int number = 0;
		for (auto [flavours, count] : boards)
			for (auto& level : DealSundaes(flavours, count))
				output.Write("minigames/sundaebar/" + mode + "/level_" + std::to_string(++number) + ".json",
					FileCipher::Encrypt(ToJson(level)));
		all += number;
	}
	output.summary = std::to_string(all) + " boards";
}

// The boards of mini-games that are made by rules, which a boards.json beside their other files gives.
std::vector<Step> Boards(const Content& content) {
	std::vector<Step> steps;
	for (auto& file : content.Files("minigames/sundaebar", "/boards.json"))
		steps.push_back({"minigames/sundaebar", {file}, [&content, file](Output& output) { MakeSundaes(content, file, output); },
			FileCipher::Encrypt("")});
	return steps;
}
