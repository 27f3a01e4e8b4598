#pragma once
#include <filesystem>
#include <string>

// A folder of its own for a test; it goes with the test.
struct TemporaryFolder {
	std::string path = [] {
		std::string name = std::filesystem::temp_directory_path() / "pebble-bay-XXXXXX";
		if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
		return name;
	}();
	~TemporaryFolder() {
		std::error_code ignored;
		std::filesystem::remove_all(path, ignored);
	}
};
