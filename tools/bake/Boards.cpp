/*
 * Turns the recipes for two mini-games into steps that deal boards and write them as encrypted
 * level files. Boards only builds the steps; a recipe is read and its boards dealt when the step's
 * function runs.
 */
#include "engine/Json.h"
#include "game/data/FileCipher.h"
#include "tools/bake/CarpetBoards.h"
#include "tools/bake/Makers.h"
#include "tools/bake/SundaeBoards.h"

template <class Level> static void WriteLevel(Output& output, const std::string& folder, int number, const Level& level) {
	output.Write("minigames/" + folder + "/level_" + std::to_string(number) + ".json", FileCipher::Encrypt(ToJson(level)));
}

using SundaeRecipe = std::map<std::string, std::map<int, int>>; // mode → flavours → boards
static int MakeSundaes(const SundaeRecipe& recipe, Output& output) {
	int all = 0;
	for (auto& [mode, boards] : recipe) {
		// Starts again for each mode but runs on across flavours: two boards with 3 flavours and
		// one with 4 become level_1, level_2 and level_3.
		int number = 0;
		for (auto [flavours, count] : boards)
			for (auto& level : DealSundaes(flavours, count)) WriteLevel(output, "sundaebar/" + mode, ++number, level);
		all += number;
	}
	return all;
}

struct CarpetRow {
	int rows = 0, colors = 0, time = 0, boards = 0;
	FIELDS(rows, colors, time, boards)
};
static int MakeCarpets(const std::vector<CarpetRow>& recipe, Output& output) {
	int number = 0;
	for (auto& row : recipe)
		for (auto& level : DealCarpets(row.rows, row.colors, row.boards)) {
			level.p = row.rows;
			level.time = row.time;
			WriteLevel(output, "carpetday", ++number, level);
		}
	return number;
}

// The boards of mini-games that are made by rules, which a boards.json beside their other files gives.
std::vector<Step> Boards(const Content& content) {
	std::vector<Step> steps;
	auto add = [&]<class Recipe>(const std::string& game, int (*make)(const Recipe&, Output&)) {
		for (auto& file : content.Files("minigames/" + game, "/boards.json")) {
			// Runs after add has returned, so it copies file and make; content is a reference and
			// must outlive the steps.
			auto run = [&content, file, make](Output& output) {
				Recipe recipe;
				FromJson(content.ReadJson(file), recipe, content.Shown(file));
				output.summary = std::to_string(make(recipe, output)) + " boards";
			};
			// If Encrypt gives another result than last time, the settings differ and the Baker
			// makes the boards again.
			steps.push_back({"minigames/" + game, {file}, run, FileCipher::Encrypt("")});
		}
	};
	add("sundaebar", MakeSundaes);
	add("carpetday", MakeCarpets);
	return steps;
}
