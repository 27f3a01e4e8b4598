/*
 * Wraps the conversions of DateTime for callers that keep moments as text, and answers how far
 * such a moment is away.
 */
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"

std::string DateTimeUtils::GetStringFormatExact(DateTime time) { return ToText(time); }
std::string DateTimeUtils::ToShortDateStringExact(DateTime time) { return ToText(time).substr(0, 10); }

// FromText takes both forms; the length, 19 with a time and 10 without, lets through just the one
// that is meant.
static bool Parse(const std::string& text, size_t length, DateTime& value) {
	return text.size() == length && FromText(text, value);
}
bool DateTimeUtils::TryParseExact(const std::string& text, DateTime& value) { return Parse(text, 19, value); }
bool DateTimeUtils::TryParseExact2(const std::string& text, DateTime& value) {
	// Set first, because FromText writes only when it succeeds.
	value = {};
	return Parse(text, 19, value);
}
bool DateTimeUtils::TryParseShortDate(const std::string& text, DateTime& value) {
	value = {};
	return Parse(text, 10, value);
}

std::string DateTimeUtils::ToLocalTime(DateTime utc) { return ToText(TimeUtils::ToLocal(utc)); }
int DateTimeUtils::SecondsUntil(const std::string& moment, DateTime now) {
	DateTime then;
	// Clamped before it becomes an int: a moment more than about 68 years ahead gives INT_MAX
	// instead of wrapping to a negative number.
	return TryParseExact(moment, then) ? static_cast<int>(std::clamp<int64_t>(then - now, INT_MIN, INT_MAX)) : -1;
}
int DateTimeUtils::SecondsLeftOfDay(const std::string& moment) {
	DateTime day;
	return TryParseExact(moment, day) ? TimeUtils::SecondsLeftOfDay(day) : 0;
}
DateTime DateTimeUtils::GetTomorrowTimeStamp() { return TimeUtils::GetGameClockTime().Date() + (86400 - 1); }
