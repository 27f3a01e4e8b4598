#pragma once
#include "game/minigames/MiniGameTables.h"
#include "game/player/PriceButton.h"

// The money's way at the prize counter: rubies, and gems for those that are missing. What is paid and what it bought are saved together.
namespace PrizeCounter {
int MissingRubies(const ShopMiniGameModel& prize);
Price PriceOf(const ShopMiniGameModel& prize); // what the player would pay now
// False, and nothing has changed: he can't pay that.
bool Buy(const ShopMiniGameModel& prize);
}
