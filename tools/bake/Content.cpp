/*
 * Lists the files below a folder once, when constructed, and reads their contents on demand. The
 * sorted list answers Files and Folders, so files added later don't show. ReadJson returns compact
 * text and refuses objects that repeat a key.
 */
#include "tools/bake/Content.h"
#include <fstream>
#include <set>
#include "engine/Json.h"

namespace fs = std::filesystem;

std::string ReadFile(const fs::path& file) {
	std::string bytes(fs::file_size(file), '\0');
	std::ifstream stream(file, std::ios::binary);
	if (!stream.read(bytes.data(), static_cast<std::streamsize>(bytes.size())))
		throw std::runtime_error(file.string() + ": can't be read");
	return bytes;
}

Content::Content(fs::path folder) : root(std::move(folder)) {
	for (auto& entry : fs::recursive_directory_iterator(root))
		if (entry.is_regular_file()) files.push_back(entry.path().lexically_relative(root).string());
	std::sort(files.begin(), files.end());
}

std::vector<std::string> Content::Files(std::string_view folder, std::string_view extension) const {
	// The slash keeps "art" from matching "artwork/a.svg".
	std::string start = std::string(folder) + "/";
	std::vector<std::string> found;
	for (auto& file : files)
		if (file.starts_with(start) && file.ends_with(extension)) found.push_back(file);
	return found;
}

std::vector<std::string> Content::Folders(std::string_view folder) const {
	std::vector<std::string> found;
	for (auto& file : Files(folder)) {
		// For "art/ui/panel.svg" in "art", start is 4 and end is 6, which gives "ui". Files
		// directly in the folder have no further slash and are skipped. Sorting puts a folder's
		// files side by side, so comparing with the last name found is enough.
		size_t start = folder.size() + 1, end = file.find('/', start);
		if (end == file.npos) continue;
		std::string name = file.substr(start, end - start);
		if (found.empty() || found.back() != name) found.push_back(name);
	}
	return found;
}

std::string Content::Read(const std::string& file) const {
	try {
		return ReadFile(root / file);
	} catch (const std::exception&) { throw std::runtime_error(Shown(file) + ": can't be read"); }
}

// Of two entries with the same name the game would see only the last.
static void RefuseTwins(const std::string& text, const std::string& file) {
	// Works as a stack, so the same key may stand in an outer and an inner object.
	std::vector<std::set<std::string>> names; // of the objects around
	auto look = [&](int, Json::parse_event_t event, Json& read) {
		if (event == Json::parse_event_t::object_start) names.emplace_back();
		if (event == Json::parse_event_t::object_end) names.pop_back();
		if (event == Json::parse_event_t::key && !names.back().insert(read).second)
			throw std::runtime_error(file + ": " + read.get<std::string>() + " stands there twice");
		return true;
	};
	std::ignore = Json::parse(text, look, true, true);
}
std::string Content::ReadJson(const std::string& file) const {
	std::string text = Read(file), whole = ParseJson(text, Shown(file)).dump();
	// Has to look at the original text, since the parsed object keeps one entry for each key.
	RefuseTwins(text, Shown(file));
	return whole;
}
