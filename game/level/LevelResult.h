#pragma once
#include "game/level/LevelData.h"
#include "game/level/WinReward.h"

// How a level ended.
struct LevelResult {
	int hotel = 0, level = 0;
	const LevelData& data;                              // its goal and rules, is_hard, card_deco
	LevelDataCount count;                               // what happened in it
	WinReward reward;                                   // after a win: what the player got
	GamePreviousState reason = GamePreviousState::None; // after a loss
};
