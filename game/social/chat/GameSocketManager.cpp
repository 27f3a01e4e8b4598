/*
 * Keeps the socket to the server and the membership in the team's chat topic in step with login
 * and team, and turns what the server reports into events. The socket mostly brings news, while
 * joining, leaving, writing and helping go out as posts through APIHandler. A login opens the
 * socket, its acknowledgement joins the topic or fetches missed messages, and logout or leaving
 * the team undoes this. `currentRoomId` is the topic joined, 0 for none; `helping` holds the heart
 * requests being answered or already answered.
 */
#include "game/social/chat/GameSocketManager.h"
#include "engine/Contains.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/GameAnalytics.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIConstants.h"
#include "game/net/APIHandler.h"
#include "game/net/ServerClaim.h"
#include "game/player/GameUtils.h"
#include "game/player/HotelDataManager.h"
#include "game/social/chat/ChatRequests.h"
#include "game/social/chat/MsgChatData.h"
#include "game/social/chat/SocketRecords.h"
#include "game/social/teams/SocialManager.h"

using namespace Social;

// Claims are made and looked up again under this one name, so OnLogin finds what EmitAcceptHeart
// left open.
static const std::string Help = APIAcceptHeart::protocol;

void GameSocketManager::Created() {
	SingletonPersistent::Created();
	gameSocket = object->Add<SocketIO>();
	// A connection alone doesn't count: the player is introduced first, and isConnectedSocket
	// waits for the server's acknowledgement.
	gameSocket->onConnected = [this] { gameSocket->Emit("user_connect_socket", SocketConnect{}); };
	gameSocket->On<SocketResult>("user_connect_socket_result", [this](auto& result) { OnAcknowledged(result); });
	gameSocket->On<SocketResult>("join_team_request_result", [this](auto& result) { OnLetIn(result); });
	gameSocket->On<SocketResult>("team_has_request_change_result", [](auto&) { SocialManager::AskForRequests(); });
	gameSocket->On<SocketResult>("team_change_result", [this](auto&) { RefreshSoon(); });
	gameSocket->On<SocketMemberOnline>("team_member_online_change_result", [this](auto& result) { OnMemberOnline(result); });
	// New and changed entries share a handler; the flag says whether the entry is new.
	gameSocket->On<SocketNewMsgResult>("chat_message_to_topic_result", [this](auto& result) { OnMessage(result, true); });
	gameSocket->On<SocketNewMsgResult>("chat_has_request_change_result", [this](auto& result) { OnMessage(result, false); });
	gameSocket->On<SocketChatHasRemoveResult>("chat_has_request_remove_result", [this](auto& result) { OnRemoved(result); });
	EventManager::Subscribe<&GameSocketManager::OnLogin>(this);
	EventManager::Subscribe<&GameSocketManager::OnLogout>(this);
	EventManager::Subscribe<&GameSocketManager::OnChooseData>(this);
	EventManager::Subscribe<&GameSocketManager::OnChooseDataPopup>(this);
	EventManager::Subscribe<&GameSocketManager::OnGetMyTeam>(this);
	EventManager::Subscribe<&GameSocketManager::OnLeaveTeam>(this);
}

// ---- the line

static std::string Address() {
	// Init passes this function on, not its result, so token and server are read when the socket
	// asks for them. If either is missing, the address is empty.
	std::string token = DataLoginUtils::SyncToken.Get(), server = APIConstants::SocketUrl();
	return token.empty() || server.empty() ? "" : server + "/socket.io/?EIO=4&transport=websocket&token=" + token;
}
void GameSocketManager::Init() {
	int present = DataLoginUtils::SyncUserId.Get();
	// The exchange stands first so that `player` is updated in every case. The socket is left
	// alone only if the player is the same, the server has acknowledged him and the connection
	// still stands.
	if (std::exchange(player, present) == present && isConnectedSocket && gameSocket->IsConnected()) return;
	// Lowered before opening, so that the next acknowledgement counts as a first one and not as a
	// return after a cut.
	isConnectedSocket = false;
	gameSocket->Open(Address);
}
void GameSocketManager::DisconnectSocket() {
	// The farewell has to go out before the line is closed.
	gameSocket->Emit("user_disconnect_socket", SocketDisconnect{});
	gameSocket->Close();
	isConnectedSocket = false;
}

