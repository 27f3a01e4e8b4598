/*
 * Keeps one record for each mode and fills two of its gaps: without data or coins of its own, a
 * mode uses those of the present hotel.
 */
#include "game/level/LevelMode.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"

static std::map<LevelModeType, LevelMode>& All() {
	static std::map<LevelModeType, LevelMode> modes;
	return modes;
}
void LevelMode::Add(const LevelMode& mode) { All()[mode.type] = mode; }
// A type that nobody added gets an empty record, with its hooks null.
const LevelMode& LevelMode::Of(LevelModeType type) { return All()[type]; }
const LevelMode& LevelMode::Current() { return Of(GamePlayManager::currentMode); }

std::optional<LevelData> LevelMode::GetLevelData(int level) const {
	return data ? data(level) : GamePlayDataManager::GetLevelData(GamePlayManager::currentHotel, level);
}
std::string LevelMode::CoinIcon() const { return coins ? coins : "coin" + std::to_string(GamePlayManager::currentHotel); }
