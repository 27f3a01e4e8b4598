/*
 * Speaks Socket.IO over a WebSocket: text frames carry the greeting, the end and the ping, binary
 * ones carry packets in MessagePack. Open asks for an address and connects. The server's greeting
 * is answered with a CONNECT packet, and its own CONNECT in return is what lets EmitText send.
 * Hear sorts what arrives and hands events to the listener of that name. Lost closes the line and
 * plans the next try; Close also cancels a planned one.
 */
#include "game/net/SocketIO.h"
#include "engine/Json.h"
#include "engine/World.h"

// ---- what lies in a frame

enum Kind { CONNECT, DISCONNECT, EVENT, CONNECT_ERROR = 4 };

// Reading takes a part of the stack for each level, so what is nested too deeply must be found before.
struct DepthCheck final : nlohmann::json_sax<Json> {
	int depth = 0;
	// False ends the parsing, so the 51st open level is refused. Leave counts down again, so many
	// lists side by side do no harm.
	bool Enter() { return ++depth <= 50; }
	bool Leave() { return --depth, true; }
	bool null() override { return true; }
	bool boolean(bool) override { return true; }
	bool number_integer(number_integer_t) override { return true; }
	bool number_unsigned(number_unsigned_t) override { return true; }
	bool number_float(number_float_t, const string_t&) override { return true; }
	bool string(string_t&) override { return true; }
	bool binary(binary_t&) override { return true; }
	bool key(string_t&) override { return true; }
	bool start_object(size_t) override { return Enter(); }
	bool start_array(size_t) override { return Enter(); }
	bool end_object() override { return Leave(); }
	bool end_array() override { return Leave(); }
	bool parse_error(size_t, const std::string&, const Json::exception&) override { return false; }
};

static Json Unpacked(const std::string& bytes) { // null if it can't be read
	DepthCheck check;
	if (!Json::sax_parse(bytes, &check, Json::input_format_t::msgpack)) return Json();
	// Strict: nothing may follow the value. Without exceptions a failure gives a discarded value,
	// which is no object either, so Hear's test catches both.
	return Json::from_msgpack(bytes, true, false);
}
static WebSocketMessage Packed(const Json& packet) {
	std::string bytes;
	Json::to_msgpack(packet, bytes);
	return {bytes, false};
}

// ---- the line

void SocketIO::Open(std::function<std::string()> newAddress) {
	Close();
	address = std::move(newAddress);
	delay = 2;
	Connect();
}
void SocketIO::Close() {
	World::Get().routines.Stop(std::exchange(nextTry, 0));
	socket.reset();
	isConnected = false;
}
void SocketIO::Connect() {
	std::string url = address();
	// No try is planned here, so the line stays closed until Open is called again.
	if (url.empty()) return;
	socket = WebSocket::Open(
		url, [this](const WebSocketMessage& message) { Hear(message); }, [this] { Lost(); });
}
void SocketIO::Lost() {
	Close();
	nextTry = Run(ConnectAfter(delay));
	// The pauses are 2, 4, 5 and then again 5 seconds, until a CONNECT sets them back to 2.
	delay = std::min(2 * delay, 5.);
}
Routine SocketIO::ConnectAfter(double seconds) {
	co_await RealSeconds(seconds);
	// Cleared before connecting, so that a Close from here on doesn't stop the very routine that
	// is running.
	nextTry = 0;
	Connect();
}

void SocketIO::Hear(const WebSocketMessage& message) {
	if (message.isText) {
		if (message.bytes.starts_with('0')) return socket->Send(Packed({{"type", CONNECT}, {"nsp", "/"}}));
		if (message.bytes == "1") return Lost();
		if (message.bytes == "2") socket->Send({"3", true}); // we are still here
		return;
	}
	Json packet = Unpacked(message.bytes);
	// The type must be a whole number before the switch reads it, as get would throw on a text.
	if (!packet.is_object() || !packet.contains("type") || !packet["type"].is_number_integer()) {
		Log::Error("The server said something that nobody can read. The game connects anew.");
		return Lost();
	}
	switch (packet["type"].get<int>()) {
	case CONNECT:
		isConnected = true;
		delay = 2;
		if (onConnected) onConnected();
		break;
	case DISCONNECT: Lost(); break;
	// Unlike after DISCONNECT, no further try is planned.
	case CONNECT_ERROR: Close(); break;
	case EVENT:
		// If "data" is missing, the index adds a null, which is no array. An event needs its name
		// and one record; whatever follows them is ignored.
		if (const Json& data = packet["data"]; data.is_array() && data.size() > 1 && data[0].is_string())
			HearEvent(data[0].get<std::string>(), data[1].dump(-1, ' ', false, Json::error_handler_t::replace));
	}
}
void SocketIO::HearEvent(const std::string& event, const std::string& data) {
	auto listener = listeners.find(event);
	if (listener == listeners.end()) return;
	// Reading and telling are apart, so that the catch covers the reading alone and an error of
	// the listener isn't reported as an unreadable message. It holds copies of record and
	// listener, so the listener may replace itself with On.
	std::function<void()> tell;
	try {
		tell = listener->second(data);
	} catch (const std::exception&) {
		return Log::Error(event + " of the server can't be read");
	} // its own text may quote a message
	tell();
}
// What is said while there is no connection is dropped, not kept for later. The text is parsed
// again so that it travels as a record and not as a string.
void SocketIO::EmitText(const std::string& event, const std::string& data) {
	if (isConnected) socket->Send(Packed({{"type", EVENT}, {"nsp", "/"}, {"data", {event, ParseJson(data, event)}}}));
}
