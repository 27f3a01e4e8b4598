#pragma once
#include <string>
#include <sys/types.h>

// The server of a player who has no other: tools/server, as a program of its own. It ends with this object, and also with a game
// that was killed. If it can't start, it has no address; the log says why.
class CompanionServer {
public:
	// All that it knows lies in this file. One for tests can be told what to answer next.
	explicit CompanionServer(const std::string& file, bool forTests = false);
	~CompanionServer();
	CompanionServer(const CompanionServer&) = delete;

	// Debian's own: another one that comes first in the path doesn't know Debian's packages. Tests try others.
	static inline const char* python = "/usr/bin/python3";

	const std::string& Url() const { return url; } // requests to it wait until it is up

private:
	std::string url;
	pid_t program = 0;
	int lifeline = -1; // it reads the other end of this pipe, and goes when nobody holds ours
};
