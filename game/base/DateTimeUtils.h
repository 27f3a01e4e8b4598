#pragma once
#include "game/base/DateTime.h"

// Moments as texts: "yyyy/MM/dd HH:mm:ss", and "yyyy/MM/dd" for whole days.
namespace DateTimeUtils {
std::string GetStringFormatExact(DateTime time);
std::string ToShortDateStringExact(DateTime time);
bool TryParseExact(const std::string& text, DateTime& value);     // leaves the value as it is on failure
bool TryParseExact2(const std::string& text, DateTime& value);    // gives the earliest date on failure
bool TryParseShortDate(const std::string& text, DateTime& value); // so does this
std::string ToLocalTime(DateTime utc);
int SecondsUntil(const std::string& moment, DateTime now); // less than 0: it has passed, or the text is no moment
int SecondsLeftOfDay(const std::string& moment);           // as TimeUtils tells it; 0 also if the text is no moment
DateTime GetTomorrowTimeStamp();                           // the last second of today, local time
}
