#pragma once
#include "engine/Callback.h"

// Counts what the player is worth to those who run the game, and what kind of player he is.
namespace UserSegmentManager {
void CountIAPBuy(float dollars);
void CountAdsRewardView(double dollars); // a video, or an interruption, that somebody paid for
void CountAdsInterstitialView(double dollars);
inline Signal<> FirstBuy; // he had never bought anything before

int GetDailyLoginCount(); // days on which he came back
void CheckResetNewDay();  // counts today, once

std::string GetCurrentUserSegment(); // "IAP_WHALE"
bool CheckChangeSegment();           // reports a new one
}
