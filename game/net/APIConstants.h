#pragma once
#include <string>
#include <vector>

// Where the server is, and how often the game talks to it. Whoever runs the game can say otherwise in remote_config.json:
// {"api_config_LIVE": {"api_url": "https://example.org", "api_schedule_time": 3, "api_retry_time": [5, 7, 10, 14]}}
class APIConstants {
public:
	static inline std::string API_URL;                   // without a slash at its end; empty: there is no server
	static inline bool isShared;                         // the player has named it; other devices may use it, too
	static inline int DEFAULT_TIME_SCHEDULE;             // seconds between two pushes of the save
	static inline std::vector<float> DEFAULT_TIME_RETRY; // seconds until the next try; the last one from then on

	static void InitAPIServerCfg();
	static float RetryDelay(int triesBefore);
	static bool IsOnThisMachine(const std::string& url);
};
