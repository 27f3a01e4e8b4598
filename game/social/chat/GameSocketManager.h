#pragma once
#include "game/base/SingletonPersistent.h"
#include "game/eventbus/ServerEvents.h"
#include "game/net/SocketIO.h"

struct SocketResult;
struct SocketMemberOnline;

// The player's open line to the server, by which he hears of his team: who is there, who comes and goes, and what is said by the stove.
class GameSocketManager : public SingletonPersistent<GameSocketManager> {
public:
	bool IsConnected() const { return isConnectedSocket; } // and the server knows who it is

	void Created() override;
	void Destroyed() override;

private:
	void Init();
	void DisconnectSocket();
	void OnLogin(ServerLoginEvent event);
	void OnChooseData(ServerChooseDataEvent) { Init(); }
	void OnChooseDataPopup(ServerChooseDataPopupEvent) { DisconnectSocket(); }
	void OnLogout(ServerLogoutEvent event);

	void OnAcknowledged(const SocketResult& result);
	void OnLetIn(const SocketResult& result);
	void OnMemberOnline(const SocketMemberOnline& result);

	Ref<SocketIO> gameSocket;
	int player = 0; // for whom it was opened
	bool isConnectedSocket = false;
};
