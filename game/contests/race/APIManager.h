#pragma once
#include "game/events/TimedEvent.h"
#include "game/players/MemberData.h"

// When the Tray Race is on, and who runs against the player. EventChefRace::GetPlayerDataEvent tells whether a round has begun.
namespace EventChefRace::APIManager {
TimedEvent& Race();
int GetEventTimeLeft(); // seconds; 0 without a race

void GetPlayersData();     // begins a round against four neighbours, whom the server draws
void FakeGetPlayersData(); // begins one at once, against the four cousins
void ResetData();          // the round is over: nothing is left of it

// The waiters of the other four houses. No server knows them.
constexpr int FirstCousin = 900000;
std::vector<MemberData> Cousins();
}
