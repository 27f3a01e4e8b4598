#pragma once
#include "engine/Log.h"
#include "game/level/HotelFiles.h"

// The boards that lie in a mini-game's levels.json.
namespace MiniGameLevels {
// From a folder like "minigames/nightbell". A board that nobody can play is left out, and the log names it.
template <class Level> std::vector<Level> Read(const std::string& folder) {
	std::vector<Level> levels, good;
	std::string file = folder + "/levels.json";
	HotelFiles::Read(file, levels);
	for (auto& level : levels) {
		if (level.IsPlayable())
			good.push_back(level);
		else
			Log::Error(file + ": nobody can play level " + std::to_string(&level - levels.data() + 1));
	}
	return good;
}
}
