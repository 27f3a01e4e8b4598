#pragma once

struct LevelResult;

// A helping hand: before the games room is open, somebody of the house asks for one now and then. It is one board of a mini-game, free, with
// a small thank-you for who solves it.
namespace MiniGamePromote {
inline bool isPromoteMode = false; // the running game is one
int GetRandomLevelToPlay();        // its board
void SetKeyPlayMiniGame();         // it was solved: enough for today

bool ShowOffer(); // an automatic popup: the first time, then after some won levels or a lost one
void CountWinLevel(const LevelResult&);
void CountLoseLevel(const LevelResult&);
void Forget(); // as if nobody had ever asked: for testers
}
