#pragma once

// All chance in the rules of the game.
namespace Dice {
int Between(int min, int max); // either may come up, too
void Seed(unsigned number);    // throws the same from now on, for whoever tunes levels
}
