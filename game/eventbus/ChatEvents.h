// What the bus says about the team chat.
#pragma once
#include <memory>
#include <vector>
#include "game/base/DateTime.h"

struct MsgChatData;

struct ChatAcceptItemEvent {
	std::shared_ptr<MsgChatData> data;
};
struct ChatGetCurrentMsgEvent {
	std::vector<std::shared_ptr<MsgChatData>> data;
};
struct ChatGetTimeEvent {
	DateTime timeAskHeart, boostCardTime, timeServer;
};
struct ChatHasRequestRemoveEvent {
	std::vector<int> listRemoveIds;
};
struct ChatNewMsgEvent {
	std::shared_ptr<MsgChatData> data;
};
struct ChatNewMsgReadEvent {
	std::shared_ptr<MsgChatData> data; // none when the chat was left
};
