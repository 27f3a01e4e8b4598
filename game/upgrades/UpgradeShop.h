#pragma once
#include <optional>
#include "engine/Callback.h"
#include "game/level/UpgradeData.h"

// The money's way when a hotel is made better. What is paid and what it bought are saved together. Asked a second time, nothing is
// paid again: the answer is no.
namespace UpgradeShop {
struct Price {
	int coins = 0, gems = 0;
	int missingCoins = 0; // `gems` pays for these too
};
// What the player would pay for it now. None: coins are missing, and this hotel doesn't take gems for them.
std::optional<Price> PriceOf(int hotel, const UpgradeData& level);
// Orders a thing's next level.
bool Buy(int hotel, const UpgradeData& level, const Price& price);

int SpeedUpPrice(int secondsLeft); // in gems
bool SpeedUp(int hotel, int id);   // what is on its way is delivered now
int VideoTime(int secondsLeft);    // how many seconds a video takes off
void SpeedUpByVideo(int hotel, int id);

// Puts the delivered level to use.
void Claim(int hotel, const UpgradeData& level);

inline Signal<int, const UpgradeData&> Bought, Claimed; // in this hotel
}
