#pragma once
#include <functional>
#include "game/base/DateTime.h"

// The game's clocks. Features that count real days and hours read the game clock, which is the local time; what the server runs
// reads the stable server time, which a change of the device's clock doesn't move.
namespace TimeUtils {
DateTime GetGameClockTime();
// The server's time of the last login, carried forward by the game's running time; the device's UTC time before the first one.
DateTime GetStableServerTime();
void SyncServerTime(DateTime serverTime);
bool HasServerTime(); // a login has brought it

DateTime ToLocal(DateTime utc);

// A moment of the game clock that had already come lies ahead again, by more than the hour of daylight saving. Who waits since
// then begins anew, or would wait for years.
bool WasSetBackSince(DateTime moment);

// The device's UTC clock, seconds since 1970. Tests put their own in its place.
void SetDeviceClock(std::function<int64_t()> clock);
}
