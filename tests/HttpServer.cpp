/*
 * Runs a small HTTP server on a thread of its own. The constructor opens the listener before that
 * thread starts, so the port is known and clients can connect as soon as it returns. The thread
 * then reads a request, calls the handler and writes its bytes unchanged; the handler therefore
 * runs beside the test, not on its thread.
 */
#include "tests/HttpServer.h"
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

HttpServer::HttpServer(std::function<std::string(const Request&)> answers) : handler(std::move(answers)) {
	listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
	sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
	socklen_t size = sizeof address;
	// Port 0 lets the system pick a free one, which getsockname then tells.
	if (bind(listener, reinterpret_cast<sockaddr*>(&address), size) || listen(listener, 100) ||
		getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size))
		throw std::runtime_error("the test's server can't listen");
	port = ntohs(address.sin_port);
	thread = std::thread([this] { Serve(); });
}
// Shutdown ends the wait in accept4. The sockets are closed only after the join, as the thread
// uses them until then.
HttpServer::~HttpServer() {
	shutdown(listener, SHUT_RDWR);
	thread.join();
	close(listener);
	for (int client : hanging) close(client);
}

void HttpServer::Serve() {
	for (int client; (client = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) AnswerTo(client);
}

static HttpServer::Request Receive(int client) {
	timeval patience{5, 0};
	setsockopt(client, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
	std::string text;
	size_t head = 0, length = 0;
	while (!head || text.size() < head + length) {
		char bytes[4096];
		ssize_t count = recv(client, bytes, sizeof bytes, 0);
		if (count <= 0) break;
		text.append(bytes, count);
		if (size_t end = text.find("\r\n\r\n"); !head && end != text.npos) {
			head = end + 4;
			size_t at = text.find("Content-Length: ");
			// A missing Content-Length gives npos and one in the body lies behind head, so both
			// count as 0.
			length = at < head ? std::stoul(text.substr(at + 16)) : 0;
		}
	}
	// The headers keep the line break before the first of them, so a search for a whole line
	// between two breaks finds that one too.
	size_t path = text.find(' ') + 1, headers = text.find("\r\n");
	return {text.substr(0, path - 1), text.substr(path, text.find(' ', path) - path),
		headers < head ? text.substr(headers, head - headers) : "", text.substr(head)};
}
void HttpServer::AnswerTo(int client) {
	std::string answer = handler(Receive(client));
	if (answer.empty()) return hanging.push_back(client);
	for (size_t sent = 0; sent < answer.size();) {
		// A client that hung up early ends this loop; without MSG_NOSIGNAL it could end the
		// process by SIGPIPE.
		ssize_t count = send(client, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
		if (count <= 0) break;
		sent += count;
	}
	close(client);
}

std::string HttpServer::Answer(const std::string& body, const std::string& status, const std::string& headers) {
	return "HTTP/1.1 " + status + "\r\n" + headers + "Connection: close\r\nContent-Length: " + std::to_string(body.size()) +
		"\r\n\r\n" + body;
}
