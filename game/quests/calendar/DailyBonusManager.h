#pragma once
#include "engine/Callback.h"
#include "game/base/GameRewardItem.h"

struct DailyBonusData;

// The calendar: a reward for each of seven days in a row. Who misses a day begins anew, and so does everybody after the seventh.
namespace DailyBonusManager {
constexpr int TOTAL_DAY_REWARD = 7;

int GetDayRewards();               // the day that can be claimed now; -1: none
const DailyBonusData* FindToday(); // the same, as the table has it
// Gives its rewards, or so many times as much, and marks it. What the player got: nothing if the day was claimed before.
std::vector<GameRewardItem> Claim(int times = 1);
inline Signal<int> Claimed; // the day

void CheckPushNotification();

// The rule for such a calendar, which keeps the last second of the day of the last claim, and which day that was.
int GetDay(const char* claimKey, const char* dayKey);
}
