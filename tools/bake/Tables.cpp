#include "game/data/FileCipher.h"
#include "tools/bake/Makers.h"

// Tables, the levels and upgrades of hotels, and those of the mini-games are written plainly and shipped enciphered.
std::vector<Step> Tables(const Content& content) {
	std::vector<std::string> files = content.Files("game_config", ".json");
	for (auto& file : content.Files("hotels", ".json"))
		if (file == "hotels/general.json" || file.ends_with("/levels.json") || file.ends_with("/endless.json") ||
			file.ends_with("/upgrades.json"))
			files.push_back(file);
	for (auto& file : content.Files("minigames", ".json"))
		if (!file.ends_with("/boards.json")) files.push_back(file); // that is a recipe
	auto make = [&content, files](Output& output) {
		for (auto& file : files) output.Guarded([&] { output.Write(file, FileCipher::Encrypt(content.ReadJson(file))); });
		output.summary = std::to_string(files.size()) + " tables";
	};
	return {{"game_config", files, make, FileCipher::Encrypt("")}}; // another password gives another text
}
