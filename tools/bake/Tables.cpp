#include "game/data/FileCipher.h"
#include "tools/bake/Makers.h"

// Tables are written plainly and shipped enciphered.
std::vector<Step> Tables(const Content& content) {
	std::vector<std::string> files = content.Files("game_config", ".json");
	auto make = [&content, files](Output& output) {
		for (auto& file : files) output.Guarded([&] { output.Write(file, FileCipher::Encrypt(content.ReadJson(file))); });
		output.summary = std::to_string(files.size()) + " tables";
	};
	return {{"game_config", files, make, FileCipher::Encrypt("")}}; // another password gives another text
}
