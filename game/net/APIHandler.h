#pragma once
#include <functional>
#include <map>
#include "engine/Http.h"
#include "game/base/SingletonPersistent.h"
#include "game/net/APIResultBase.h"

// Asks the server, and tells what it said in a later frame:
//
//   APIHandler::SendPost(APIGetCountry{}, [](const APIGetCountryResult& result) { ... });
//
// A request is a record with its path, its kind of result, and FIELDS. One of the two functions is called, unless the game ends
// first; whoever may be gone by then takes a Ref of himself along. No request or answer stands in the log: they hold secrets.
class APIHandler : public SingletonPersistent<APIHandler> {
public:
	static constexpr int64_t NotLoggedIn = 1996, NoToken = 1997;
	// The code is one of these, told at once; 0 without a usable answer; else the status.
	using Failure = std::function<void(int64_t code, const std::string& message)>;

	// An answer may also be a refusal: see IsSucessRequest. An old token speaks for the player who has just logged out.
	template <class Request>
	static void SendPost(const Request& request, std::function<void(const typename Request::Result&)> onSuccess = {},
		Failure onFailed = {}, const std::string& oldToken = "") {
		auto result = std::make_shared<typename Request::Result>();
		auto read = [result](const std::string& text) { Read(text, *result); };
		auto tell = [result, onSuccess] {
			if (onSuccess) onSuccess(*result);
		};
		Instance()->Send({request.protocol, ToJson(request), oldToken, result, read, tell, std::move(onFailed)});
	}

private:
	struct Question {
		std::string path, body, token;
		std::shared_ptr<APIResultBase> result;
		std::function<void(const std::string&)> read;
		std::function<void()> onSuccess;
		Failure onFailed;
	};
	template <class T> static void Read(const std::string& text, T& result) {
		FromJson(text, static_cast<APIResultBase&>(result), "answer");
		if constexpr (std::is_same_v<decltype(&T::EachField), void (T::*)(FieldVisitor&)> && !std::is_same_v<T, APIResultBase>)
			if (T::flat || result.data.text.starts_with('{')) FromJson(T::flat ? text : result.data.text, result, "answer");
	}
	void Send(Question question);
	static void Hear(const Question& question, const HttpAnswer& answer);

	std::map<int, std::shared_ptr<HttpCall>> calls;
	int last = 0;
};
