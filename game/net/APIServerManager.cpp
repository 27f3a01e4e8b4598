/*
 * Logs the player in as guest or with an account, and settles whose save counts before changes are
 * pushed. DoLogin begins a round and asks the server; an accepted answer goes through Welcome,
 * which stores token and player, and then to BringTogether or to the player's own choice. Failures
 * end in DoRetryLogin, which lets the game go on with the local save while a routine waits for the
 * next try. Callbacks wrapped in `round` belong to the round they were made in, so whatever
 * changes the player has to call BeginRound first.
 */
#include "game/net/APIServerManager.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/GameAnalytics.h"
#include "game/base/InternetManager.h"
#include "game/base/TimeUtils.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataSyncUtils.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/LoginRequests.h"
#include "game/net/SaveTurns.h"
#include "game/net/SocialPlatformManager.h"
#include "game/net/UIChooseData.h"
#include "game/player/TopBarManager.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

bool APIServerManager::enable() { return !APIConstants::API_URL.empty(); }
bool APIServerManager::CanReachServer() {
	return enable() && (APIConstants::IsOnThisMachine(APIConstants::API_URL) || InternetManager::HasInternet());
}

void APIServerManager::Created() {
	SingletonPersistent::Created();
	EventManager::Subscribe<&APIServerManager::OnErrorCode>(this);
}

// Ends what the last login left waiting: its answers through `round`, the two routines through
// their ids, and the push. From here IsUndecided holds until Decide is called.
void APIServerManager::BeginRound() {
	round.Begin();
	undecided = true;
	for (auto waiting : {&nextLogin, &choosing}) World::Get().routines.Stop(std::exchange(*waiting, 0));
	StopSyncAfterSeconds();
}

// The exchange lets Decided fire at most once a round, however many paths end here.
void APIServerManager::Decide() {
	if (std::exchange(undecided, false)) Decided();
}

void APIServerManager::DoLogin() {
	if (!enable()) return SaveTurns::GoOnAlone();
	// The counter goes up when a retry is planned: it is 1 at the second try and 2 at the third,
	// the first that gets here.
	if (loginRetryTimes > 1) SaveTurns::HasPlayedAlone(); // before the second try only seconds have passed
	BeginRound();
	DataLoginUtils::HasAccount() ? DoLoginAccount() : DoLoginDevice();
}
void APIServerManager::DoLoginDevice() {
	APIHandler::SendPost(APILoginByDevice{}, round.Only([this](const APILoginResult* result) {
		result ? OnLoginDevice(*result) : LoginFailed(APIHandler::failure.message);
	}));
}

bool APIServerManager::IsAccepted(const APILoginResult& result) const { return !result.token.empty() && result.user_id; }
// Called only for answers that IsAccepted has passed. The token must be stored before anything
// else is asked, because APIHandler takes it from SyncToken and refuses a logged-in player without
// one.
void APIServerManager::Welcome(const APILoginResult& result) {
	loggedIn = true;
	if (DateTime time; DateTimeUtils::TryParseExact(result.server_time, time)) TimeUtils::SyncServerTime(time);
	DataLoginUtils::SyncToken.Set(result.token);
	DataLoginUtils::SyncUserId.Set(result.user_id);
	DataLoginUtils::SyncFullName.Set(result.fullname);
	if (!result.start_version.empty()) GameAnalytics::SetProperty("start_version", result.start_version);
	DataLoginUtils::AvatarId.Set(result.avatar_id);
}
// The order matters: a forced push wins over a pull, and only without either are the saves
// compared. A pull uses the save that came with the login; if it can't be stored, the local one
// stays and the push begins.
void APIServerManager::BringTogether(const APILoginResult& result, bool isAccount) {
	if (result.need_force_push) {
		DataLoginUtils::SyncAllDatas.Set(1);
		KeepLocal(result, isAccount);
	} else if (result.need_pull)
		choosing = Run(WhenNothingLoads([this, result] {
			if (!DoChooseDataServer(result, result.all_data, true)) DoSyncAfterSeconds();
		}));
	else
		DoCompareData(result);
}

void APIServerManager::OnLoginDevice(const APILoginResult& result) {
	if (!result.IsSucessRequest()) {
		// A plain refusal plans no further try; the round is settled and the game goes on alone.
		if (!result.need_create_new_device) {
			Decide();
			return SaveTurns::GoOnAlone();
		}
		// The next login must carry another device ID, or it would get the same refusal.
		DataLoginUtils::CreateNewDeviceID();
		return LoginAtOnce();
	}
	if (!IsAccepted(result)) return LoginFailed("the answer names no player");

	Welcome(result);
	DataLoginUtils::SyncLoginType.Set(static_cast<int>(LOGIN_TYPE::DEVICE));
	BringTogether(result, false);
	EventManager::Fire(ServerLoginEvent{std::make_shared<APILoginResult>(result), false});
}

