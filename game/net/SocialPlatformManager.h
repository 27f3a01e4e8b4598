#pragma once
#include <functional>
#include "engine/Http.h"
#include "game/base/SingletonPersistent.h"

// An account, with which a player goes on with his game on other devices. Whoever has its code has the account: it stands in no log.
struct Account {
	std::string id, name, access_token;
	FIELDS(id, name, access_token)
};

// Where players sign in. There is no real service: the game's own server keeps practice accounts.
class SocialPlatformManager : public SingletonPersistent<SocialPlatformManager> {
public:
	// Makes an account of that name, or finds the one of that code. None: there is no such account, or nobody answered.
	using SignedIn = std::function<void(const std::optional<Account>&, bool isAnswered)>;
	void OnSignIn(const std::string& nameOrCode, bool isCode, SignedIn callBack);

	static std::vector<Account> Known(); // that were connected on this device, the latest first
	static void Remember(const Account& account);
	static std::string ReadableCode(const std::string& code);
	static constexpr const char* KnownEntry = "PracticeAccounts"; // every wipe of the save keeps it

private:
	std::shared_ptr<HttpCall> call;
};
