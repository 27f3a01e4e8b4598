/*
 * Appends one line per report. NextLine opens the file, writes how the line begins and hands the
 * stream on; the caller adds the rest, and the stream closes when it goes out of scope.
 */
#include "game/base/AnalyticsLog.h"
#include <filesystem>
#include <fstream>
#include "engine/App.h"
#include "game/base/TimeUtils.h"

constexpr uintmax_t MostBytes = 1'000'000; // then a new one begins, and the one before it is kept

static std::ofstream NextLine() {
	std::string path = App::DataFolder() + "analytics.log";
	std::error_code missing;
	uintmax_t size = std::filesystem::file_size(path, missing);
	// For a file that isn't there file_size gives the largest number, so the error has to be
	// checked first. An earlier .old is replaced.
	if (!missing && size > MostBytes) std::filesystem::rename(path, path + ".old", missing);
	std::ofstream file(path, std::ios::app);
	file << ToText(TimeUtils::GetGameClockTime()) << " " << GameAnalytics::userId << " ";
	return file;
}

void AnalyticsLog::WriteEvent(const std::string& name, const AnalyticsData& data) {
	std::ofstream file = NextLine();
	file << name;
	for (auto& [key, value] : data) std::visit([&](auto& plain) { file << " " << key << "=" << plain; }, value);
	file << "\n";
}
void AnalyticsLog::WriteProperty(const std::string& name, const std::string& value) {
	NextLine() << "player " << name << "=" << value << "\n";
}
