#pragma once
#include <optional>
#include "engine/Json.h"
#include "game/net/CompanionServer.h"
#include "tests/TemporaryFolder.h"

// The real server, on a free port and with a file of its own. The game that runs when it is made asks it from its next login on.
class TestServer {
public:
	TestServer() { RunOnly({}), Start(); }
	~TestServer();
	void Start(); // again, after an outage
	void Stop() { server.reset(); }

	// As another device would ask. Waits for the answer; null if there is none.
	Json Ask(const std::string& path, const std::string& body, const std::string& token = "") const;
	// What happens to the next request of that path: see tools/server/testers.py.
	void Plan(const std::string& path, const std::string& what) const;

	// No event is on unless a test says so: it would introduce itself.
	void RunOnly(const std::vector<std::string>& events) const;
	// Its time goes on from the moment when the next run of that event begins, whatever day it is. The game learns it with its next login.
	void GoToNext(const std::string& event) const;

	const TemporaryFolder folder;

private:
	std::optional<CompanionServer> server;
};
