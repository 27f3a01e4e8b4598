#pragma once
#include "game/minigames/ballsort/BallBoard.h"
#include "game/minigames/common/MiniGameGeneralData.h"

namespace BallSort {
// Which modes the boards of a run may have, from the first number to the last.
struct UserLevel {
	int level_from = 0, level_to = 0;
	std::vector<std::string> level_difficulty;
	FIELDS(level_from, level_to, level_difficulty)
};

// A mode: boards of about the same size.
struct LevelDifficulty {
	std::string level_difficulty, display_name;
	int time = 0; // seconds for a board
	int min_level = 0, max_level = 0;
	std::string source_dir; // where they lie; the mode's picture is called like that, too
	int point_each_tube = 0;
	FIELDS(level_difficulty, display_name, time, min_level, max_level, source_dir, point_each_tube)
};

// What a run is worth from so many points on.
struct RewardData {
	int id = 0, point_min = 0;
	std::vector<GameRewardItem> reward;
	FIELDS(id, point_min, reward)
};

// The modes of the Sundae Bar, what its runs are worth, and what going on costs.
struct LevelConfig {
	int limit_watch_ads_nmt = 2; // of videos for more time, in a run
	std::vector<int> price_nmt;  // of more time, in gems
	int time_added_percent = 0;  // how long that is
	std::vector<UserLevel> user_level;
	std::vector<LevelDifficulty> level_dificulty;
	std::vector<RewardData> rewards;
	int limit_watch_ads_nsc = 2;
	std::vector<int> price_nsc; // the same for second chances
	FIELDS(
		limit_watch_ads_nmt, price_nmt, time_added_percent, user_level, level_dificulty, rewards, limit_watch_ads_nsc, price_nsc)

	static LevelConfig Read();
	void MakeSound(); // what can't work is left out, and the log says so
	MiniGameGeneralData General() const;
	// Draws a mode for the board with this number; null: there is none.
	const LevelDifficulty* GetLevelDifficulty(int level) const;
	static bool ReadBoard(const LevelDifficulty& mode, int stage, LevelData& board);
};
}
