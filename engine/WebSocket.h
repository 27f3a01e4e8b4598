// Connections that stay open, so that a server can speak by itself. They never hold up a frame; what it says arrives on the main thread at
// the beginning of one.
#pragma once
#include <functional>
#include <memory>
#include <string>

struct WebSocketMessage {
	std::string bytes;
	bool isText = false;
};

class WebSocket {
public:
	virtual ~WebSocket() = default; // sends what waits for it, and closes the connection without another word
	virtual void Send(WebSocketMessage message) = 0;

	// The address begins with http or https; servers that can't prove who they are get nothing. onEnded is called once, also if there never was
	// a connection. A message of more than a megabyte ends it.
	[[nodiscard]] static std::shared_ptr<WebSocket> Open(
		const std::string& url, std::function<void(const WebSocketMessage&)> onMessage, std::function<void()> onEnded);
};
