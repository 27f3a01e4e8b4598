#pragma once
#include "game/base/DateTime.h"

// What waits, grows or lasts counts by this clock: the time of the place where the save began. Neither a journey nor daylight saving
// moves it. What begins anew each day asks TimeUtils, as days are those of the place where the player is.
namespace WaitClock {
DateTime Now();

// In the texts in which the save keeps moments:
std::string In(int64_t seconds);             // from now on
int SecondsUntil(const std::string& moment); // less than 0: it has passed, or the text is no moment

// A moment that had already come lies ahead again: the device's clock was set back. Who waits since then begins anew, or would wait for
// years.
bool WasSetBackSince(DateTime moment);
}
