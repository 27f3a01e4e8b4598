#include "game/net/APIServerManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/GameAnalytics.h"
#include "game/base/InternetManager.h"
#include "game/base/TimeUtils.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/LoginRequests.h"

bool APIServerManager::enable() { return !APIConstants::API_URL.empty(); }
bool APIServerManager::CanReachServer() {
	return enable() && (APIConstants::IsOnThisMachine(APIConstants::API_URL) || InternetManager::HasInternet());
}

void APIServerManager::Created() {
	SingletonPersistent::Created();
	EventManager::Subscribe<&APIServerManager::OnErrorCode>(this);
}
void APIServerManager::Destroyed() { EventManager::Unsubscribe<&APIServerManager::OnErrorCode>(this); }

void APIServerManager::BeginRound() {
	++round;
	World::Get().routines.Stop(std::exchange(nextLogin, 0));
	StopSyncAfterSeconds();
}

void APIServerManager::DoLogin() {
	if (!enable()) return;
	BeginRound();
	DoLoginDevice();
}
void APIServerManager::DoLoginDevice() {
	auto answered = InThisRound([this](const APILoginResult& result) { OnLoginDevice(result); });
	auto failed = InThisRound([this](int64_t, const std::string& why) { LoginFailed(why); });
	APIHandler::SendPost(APILoginByDevice{}, answered, failed);
}

void APIServerManager::OnLoginDevice(const APILoginResult& result) {
	if (!result.IsSucessRequest()) {
		if (!result.need_create_new_device) return;
		DataLoginUtils::CreateNewDeviceID();
		return std::exchange(triedNewDeviceId, true) ? DoRetryLogin() : DoLogin();
	}
	if (result.token.empty() || !result.user_id) return LoginFailed("the answer names no player");

	loggedIn = true;
	if (DateTime time; DateTimeUtils::TryParseExact(result.server_time, time)) TimeUtils::SyncServerTime(time);
	DataLoginUtils::SyncToken.Set(result.token);
	DataLoginUtils::SyncUserId.Set(result.user_id);
	DataLoginUtils::SyncLoginType.Set(static_cast<int>(LOGIN_TYPE::DEVICE));
	DataLoginUtils::SyncFullName.Set(result.fullname);
	if (!result.start_version.empty()) GameAnalytics::SetProperty("start_version", result.start_version);
	DataLoginUtils::AvatarId.Set(result.avatar_id);
	DoSyncAfterSeconds();
	EventManager::Fire(ServerLoginEvent{std::make_shared<APILoginResult>(result), false});
}

void APIServerManager::LoginFailed(const std::string& why) {
	if (loginRetryTimes == 0)
		Log::Info("The server can't be reached: " + why + ". The game goes on without it, and tries again.");
	DoRetryLogin();
}
void APIServerManager::DoRetryLogin() {
	if (!World::Get().routines.Running(nextLogin)) nextLogin = Run(LoginAfter(APIConstants::RetryDelay(loginRetryTimes++)));
}
Routine APIServerManager::LoginAfter(double seconds) {
	co_await RealSeconds(seconds);
	nextLogin = 0; // so that the login doesn't stop itself
	DoLogin();
}

void APIServerManager::OnErrorCode(ServerResponseErrorCode event) {
	if (event.error_code != RESPONSE_ERROR_CODE::TOKEN_INVALID) return;
	loggedIn = false;
	DataLoginUtils::SyncToken.Set("");
	DoLogin();
}
