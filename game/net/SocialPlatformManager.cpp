/*
 * Signs a player in with one POST to the game's server and keeps the accounts of this device as a
 * JSON list in the preferences. OnSignIn turns the answer into an account or none, and tells apart
 * whether the server answered well at all. It doesn't store the account: that is done by Remember,
 * which reads the list through Known and writes it back.
 */
#include "game/net/SocialPlatformManager.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Preferences.h"
#include "game/net/APIConstants.h"
#include "game/net/APIResultBase.h"

void SocialPlatformManager::OnSignIn(const std::string& nameOrCode, bool isCode, SignedIn callBack) {
	// A name may hold broken UTF-8. With the replacing handler such bytes become a substitute
	// character, where dump would throw by default.
	HttpRequest request{APIConstants::API_URL + "/practice/sign_in", "POST", {"Content-Type: application/json; charset=utf-8"},
		Json{{isCode ? "code" : "name", nameOrCode}}.dump(-1, ' ', false, Json::error_handler_t::replace)};
	request.connectTimeout = 5;
	request.timeout = 10;
	request.redirects = false;
	call = Http::Send(request, [callBack = std::move(callBack)](const HttpAnswer& answer) {
		std::optional<Account> account;
		try {
			APIResultBase result;
			if (answer.Good()) FromJson(answer.body, result, "account");
			// The account exists before it is filled, so a failure half way has to reset it, or
			// the caller would get a partial one.
			if (result.IsSucessRequest()) FromJson(result.data.text, account.emplace(), "account");
		} catch (const std::exception&) { account.reset(); } // its own text would quote the answer
		// Without an id or a token nobody can go on with it, so it counts as none.
		if (account && (account->id.empty() || account->access_token.empty())) account.reset();
		callBack(account, answer.Good());
	});
}

std::vector<Account> SocialPlatformManager::Known() {
	std::vector<Account> known;
	std::string text = Preferences::GetText(KnownEntry);
	try {
		if (!text.empty()) FromJson(text, known, KnownEntry);
	} catch (const std::exception&) { Log::Error("The accounts of this device can't be read"); } // its own text would quote codes
	return known;
}
void SocialPlatformManager::Remember(const Account& account) {
	auto known = Known();
	// The older entry of the same id goes, so a changed name or token replaces it, and the account
	// moves to the front.
	std::erase_if(known, [&](auto& other) { return other.id == account.id; });
	known.insert(known.begin(), account);
	Preferences::SetText(KnownEntry, ToJson(known));
}

std::string SocialPlatformManager::ReadableCode(const std::string& code) { // "K7QM 3RXT 9WHP"
	std::string text;
	for (size_t i = 0; i < code.size(); ++i) text += (i && i % 4 == 0 ? " " : "") + code.substr(i, 1);
	return text;
}
