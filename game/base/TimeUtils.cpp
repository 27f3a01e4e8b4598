/*
 * Derives the local time from the device's UTC clock, and the server's time from the last sync
 * plus the running time since.
 */
#include "game/base/TimeUtils.h"
#include <ctime>
#include "engine/World.h"

static const DateTime Epoch = DateTime::At(1970, 1, 1);

static std::function<int64_t()> deviceClock = [] { return static_cast<int64_t>(time(nullptr)); };
static DateTime syncedTime;
static double syncedAt = 0; // the game's running time then
static bool synced = false;

void TimeUtils::SetDeviceClock(std::function<int64_t()> clock) {
	deviceClock = std::move(clock);
	// A sync made before the clock was replaced no longer counts.
	synced = false;
}

DateTime TimeUtils::ToLocal(DateTime utc) {
	time_t moment = utc - Epoch;
	tm local{};
	localtime_r(&moment, &local);
	// tm counts years from 1900 and months from 0; a leap second, 60, becomes 59.
	return DateTime::At(
		local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, std::min(local.tm_sec, 59));
}
DateTime TimeUtils::GetDeviceTime() { return Epoch + deviceClock(); }
DateTime TimeUtils::GetGameClockTime() { return ToLocal(GetDeviceTime()); }

int TimeUtils::SecondsLeftOfDay(DateTime moment) {
	// For a moment at 10:00 and a clock at 22:00 of that day, 7200 seconds are left; after
	// midnight the result is negative and becomes 0. A clock set back to the day before still
	// counts, one further back gives 0.
	int64_t left = moment.Date() + 86400 - GetGameClockTime();
	return left > 0 && left <= 2 * 86400 ? static_cast<int>(left) : 0;
}

DateTime TimeUtils::GetStableServerTime() {
	if (!synced) return GetDeviceTime();
	return syncedTime + static_cast<int64_t>(World::Get().runningTime - syncedAt);
}
bool TimeUtils::HasServerTime() { return synced; }
void TimeUtils::SyncServerTime(DateTime serverTime) {
	syncedTime = serverTime;
	syncedAt = World::Get().runningTime;
	synced = true;
}
