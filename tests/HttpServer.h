#pragma once
#include <atomic>
#include <functional>
#include <string>
#include <thread>
#include <vector>

// A real server on this machine. It answers one request after the other with the bytes that its handler gives, and hangs up; a
// request without an answer is left hanging.
class HttpServer {
public:
	struct Request {
		std::string method, path, headers, body;
	};
	explicit HttpServer(std::function<std::string(const Request&)> handler);
	~HttpServer();
	std::string Url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }
	static std::string Answer(const std::string& body, const std::string& status = "200 OK", const std::string& headers = "");

private:
	void Serve();
	void AnswerTo(int client);
	std::function<std::string(const Request&)> handler;
	int listener, port = 0;
	std::vector<int> hanging;
	std::thread thread;
};
