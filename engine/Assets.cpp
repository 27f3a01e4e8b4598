/*
 * Finds assets by a path without regard to case and reads them from the disk. `List` enters a
 * folder's files into one shared table, in which each path keeps its places with the newest last.
 * `PathOnDisk` answers with that last place, and the other lookups and `Read` build on it or on
 * the same table.
 */
#include "engine/Assets.h"
#include <cstdlib>
#include <filesystem>
#include "engine/Files.h"
#include "engine/Log.h"

using PathsOnDisk = std::map<std::string, std::vector<std::string>>; // by the path in small letters; the newest last

// Changes ASCII letters only, whatever the locale; the bytes of other UTF-8 characters stay as
// they are.
static std::string Lower(std::string text) {
	for (char& c : text)
		if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
	return text;
}

static void List(const std::string& folder, PathsOnDisk& paths) {
	std::error_code error;
	for (std::filesystem::recursive_directory_iterator file(folder, error), end; !error && file != end; file.increment(error))
		if (file->is_regular_file(error)) {
			auto& places = paths[Lower(file->path().lexically_relative(folder).generic_string())];
			// A folder that is added again moves its files to the newest place instead of entering
			// them twice.
			std::erase(places, file->path().string());
			places.push_back(file->path().string());
		}
	if (error) Log::Error("assets: can't list " + folder + ": " + error.message());
}

// The shipped files are listed on first use, so they always come before those of `AddFolder`.
static PathsOnDisk& Paths() {
	static PathsOnDisk paths = [] {
		PathsOnDisk shipped;
		const char* elsewhere = std::getenv("PEBBLE_ASSETS");
		List(elsewhere ? elsewhere : ASSETS, shipped);
		return shipped;
	}();
	return paths;
}

void Assets::AddFolder(const std::string& folder) { List(folder, Paths()); }

std::string Assets::PathOnDisk(const std::string& path) {
	auto found = Paths().find(Lower(path));
	return found == Paths().end() ? "" : found->second.back();
}
bool Assets::UseOlder(const std::string& path) {
	auto found = Paths().find(Lower(path));
	// The last place is never taken away, as `PathOnDisk` calls back() without a check.
	if (found == Paths().end() || found->second.size() < 2) return false;
	found->second.pop_back();
	return true;
}
bool Assets::Exists(const std::string& path) { return !PathOnDisk(path).empty(); }

std::vector<std::string> Assets::Below(const std::string& folder) {
	// The slash keeps "maps2/a" out of what lies below "maps". Keys are sorted, so all matches
	// stand together.
	std::string start = Lower(folder) + "/";
	std::vector<std::string> found;
	for (auto path = Paths().lower_bound(start); path != Paths().end() && path->first.starts_with(start); ++path)
		found.push_back(path->first);
	return found;
}

std::optional<std::string> Assets::Read(const std::string& path) {
	std::string place = PathOnDisk(path);
	if (place.empty()) {
		Log::Error("assets: there is no " + path);
		return std::nullopt;
	}
	auto content = Files::Read(place);
	if (!content) Log::Error("assets: can't read " + place);
	return content;
}