void GameSocketManager::OnLogin(ServerLoginEvent event) {
	if (!event.result) return;
	// Must be found out before Init, which overwrites `player`. After a logout `player` is 0, so
	// the next login isn't taken for a change of player.
	bool isOther = player && player != DataLoginUtils::SyncUserId.Get();
	Init();
	if (isOther) helping.clear();
	if (isOther && currentRoomId) CallLeftTopic();
	// Help that is still open is sent again. This comes after `helping` is cleared for another
	// player, or his requests could be skipped as already under way.
	for (auto& request : ServerClaim::Open(Help)) EmitAcceptHeart(std::atoi(request.c_str()));
}
void GameSocketManager::OnLogout(ServerLogoutEvent event) {
	DisconnectSocket();
	// The topic is left with the token of the player who has just gone.
	if (currentRoomId) CallLeftTopic(event.old_token);
	helping.clear();
	player = 0;
}

void GameSocketManager::OnAcknowledged(const SocketResult& result) {
	// The old value tells a first acknowledgement from a repeated one. After Init it goes from
	// false to true and wasCut is false; when the socket comes back by itself it goes from true to
	// true, and the team is checked again.
	bool wasCut = std::exchange(isConnectedSocket, result.success == 1);
	if (isConnectedSocket && wasCut)
		SocialManager::CheckGetMyTeamDataAtStart(); // somebody may have let him in meanwhile, or sent him away
	if (!isConnectedSocket || !SocialManager::IsJoinTeam()) return;
	if (SocialManager::IsMyTeam(currentRoomId))
		EmitGetCurrentMsg(); // something may have been said meanwhile
	else
		EmitChatJoinTopic();
}

// ---- the topic

void GameSocketManager::EmitChatJoinTopic() {
	// The team is read without a test, so callers ask IsJoinTeam first.
	int team = APITeamManager::myTeamData->team_info.team_id;
	if (currentRoomId == team) return;
	APIHandler::SendPost(APIChatJoinTopic{}, [this, team](const APIResultBase* result) {
		// The player may have changed or left the team while the answer was on its way. The room
		// is noted only after a success, so a failed join can be tried again later.
		if (!IsSuccess(result) || !SocialManager::IsMyTeam(team)) return;
		currentRoomId = team;
		EmitGetCurrentMsg();
	});
}
void GameSocketManager::CallLeftTopic(const std::string& oldToken) {
	ResetChat();
	// The room is named explicitly, since the default of ChatTopic is the present team, which may
	// already be gone. It is set to 0 at once and not on the answer, so that a second event about
	// the same departure sends nothing.
	APIHandler::SendPost(APIChatLeftTopic(std::exchange(currentRoomId, 0)), {}, oldToken);
}
void GameSocketManager::ResetChat() {
	LastMsg.Set(0);
	LastMsgRead.Set(0);
	EventManager::Fire(ChatNewMsgReadEvent{});
}
void GameSocketManager::OnGetMyTeam(OnGetMyTeamEvent event) {
	// Having no team counts only if the query succeeded; a failed one must not make the player
	// leave his topic.
	if (SocialManager::IsJoinTeam())
		EmitChatJoinTopic();
	else if (event.isSuccess && currentRoomId)
		CallLeftTopic();
	else if (event.isSuccess && HasNewMsg()) // he was sent away while the game was closed
		ResetChat();
}
void GameSocketManager::OnLeaveTeam(OnLeaveTeamEvent event) {
	if (event.isSuccess && currentRoomId) CallLeftTopic();
}

// ---- what the player says

