/*
 * Finds and decrypts the text of a table for the read operators. Both sources use the same
 * relative path, under the data folder or among the assets.
 */
#include "game/data/TableReader.h"
#include "engine/App.h"
#include "engine/Assets.h"
#include "engine/Files.h"
#include "game/data/FileCipher.h"

std::string TableReader::TextOf(const std::string& name) const {
	bool downloaded = source == Source::Downloaded;
	std::string path = "game_config/" + name + ".json";
	std::optional<std::string> text = downloaded ? Files::Read(App::DataFolder() + "/" + path) : Assets::Read(path);
	// An empty file counts as missing.
	if (!text || text->empty())
		throw std::invalid_argument(std::string("file ") + (downloaded ? "REMOTE" : "LOCAL") + " config cannot be NULL: " + path);
	try {
		// The path is put before the error, so that Init's log shows which file was damaged.
		return FileCipher::Decrypt(*text);
	} catch (const std::exception& e) { throw std::invalid_argument(path + ": " + e.what()); }
}
