#pragma once
#include <map>
#include "engine/Component.h"
#include "engine/Fields.h"
#include "engine/WebSocket.h"

// The open line to the server (tools/server/sockets.py): what each side says is an event, with its name and a record. When it breaks it is
// connected anew, sooner or later; a server that refuses it is left alone.
class SocketIO : public Component {
public:
	void Open(std::function<std::string()> newAddress); // asked before each try, as tokens change; empty: there is none now
	void Close();
	bool IsConnected() const { return isConnected; }

	template <class T> void Emit(const std::string& event, const T& data) { EmitText(event, ToJson(data)); }
	// A word that can't be read is left out.
	template <class T> void On(const std::string& event, std::function<void(const T&)> heard) {
		listeners[event] = [=](const std::string& text) {
			T data;
			FromJson(text, data, event);
			return [=] { heard(data); };
		};
	}
	std::function<void()> onConnected; // each time

	void Destroyed() override { Close(); }

private:
	void Connect();
	void Lost();
	Routine ConnectAfter(double seconds);
	void Hear(const WebSocketMessage& message);
	void HearEvent(const std::string& event, const std::string& data);
	void EmitText(const std::string& event, const std::string& data);

	std::function<std::string()> address;
	std::shared_ptr<WebSocket> socket;
	RoutineId nextTry = 0;
	double delay = 0;
	bool isConnected = false;
	std::map<std::string, std::function<std::function<void()>(const std::string&)>> listeners;
};
