#pragma once
#include "game/base/Steps.h"
#include "game/level/LevelResult.h"

// What the end of a hotel's own level means for the rest of the game.
class LevelManager {
public:
	static void OnGameWin(const WinReward& reward);
	static void OnGameLose();
	static void OnGiveUp(); // the player left before its end
	static int GetNextLevelPlay(int hotelId);

	// For features that count. The level's own bookkeeping is done: a win is paid and saved, a heart is taken. Who counts a level
	// that was given up as lost adds himself to both.
	static inline Steps<const LevelResult&> Won, Lost, GivenUp;
};
