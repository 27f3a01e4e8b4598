/*
 * Saves a period as its end and its length, which together give its beginning; a length of -1
 * marks one that is over.
 */
#include "game/player/UnlimitedPeriod.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/WaitClock.h"

static std::string LengthOf(const std::string& name) { return name + "_length"; } // early saves have none
constexpr int Over = -1;                                                          // instead of the length

void UnlimitedPeriod::Begin(DataItemBase& store, const std::string& name, int seconds) {
	store.SetString(name, WaitClock::In(seconds));
	store.SetInt(LengthOf(name), seconds);
}
int UnlimitedPeriod::SecondsLeft(DataItemBase& store, const std::string& name, int none) {
	DateTime end;
	if (!DateTimeUtils::TryParseExact(store.GetString(name), end)) return none;
	int length = store.GetInt(LengthOf(name));
	// A period of 3600 s that ends at 15:00 began at 14:00; an earlier clock restarts it in full.
	if (length > 0 && WaitClock::WasSetBackSince(end + -length)) {
		Begin(store, name, length);
		return length;
	}
	auto left = static_cast<int>(std::clamp<int64_t>(end - WaitClock::Now(), INT32_MIN, INT32_MAX));
	if (length == Over) return std::min(left, 0);
	// From now on a clock set back yields 0 at most.
	if (left < 1) store.SetInt(LengthOf(name), Over);
	return left;
}
