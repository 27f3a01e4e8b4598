#pragma once
#include "engine/Callback.h"

// What a won or lost level means for the rest of the game.
class LevelManager {
public:
	static void OnGameWin(int hotelId, int levelId);
	static void OnGameLose();
	static int GetNextLevelPlay(int hotelId);

	// For features that count. Both come after the level's own bookkeeping.
	static inline Signal<> Won, Lost;
};
