#include "game/level/LevelPopups.h"

// There is no popup for it yet.
bool LevelPopups::OfferSecondChance(const GamePlay::RewardPackData&, int) { return false; }
