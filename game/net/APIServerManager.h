#pragma once
#include <functional>
#include "engine/Callback.h"
#include "game/base/SingletonPersistent.h"
#include "game/eventbus/ServerEvents.h"
#include "game/net/Round.h"

struct Account;
struct JsonText;

// Logs the player in with the server, keeps the server's copy of his save up to date, and sees to it that one save wins where two
// devices have gone on. Without a server, or without an answer, he plays on and sees nothing of it.
class APIServerManager : public SingletonPersistent<APIServerManager> {
public:
	static bool enable();         // there is a server
	static bool CanReachServer(); // as far as the device knows: one on this machine needs no internet
	static bool IsLoggedIn() { return Exists() && Instance()->loggedIn; }
	// The server's save may soon take the place of this one.
	static bool IsUndecided() { return Exists() && Instance()->undecided; }
	static inline Signal<> Decided; // it isn't so any more

	static inline Signal<> Uploaded; // the server has all that stood in the save when SaveTurns counted last

	bool HasUnsent() const; // the server hasn't got all of the save yet, or the game hasn't heard of it

	void DoLogin();                            // as the guest of this device, or with the account that he connected
	void LoginAccount(const Account& account); // the player connects it, and goes on with its game
	void DoLogOut();                           // the account keeps the game
	void SendTheRest();                        // the game ends; the player may open it elsewhere at once

	void Created() override;

private:
	// Login, logout, a dead token and an open choice each begin a new round. What an earlier one asked gets answers that count for
	// nothing.
	void BeginRound();
	void Decide();
	Round round;
	bool undecided = false;

	// ---- login
	void DoLoginDevice();
	void OnLoginDevice(const APILoginResult& result);
	void DoLoginAccount();
	void OnLoginAccount(const APILoginResult& result);
	void OnAccountFailed(bool refused);
	bool IsAccepted(const APILoginResult& result) const;
	void Welcome(const APILoginResult& result); // notes who the player is
	void BringTogether(const APILoginResult& result, bool isAccount);
	void SaveFirst(std::function<void()> then);
	bool LeaveAccount();               // false: there is no room for a copy of the save, and nothing has changed
	void AskWhereToGoOn(bool hasMore); // the account is in use elsewhere, and doesn't know all that was done here
	void LoginFailed(const std::string& why);
	void LoginAtOnce();
	void DoRetryLogin();
	Routine LoginAfter(double seconds);
	void OnErrorCode(ServerResponseErrorCode event);
	bool loggedIn = false;
	RoutineId nextLogin = 0;   // waits for its time
	int loginRetryTimes = 0;   // since the game began
	bool triedAtOnce = false;  // since the server accepted an upload
	bool isConnecting = false; // the player waits for his account
	bool showingMultipleDeviceAlert = false, showChoiceDataAfterLogin = false;

	// ---- the choice between two saves: APIServerManagerChoice.cpp
	void DoCompareData(const APILoginResult& login);           // the save that is ahead wins, and the push begins
	void KeepLocal(const APILoginResult& login, bool sendAll); // this device's save takes the place of the server's
	void GetServerSave(const APILoginResult& login, std::function<void()> onFailed);
	// False: it can't be taken, and nothing has changed.
	bool DoChooseDataServer(const APILoginResult& login, const JsonText& data, bool whole);
	void ChooseLocal(const APILoginResult& login);
	Routine WhenNothingLoads(std::function<void()> choose);
	RoutineId choosing = 0;
	void LetPlayerChoose(const APILoginResult& login);
	void ShowChoicePopupMultipleLogin(const APILoginResult& login);

	// ---- the push: APIServerManagerPush.cpp
	void DoSyncAfterSeconds(); // from now on changes go to the server
	void StopSyncAfterSeconds();
	// The whole save, as soon as the player is logged in. `then` isn't called if a new round begins first.
	void UploadAll(std::function<void(bool good)> then);
	struct PushRun;
	Routine Push();
	void StartPushRun(bool whole);
	void EndPushRun();
	RoutineId push = 0;
	std::shared_ptr<PushRun> run; // under way
	std::function<void(bool good)> wholeUploadAsked;
};
