#pragma once
#include "game/collections/board/HiddenBoard.h"
#include "game/events/TimedEvent.h"

// Lantern Nights: a ghost with a cold has blown out all lanterns, and covered them with his sheets. Guests of the hotels' levels bring him cough
// sweets. For some of them he lifts a sheet; a street whose lanterns are all found walks in his procession. Whatever is saved belongs to one run.
namespace EventHalloween::APIManager {
TimedEvent& Lanterns();
bool IsOn();     // and there are streets. Sweets that are left can still be spent when its time is up.
bool IsPlayed(); // there is time left, and the player may take part
const HiddenBoard& Board();
bool HasClaimedAllReward(); // no sheet is left

// ---- sweets in a level. Only a won one brings them home.
bool BringsCandy();                // hotels' levels do now
bool HasDoubleCandy();             // each counts twice until the end
int GetNumCandyInlevel(int level); // so many guests bring one
int CountCandyInLevel();           // one was served; how many that makes
int GetNumCandyLevelAdd();         // of this level by now
void AddCandyWin();
void OnResetLevel();
int TakeNewCandy(); // what the last win brought, the first time somebody asks

void ForgetLevel(); // another player, or another save

bool IsShowLastTime(); // the time is up: a last look for who has been here, to spend what is left
void SetKeyShowLastTime();
}
