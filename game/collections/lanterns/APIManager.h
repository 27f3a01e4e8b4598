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

bool IsShowFirstTime(); // the introduction is due
void SetKeyShowFirstTime();
}
