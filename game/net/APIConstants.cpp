/*
 * Reads the server's settings from the remote config, puts defaults or blanks in place of unfit
 * values, and stores the outcome in the static fields of APIConstants. InitAPIServerCfg has to run
 * before RetryDelay, whose list is empty until then.
 */
#include "game/net/APIConstants.h"
#include <algorithm>
#include "engine/Fields.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "game/base/RemoteConfig.h"

static const std::string Entry = "api_config_LIVE", LastGood = "remote_api_config";

struct APIServerCfg {
	std::string api_url, api_socket_url, api_translate;
	int api_schedule_time = 3;
	std::vector<float> api_retry_time{5, 7, 10, 14};
	FIELDS(api_url, api_socket_url, api_translate, api_schedule_time, api_retry_time)
};

static APIServerCfg Configured() {
	auto parse = [](const std::string& text) {
		// A new record for each text: one that breaks off halfway leaves none of its values
		// behind.
		APIServerCfg settings;
		if (!text.empty()) FromJson(text, settings, Entry);
		return settings;
	};
	std::string text = RemoteConfig::GetValue(Entry);
	APIServerCfg settings;
	try {
		settings = parse(text);
		// Kept only after it was parsed, so an unreadable text can't replace the last good one. An
		// empty text gives the defaults and leaves the kept one alone.
		if (!text.empty()) Preferences::SetText(LastGood, text);
	} catch (const std::exception& e) {
		Log::Error(std::string(e.what()) + ". The last settings that could be read hold.");
		Guarded(nullptr, LastGood.c_str(), [&] { settings = parse(Preferences::GetText(LastGood)); });
	}
	return settings;
}

bool APIConstants::IsOnThisMachine(const std::string& url) {
	if (url.find('@') != url.npos) return false; // what stands before it is a name, not a machine
	// The host must end there, or be followed by a port or a path; a longer name that merely
	// begins with localhost doesn't count.
	for (std::string host : {"http://127.0.0.1", "http://localhost", "http://[::1]"})
		if (url == host || url.starts_with(host + ":") || url.starts_with(host + "/")) return true;
	return false;
}

void APIConstants::InitAPIServerCfg() {
	APIServerCfg settings = Configured(), builtIn;
	auto check = [](bool good, auto& value, const auto& otherwise, const char* why) {
		if (good) return;
		value = otherwise;
		Log::Error(Entry + ": " + why);
	};
	// The slashes go first, because APIHandler puts one between the address and the path. An
	// address of nothing but slashes becomes empty, which means no server.
	for (auto url : {&settings.api_url, &settings.api_socket_url}) {
		while (url->ends_with('/')) url->pop_back();
		check(url->empty() || url->starts_with("https://") || IsOnThisMachine(*url), *url, "",
			url == &settings.api_url ? "api_url is ignored: other machines are asked by https only"
									 : "api_socket_url is ignored: other machines are asked by https only");
	}
	std::string& translate = settings.api_translate;
	check(translate.empty() || translate.starts_with("https://"), translate, "",
		"api_translate is ignored: it is asked by https only");
	check(settings.api_schedule_time >= 1, settings.api_schedule_time, builtIn.api_schedule_time,
		"api_schedule_time is ignored: it is below a second");
	auto& retries = settings.api_retry_time;
	// One delay below a second is enough to drop the whole list for the built-in one.
	bool patient = !retries.empty() && std::all_of(retries.begin(), retries.end(), [](float seconds) { return seconds >= 1; });
	check(patient, retries, builtIn.api_retry_time, "api_retry_time is ignored: it has no delays, or one below a second");

	API_URL = settings.api_url;
	API_SOCKET_URL = settings.api_socket_url;
	API_TRANSLATE = translate;
	isShared = !API_URL.empty();
	DEFAULT_TIME_SCHEDULE = settings.api_schedule_time;
	DEFAULT_TIME_RETRY = retries;
}

// With 5, 7, 10 and 14, no tries before give 5, three give 14, and so do nine.
float APIConstants::RetryDelay(int triesBefore) {
	return DEFAULT_TIME_RETRY[std::min<size_t>(triesBefore, DEFAULT_TIME_RETRY.size() - 1)];
}