void APIServerManager::LoginFailed(const std::string& why) {
	// The counter is still 0 only at the first failure, so later ones stay out of the log.
	if (loginRetryTimes == 0)
		Log::Info("The server can't be reached: " + why + ". The game goes on without it, and tries again.");
	DoRetryLogin();
}
// Because the server wants it. One that wants it again and again isn't asked without end.
void APIServerManager::LoginAtOnce() { std::exchange(triedAtOnce, true) ? DoRetryLogin() : DoLogin(); }
void APIServerManager::DoRetryLogin() {
	// One login waits at a time. A second failure meanwhile neither plans another nor raises the
	// counter, which would lengthen the delay.
	if (World::Get().routines.Running(nextLogin)) return;
	Decide();
	nextLogin = Run(LoginAfter(APIConstants::RetryDelay(loginRetryTimes++)));
}
Routine APIServerManager::LoginAfter(double seconds) {
	co_await RealSeconds(seconds);
	nextLogin = 0; // so that the login doesn't stop itself
	DoLogin();
}

void APIServerManager::OnErrorCode(ServerResponseErrorCode event) {
	// While the question is open, further answers about the dead token must not open it again.
	if (event.error_code != RESPONSE_ERROR_CODE::TOKEN_INVALID || showingMultipleDeviceAlert) return;
	loggedIn = false;
	DataLoginUtils::SyncToken.Set("");
	// A guest has nothing to choose and simply logs in anew; with an account the player is asked
	// where to go on.
	if (!DataLoginUtils::HasAccount()) return LoginAtOnce();
	bool hasMore = SaveTurns::HasMore();
	SaveTurns::HasPlayedAlone();
	BeginRound();
	AskWhereToGoOn(hasMore);
}

// ---- accounts

// What the server doesn't know yet goes there first: who leaves this game for another loses nothing.
void APIServerManager::SaveFirst(std::function<void()> then) {
	// The indicator and the upload each hold a copy of this function, so `over` is shared between
	// them. Whichever calls first decides: if the indicator gives up, an upload that succeeds
	// later no longer runs `then`.
	auto sent = [then = std::move(then), over = std::make_shared<bool>()](bool good) {
		if (std::exchange(*over, true)) return;
		UIUtils::HideLoadIndicator("Account");
		good ? then() : UIUtils::NoInternetConnection();
	};
	UIUtils::ShowLoadIndicator(
		5, [sent] { sent(false); }, "Account");
	UploadAll(sent);
}

