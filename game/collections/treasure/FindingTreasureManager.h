#pragma once
#include "game/collections/treasure/TableFindingTreasure.h"

struct LevelResult;

// The Treasure Hunt. When the tide is out, six rocks lie between the beach and a chest. Who wins a hotel's level jumps to the next one;
// who loses one falls in, and waits for the next low tide. The neighbours hop along, and some of them slip at each rock. Those who reach
// the chest share what is in it. All of it goes by the device's clock: no server is needed.
namespace EventFindingTreasure {
// What has happened since the player saw the water last.
struct Jump {
	int from = 0, to = 0;      // rocks; 0 is the beach
	int before = 0, after = 0; // who is still there, the player among them
	bool isFall = false;
	int gems = 0; // his share of the chest

	bool IsAny() const { return from != to; }
	bool IsLast() const; // onto the chest
};

namespace FindingTreasureManager {
constexpr int Chest = 7; // it lies behind the sixth rock

const TableFindingTreasure& GetConfigs();
bool IsUnlocked();

// Hunts begin while their window is open; they may outlast it. Seconds left; 0 or less: it is over, or never began.
int GetEventTimeLeft();
int GetRoundTimeLeft();
int GetWaitTimeLeft(); // until the next low tide
inline bool IsEventActive() { return GetEventTimeLeft() > 0; }
inline bool IsRoundActive() { return GetRoundTimeLeft() > 0; }
inline bool IsWaitingForNewRound() { return GetWaitTimeLeft() > 0; }
bool CanShowEvent(); // the next level counts for a hunt

void CheckSetTimeEvent(); // opens a new window if it is time
void SetInitialEventData();
void SetDataOnStartRound();

void OnGameWin(const LevelResult& level);
void OnGameLose(const LevelResult& level); // also if it was given up

bool HasNewJump();
bool HasNewFall();
bool IsOnChest(); // and his share waits for him
// For who shows it now. On the chest the player gets his share, and the hunt is over; anything else stays new until it was seen.
Jump TakeJump();
void SetSeen(const Jump& jump);

bool IsWon();       // in this window
bool HasNews();     // a hunt can begin, and the player hasn't looked yet
void SetLookedAt(); // he tapped the button
void Forget();      // whether he has: the game starts
}
}
