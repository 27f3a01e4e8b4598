#include "game/net/CompanionServer.h"
#include <arpa/inet.h>
#include <csignal>
#include <cstring>
#include <fcntl.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>
#include "engine/Log.h"

// Everything here is closed in programs that the game starts later. One that outlives the game would keep the server alive.
static int Listen(std::string& url) {
	int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
	sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
	socklen_t size = sizeof address;
	auto where = reinterpret_cast<sockaddr*>(&address);
	if (bind(listener, where, size) || listen(listener, 100) || getsockname(listener, where, &size)) {
		close(listener);
		return -1;
	}
	url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
	return listener;
}

static int Start(pid_t& program, int listener, int pipeEnd, const std::string& file, bool forTests) {
	posix_spawn_file_actions_t files;
	posix_spawn_file_actions_init(&files);
	posix_spawn_file_actions_adddup2(&files, pipeEnd, 0);
	posix_spawn_file_actions_adddup2(&files, listener, 3);
	const char* command[] = {CompanionServer::python, "-Es", SERVER, file.c_str(), forTests ? "--test" : nullptr, nullptr};
	int error = posix_spawn(&program, CompanionServer::python, &files, nullptr, const_cast<char**>(command), environ);
	posix_spawn_file_actions_destroy(&files);
	return error;
}

CompanionServer::CompanionServer(const std::string& file, bool forTests) {
	int listener = Listen(url), ends[2] = {-1, -1};
	int error = listener < 0 || pipe2(ends, O_CLOEXEC) ? errno : Start(program, listener, ends[0], file, forTests);
	close(ends[0]);
	close(listener); // or requests to a server that has ended would wait instead of failing
	lifeline = ends[1];
	if (!error) return;
	url.clear();
	program = 0;
	Log::Info("The game plays without a server, which can't start: " + std::string(strerror(error)));
}

CompanionServer::~CompanionServer() {
	close(lifeline);
	if (!program) return;
	for (int i = 0; i < 200; ++i) { // it stores what it is just receiving
		if (waitpid(program, nullptr, WNOHANG)) return;
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
	}
	kill(program, SIGKILL);
	waitpid(program, nullptr, 0);
}
