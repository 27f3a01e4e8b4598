#include "game/social/chat/GameSocketManager.h"
#include "game/eventbus/EventManager.h"
#include "game/eventbus/TeamEvents.h"
#include "game/net/APIConstants.h"
#include "game/social/chat/SocketRecords.h"
#include "game/social/teams/APITeamManager.h"

using namespace Social;

void GameSocketManager::Created() {
	SingletonPersistent::Created();
	gameSocket = object->Add<SocketIO>();
	gameSocket->onConnected = [this] { gameSocket->Emit("user_connect_socket", SocketConnect{}); };
	gameSocket->On<SocketResult>("user_connect_socket_result", [this](auto& result) { OnAcknowledged(result); });
	gameSocket->On<SocketResult>("join_team_request_result", [this](auto& result) { OnLetIn(result); });
	gameSocket->On<SocketMemberOnline>("team_member_online_change_result", [this](auto& result) { OnMemberOnline(result); });
	EventManager::Subscribe<&GameSocketManager::OnLogin>(this);
	EventManager::Subscribe<&GameSocketManager::OnLogout>(this);
	EventManager::Subscribe<&GameSocketManager::OnChooseData>(this);
	EventManager::Subscribe<&GameSocketManager::OnChooseDataPopup>(this);
}
void GameSocketManager::Destroyed() {
	EventManager::Unsubscribe<&GameSocketManager::OnLogin>(this);
	EventManager::Unsubscribe<&GameSocketManager::OnLogout>(this);
	EventManager::Unsubscribe<&GameSocketManager::OnChooseData>(this);
	EventManager::Unsubscribe<&GameSocketManager::OnChooseDataPopup>(this);
}

// ---- the line

static std::string Address() {
	std::string token = DataLoginUtils::SyncToken.Get(), server = APIConstants::SocketUrl();
	return token.empty() || server.empty() ? "" : server + "/socket.io/?EIO=4&transport=websocket&token=" + token;
}
void GameSocketManager::Init() {
	int present = DataLoginUtils::SyncUserId.Get();
	if (std::exchange(player, present) == present && isConnectedSocket && gameSocket->IsConnected()) return;
	isConnectedSocket = false;
	gameSocket->Open(Address);
}
void GameSocketManager::DisconnectSocket() {
	gameSocket->Emit("user_disconnect_socket", SocketDisconnect{});
	gameSocket->Close();
	isConnectedSocket = false;
}

void GameSocketManager::OnLogin(ServerLoginEvent event) {
	if (event.result) Init();
}
void GameSocketManager::OnLogout(ServerLogoutEvent) { DisconnectSocket(); }

void GameSocketManager::OnAcknowledged(const SocketResult& result) { isConnectedSocket = result.success == 1; }

// ---- the team

void GameSocketManager::OnLetIn(const SocketResult& result) {
	if (result.success != 1) return;
	EventManager::Fire(OnJoinTeamEvent{true, TeamType::Public});
	APITeamManager::GetMyTeam();
}
void GameSocketManager::OnMemberOnline(const SocketMemberOnline& result) {
	if (result.success != 1 || !APITeamManager::myTeamData || !result.data.user_change) return;
	for (auto& member : APITeamManager::myTeamData->member_info) {
		if (member.player_id != result.data.user_change->id) continue;
		member.is_online = result.data.user_change->is_online;
		member.last_online = result.data.user_change->last_online;
		EventManager::Fire(OnTeamMemberOnlineChangeEvent{});
	}
}
