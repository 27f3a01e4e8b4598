#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

std::string ReadFile(const std::filesystem::path& file); // throws

// What people write: the files of content/. They are known by their paths below it, "art/ui/panel.svg".
class Content {
public:
	explicit Content(std::filesystem::path folder);

	const std::vector<std::string>& Files() const { return files; }
	// Those below a folder, sorted: Files("sounds", ".json").
	std::vector<std::string> Files(std::string_view folder, std::string_view extension = "") const;
	// The names of the folders that lie in this one.
	std::vector<std::string> Folders(std::string_view folder) const;
	std::string Read(const std::string& file) const;     // throws, with the file's name
	std::string ReadJson(const std::string& file) const; // checked, and without comments and spaces
	std::filesystem::path PathOnDisk(const std::string& file) const { return root / file; }
	// How errors call a file: "content/art/ui/panel.svg".
	std::string Shown(const std::string& file) const { return (root.filename() / file).string(); }

private:
	std::filesystem::path root;
	std::vector<std::string> files;
};
