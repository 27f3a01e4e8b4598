#pragma once
#include "engine/Log.h"
#include "game/level/HotelFiles.h"

// The boards of mini-games. Where a server sends nothing that anybody can play, there are those that came with the game.
namespace MiniGameLevels {
// A board that lies in a file of its own.
template <class Level> bool ReadBoard(const std::string& file, Level& board) {
	do {
		if (!HotelFiles::Read(file, board)) return false;
		if (board.IsPlayable()) return true;
		Log::Error(file + ": nobody can play it");
	} while (Assets::UseOlder(file));
	return false;
}
// All in levels.json, from a folder like "minigames/nightbell". One that nobody can play is left out, and the log names it.
template <class Level> std::vector<Level> Read(const std::string& folder) {
	std::vector<Level> levels, good;
	std::string file = folder + "/levels.json";
	do {
		HotelFiles::Read(file, levels);
		for (auto& level : levels) {
			if (level.IsPlayable())
				good.push_back(level);
			else
				Log::Error(file + ": nobody can play level " + std::to_string(&level - levels.data() + 1));
		}
	} while (good.empty() && Assets::UseOlder(file));
	return good;
}
}
