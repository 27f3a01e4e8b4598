#pragma once
#include "game/net/ChooseDataModel.h"

// Each device counts in the save how often it has gone on with it. So two saves tell by themselves whether somebody else has gone on,
// also after an answer was lost, or when the server was set back to an old copy.
namespace SaveTurns {
void Begin(); // the game starts

int Counted(); // by this device
void Count();  // an upload takes all that was done so far

// The server has it, or may never get it. Until then a turn has no weight: the last seconds of a killed game never outweigh what was
// played elsewhere since.
void Settle();
bool HasMore();        // the player has done something that the server hasn't got
void GoOnAlone();      // what is done from now on doesn't get to the server
void HasPlayedAlone(); // nor did what the player has earned or spent since the game started, if he has

// Whose save it is that only one of the two has gone on with. None: both have, or one is too old to tell. Who only looked in, and has
// earned and spent nothing, hasn't gone on: a new day alone changes a save.
DATA_SELECTION WhoWentOn(const JsonText& playerData);
void Merge(const JsonText& playerData); // this save takes the place of the server's, with all its turns
void TakeOver(int counted);             // the server's has taken the place of this one, in which that many were counted
}
