#pragma once
#include <functional>
#include "game/base/DateTime.h"

// The game's clocks. What begins anew each day reads the game clock, which is the local time; what waits or lasts for some time reads
// WaitClock; what the server runs reads the stable server time, which a change of the device's clock doesn't move.
namespace TimeUtils {
DateTime GetGameClockTime();
// The server's time of the last login, carried forward by the game's running time; the device's UTC time before the first one.
DateTime GetStableServerTime();
void SyncServerTime(DateTime serverTime);
bool HasServerTime(); // a login has brought it

// Of the day on which that moment of the game clock was; 0: it is over. Who travels west may have a day twice: it is still the same.
int SecondsLeftOfDay(DateTime moment);

DateTime GetDeviceTime(); // UTC
DateTime ToLocal(DateTime utc);

// The device's UTC clock, seconds since 1970. Tests put their own in its place.
void SetDeviceClock(std::function<int64_t()> clock);
}
