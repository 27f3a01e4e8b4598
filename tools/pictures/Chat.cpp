/*
 * Photographs the team chat and the popups around it without a real server. Login data, members
 * and the team are set by hand, and the server's answers are imitated by firing the events that
 * would bring them. Talk builds one conversation from Entry, with many kinds of message in it. The
 * order matters: the pictures without a team come first, and the chat is open before an event is
 * fired at it.
 */
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/popups/BuyHeartController.h"
#include "game/net/APIConstants.h"
#include "game/net/DataLoginUtils.h"
#include "game/players/UserResourceManager.h"
#include "game/social/chat/MsgChatData.h"
#include "game/social/chat/UIChat.h"
#include "game/social/chat/UIChatSticker.h"
#include "game/social/chat/UIFreeLive.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/UISocial.h"
#include "game/ui/PopupManager.h"
#include "tools/pictures/Photographer.h"

using namespace Social;

// Here who is both the user id and the index into names, so it must be 0 to 5. 0 stands for the
// player, whose id is 1001: Entry(CHAT, 3) comes from user 3, Paola, and Entry(CHAT, 0) from user
// 1001, Mia.
static std::shared_ptr<MsgChatData> Entry(MESSAGE_TYPE kind, int who, const std::string& text = "") {
	static constexpr const char* names[]{"Mia", "Benno", "Otto", "Paola", "Ida", "Rocco"};
	// Goes on counting from one Talk to the next, so the second conversation has new ids.
	static int last = 0;
	auto entry = std::make_shared<MsgChatData>();
	entry->request_type = kind;
	entry->request_id = ++last;
	entry->user_id = who ? who : 1001;
	entry->fullname = names[who];
	entry->msg = text;
	entry->time_request = ToText(TimeUtils::GetStableServerTime());
	entry->time_expired = ToText(TimeUtils::GetStableServerTime() + 3600);
	return entry;
}
static ChatGetCurrentMsgEvent Talk() {
	using enum MESSAGE_TYPE;
	// Ids follow the order in which entries are made, not their place in the list below: came has
	// the lowest, though asks and gave stand near the end.
	auto came = Entry(JOIN_TEAM, 0), role = Entry(CHANGE_ROLE, 2), league = Entry(CHANGE_LEAGUE, 0),
		 gave = Entry(ACCEPT_HEART, 5), asks = Entry(ASK_HEART, 1), asked = Entry(ASK_HEART, 0), helped = Entry(ASK_HEART, 4),
		 card = Entry(ASK_CARD, 3), waves = Entry(STICKER, 5), laughs = Entry(STICKER, 0);
	role->dataExt = {.new_role = Social::TeamMemberRole::EDITOR};
	league->dataExt = {.team_quest_result = TeamQuestResult{"UP", 0, 1, 2}};
	gave->dataExt = {.user_received = MemberData{1001, 0, "", "Mia"}};
	asks->accepted_number = 3;
	asked->accepted_number = 1;
	helped->accepted_number = 5;
	card->object_type = static_cast<int>(RewardType::CardRocket);
	waves->sticker_cate = 1, waves->sticker_id = 1;
	laughs->sticker_cate = 2, laughs->sticker_id = 7;
	auto abroad = Entry(CHAT, 5, "Ebbe.");
	abroad->language = "de";
	return {{came, role, league, card, helped, laughs, Entry(CHAT, 3, "Who has the key to the boathouse?"),
		Entry(CHAT, 5, "It's open."), abroad, Entry(CHAT, 3, "Then who has the door?"), waves,
		Entry(CHAT, 0,
			"Hello everybody! I'm new here, and I've brought cake. It was in the oven for a little too long, but the middle is "
			"quite good, "
			"if you like it dark."),
		asks, asked, gave, Entry(CHAT, 0, "OK")}};
}

static const Pictures chat("chat", 1, 30, [](Photographer& player) {
	auto address = std::exchange(APIConstants::API_URL, "http://127.0.0.1:1");
	DataLoginUtils::SyncUserId.Set(1001);
	DataLoginUtils::SyncFullName.Set("Mia");
	DataManager::Get().common.TotalLevelsPlayed = 30;
	static constexpr const char* names[]{"Benno", "Otto", "Paola", "Ida", "Rocco", "Ole", "Piet"};
	// Ids 1 to 5 get the same names here as in Entry, where index 0 is taken by Mia.
	for (int i = 1; i <= 7; ++i) UserResourceManager::AddToDictMemberData({{i, 0, "", names[i - 1]}});
	UserResourceManager::AddToDictMemberData({{1001, 3, "", "Mia"}});

	// Returns an action for Show. It copies count, which is gone by the time the action runs. With
	// 0 the popup opens on an empty list.
	auto hearts = [](int count) {
		return [=] {
			std::vector<GiftData> gifts;
			for (int i = 1; i <= count; ++i) gifts.push_back({.gift_id = i, .sender_id = i, .gift_type = 11, .number = 1});
			UIFreeLive::Open(gifts);
		};
	};
	player.Show("hearts-for-sale", [] { BuyHeartController::Open(); });
	player.Show("hearts-advice", UIRecommendJoinTeam::Open);

	// Set before the popup opens, as no server will tell the game about the team.
	APITeamManager::isKnown = true;
	APITeamManager::myTeamData =
		TeamInfoData{{.team_id = 101, .name = "Two Gulls", .avatar = {.frame = 4, .icon = 2}, .member = 5}};
	UISocial::OnClickBtnSocial();
	player.Take("chat-no-answer");
	// An answer without messages, unlike the picture before, for which no answer had come.
	EventManager::Fire(ChatGetCurrentMsgEvent{});
	player.Take("chat-new");
	EventManager::Fire(Talk());
	player.Take("chat-end");
	auto& list = *player.Find("scrollView").Get<ListView>();
	for (int row : {0, 7}) {
		list.MoveTo(row);
		player.Take("chat-row-" + std::to_string(row), 1);
	}
	// 9000 seconds ahead is well past the 3600 after which Entry lets its messages expire.
	EventManager::Fire(ChatGetTimeEvent{TimeUtils::GetStableServerTime() + 9000, {}, TimeUtils::GetStableServerTime()});
	player.Take("chat-embers", .1);
	PopupManager::CloseAllPopups();
	player.Take("chat-button");
	UIChatPopup::OnClickBtnChat();
	player.Wait(1);
	EventManager::Fire(Talk());
	player.Take("chat-alone");
	PopupManager::CloseAllPopups();
	player.Show("stickers", UIChatSticker::Open);
	for (int count : {0, 1, 7}) player.Show("free-hearts-" + std::to_string(count), hearts(count));

	// Takes back the team, the login and the address that were set above.
	APITeamManager::Forget();
	DataLoginUtils::ClearLoginDatas();
	APIConstants::API_URL = address;
});
