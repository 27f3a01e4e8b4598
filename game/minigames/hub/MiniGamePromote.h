#pragma once

// A helping hand: one board of a mini-game, free, before the games room is open.
namespace MiniGamePromote {
inline bool isPromoteMode = false; // the running game is one
int GetRandomLevelToPlay();        // its board
void SetKeyPlayMiniGame();         // it was solved: enough for today
}
