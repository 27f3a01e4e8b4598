#pragma once

// What the player has done, counted in the save. So two devices can tell who has gone on with the game from who has only looked at it
// (SaveTurns). A level that ends and whatever is earned, spent or bought is counted where it happens, for all features. A feature counts
// what else nobody wants to do again, like a figure that was dressed.
namespace Deeds {
void Count();
int Counted();

// What happens while there is one happens by itself, like the present that waits on the map: the other device gives it, too.
class Pause {
public:
	Pause();
	~Pause();
	Pause(const Pause&) = delete;
};
}
