/*
 * Runs HTTP requests side by side through curl's multi interface, driven once per frame by Work.
 * Send makes a Call that hands its transfer to the shared Client; Work moves the bytes, notes
 * which transfers are over, and then tells progress and answers. The Client holds calls only
 * weakly: whoever sent a request must keep the pointer, and dropping it ends the transfer without
 * an answer.
 */
#include "engine/Http.h"
#include <curl/curl.h>
#include "engine/World.h"

namespace {
class Call final : public HttpCall {
public:
	Call(HttpRequest what, std::function<void(const HttpAnswer&)> onAnswer);
	~Call() override { Leave(); }
	void Abort() override {
		Leave();
		// An answer that is already complete is kept. Either way the next Work tells it, so
		// aborting doesn't silence the call.
		if (!over) answer = {HttpAnswer::End::Aborted};
		over = true;
	}

	void Finish(CURLcode result);
	void TellProgress();
	void TellAnswer();
	// TellAnswer empties the function when it uses it, so an empty one marks a call that is done.
	bool Answered() const { return !onAnswer; }

private:
	static size_t Receive(char* bytes, size_t, size_t count, void* call);
	void Leave();

	HttpRequest request;
	std::function<void(const HttpAnswer&)> onAnswer;
	HttpAnswer answer;
	bool over = false; // the answer is complete, and told in this frame or the next
	CURL* transfer = curl_easy_init();
	curl_slist* headers = nullptr;
	char problem[CURL_ERROR_SIZE] = "";
	size_t told = 0; // bytes
};

struct Client {
	// The comma sees to it that curl's global setup runs before the first handle is made.
	CURLM* transfers = (curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init());
	std::vector<std::weak_ptr<Call>> calls;
};
}
static Client& TheClient() { // never freed: what is destroyed last may still drop a call
	static Client* client = new Client;
	return *client;
}

// ---- one call

// What runs on this machine is asked directly, whatever proxy the player has.
constexpr const char* ThisMachine = "127.0.0.1,localhost,::1";
static bool IsThisMachine(const std::string& url) {
	CURLU* parts = curl_url();
	char* host = nullptr;
	if (!curl_url_set(parts, CURLUPART_URL, url.c_str(), 0)) curl_url_get(parts, CURLUPART_HOST, &host, 0);
	// An address that can't be parsed has no host and so doesn't count as this machine.
	std::string name = host ? host : "";
	curl_free(host);
	curl_url_cleanup(parts);
	// The host of an IPv6 address comes with its brackets.
	return name == "127.0.0.1" || name == "localhost" || name == "[::1]";
}

Call::Call(HttpRequest what, std::function<void(const HttpAnswer&)> whatThen)
	: request(std::move(what)), onAnswer(std::move(whatThen)) {
	auto set = [this](CURLoption option, auto value) { curl_easy_setopt(transfer, option, value); };
	// What starts as https can't be redirected to plain http.
	const char* protocols = request.url.starts_with("https:") ? "https" : "http,https";
	set(CURLOPT_URL, request.url.c_str());
	set(CURLOPT_PROTOCOLS_STR, protocols);
	set(CURLOPT_REDIR_PROTOCOLS_STR, protocols);
	if (IsThisMachine(request.url)) set(CURLOPT_NOPROXY, ThisMachine); // else the player's own list holds
	set(CURLOPT_FOLLOWLOCATION, request.redirects ? 1L : 0L);
	set(CURLOPT_MAXREDIRS, 5L);
	// Curl doesn't copy the body but reads it from request, which lives as long as the call. The
	// size is given, so the body may contain zero bytes.
	if (request.method == "POST" || !request.body.empty()) {
		set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
		set(CURLOPT_POSTFIELDS, request.body.c_str());
	}
	// Replaces only the word in the request line. A PUT with a body is set up like a POST and then
	// renamed.
	if (request.method != "GET" && request.method != "POST") set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
	for (auto& header : request.headers) headers = curl_slist_append(headers, header.c_str());
	set(CURLOPT_HTTPHEADER, headers);
	set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.connectTimeout * 1000));
	set(CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
	set(CURLOPT_WRITEFUNCTION, &Receive);
	set(CURLOPT_WRITEDATA, this);
	set(CURLOPT_PRIVATE, this);
	set(CURLOPT_ERRORBUFFER, problem);
	set(CURLOPT_NOSIGNAL, 1L);
	set(CURLOPT_QUICK_EXIT, 1L);  // else giving up waits for a name server that doesn't answer
	set(CURLOPT_CAINFO, nullptr); // reading all certificates takes several frames; the folder has each in a file of its own
	curl_multi_add_handle(TheClient().transfers, transfer);
}
// Takes the transfer out of curl and frees it. Abort, TellAnswer and the destructor all come here,
// so a second call has to do nothing.
void Call::Leave() {
	if (!transfer) return;
	curl_multi_remove_handle(TheClient().transfers, transfer);
	curl_easy_cleanup(std::exchange(transfer, nullptr));
	// Curl uses the header list without copying it, so the list goes after the transfer.
	curl_slist_free_all(std::exchange(headers, nullptr));
}

