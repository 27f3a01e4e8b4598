#pragma once
#include "engine/Callback.h"

// Counts what the player is worth to those who run the game.
namespace UserSegmentManager {
void CountIAPBuy(float dollars);
void CountAdsRewardView(double dollars); // a video, or an interruption, that somebody paid for
void CountAdsInterstitialView(double dollars);
inline Signal<> FirstBuy; // he had never bought anything before
}