void APIServerManager::LoginAccount(const Account& account) {
	SaveFirst([this, account] {
		UIUtils::ShowLoadIndicator(30, {}, "Account");
		DataLoginUtils::AccountId.Set(account.id);
		DataLoginUtils::AccountName.Set(account.name);
		DataLoginUtils::AccountCode.Set(account.access_token);
		// Tells OnAccountFailed that the player is waiting for this and must hear of a failure.
		isConnecting = true;
		BeginRound();
		// Not DoLogin, which goes by HasAccount: until the server accepts the account, the player
		// still counts as the guest.
		DoLoginAccount();
	});
}
void APIServerManager::DoLoginAccount() {
	APIHandler::SendPost(APILoginByAccount{},
		round.Only([this](const APILoginResult* result) { result ? OnLoginAccount(*result) : OnAccountFailed(false); }));
}
// Two cases: an account that was connected before retries quietly, while a first connection shows
// a message and falls back to the guest's login.
void APIServerManager::OnAccountFailed(bool refused) {
	UIUtils::HideLoadIndicator("Account");
	if (!std::exchange(isConnecting, false)) {
		GameEventManager::goingOn.Run(); // the choice comes when the server is there again
		return DoRetryLogin();
	}
	if (refused)
		UIUtils::UnExpectedErrorNotice();
	else
		UIUtils::NoInternetConnection();
	DoLogin(); // still as the guest
	EventManager::Fire(ServerLoginEvent{nullptr, false});
}
void APIServerManager::OnLoginAccount(const APILoginResult& result) {
	if (!result.IsSucessRequest() || !IsAccepted(result)) {
		// The server may ask for a login as a new player: the user ID is cleared and the account
		// tried once more. `triedAtOnce` is shared with LoginAtOnce, so if that has used it up,
		// this counts as refused.
		if (!result.relogin_cloud_as_new) return OnAccountFailed(true);
		DataLoginUtils::SyncUserId.Set(0);
		return std::exchange(triedAtOnce, true) ? OnAccountFailed(true) : DoLoginAccount();
	}
	// Asked before the login type is stored below, since afterwards the account would no longer
	// look new.
	bool isNew = !DataLoginUtils::HasAccount();
	isConnecting = false;
	UIUtils::HideLoadIndicator("Account");
	// DoCompareData takes a matching time as proof that nobody else has written, and the guest's
	// time proves nothing about the account's save.
	if (isNew) DataLoginUtils::SyncLastTime.Set(""); // was the guest's
	Welcome(result);
	DataLoginUtils::SyncLoginType.Set(static_cast<int>(LOGIN_TYPE::ACCOUNT));
	DataLoginUtils::AccountAvatarUrl.Set(result.avatar_url);
	SocialPlatformManager::Remember(
		{DataLoginUtils::AccountId.Get(), DataLoginUtils::AccountName.Get(), DataLoginUtils::AccountCode.Get()});
	EventManager::Fire(ServerLoginEvent{std::make_shared<APILoginResult>(result), true});
	if (isNew && result.is_first_login_cloud) {
		UIGameReward::Open({.rewards = TableManager::Get().tableGlobal->rewardLoginFb, .headerText1 = "Account/thanks"},
			{{"change_type", "CONNECT"}});
		GameAnalytics::TrackEvent("LoginFB_FirstTime");
	}
	// After the question about two devices the player chooses himself, whatever the answer says
	// about pushing or pulling.
	if (std::exchange(showChoiceDataAfterLogin, false))
		LetPlayerChoose(result);
	else
		BringTogether(result, true);
}

// Choosing to go on logs in again and leads to the choice between the saves. Logging out takes a
// second question if `hasMore` is set, because what wasn't sent would be lost; that one offers to
// go on here as well.
void APIServerManager::AskWhereToGoOn(bool hasMore) {
	UIUtils::HideLoadIndicator("Account"); // what the player waits for won't come, and what he was to choose from is out of date
	if (auto* choice = PopupManager::Find<UIChooseData>()) choice->Release();
	GameEventManager::holding.Run();
	showingMultipleDeviceAlert = true;
	DataLoginUtils::MustChoose.Set(1); // also if the game ends meanwhile
	auto goOn = [this] {
		showingMultipleDeviceAlert = false;
		showChoiceDataAfterLogin = true;
		UIUtils::ShowLoadIndicator(30, {}, "Account");
		DoLogin();
	};
	auto leave = [this, hasMore] {
		showingMultipleDeviceAlert = false;
		// Nothing was left if this fails, but the login is gone already, so the question has to
		// come back.
		if (!LeaveAccount()) UIUtils::UnExpectedErrorNotice([this, hasMore] { AskWhereToGoOn(hasMore); });
	};
	auto ask = [goOn](const char* message, std::function<void()> logOut) {
		UIUtils::ShowMsgBox({.title = "notice",
			.message = message,
			.yesText = "Account/go_on_here",
			.noText = "Setting/btn_logout",
			.chooseYes = goOn,
			.chooseNo = std::move(logOut),
			.hideCloseBtn = true,
			.hideOutSideBtn = true,
			.uiTopLayer = true});
	};
	ask("multi_device_login_msg", hasMore ? [=] { ask("Account/not_sent", leave); } : std::function<void()>(leave));
}

void APIServerManager::DoLogOut() {
	SaveFirst([this] {
		if (!LeaveAccount()) UIUtils::UnExpectedErrorNotice();
	});
}
bool APIServerManager::LeaveAccount() {
	// Read before the data is deleted: the logout event still needs the old token.
	std::string token = DataLoginUtils::SyncToken.Get();
	// The one step that can fail comes first, so a false leaves login and round as they were.
	if (!DataSyncUtils::DeleteAllKeyWithIgnore()) return false;
	BeginRound();
	loggedIn = false;
	DataLoginUtils::ClearLoginDatas();
	GameEventManager::leaving.Run();
	TopBarManager::ClearTopBarConfig();
	PopupManager::CloseAllPopups();
	EventManager::Fire(ServerLogoutEvent{token});
	DownloadData::LoadNextScene();
	// Begins a round of its own, now as the guest, since the login data is cleared.
	DoLogin();
	return true;
}
