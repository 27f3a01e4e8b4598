#pragma once
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include "engine/Assets.h"

// Assets of a test's own. What the game has read once it keeps: every test needs paths of its own.
struct AssetFolder {
	std::string folder = testing::TempDir() + "assets" + std::to_string(getpid());
	~AssetFolder() { std::filesystem::remove_all(folder); }
	void Write(std::initializer_list<std::pair<std::string, std::string>> files) {
		for (auto& [path, content] : files) {
			std::filesystem::path file = folder + "/" + path;
			std::filesystem::create_directories(file.parent_path());
			std::ofstream(file) << content;
		}
		Assets::AddFolder(folder);
	}
};
