// Assets that arrive in one file, a zip. Once unpacked they are opened like those that came with the game: see Assets::AddFolder.
#pragma once
#include <string>

namespace Bundle {
// Unpacks into a folder, whose other files stay. True if every entry was written; otherwise the log says why, and a set that isn't
// whole replaces nothing. Takes longer than a frame: see Background.
bool Unpack(const std::string& archive, const std::string& folder);
}
