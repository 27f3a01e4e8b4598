#pragma once
#include <set>
#include "game/base/SingletonPersistent.h"
#include "game/eventbus/ChatEvents.h"
#include "game/eventbus/ServerEvents.h"
#include "game/eventbus/TeamEvents.h"
#include "game/net/DeviceValue.h"
#include "game/net/SocketIO.h"

struct SocketChatHasRemoveResult;
struct SocketMemberOnline;
struct SocketNewMsgResult;
struct SocketResult;

// The player's open line to the server, by which he hears of his team: who is there, who comes and goes, and what is said by the stove.
// What he says himself are requests; it comes back over the line, like everybody's.
//
// It keeps up with the team whatever is open; screens only redraw, and hear of it on the bus (ChatEvents.h).
class GameSocketManager : public SingletonPersistent<GameSocketManager> {
public:
	bool IsConnected() const { return isConnectedSocket; } // and the server knows who it is

	void EmitGetCurrentMsg(std::function<void()> onFailed = {});
	void EmitSendNewMsg(const std::string& msg, std::function<void(bool good)> onEnd);
	void EmitSendAskHeart(std::function<void(bool good)> onEnd = {});
	void EmitChatRequestTime(std::function<void(bool hasAsked)> then = {}); // for hearts, not long ago
	// Gives a heart, which brings the player something. Whoever has asked once gets it, also if he hears of it only after his next login.
	void EmitAcceptHeart(int request_id);
	bool IsHelping(int request_id) const { return helping.contains(request_id); } // or has helped already
	static inline Signal<> heartGiven; // at the player's tap, whatever the server says to it

	// The newest entry that has come, and the newest that the player has seen.
	static void SetLastMsgSend(int id) { LastMsg.Set(std::max(id, LastMsg.Get())); }
	static void SetLastMsgRead(int id) { LastMsgRead.Set(std::max(id, LastMsgRead.Get())); }
	static bool HasNewMsg() { return LastMsg.Get() != LastMsgRead.Get(); }

	void Created() override;

private:
	static inline const DeviceValue<int> LastMsg{"last_msg"}, LastMsgRead{"last_msg_read"};

	void Init();
	void DisconnectSocket();
	void OnLogin(ServerLoginEvent event);
	void OnChooseData(ServerChooseDataEvent) { Init(); }
	void OnChooseDataPopup(ServerChooseDataPopupEvent) { DisconnectSocket(); }
	void OnLogout(ServerLogoutEvent event);
	void OnGetMyTeam(Social::OnGetMyTeamEvent event);
	void OnLeaveTeam(Social::OnLeaveTeamEvent event);

	void EmitChatJoinTopic();
	void CallLeftTopic(const std::string& oldToken = "");
	void ResetChat();

	void OnAcknowledged(const SocketResult& result);
	void OnLetIn(const SocketResult& result);
	void OnMemberOnline(const SocketMemberOnline& result);
	void OnMessage(const SocketNewMsgResult& result, bool isNew);
	void OnRemoved(const SocketChatHasRemoveResult& result);
	void KeepUp(const MsgChatData& entry);
	void RefreshSoon();
	Routine RefreshTeam();

	Ref<SocketIO> gameSocket;
	int player = 0; // for whom it was opened
	bool isConnectedSocket = false, isRefreshing = false;
	int currentRoomId = 0; // the team whose chat he has joined; 0: none
	std::set<int> helping;
};
