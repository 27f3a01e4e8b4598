#include "engine/WebSocket.h"
#include <condition_variable>
#include <curl/curl.h>
#include <deque>
#include <libwebsockets.h>
#include <mutex>
#include <thread>
#include "engine/World.h"

namespace {
constexpr size_t Largest = 1'000'000; // bytes of a message

// One connection, as the game and its thread share it. It lives on a thread of its own, as the library waits for names and certificates.
struct Line {
	std::string host, path;
	int port = 0;
	bool isSecret = false;

	std::mutex mutex; // for all below
	std::condition_variable over;
	lws_context* context = nullptr; // while it can be woken
	lws* connection = nullptr;
	std::deque<WebSocketMessage> toSend, received;
	WebSocketMessage arriving;
	bool isOpen = false, isClosed = false;
	bool isLeft = false; // the game wants no more of it
	bool isOver = false; // nor will anything come
};

class Socket final : public WebSocket {
public:
	Socket(std::shared_ptr<Line> newLine, std::function<void(const WebSocketMessage&)> heard, std::function<void()> ended)
		: line(std::move(newLine)), onMessage(std::move(heard)), onEnded(std::move(ended)) {}
	~Socket() override;
	void Send(WebSocketMessage message) override;
	bool TellNext(); // false: there is nothing to tell
	bool HasEnded() const { return !onEnded; }

private:
	std::shared_ptr<Line> line;
	std::function<void(const WebSocketMessage&)> onMessage;
	std::function<void()> onEnded;
};
}

// ---- on its thread

static int Write(Line& line, lws* connection) {
	if (line.toSend.empty()) return 0;
	WebSocketMessage message = std::move(line.toSend.front());
	line.toSend.pop_front();
	size_t length = message.bytes.size();
	message.bytes.insert(0, LWS_PRE, '\0'); // the library writes there
	auto* begin = reinterpret_cast<unsigned char*>(message.bytes.data()) + LWS_PRE;
	if (lws_write(connection, begin, length, message.isText ? LWS_WRITE_TEXT : LWS_WRITE_BINARY) < 0) return -1;
	if (!line.toSend.empty()) lws_callback_on_writable(connection);
	return 0;
}

static int OnEvent(lws* connection, lws_callback_reasons what, void*, void* bytes, size_t length) {
	auto* shared = static_cast<Line*>(lws_context_user(lws_get_context(connection)));
	if (!shared) return 0;
	Line& line = *shared;
	std::lock_guard lock(line.mutex);
	switch (what) {
	case LWS_CALLBACK_CLIENT_ESTABLISHED:
		line.isOpen = true;
		lws_callback_on_writable(connection);
		return 0;
	case LWS_CALLBACK_EVENT_WAIT_CANCELLED: // the game has woken it
		if (line.isOpen && !line.isClosed) lws_callback_on_writable(line.connection);
		return 0;
	case LWS_CALLBACK_CLIENT_WRITEABLE: return Write(line, connection);
	case LWS_CALLBACK_CLIENT_RECEIVE:
		line.arriving.bytes.append(static_cast<char*>(bytes), length);
		if (line.arriving.bytes.size() > Largest) return -1;
		if (!lws_is_final_fragment(connection)) return 0;
		line.arriving.isText = !lws_frame_is_binary(connection);
		line.received.push_back(std::exchange(line.arriving, {}));
		return 0;
	case LWS_CALLBACK_CLIENT_CONNECTION_ERROR:
	case LWS_CALLBACK_CLIENT_CLOSED: line.isClosed = true; return 0;
	default: return 0;
	}
}

static bool GoesOn(Line& line) {
	std::lock_guard lock(line.mutex);
	return !line.isClosed && !(line.isLeft && (line.toSend.empty() || !line.isOpen));
}

