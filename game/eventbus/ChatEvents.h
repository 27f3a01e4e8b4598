// What the bus says about the team chat.
#pragma once
#include <memory>
#include <string>
#include <vector>
#include "game/base/DateTime.h"

struct ChatGiftCodeData;
struct MsgChatData;

struct ChatAcceptItemEvent {
	std::shared_ptr<MsgChatData> data;
};
struct ChatCheckGiftCodeEvent {
	bool canClaim = false;
};
struct ChatGetCurrentMsgEvent {
	std::vector<std::shared_ptr<MsgChatData>> data;
	std::string type, name;
};
struct ChatGetGiftCodeEvent {
	std::shared_ptr<ChatGiftCodeData> giftCodeData;
};
struct ChatGetTimeEvent {
	DateTime timeAskHeart, boostCardTime, timeServer;
};
struct ChatHasRequestRemoveEvent {
	std::vector<int> listRemoveIds;
	std::string type;
};
struct ChatNewMsgEvent {
	std::shared_ptr<MsgChatData> data;
	std::string topic_type;
};
struct ChatNewMsgReadEvent {
	std::shared_ptr<MsgChatData> data; // none when the chat was left
	std::string topic_type;
};
struct ChatNewMsgWhenShowChatEvent {
	std::shared_ptr<MsgChatData> data;
	std::string topic_type;
};
