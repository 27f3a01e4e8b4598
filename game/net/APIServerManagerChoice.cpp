/*
 * Decides which of two saves wins after a login, and carries it out. DoCompareData picks a side or
 * hands over to the popup; the local save wins through KeepLocal, the server's through
 * GetServerSave and DoChooseDataServer. Both ways store the server's sync time, clear MustChoose
 * and only then start the push, so nothing is sent while the outcome is open. Waiting steps run in
 * `choosing` and answers go through `round`, so a new round cancels either.
 */
#include "engine/Scenes.h"
#include "game/boot/GameEventManager.h"
#include "game/data/DataCurrency.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/LoginRequests.h"
#include "game/net/SaveRequests.h"
#include "game/net/SaveTurns.h"
#include "game/net/ServerClaim.h"
#include "game/net/UIChooseData.h"
#include "game/player/TopBarManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/LoadingController.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

void APIServerManager::DoCompareData(const APILoginResult& login) {
	std::string last = DataLoginUtils::SyncLastTime.Get();
	// An empty time proves nothing, even if the server's is empty too.
	bool isOurs = !last.empty() && last == login.last_time_sync; // nobody has written since
	DATA_SELECTION ahead = isOurs ? DATA_SELECTION::CLIENT : SaveTurns::WhoWentOn(login.player_data);
	// The turns can't tell who is ahead, and a choice left open when the game last ended is still
	// owed to the player.
	if (ahead == DATA_SELECTION::NONE && DataLoginUtils::MustChoose.Get()) return LetPlayerChoose(login);
	if (ahead == DATA_SELECTION::NONE) ahead = ChooseData::GetDataSelection(login.player_data);
	// Also where both are as far: single changes would mix them.
	if (ahead != DATA_SELECTION::SERVER)
		return KeepLocal(login, ahead == DATA_SELECTION::CLIENT || ChooseData::GetCurrency(login.player_data));
	// The server is ahead here, but a save that was brought back isn't replaced without asking.
	if (DataSyncUtils::WasBroughtBack()) return LetPlayerChoose(login);
	// Until it is here nothing is sent, or the server would mix the two. The player may overtake it meanwhile.
	GetServerSave(login, [this] { DoRetryLogin(); });
}
// The server's time is taken over although its save is not: at the next login a match then shows
// that no other device has written, and this save wins again.
void APIServerManager::KeepLocal(const APILoginResult& login, bool sendAll) {
	DataLoginUtils::SyncLastTime.Set(login.last_time_sync); // also if the game ends before anything is sent
	SaveTurns::Merge(login.player_data);
	DataLoginUtils::MustChoose.Set(0);
	DataSyncUtils::ForgetCopy();
	if (sendAll) {
		DataSyncUtils::ClearSyncDatas();
		DataLoginUtils::SyncForceLastDeviceId.Set(1);
	}
	DoSyncAfterSeconds();
}

// `onFailed` covers both a missing answer and a save that can't be stored. The data is kept in the
// waiting function, as the result may be gone by the time loading ends.
void APIServerManager::GetServerSave(const APILoginResult& login, std::function<void()> onFailed) {
	APIHandler::SendPost(APIGetClientData{}, round.Only([this, login, onFailed](const APIResultBase* result) {
		if (!IsSuccess(result)) return onFailed();
		choosing = Run(WhenNothingLoads([this, login, onFailed, data = result->data] {
			if (!DoChooseDataServer(login, data, false)) onFailed();
		}));
	}));
}
Routine APIServerManager::WhenNothingLoads(std::function<void()> choose) {
	auto isQuiet = [] { return !LoadingController::Instance() && Scenes::ActiveName() != "DownloadData"; };
	co_await Until(isQuiet);
	// Cleared before the call: `choose` may begin a new round or set another routine, and must not
	// find this one under the ID.
	choosing = 0;
	choose();
}

void APIServerManager::LetPlayerChoose(const APILoginResult& login) {
	choosing = Run(WhenNothingLoads([this, login] { ShowChoicePopupMultipleLogin(login); }));
}

bool APIServerManager::DoChooseDataServer(const APILoginResult& login, const JsonText& data, bool whole) {
	// Token, turns and prizes are read before SaveData replaces the save, and put back or merged
	// afterwards. If it fails, the method returns before it has changed anything itself.
	std::string token = DataLoginUtils::SyncToken.Get();
	int turns = SaveTurns::Counted();
	auto prizes = ServerClaim::Prizes();
	if (!DataSyncUtils::SaveData(data, whole ? DataSyncUtils::Others::Go : DataSyncUtils::Others::Stay)) return false;
	DataLoginUtils::SyncToken.Set(token);
	DataLoginUtils::SyncLastTime.Set(login.last_time_sync);
	SaveTurns::TakeOver(turns);
	DataLoginUtils::MustChoose.Set(0);
	ServerClaim::GiveBack(prizes);
	DataLoginUtils::SyncForceLastDeviceId.Set(1); // the server gets what both had
	EventManager::Fire(ServerChooseDataPopupEvent{});
	GameEventManager::leaving.Run();
	PopupManager::CloseAllPopups();
	TopBarManager::ClearTopBarConfig();
	EventManager::Fire(ServerChooseDataEvent{false});
	GameSceneManager::LoadScene("Map");
	// Last, so that the push starts from the new save with its sync time and prizes in place.
	DoSyncAfterSeconds();
	return true;
}
void APIServerManager::ChooseLocal(const APILoginResult& login) {
	// Lets go of what ShowChoicePopupMultipleLogin has put on hold.
	GameEventManager::goingOn.Run();
	KeepLocal(login, true);
	EventManager::Fire(ServerChooseDataEvent{true});
}

void APIServerManager::ShowChoicePopupMultipleLogin(const APILoginResult& login) {
	GameEventManager::holding.Run();
	ChooseDataModel local = ChooseData::GetLocalData(), server = ChooseData::GetServerData(login.player_data);
	server.time = login.last_time_sync;
	// A click that comes after a new round has begun does nothing, because its login is out of
	// date.
	local.onChooseData = round.Only([this, login] { ChooseLocal(login); });
	server.onChooseData = round.Only([this, login] {
		UIUtils::ShowLoadIndicator(30, {}, "Account");
		auto askAgain = [this, login] { // the level underneath still waits
			UIUtils::HideLoadIndicator("Account");
			UIUtils::ShowTipPopup({.message = "unexpected_error_content"});
			ShowChoicePopupMultipleLogin(login);
		};
		GetServerSave(login, askAgain);
	});
	// If the popup can't be opened, the local save wins, so the game isn't left on hold.
	if (!UIChooseData::Open(server, local, ChooseData::GetDataSelection(login.player_data))) ChooseLocal(login);
}
