// The files that bake made of content/, under the paths by which the game opens them: "prefabs/ui/map/UIMsgBox.json".
#pragma once
#include <optional>
#include <string>
#include <vector>

namespace Assets {
// Paths are looked up without regard to case. What is missing or unreadable is logged and read as none.
std::optional<std::string> Read(const std::string& path);
bool Exists(const std::string& path);
// Where that file lies on the disk, for libraries that open files themselves; empty if there is none.
std::string PathOnDisk(const std::string& path);
// The paths of all files below a folder, in small letters and sorted.
std::vector<std::string> Below(const std::string& folder);
// The files in this folder of the disk are assets too; they hide older ones of the same path.
void AddFolder(const std::string& folder);
// The file turned out to be damaged: the one that it hides comes back. False if there is none.
bool UseOlder(const std::string& path);
}