size_t Call::Receive(char* bytes, size_t, size_t count, void* which) {
	Call& call = *static_cast<Call*>(which);
	// A piece that would pass the limit is refused whole: with a limit of 1000 and 900 bytes held,
	// 200 more give 1100. Returning less than count makes curl report a write error, which Finish
	// turns into a message about the size.
	if (static_cast<int64_t>(call.answer.body.size() + count) > call.request.largestAnswer) return 0; // ends the transfer
	call.answer.body.append(bytes, count);
	return count;
}

// Only notes the outcome; TellAnswer passes it on later in the same Work.
void Call::Finish(CURLcode result) {
	using End = HttpAnswer::End;
	long status = 0;
	// Stays 0 until the connection is ready for the request, and that tells the two kinds of
	// timeout apart.
	curl_off_t connected = 0;
	curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
	curl_easy_getinfo(transfer, CURLINFO_PRETRANSFER_TIME_T, &connected);
	if (result == CURLE_OK)
		answer.end = End::Finished;
	else if (result == CURLE_OPERATION_TIMEDOUT)
		answer.end = connected ? End::Timeout : End::ConnectTimeout;
	if (result == CURLE_WRITE_ERROR)
		answer.error = "the answer is larger than " + std::to_string(request.largestAnswer) + " bytes";
	else if (result != CURLE_OK)
		answer.error = *problem ? problem : curl_easy_strerror(result);
	answer.status = static_cast<int>(status);
	over = true;
}

void Call::TellProgress() {
	// Silent unless bytes have arrived since the last time.
	if (!transfer || !onProgress || answer.body.size() == told) return;
	told = answer.body.size();
	curl_off_t total = 0;
	curl_easy_getinfo(transfer, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
	// A copy, because the function may replace onProgress while it runs.
	auto tell = onProgress;
	// Curl gives -1 for an unknown length, which is told as 0.
	Guarded(nullptr, "progress of a download", [&] { tell(static_cast<int64_t>(told), std::max<int64_t>(total, 0)); });
}
void Call::TellAnswer() {
	if (!over || !onAnswer) return;
	Leave();
	// Emptied before the call, so the answer is told once, whatever the function does.
	auto tell = std::exchange(onAnswer, nullptr);
	Guarded(nullptr, "answer of a server", [&] { tell(answer); });
}

// ---- all of them

static void Work() {
	Client& client = TheClient();
	int busy = 0, waiting = 0;
	// Does what can be done at once and doesn't wait for the network.
	curl_multi_perform(client.transfers, &busy);
	while (CURLMsg* message = curl_multi_info_read(client.transfers, &waiting)) {
		Call* call = nullptr;
		curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &call);
		// The transfer must not be freed here, since message belongs to it; Leave follows in
		// TellAnswer.
		call->Finish(message->data.result);
	}
	auto round = client.calls; // what is told may send more, or drop others
	for (auto& which : round) {
		// Locked anew for each step, because the progress function may drop the last owner. While
		// a step runs, the lock keeps the call alive.
		if (auto call = which.lock()) call->TellProgress();
		if (auto call = which.lock()) call->TellAnswer();
	}
	// Works on the real list, not on the copy, so requests sent during the round stay in it.
	std::erase_if(client.calls, [](auto& which) {
		auto call = which.lock();
		return !call || call->Answered();
	});
}

std::shared_ptr<HttpCall> Http::Send(HttpRequest request, std::function<void(const HttpAnswer&)> onAnswer) {
	auto call = std::make_shared<Call>(std::move(request), std::move(onAnswer));
	TheClient().calls.push_back(call);
	World::Get().frameBegins.Remove<&Work>(); // this world may not know it yet
	World::Get().frameBegins.Add<&Work>();
	return call;
}
