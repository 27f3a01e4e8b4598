// What the bus says about the server, the account and the profile.
#pragma once
#include <memory>
#include <string>

struct APILoginResult;
enum class RESPONSE_ERROR_CODE;

struct ServerLoginEvent {
	std::shared_ptr<APILoginResult> result; // none when the login failed
	bool withAccount = false;               // not as a guest
};
struct ServerLogoutEvent {
	std::string old_token;
};
struct ServerChooseDataEvent {
	bool chooseLocal = false;
};
struct ServerChooseDataPopupEvent {}; // a switch of save data begins
struct ServerResponseErrorCode {
	RESPONSE_ERROR_CODE error_code{};
};
struct ProfileChangeEvent {};
struct ServerLanguageEvent {}; // it writes in the language that the player has chosen last
