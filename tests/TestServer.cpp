/*
 * Runs a CompanionServer on a database in the temporary folder and points the game at it, through
 * the URL in memory and a config file for later starts. Plan and GoToNext send their JSON through
 * Ask, so they need a started server; RunOnly just writes the list of events and can come before
 * Start.
 */
#include "tests/TestServer.h"
#include <curl/curl.h>
#include "engine/App.h"
#include "engine/Contains.h"
#include "engine/Files.h"
#include "engine/World.h"
#include "game/net/APIConstants.h"

// Restarts of the game read the file; the one that runs may have read it already.
static void Tell(const std::string& url) {
	if (!World::Exists()) return;
	APIConstants::API_URL = url;
	Files::Write(App::DataFolder() + "remote_config.json", R"({"api_config_LIVE": {"api_url": ")" + url + "\"}}");
}

void TestServer::Start() {
	// emplace ends a server that still runs. The new one opens the same database, and its URL is
	// told again.
	server.emplace(folder.path + "/server.db", true);
	Tell(server->Url());
}
TestServer::~TestServer() { APIConstants::API_URL.clear(); }

Json TestServer::Ask(const std::string& path, const std::string& body, const std::string& token) const {
	std::string answer;
	CURL* request = curl_easy_init();
	curl_slist* headers = curl_slist_append(nullptr, ("token: " + token).c_str());
	// libcurl takes the callback as a variadic argument, hence the + that makes a plain function
	// pointer. Returning less than count would abort the transfer.
	auto receive = +[](char* bytes, size_t, size_t count, std::string* into) { return into->append(bytes, count), count; };
	curl_easy_setopt(request, CURLOPT_URL, (server->Url() + "/" + path).c_str());
	curl_easy_setopt(request, CURLOPT_POSTFIELDSIZE, static_cast<long>(body.size()));
	// libcurl doesn't copy the body, which must live until the request is done.
	curl_easy_setopt(request, CURLOPT_POSTFIELDS, body.c_str());
	curl_easy_setopt(request, CURLOPT_HTTPHEADER, headers);
	curl_easy_setopt(request, CURLOPT_WRITEFUNCTION, receive);
	curl_easy_setopt(request, CURLOPT_WRITEDATA, &answer);
	bool good = curl_easy_perform(request) == CURLE_OK;
	curl_easy_cleanup(request);
	curl_slist_free_all(headers);
	return good && !answer.empty() ? ParseJson(answer, path) : Json();
}

void TestServer::Plan(const std::string& path, const std::string& what) const {
	Json plan = ParseJson(what, "plan");
	plan["path"] = path;
	Ask("test/next", plan.dump());
}

void TestServer::RunOnly(const std::vector<std::string>& events) const {
	Json rows = ParseJson(*Files::Read("tools/server/events.json"), "events.json");
	std::erase_if(
		rows.get_ref<Json::array_t&>(), [&](const Json& row) { return !Contains(events, row["type"].get<std::string>()); });
	Files::Write(folder.path + "/events.json", rows.dump());
}
void TestServer::GoToNext(const std::string& event) const {
	// No answer is null and throws too.
	if (Ask("test/clock", Json{{"event", event}}.dump())["success"] != 1) throw std::runtime_error("no event " + event);
}
