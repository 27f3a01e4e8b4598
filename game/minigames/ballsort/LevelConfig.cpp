/*
 * Reads the modes, runs and rewards of the Sundae Bar and picks a mode and board file from them.
 * Read cleans the data with MakeSound, and the lookups rely on that.
 */
#include "game/minigames/ballsort/LevelConfig.h"
#include "engine/Log.h"
#include "game/base/Dice.h"
#include "game/data/TableReader.h"
#include "game/minigames/common/MiniGameLevels.h"

using namespace BallSort;

static const std::string Folder = "minigames/sundaebar/", File = Folder + "level_config_new.json";

LevelConfig LevelConfig::Read() {
	LevelConfig config;
	// If cleaning leaves no runs or no rewards, an older file is tried, until one will do or
	// UseOlder returns false; the lists can then still be empty.
	do {
		HotelFiles::Read(File, config);
		config.MakeSound();
	} while ((config.user_level.empty() || config.rewards.empty()) && Assets::UseOlder(File));
	return config;
}
void LevelConfig::MakeSound() {
	auto cannotBePlayed = [](const LevelDifficulty& mode) {
		return mode.time < 1 || mode.min_level < 1 || mode.max_level < mode.min_level || mode.point_each_tube < 1;
	};
	// Modes go first, because the runs are checked against the names that are left; runs without a
	// mode go last.
	if (std::erase_if(level_dificulty, cannotBePlayed)) Log::Error(File + ": a mode can't be played");
	auto isUnknown = [this](const std::string& name) {
		return std::ranges::find(level_dificulty, name, &LevelDifficulty::level_difficulty) == level_dificulty.end();
	};
	for (auto& row : user_level)
		if (std::erase_if(row.level_difficulty, isUnknown)) Log::Error(File + ": a run has a mode that doesn't exist");
	std::erase_if(user_level, [](auto& row) { return row.level_difficulty.empty(); });
}
MiniGameGeneralData LevelConfig::General() const {
	MiniGameGeneralData general{.price_nsc = price_nsc,
		.limit_watch_ads = limit_watch_ads_nsc,
		.price_nmt = price_nmt,
		.limit_ads_nmt = limit_watch_ads_nmt,
		.time_add_nmt = time_added_percent};
	for (auto& stage : rewards) general.reward_datas.push_back({stage.point_min, stage.reward});
	general.MakeSound(File);
	return general;
}

const LevelDifficulty* LevelConfig::GetLevelDifficulty(int level) const {
	auto* row = FindRow(user_level, [level](auto& row) { return row.level_from <= level && level <= row.level_to; });
	if (!row) return nullptr;
	// MakeSound has removed runs with an empty list, so there is a name to draw.
	auto& name = Dice::Any(row->level_difficulty);
	return FindRow(level_dificulty, [&](auto& mode) { return mode.level_difficulty == name; });
}
bool LevelConfig::ReadBoard(const LevelDifficulty& mode, int stage, LevelData& board) {
	// A source_dir of "easy" and stage 7 give minigames/sundaebar/easy/level_7.json.
	return MiniGameLevels::ReadBoard(Folder + mode.source_dir + "/level_" + std::to_string(stage) + ".json", board);
}
