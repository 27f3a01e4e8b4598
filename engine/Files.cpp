/*
 * Reads and writes whole files. Write puts the bytes into a second file beside the target, waits
 * for the disk, and only then renames it over the target.
 */
#include "engine/Files.h"
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <unistd.h>
#include "engine/Log.h"

std::optional<std::string> Files::Read(const std::string& path) {
	std::error_code missing;
	auto size = std::filesystem::file_size(path, missing);
	if (missing) return std::nullopt;
	std::string bytes(size, '\0');
	std::ifstream file(path, std::ios::binary);
	// Also gives none if the file has become shorter since its size was taken.
	if (!file.read(bytes.data(), static_cast<std::streamsize>(size))) return std::nullopt;
	return bytes;
}

static bool WriteToDisk(const std::string& path, std::string_view bytes) {
	int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
	if (file < 0) return false;
	bool good = true;
	// One write may take only a part of the bytes; the rest goes into the next round.
	while (good && !bytes.empty()) {
		ssize_t written = write(file, bytes.data(), bytes.size());
		good = written > 0;
		if (good) bytes.remove_prefix(written);
	}
	// Must come before the rename, else the name could lead to contents that never reached the
	// disk.
	good = good && fsync(file) == 0;
	return close(file) == 0 && good;
}
bool Files::Write(const std::string& path, std::string_view bytes) {
	std::error_code ignored;
	std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
	std::string fresh = path + ".new";
	if (WriteToDisk(fresh, bytes) && rename(fresh.c_str(), path.c_str()) == 0) return true;
	Log::Error(path + " can't be written: " + strerror(errno));
	std::filesystem::remove(fresh, ignored);
	return false;
}
