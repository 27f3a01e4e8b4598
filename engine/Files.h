// Whole files on the disk.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Files {
std::optional<std::string> Read(const std::string& path);
// Makes the folder if need be, and replaces the file in one go: even after a power cut the old one or the new one is there, whole.
// Waits for the disk. False, and a line in the log, if it didn't work.
bool Write(const std::string& path, std::string_view bytes);
}
