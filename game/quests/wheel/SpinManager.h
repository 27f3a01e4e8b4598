#pragma once

// The rules of the lucky wheel. A turn costs coins of the hotel that the player is in, more with each turn of the day; the first one is
// free.
namespace SpinManager {
constexpr int Fields = 8;
bool IsThere(); // false: the table has no whole wheel

int GetPriceToSpin();
void CheckResetNewDay(); // the map asks all the time

int GetIndexRewardFromRand(int randValue); // the field for a throw from 0 to 99
// Pays, draws, and gives the player what he won, all at once: what turns afterwards is only for show. The field; -1: he hasn't the coins.
int Spin();
}
