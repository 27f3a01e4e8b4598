/*
 * Runs Http against a real local server and checks how calls end. Respond picks the answer by path
 * on the server's thread, while the test's thread steps the World in WaitFor and the callbacks
 * made by Ask collect the answers. The pointer that Ask returns has to be kept until then, as a
 * dropped call is not told its end.
 */
#include "engine/Http.h"
#include <arpa/inet.h>
#include <chrono>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include "engine/World.h"
#include "tests/HttpServer.h"

using End = HttpAnswer::End;

static std::string Respond(const HttpServer::Request& request) {
	if (request.path == "/hangs") return "";
	if (request.path == "/gone") return HttpServer::Answer("not here", "404 Not Found");
	// Promises 100 bytes and hangs up after 4.
	if (request.path == "/cut") return "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf";
	if (request.path == "/moved") return HttpServer::Answer("", "302 Found", "Location: /echo\r\n");
	if (request.path == "/round") return HttpServer::Answer("", "302 Found", "Location: /round\r\n");
	if (request.path == "/file") return HttpServer::Answer("", "302 Found", "Location: file:///etc/passwd\r\n");
	if (request.path == "/large") return HttpServer::Answer(std::string(3'000'000, 'x'));
	// Without a length the body ends where the connection does, so a client can't know the total
	// before.
	if (request.path == "/endless") return "HTTP/1.1 200 OK\r\n\r\n" + std::string(3'000'000, 'x');
	bool token = request.headers.find("\r\ntoken: abc\r\n") != request.headers.npos;
	return HttpServer::Answer(request.method + " " + request.path + " " + request.body + (token ? " token" : ""));
}

struct HttpTest : testing::Test {
	HttpServer server{Respond};
	// Declared before world and so destroyed after it, which ACallMayOutliveTheWorld needs.
	std::shared_ptr<HttpCall> last;
	World world;
	int frames = 0;
	std::vector<HttpAnswer> answers;
	std::shared_ptr<HttpCall> Ask(HttpRequest request) {
		if (request.url.starts_with('/')) request.url = server.Url(request.url);
		return Http::Send(request, [this](const HttpAnswer& answer) { answers.push_back(answer); });
	}
	// Steps the world until so many answers are in, for at most 5000 frames of a millisecond or
	// more. It fails on too few and on too many.
	void WaitFor(size_t count) {
		for (int i = 0; i < 5000 && answers.size() < count; ++i, ++frames) {
			std::this_thread::sleep_for(std::chrono::milliseconds(1));
			world.Step(.01);
		}
		ASSERT_EQ(answers.size(), count);
	}
};

// Status is 0 where no response came at all, while one that breaks off or leads nowhere keeps its
// status: /cut ends in Error with 200 and the half that arrived. A 404 is a Finished call, only
// not Good. The call to /hangs has .1 seconds and ends in Timeout.
TEST_F(HttpTest, EachEndIsTold) {
	struct {
		HttpRequest request;
		End end;
		int status;
		std::string body;
	} cases[] = {
		{{"/hello"}, End::Finished, 200, "GET /hello "},
		{{"/hello", "POST", {"token: abc"}, "{\"a\": 1}"}, End::Finished, 200, "POST /hello {\"a\": 1} token"},
		{{"/hello", "POST"}, End::Finished, 200, "POST /hello "},
		{{"/hello", "PUT", {}, "b"}, End::Finished, 200, "PUT /hello b"},
		{{"/moved"}, End::Finished, 200, "GET /echo "},
		{{"/gone"}, End::Finished, 404, "not here"},
		{{"/cut"}, End::Error, 200, "half"},
		{{"/round"}, End::Error, 302, ""},
		{{"/file"}, End::Error, 302, ""},
		{{"/large", "GET", {}, "", 20, 60, 5}, End::Error, 200, ""},
		{{"/endless", "GET", {}, "", 20, 60, 5}, End::Error, 200, ""},
		{{"/hangs", "GET", {}, "", 20, .1}, End::Timeout, 0, ""},
		{{"file:///etc/passwd"}, End::Error, 0, ""},
		{{"http://127.0.0.1:1/"}, End::Error, 0, ""}, // nobody listens there
		{{"no address"}, End::Error, 0, ""},
	};
	for (auto& c : cases) {
		answers.clear();
		auto call = Ask(c.request);
		WaitFor(1);
		EXPECT_EQ(answers[0].end, c.end) << c.request.url << " " << answers[0].error;
		EXPECT_EQ(answers[0].status, c.status) << c.request.url;
		EXPECT_EQ(answers[0].body, c.body);
		EXPECT_EQ(answers[0].error.empty(), c.end == End::Finished);
		EXPECT_EQ(answers[0].Good(), c.end == End::Finished && c.status == 200);
	}
}

// With redirects off the 302 itself is the answer, so the caller decides whether the token goes
// any further.
TEST_F(HttpTest, SecretsDontFollowToAnotherServer) {
	auto call = Ask({.url = "/moved", .headers = {"token: abc"}, .redirects = false});
	WaitFor(1);
	EXPECT_EQ(answers[0].status, 302);
}

