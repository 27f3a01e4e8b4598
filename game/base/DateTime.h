#pragma once
#include <cstdint>
#include <string>

// A date and time of day as it stands on a wall clock: no time zone, from year 1 on.
struct DateTime {
	int64_t seconds = 0; // since 0001/01/01 00:00:00, the earliest date, which also means "not set"

	static DateTime At(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
	struct Parts {
		int year, month, day, hour, minute, second;
	};
	Parts Split() const;
	DateTime Date() const { return {seconds - seconds % 86400}; } // the day's beginning
	DateTime operator+(int64_t more) const { return {seconds + more}; }
	int64_t operator-(DateTime other) const { return seconds - other.seconds; }
	auto operator<=>(const DateTime&) const = default;
};
// The form in which every moment is stored: "2024/03/05 14:07:09".
bool FromText(const std::string& text, DateTime& out);
std::string ToText(const DateTime& time);
