#pragma once
#include <string>
#include <vector>

// Where the server is, and how often the game talks to it. Whoever runs the game can say otherwise in remote_config.json:
// {"api_config_LIVE": {"api_url": "https://example.org", "api_schedule_time": 3, "api_retry_time": [5, 7, 10, 14]}}
// "api_socket_url" is there for a server whose open lines have an address of their own. "api_translate" is a service that translates messages of
// the chat, like "https://example.org/translate?from={from}&to={to}&text={text}"; without one, no message leaves the server.
class APIConstants {
public:
	static inline std::string API_URL;                   // without a slash at its end; empty: there is no server
	static inline std::string API_SOCKET_URL;            // empty: it is the same one
	static inline std::string API_TRANSLATE;             // empty: there is none
	static inline bool isShared;                         // the player has named it; other devices may use it, too
	static inline int DEFAULT_TIME_SCHEDULE;             // seconds between two pushes of the save
	static inline std::vector<float> DEFAULT_TIME_RETRY; // seconds until the next try; the last one from then on

	static void InitAPIServerCfg();
	static const std::string& SocketUrl() { return API_SOCKET_URL.empty() ? API_URL : API_SOCKET_URL; }
	static float RetryDelay(int triesBefore);
	static bool IsOnThisMachine(const std::string& url);
};
