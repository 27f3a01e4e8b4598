#pragma once
#include "game/level/LevelData.h"

// The levels of the hotel that is played, and what holds in all of them.
class GamePlayDataManager {
public:
	static inline GeneralData generalData;
	static inline TimeConfig timeConfig; // of the running level

	static void GetGeneralData(); // reads it, at the start

	// A copy of the level; above a hotel's last one its levels come again, with less time and more rules.
	// One that isn't there or can't be played is replaced by the one before it. None, and a line in the log, if the hotel has no level.
	static std::optional<LevelData> GetLevelData(int hotel, int level);
	// An hour of the hotel's nights, from 1 to 10, without a goal. None: there is no such hour, or it can't be played.
	static std::optional<LevelData> GetLevelDataEndless(int hotel, int stage);
	// Of an event's house, where none takes the place of another one. None: it isn't there, or can't be played.
	static std::optional<LevelData> GetLevelDataTulip(int hotel, int level);
	static void ClearCache(); // a hotel's file was replaced

private:
	static std::optional<LevelData> CreatLevelReplay(int hotel, int level);
};