TEST_F(HttpTest, ThisMachineIsAskedWithoutAProxy) {
	HttpServer proxy([](auto& request) { return HttpServer::Answer("proxy " + request.path); });
	setenv("http_proxy", proxy.Url("").c_str(), 1);
	std::string port = server.Url("").substr(server.Url("").rfind(':')), far = "http://pebble-bay.example/hello";
	for (std::string url : {"http://127.0.0.1" + port + "/hello", "http://localhost" + port + "/hello", far}) {
		answers.clear();
		auto call = Ask({url});
		WaitFor(1);
		// A request through a proxy names the whole address, which is why far comes back in full.
		EXPECT_EQ(answers[0].body, url == far ? "proxy " + far : "GET /hello ");
	}
	// The variable belongs to the whole process and would reach later tests.
	unsetenv("http_proxy");
}

// Nobody accepts from the listener and full takes up its queue, so the next connection stays
// unanswered and the call runs into its .2 seconds for connecting. More than 20 frames in that
// time show that neither Send nor Step waited for it.
TEST_F(HttpTest, NobodyAnsweringTheConnectionHoldsUpNoFrame) {
	int listener = socket(AF_INET, SOCK_STREAM, 0);
	sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
	socklen_t size = sizeof address;
	auto where = reinterpret_cast<sockaddr*>(&address);
	ASSERT_EQ(bind(listener, where, size) + listen(listener, 0) + getsockname(listener, where, &size), 0);
	int full = socket(AF_INET, SOCK_STREAM, 0); // there is room for one only
	ASSERT_EQ(connect(full, where, size), 0);

	auto call = Ask({"http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)), "GET", {}, "", .2});
	WaitFor(1);
	EXPECT_EQ(answers[0].end, End::ConnectTimeout);
	EXPECT_GT(frames, 20);
	close(full);
	close(listener);
}

TEST_F(HttpTest, ProgressComesBeforeTheAnswer) {
	for (std::string path : {"/large", "/endless"}) {
		answers.clear();
		// Hides the fixture's last. Each report has to bring more bytes than the one before.
		int64_t last = 0;
		auto call = Ask({path});
		call->onProgress = [&](int64_t received, int64_t total) {
			EXPECT_TRUE(answers.empty());
			EXPECT_GT(received, last);
			// The answer to /endless carries no length, which is told as a total of 0.
			EXPECT_EQ(total, path == "/large" ? 3'000'000 : 0);
			last = received;
		};
		WaitFor(1);
		EXPECT_EQ(last, 3'000'000);
	}
}

TEST_F(HttpTest, ManyAtOnce) {
	std::vector<std::shared_ptr<HttpCall>> calls;
	std::string log;
	for (int i = 0; i < 60; ++i) calls.push_back(Ask({"/" + std::to_string(i)}));
	WaitFor(60);
	std::vector<std::string> bodies;
	for (auto& answer : answers) bodies.push_back(answer.body);
	// The answers may come in any order, so each is looked for by its number.
	for (int i = 0; i < 60; ++i) EXPECT_EQ(std::count(bodies.begin(), bodies.end(), "GET /" + std::to_string(i) + " "), 1);
}

TEST_F(HttpTest, AbortedIsToldAndDroppedIsNot) {
	auto aborted = Ask({"/hangs"}), dropped = Ask({"/hello"});
	// Abort doesn't call back by itself; the answer comes in a later frame.
	aborted->Abort();
	EXPECT_TRUE(answers.empty());
	dropped = nullptr;
	WaitFor(1);
	EXPECT_EQ(answers[0].end, End::Aborted);
	for (int i = 0; i < 50; ++i) WaitFor(1);
	aborted->Abort();
	world.Step(.1);
	EXPECT_EQ(answers.size(), 1u);
}

TEST_F(HttpTest, AnAnswerMaySendAndDrop) {
	std::shared_ptr<HttpCall> first, second, next;
	int told = 0;
	// Whichever call is told first drops both, its own included. The other must stay silent even
	// if its answer has arrived, and a has to be readable after the drop.
	auto answer = [&](const HttpAnswer& a) {
		++told;
		first = second = nullptr; // both answers may be there already
		next = Ask({"/next"});
		EXPECT_TRUE(a.Good());
	};
	first = Http::Send({server.Url("/1")}, answer);
	second = Http::Send({server.Url("/2")}, answer);
	// No frame runs meanwhile, so both answers can arrive before one is told.
	std::this_thread::sleep_for(std::chrono::milliseconds(50));
	WaitFor(1);
	EXPECT_EQ(answers[0].body, "GET /next ");
	EXPECT_EQ(told, 1);
}

TEST_F(HttpTest, ACallMayOutliveTheWorld) {
	last = Ask({"/hangs"});
	world.Step(.1);
}
