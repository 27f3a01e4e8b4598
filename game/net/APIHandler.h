#pragma once
#include <functional>
#include <map>
#include "engine/Http.h"
#include "game/base/SingletonPersistent.h"
#include "game/net/APIResultBase.h"

// Asks the server, and tells what it said in a later frame:
//
//   APIHandler::SendPost(APIGetCountry{}, [](const APIGetCountryResult* result) {
//       if (IsSuccess(result)) ...
//   });
//
// A request is a record with its path, its kind of result, and FIELDS. The function is called once, unless the game ends first: with the
// result, which may also be a refusal, or with none if there was no usable answer. Whoever may be gone by then takes a Ref of himself along.
// No request or answer stands in the log: they hold secrets.
class APIHandler : public SingletonPersistent<APIHandler> {
public:
	static constexpr int64_t NotLoggedIn = 1996, NoToken = 1997;
	// Why there is none, while a function is called so. One of these codes, at once; 0 without a usable answer; else the status.
	struct Failure {
		int64_t code;
		std::string message;
	};
	static inline Failure failure{};

	// An old token speaks for the player who has just logged out.
	template <class Request>
	static void SendPost(const Request& request, std::function<void(const typename Request::Result*)> then = {},
		const std::string& oldToken = "") {
		using Result = typename Request::Result;
		auto read = [](const std::string& text) -> std::shared_ptr<APIResultBase> {
			auto result = std::make_shared<Result>();
			Read(text, *result);
			return result;
		};
		auto tell = [then](const APIResultBase* result) {
			if (then) then(static_cast<const Result*>(result));
		};
		Instance()->Send({request.protocol, ToJson(request), oldToken, read, tell});
	}

private:
	struct Question {
		std::string path, body, token;
		std::function<std::shared_ptr<APIResultBase>(const std::string&)> read;
		std::function<void(const APIResultBase*)> then;
	};
	template <class T> static void Read(const std::string& text, T& result) {
		FromJson(text, static_cast<APIResultBase&>(result), "answer");
		if constexpr (std::is_same_v<decltype(&T::EachField), void (T::*)(FieldVisitor&)> && !std::is_same_v<T, APIResultBase>)
			if (T::flat || result.data.text.starts_with('{')) FromJson(T::flat ? text : result.data.text, result, "answer");
	}
	void Send(Question question);
	static void Hear(const Question& question, const HttpAnswer& answer);
	static void Fail(const Question& question, int64_t code, const std::string& why);

	std::map<int, std::shared_ptr<HttpCall>> calls;
	int last = 0;
};
