#pragma once

// The rules of a second calendar, the daily gift. It is kept in reserve: nothing opens it, and its table is empty.
namespace DailyGiftManager {
int GetDayRewards(); // the day that could be claimed now; -1: none
int GetLastIdxClaim();
void SaveDailyBonusState(); // that day is claimed
}