void GameSocketManager::EmitGetCurrentMsg(std::function<void()> onFailed) {
	APIHandler::SendPost(APIGetCurrentMessage{}, [=](const APIGetCurrentMessageResult* result) {
		// onFailed is for a failed request only. If the player has no team by now, the answer is
		// dropped silently.
		if (!IsSuccess(result) && onFailed) onFailed();
		if (!IsSuccess(result) || !SocialManager::IsJoinTeam()) return;
		ChatGetCurrentMsgEvent event;
		// Entries that can't be read are left out. The last readable one is the newest and moves
		// the mark; with none the mark stays, but the event is still fired.
		for (auto& entry : result->msg_list)
			if (auto read = MsgChatData::Read(entry.text)) event.data.push_back(read);
		if (!event.data.empty()) SetLastMsgSend(event.data.back()->request_id);
		EventManager::Fire(event);
	});
}
void GameSocketManager::EmitSendNewMsg(const std::string& msg, std::function<void(bool)> onEnd) {
	APIHandler::SendPost(APIChatSendMessage(msg), [=](const APIResultBase* result) { onEnd(IsSuccess(result)); });
}
void GameSocketManager::EmitSendAskHeart(std::function<void(bool)> onEnd) {
	APIHandler::SendPost(APIAskHeart{}, [this, onEnd](const APIResultBase* result) {
		// The time is asked for after a failure as well, so onEnd waits for both answers. If the
		// first was lost but the server now names a later time for the next heart, the request did
		// arrive and counts as good.
		EmitChatRequestTime([onEnd, isGood = IsSuccess(result)](bool hasAsked) {
			if (onEnd) onEnd(isGood || hasAsked); // without an answer the time tells
		});
	});
}

static DateTime FromIso(std::string text) { // "2026-12-24T03:46:29Z"
	// Cuts off the zone and fractions of a second; the example becomes "2026/12/24 03:46:29".
	// Shorter text isn't padded.
	text.resize(std::min<size_t>(text.size(), 19));
	std::ranges::replace(text, '-', '/');
	std::ranges::replace(text, 'T', ' ');
	DateTime time;
	DateTimeUtils::TryParseExact(text, time);
	return time;
}
void GameSocketManager::EmitChatRequestTime(std::function<void(bool)> then) {
	APIHandler::SendPost(APIChatRequestTime{}, [then](const APIChatRequestTimeResult* result) {
		ChatGetTimeEvent times;
		if (IsSuccess(result)) {
			times = {FromIso(result->heartTime), FromIso(result->boostCardTime), FromIso(result->serverTime)};
			EventManager::Fire(times);
		}
		// Both times are the server's, so the clock of the device doesn't matter. A heart time of
		// 12:00 at a server time of 10:00 means that the player has asked already.
		if (then) then(times.timeAskHeart > times.timeServer);
	});
}

static void PayHelper() {
	// Only the first reward in the table is paid; an empty list pays nothing.
	auto& rewards = TableManager::Get().tableGlobal->reward_accept_heart;
	if (rewards.empty()) return;
	GameUtils::SaveGameRewardItem(rewards[0], true,
		{{"level", std::to_string(DataManager::Get().currency.GetLevelMap(HotelDataManager::currentHotel))},
			{"restId", std::to_string(HotelDataManager::currentHotel)}, {"detail", "accept heart"}});
}
void GameSocketManager::EmitAcceptHeart(int request_id) {
	// An ID stays in the set while its request is under way and after a success, so a second tap
	// sends nothing.
	if (!helping.insert(request_id).second) return;
	ServerClaim claim(Help, std::to_string(request_id));
	APIHandler::SendPost(APIAcceptHeart(request_id), [this, request_id, claim](const APIResultBase* result) {
		bool isTold = IsDecided(result) && !result->data.text.empty(); // who has just left the team is told nothing
		auto entry = isTold ? MsgChatData::Read(result->data.text) : nullptr;
		// Success alone isn't enough: the returned entry must name this player among those who
		// helped.
		bool isGood = IsSuccess(result) && entry && Contains(entry->accepted_users, DataLoginUtils::SyncUserId.Get());
		if (!isGood) helping.erase(request_id); // else never again: the answer would be yes once more
		// Undecided, so the claim is neither dropped nor settled, and OnLogin can send it again.
		// The event without an entry tells listeners that the attempt is over.
		if (!IsDecided(result)) return EventManager::Fire(ChatAcceptItemEvent{});
		if (!isGood)
			claim.Drop();
		else if (claim.Settle())
			PayHelper();
		if (entry) entry->msg_error = !isGood;
		EventManager::Fire(ChatAcceptItemEvent{entry});
	});
}

