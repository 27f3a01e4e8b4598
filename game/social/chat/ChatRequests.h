// What the chat asks the server, and the hearts that wait there. Each record is one request: its fields are the body.
#pragma once
#include "game/base/RewardType.h"
#include "game/net/APIResultBase.h"
#include "game/net/DataLoginUtils.h"
#include "game/social/teams/APITeamManager.h"

// The topic is the player's team.
struct ChatTopic {
	using Result = APIResultBase;
	std::string type = "team";
	int name = Social::APITeamManager::myTeamData ? Social::APITeamManager::myTeamData->team_info.team_id : 0;
};

struct APIChatJoinTopic : ChatTopic {
	static constexpr const char* protocol = "chat/chat_join_topic";
	FIELDS(type, name)
};
struct APIChatLeftTopic : ChatTopic {
	static constexpr const char* protocol = "chat/chat_left_topic";
	explicit APIChatLeftTopic(int room) { name = room; }
	FIELDS(type, name)
};

struct APIGetCurrentMessageResult : APIResultBase {
	std::vector<JsonText> msg_list; // the newest last
	FIELDS(msg_list)
};
struct APIGetCurrentMessage : ChatTopic {
	static constexpr const char* protocol = "chat/chat_get_current_message";
	using Result = APIGetCurrentMessageResult;
	FIELDS(type, name)
};

struct APIChatSendMessage : ChatTopic {
	static constexpr const char* protocol = "chat/chat_message_to_topic";
	int request_type = -1, user_id = DataLoginUtils::SyncUserId.Get();
	std::string fullname = DataLoginUtils::SyncFullName.Get();
	int avatar_id = DataLoginUtils::AvatarId.Get();
	std::string avatar_url = DataLoginUtils::AccountAvatarUrl.Get(), msg;
	explicit APIChatSendMessage(std::string text) : msg(std::move(text)) {}
	FIELDS(type, name, request_type, user_id, fullname, avatar_id, avatar_url, msg)
};

struct APIAskHeart : ChatTopic {
	static constexpr const char* protocol = "chat/chat_send_request_heart";
	int reward_type = static_cast<int>(RewardType::HEART);
	FIELDS(type, name, reward_type)
};
// The answer is the entry as it is now.
struct APIAcceptHeart : ChatTopic {
	static constexpr const char* protocol = "chat/chat_accept_request_heart";
	int request_id = 0;
	explicit APIAcceptHeart(int id) : request_id(id) {}
	FIELDS(type, name, request_id)
};

// ISO 8601. The first two are when the player may ask again.
struct APIChatRequestTimeResult : APIResultBase {
	std::string heartTime, boostCardTime, serverTime;
	FIELDS(heartTime, boostCardTime, serverTime)
};
struct APIChatRequestTime : ChatTopic {
	static constexpr const char* protocol = "chat/chat_user_request_time";
	using Result = APIChatRequestTimeResult;
	FIELDS(type, name)
};

// Something that somebody has given the player.
struct GiftData {
	int gift_id = 0, sender_id = 0, receiver_id = 0;
	int gift_type = 0; // a RewardType
	int number = 0;
	FIELDS(gift_id, sender_id, receiver_id, gift_type, number)
};
struct APIGetGiftResult : APIResultBase {
	std::vector<GiftData> list_gift;
	FIELDS(list_gift)
};
struct APIGetGift {
	static constexpr const char* protocol = "player/get_gift";
	using Result = APIGetGiftResult;
	FIELDS()
};
struct APIClaimGift {
	static constexpr const char* protocol = "player/claim_gift";
	using Result = APIResultBase;
	int gift_id = 0;
	FIELDS(gift_id)
};

struct APIGetTextTranslateResult : APIResultBase {
	std::string text;
	FIELDS(text)
};
struct APIGetTranslate {
	static constexpr const char* protocol = "get_translate_text";
	using Result = APIGetTextTranslateResult;
	std::string text, from_language, to_language;
	FIELDS(text, from_language, to_language)
};
