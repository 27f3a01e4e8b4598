/*
 * Turns a question into an HTTP POST, and its answer into a typed result or a recorded failure.
 * Send turns down at once what can't be asked; otherwise the call stays in `calls` until its
 * answer goes to Hear. Fail sets `failure` before it calls `then` with null, so the asker can read
 * the reason there.
 */
#include "game/net/APIHandler.h"
#include "engine/Contains.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/ServerEvents.h"
#include "game/net/APIConstants.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"

static const std::vector<std::string> withoutLogin{
	"auth/user_login_by_device_id", "auth/user_login_by_cloud_username", "player/utc", "player/country"};

void APIHandler::Fail(const Question& question, int64_t code, const std::string& why) {
	// Repeated tries without a connection write one line, not one each; a request made without a
	// login writes none.
	bool isNews = code != NotLoggedIn && (code != failure.code || why != failure.message);
	failure = {code, why};
	if (isNews) Log::Info(question.path + " got no answer: " + std::to_string(code) + ", " + why);
	question.then(nullptr);
}

void APIHandler::Send(Question question) {
	bool loggedIn = APIServerManager::IsLoggedIn();
	// A question that brings its own token gets past this, which lets the logout speak for the
	// player who has left.
	if (!loggedIn && question.token.empty() && !Contains(withoutLogin, question.path))
		return Fail(question, NotLoggedIn, "not logged in");
	if (question.token.empty()) question.token = DataLoginUtils::SyncToken.Get();
	if (loggedIn && question.token.empty()) return Fail(question, NoToken, "no token");
	if (!APIServerManager::enable()) return Fail(question, 0, "there is no server");

	HttpRequest request{APIConstants::API_URL + "/" + question.path, "POST", {"Content-Type: application/json; charset=utf-8"}};
	if (!question.token.empty()) request.headers.push_back("token: " + question.token);
	request.body = std::exchange(question.body, "");
	request.connectTimeout = 10;
	request.timeout = 30;
	request.largestAnswer = 8'000'000;
	request.redirects = false;
	// Taken before sending, so that the answer can find its own entry.
	int number = ++last;
	calls[number] = Http::Send(request, [this, number, question](const HttpAnswer& answer) {
		calls.erase(number);
		Hear(question, answer);
	});
}

void APIHandler::Hear(const Question& question, const HttpAnswer& answer) {
	if (answer.end != HttpAnswer::End::Finished) return Fail(question, 0, answer.error);
	if (!answer.Good() || answer.body.empty()) return Fail(question, answer.status, "status " + std::to_string(answer.status));
	std::shared_ptr<APIResultBase> result;
	try {
		result = question.read(answer.body);
	} catch (const std::exception&) { return Fail(question, 0, "unreadable answer"); } // its own text would quote the answer

	// A refusal that could be read clears the failure as well, so the next outage is logged again
	// even if it looks like the last one.
	failure = {};
	// What the server thinks of a token that is no longer in use says nothing about the player.
	auto error = result->error_code;
	if (error && (error != RESPONSE_ERROR_CODE::TOKEN_INVALID || question.token == DataLoginUtils::SyncToken.Get()))
		EventManager::Fire(ServerResponseErrorCode{*error});
	question.then(result.get());
}