static void Serve(std::shared_ptr<Line> line) {
	const lws_protocols protocols[]{{"game", OnEvent, 0, 16384, 0, nullptr, 0}, {}};
	lws_context_creation_info about{};
	about.port = CONTEXT_PORT_NO_LISTEN;
	about.protocols = protocols;
	about.user = line.get();
	about.fd_limit_per_thread = 16;
	about.ka_time = 30, about.ka_probes = 3, about.ka_interval = 10; // notices when the other side has vanished
	if (line->isSecret) {
		about.options = LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
		about.client_ssl_ca_filepath = "/etc/ssl/certs/ca-certificates.crt";
	} else
		about.http_proxy_address = ""; // it is this machine

	lws_context* context = lws_create_context(&about);
	lws_client_connect_info to{};
	to.context = context;
	to.address = to.host = line->host.c_str();
	to.port = line->port;
	to.path = line->path.c_str();
	to.ssl_connection = line->isSecret ? LCCSCF_USE_SSL : 0;
	to.local_protocol_name = protocols[0].name;
	to.pwsi = &line->connection;
	if (context && GoesOn(*line) && lws_client_connect_via_info(&to)) {
		{
			std::lock_guard lock(line->mutex);
			line->context = context;
		}
		while (GoesOn(*line) && lws_service(context, 0) >= 0) {}
		std::lock_guard lock(line->mutex);
		line->context = nullptr;
	}
	if (context) lws_context_destroy(context);
	std::lock_guard lock(line->mutex);
	line->isOver = true;
	line->over.notify_all();
}

// ---- in the game

static void Wake(Line& line) {
	if (line.context) lws_cancel_service(line.context);
}
void Socket::Send(WebSocketMessage message) {
	std::lock_guard lock(line->mutex);
	line->toSend.push_back(std::move(message));
	Wake(*line);
}
Socket::~Socket() {
	std::unique_lock lock(line->mutex);
	line->isLeft = true;
	Wake(*line);
	// The last word takes a moment. Looking up a name may take long: then the thread ends later.
	if (line->isOpen) line->over.wait_for(lock, std::chrono::milliseconds(200), [this] { return line->isOver; });
}

bool Socket::TellNext() {
	std::unique_lock lock(line->mutex);
	if (!line->received.empty()) {
		WebSocketMessage message = std::move(line->received.front());
		line->received.pop_front();
		lock.unlock();
		Guarded(nullptr, "word of a server", [&] { onMessage(message); });
		return true;
	}
	if (!line->isOver || !onEnded) return false;
	lock.unlock();
	auto tell = std::exchange(onEnded, nullptr);
	Guarded(nullptr, "end of a connection", [&] { tell(); });
	return false;
}

static std::vector<std::weak_ptr<Socket>>& All() { // never freed: what is destroyed last may still drop one
	static auto* all = new std::vector<std::weak_ptr<Socket>>;
	return *all;
}
static void TellAll() {
	auto round = All(); // what is told may open more, or drop some
	for (auto& which : round)
		for (bool more = true; more;) {
			auto socket = which.lock();
			more = socket && socket->TellNext();
		}
	std::erase_if(All(), [](auto& which) {
		auto socket = which.lock();
		return !socket || socket->HasEnded();
	});
}

static std::string Part(CURLU* address, CURLUPart which) {
	char* text = nullptr;
	if (curl_url_get(address, which, &text, CURLU_DEFAULT_PORT)) return "";
	std::string part = text;
	curl_free(text);
	return part;
}

std::shared_ptr<WebSocket> WebSocket::Open(
	const std::string& url, std::function<void(const WebSocketMessage&)> onMessage, std::function<void()> onEnded) {
	lws_set_log_level(0, nullptr); // it would write addresses, which may hold a secret
	auto line = std::make_shared<Line>();
	CURLU* address = curl_url();
	curl_url_set(address, CURLUPART_URL, url.c_str(), 0);
	line->host = Part(address, CURLUPART_HOST);
	if (line->host.starts_with('[')) line->host = line->host.substr(1, line->host.size() - 2);
	line->port = std::atoi(Part(address, CURLUPART_PORT).c_str());
	line->path = Part(address, CURLUPART_PATH) + "?" + Part(address, CURLUPART_QUERY);
	line->isSecret = Part(address, CURLUPART_SCHEME) != "http";
	curl_url_cleanup(address);

	auto socket = std::make_shared<Socket>(line, std::move(onMessage), std::move(onEnded));
	std::thread(Serve, line).detach();
	All().push_back(socket);
	World::Get().frameBegins.Remove<&TellAll>(); // this world may not know it yet
	World::Get().frameBegins.Add<&TellAll>();
	return socket;
}
