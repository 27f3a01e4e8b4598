/*
 * Gives the time for waits as UTC plus an offset kept in the save. The other functions build on
 * Now, so moments written by In compare correctly later, wherever the device is by then.
 */
#include "game/data/WaitClock.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"

constexpr const char* Offset = "clock_offset"; // seconds to UTC

DateTime WaitClock::Now() {
	DataCommon& save = DataManager::Get().common;
	DateTime utc = TimeUtils::GetDeviceTime();
	// Only the first call stores the offset: a save begun at UTC+7 keeps 25200.
	if (!save.GetIntValuesDict().contains(Offset)) save.SetInt(Offset, static_cast<int>(TimeUtils::ToLocal(utc) - utc));
	return utc + save.GetInt(Offset);
}

std::string WaitClock::In(int64_t seconds) { return DateTimeUtils::GetStringFormatExact(Now() + seconds); }
int WaitClock::SecondsUntil(const std::string& moment) { return DateTimeUtils::SecondsUntil(moment, Now()); }

// An hour is little: the clock may only have been corrected.
bool WaitClock::WasSetBackSince(DateTime moment) { return moment - Now() > 3600; }
