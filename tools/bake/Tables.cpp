#include "engine/Json.h"
#include "game/data/FileCipher.h"
#include "tools/bake/Makers.h"

// Tables are written plainly and shipped enciphered.
std::vector<Step> Tables(const Content& content) {
	std::vector<std::string> files = content.Files("game_config", ".json");
	if (files.empty()) return {};
	auto make = [&content, files](Output& output) {
		auto encipher = [&](const std::string& file) {
			output.Write(file, FileCipher::Encrypt(ParseJson(content.Read(file), content.Shown(file)).dump()));
		};
		for (auto& file : files) output.Guarded([&] { encipher(file); });
		output.summary = std::to_string(files.size()) + " tables";
	};
	return {{"game_config", files, make, FileCipher::Encrypt("")}}; // the settings: another password gives another text
}
