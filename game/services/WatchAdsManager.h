#pragma once
#include <vector>
#include "game/base/GameRewardItem.h"

struct WatchAdsData;

// The ladder of videos: a reward for each one that is watched on a day, with a break after every few. It also counts the videos that
// double a level's coins.
namespace WatchAdsManager {
const std::vector<WatchAdsData>& GetSteps();
int GetWatchAdsProgress(); // steps taken today, all at most
// A video was watched. Who has taken all steps takes the last one again.
struct Taken {
	int step = 0; // from 0
	std::vector<GameRewardItem> rewards;
};
Taken TakeStep(); // the player has the rewards already

int GetTimeCoolDownWatch(); // seconds until the next video; 0: now
inline bool CanWatchAds() { return GetTimeCoolDownWatch() < 1; }
int GetTimeRemaingReset(); // seconds until the ladder begins anew

bool CanWatchAdsDoubleCoin();
void CountWatchAdsDoubleCoin();
}
