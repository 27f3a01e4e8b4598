/*
 * Puts a step's files below its folder. Write goes through PathOnDisk, which notes the path in
 * `written` and creates the folders above it.
 */
#include "tools/bake/Step.h"
#include <fstream>

void Output::Write(const std::string& path, std::string_view bytes) {
	std::ofstream file(PathOnDisk(path), std::ios::binary);
	file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
	// Closing flushes what is still buffered, so a failure there is noticed too.
	file.close();
	if (!file) throw std::runtime_error(path + ": can't be written");
}
std::filesystem::path Output::PathOnDisk(const std::string& path) {
	written.push_back(path);
	std::filesystem::path place = folder / path;
	std::filesystem::create_directories(place.parent_path());
	return place;
}
