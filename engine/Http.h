// Requests to servers. They never hold up a frame; answers arrive on the main thread at the beginning of one.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

struct HttpRequest {
	std::string url;
	std::string method = "GET";
	std::vector<std::string> headers; // "token: abc"
	std::string body;
	double connectTimeout = 20, timeout = 60; // seconds
	int64_t largestAnswer = 52'428'800;       // bytes
	bool redirects = true;                    // false if a header is secret: it would go along to the other server
};

struct HttpAnswer {
	enum class End { Finished, Error, Aborted, ConnectTimeout, Timeout } end = End::Error;
	int status = 0;
	std::string body, error;
	bool Good() const { return end == End::Finished && status >= 200 && status < 300; }
};

// A request under way. Dropping the last handle aborts it, without an answer.
class HttpCall {
public:
	virtual ~HttpCall() = default;
	virtual void Abort() = 0;                                        // the answer says so
	std::function<void(int64_t received, int64_t total)> onProgress; // total is 0 if the server doesn't tell
};

namespace Http {
// http and https only; servers that can't prove who they are get nothing.
[[nodiscard]] std::shared_ptr<HttpCall> Send(HttpRequest request, std::function<void(const HttpAnswer&)> onAnswer);
}