// ---- what the server says

void GameSocketManager::OnLetIn(const SocketResult& result) {
	if (result.success != 1) return;
	EventManager::Fire(OnJoinTeamEvent{true, TeamType::Public});
	// The topic is not joined here: OnGetMyTeam does that once the team is known.
	APITeamManager::GetMyTeam();
}
void GameSocketManager::OnMemberOnline(const SocketMemberOnline& result) {
	if (result.success != 1 || !APITeamManager::myTeamData || !result.data.user_change) return;
	for (auto& member : APITeamManager::myTeamData->member_info) {
		if (member.player_id != result.data.user_change->id) continue;
		// The copy in memory is changed at once, so listeners needn't wait for the refresh below.
		member.is_online = result.data.user_change->is_online;
		member.last_online = result.data.user_change->last_online;
		EventManager::Fire(OnTeamMemberOnlineChangeEvent{});
	}
	RefreshSoon(); // an older answer may be on its way, and would turn it back
}

void GameSocketManager::OnMessage(const SocketNewMsgResult& result, bool isNew) {
	if (result.success != 1 || result.data.text.empty()) return;
	auto entry = MsgChatData::Read(result.data.text);
	if (!entry) return;
	// The mark moves before the event, so whoever hears it finds it up to date.
	SetLastMsgSend(entry->request_id);
	EventManager::Fire(ChatNewMsgEvent{.data = entry});
	// A changed entry, such as a heart request with one more helper, isn't reported to the
	// statistics again.
	if (isNew) KeepUp(*entry);
}
void GameSocketManager::KeepUp(const MsgChatData& entry) {
	AnalyticsData report{{"type", entry.topic_type}, {"name", entry.topic_name}};
	switch (entry.request_type) {
	case MESSAGE_TYPE::STICKER:
		// Category and sticker share one number: category 3 and sticker 7 give 307. IDs below 100
		// keep the categories apart.
		report["item_id"] = std::to_string(entry.sticker_cate * 100 + entry.sticker_id);
		GameAnalytics::TrackEvent("Chat_Sticker", report);
		break;
	case MESSAGE_TYPE::CHAT:
		if (entry.sticker_cate == 9999) report["item_id"] = std::to_string(entry.sticker_id); // a ready-made line
		GameAnalytics::TrackEvent("Chat_Text_Example", report);
		break;
	// These entries tell of a change in the team itself, so its data is fetched again.
	case MESSAGE_TYPE::ACCEPT_HEART:
	case MESSAGE_TYPE::JOIN_TEAM:
	case MESSAGE_TYPE::LEAVE_TEAM:
	case MESSAGE_TYPE::CHANGE_ROLE:
	case MESSAGE_TYPE::CHANGE_LEAGUE: RefreshSoon(); break;
	default: break;
	}
}
void GameSocketManager::RefreshSoon() {
	// Only the call that finds the flag down starts the routine. Events at 0, 0.1 and 0.3 seconds
	// thus lead to a single refresh at 0.5.
	if (!std::exchange(isRefreshing, true)) Run(RefreshTeam());
}
Routine GameSocketManager::RefreshTeam() { // often several things happen at once
	co_await RealSeconds(.5);
	// Lowered before the event is fired, so a change that arrives from then on gets a refresh of
	// its own.
	isRefreshing = false;
	SocialManager::FireEventOnTeamMemberChanged(true);
}
void GameSocketManager::OnRemoved(const SocketChatHasRemoveResult& result) {
	ChatHasRequestRemoveEvent event;
	// The IDs come as JSON within a text. If it is empty, the event still goes out, with no IDs.
	if (!result.list.text.empty()) FromJson(result.list.text, event.listRemoveIds, "list");
	EventManager::Fire(event);
}
