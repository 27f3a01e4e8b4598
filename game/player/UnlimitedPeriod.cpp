#include "game/player/UnlimitedPeriod.h"
#include "game/base/DateTimeUtils.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/WaitClock.h"

static DataCurrency& Store() { return DataManager::Get().currency; }
static std::string LengthOf(const std::string& name) { return name + "_length"; } // early saves have none
constexpr int Over = -1;                                                          // instead of the length

void UnlimitedPeriod::Begin(const std::string& name, int seconds) {
	Store().SetString(name, DateTimeUtils::GetStringFormatExact(WaitClock::Now() + seconds));
	Store().SetInt(LengthOf(name), seconds);
}
int UnlimitedPeriod::SecondsLeft(const std::string& name, int none) {
	DateTime end;
	if (!DateTimeUtils::TryParseExact(Store().GetString(name), end)) return none;
	int length = Store().GetInt(LengthOf(name));
	if (length > 0 && WaitClock::WasSetBackSince(end + -length)) {
		Begin(name, length);
		return length;
	}
	auto left = static_cast<int>(std::clamp<int64_t>(end - WaitClock::Now(), INT32_MIN, INT32_MAX));
	if (length == Over) return std::min(left, 0);
	if (left < 1) Store().SetInt(LengthOf(name), Over);
	return left;
}
