#include "engine/Scenes.h"
#include "game/boot/GameEventManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/LoginRequests.h"
#include "game/net/SaveRequests.h"
#include "game/net/UIChooseData.h"
#include "game/player/TopBarManager.h"
#include "game/ui/GameSceneManager.h"
#include "game/ui/LoadingController.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

// Who wrote last needs no comparison: if it was this device, all that it has is newer.
void APIServerManager::DoCompareData(const APILoginResult& login) {
	std::string last = DataLoginUtils::SyncLastTime.Get();
	bool isOurs = !last.empty() && last == login.last_time_sync;
	DATA_SELECTION ahead = isOurs ? DATA_SELECTION::CLIENT : ChooseData::GetDataSelection(login.player_data);
	if (ahead == DATA_SELECTION::SERVER) // until it is here nothing is sent, or the server would mix the two
		return GetServerSave([this, login] { choosing = Run(CompareAgain(login)); });
	if (ahead == DATA_SELECTION::CLIENT) {
		DataSyncUtils::ClearSyncDatas();
		DataLoginUtils::SyncForceLastDeviceId.Set(1);
	}
	DoSyncAfterSeconds();
}

Routine APIServerManager::CompareAgain(APILoginResult login) { // the player may have overtaken it meanwhile
	co_await RealSeconds(APIConstants::RetryDelay(loginRetryTimes++));
	choosing = 0;
	DoCompareData(login);
}

void APIServerManager::GetServerSave(std::function<void()> onFailed) {
	auto answered = InThisRound([this, onFailed](const APIResultBase& result) {
		if (!result.IsSucessRequest()) return onFailed();
		choosing = Run(WhenNothingLoads([this, onFailed, data = result.data] {
			if (!DoChooseDataServer(data, false)) onFailed();
		}));
	});
	APIHandler::SendPost(APIGetClientData{}, answered, InThisRound([onFailed](int64_t, const std::string&) { onFailed(); }));
}
Routine APIServerManager::WhenNothingLoads(std::function<void()> choose) {
	auto isQuiet = [] { return !LoadingController::Instance() && Scenes::ActiveName() != "DownloadData"; };
	co_await Until(isQuiet);
	choosing = 0;
	choose();
}

bool APIServerManager::DoChooseDataServer(const JsonText& data, bool whole) {
	std::string token = DataLoginUtils::SyncToken.Get();
	if (!DataSyncUtils::SaveData(data, whole ? DataSyncUtils::Others::Go : DataSyncUtils::Others::Stay)) return false;
	DataLoginUtils::SyncToken.Set(token);
	DataLoginUtils::SyncForceLastDeviceId.Set(1); // the server gets what both had
	EventManager::Fire(ServerChooseDataPopupEvent{});
	GameEventManager::leaving.Run();
	PopupManager::CloseAllPopups();
	TopBarManager::ClearTopBarConfig();
	EventManager::Fire(ServerChooseDataEvent{false});
	GameSceneManager::LoadScene("Map");
	DoSyncAfterSeconds();
	return true;
}
void APIServerManager::ChooseLocal() {
	GameEventManager::goingOn.Run();
	DataLoginUtils::SyncForceLastDeviceId.Set(1);
	DoSyncAfterSeconds();
	EventManager::Fire(ServerChooseDataEvent{true});
}

void APIServerManager::ShowChoicePopupMultipleLogin(const APILoginResult& login) {
	GameEventManager::holding.Run();
	ChooseDataModel local = ChooseData::GetLocalData(), server = ChooseData::GetServerData(login.player_data);
	server.time = login.last_time_sync;
	local.onChooseData = InThisRound([this] { ChooseLocal(); });
	server.onChooseData = InThisRound([this, login] {
		UIUtils::ShowLoadIndicator();
		auto askAgain = [this, login] { // the level underneath still waits
			UIUtils::HideLoadIndicator();
			UIUtils::ShowTipPopup({.message = "unexpected_error_content"});
			ShowChoicePopupMultipleLogin(login);
		};
		GetServerSave(askAgain);
	});
	bool serverIsAhead = ChooseData::GetDataSelection(login.player_data) == DATA_SELECTION::SERVER;
	if (!UIChooseData::Open(server, local, serverIsAhead)) ChooseLocal();
}
