#pragma once

// Counts what the player is worth to those who run the game.
namespace UserSegmentManager {
void CountIAPBuy(float dollars);
}
