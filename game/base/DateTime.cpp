/*
 * Turns dates into seconds since the earliest one and back, and reads and writes them as text.
 * FromText checks the parts before At counts them; ToText goes the other way through Split.
 */
#include "game/base/DateTime.h"
#include <chrono>
#include <cstdio>
#include <stdexcept>

using namespace std::chrono;

static const sys_days Earliest = year{1} / January / 1;

DateTime DateTime::At(int y, int m, int d, int hour, int minute, int second) {
	sys_days day = year{y} / m / d;
	int64_t seconds = duration_cast<std::chrono::seconds>(day - Earliest).count() + hour * 3600 + minute * 60 + second;
	// Anything before the earliest date becomes that date.
	return {std::max<int64_t>(seconds, 0)};
}
// Expects seconds of 0 or more. 90000 is one whole day and 3600 seconds: 0001/01/02 01:00:00.
DateTime::Parts DateTime::Split() const {
	year_month_day day{Earliest + days{seconds / 86400}};
	int time = static_cast<int>(seconds % 86400);
	return {static_cast<int>(day.year()), static_cast<int>(static_cast<unsigned>(day.month())),
		static_cast<int>(static_cast<unsigned>(day.day())), time / 3600, time / 60 % 60, time % 60};
}

// Reads as many digits as the pattern has letters, and everything else literally.
static bool Matches(const std::string& text, std::string_view pattern, int (&parts)[6]) {
	if (text.size() != pattern.size()) return false;
	int part = -1;
	for (size_t i = 0; i < text.size(); ++i) {
		if (!isalpha(static_cast<unsigned char>(pattern[i]))) {
			if (text[i] != pattern[i]) return false;
			continue;
		}
		if (!isdigit(static_cast<unsigned char>(text[i]))) return false;
		// A letter unlike the one before begins the next part, so "2024/03/05" fills 2024, 3 and
		// 5.
		if (i == 0 || pattern[i] != pattern[i - 1]) parts[++part] = 0;
		parts[part] = parts[part] * 10 + text[i] - '0';
	}
	return true;
}
bool FromText(const std::string& text, DateTime& out) {
	int p[6] = {};
	// The patterns differ in length, so the first fails before it writes into p, and a date alone
	// keeps 00:00:00 as its time.
	if (!Matches(text, "yyyy/MM/dd HH:mm:ss", p) && !Matches(text, "yyyy/MM/dd", p)) return false;
	// The calendar itself accepts a year 0, which lies before the earliest date.
	if (!(year{p[0]} / p[1] / p[2]).ok() || p[0] < 1 || p[3] > 23 || p[4] > 59 || p[5] > 59) return false;
	out = DateTime::At(p[0], p[1], p[2], p[3], p[4], p[5]);
	return true;
}
std::string ToText(const DateTime& time) {
	auto p = time.Split();
	char text[80];
	snprintf(text, sizeof text, "%04d/%02d/%02d %02d:%02d:%02d", p.year, p.month, p.day, p.hour, p.minute, p.second);
	return text;
}
