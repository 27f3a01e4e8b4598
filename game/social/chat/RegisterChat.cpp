/*
 * Makes the chat known to the rest of the game: its rows and panels, the tab in the team's menu,
 * the button on the map, the things that chapters count, and the steps at the start and after the
 * login. It mostly hands over functions that the others call when they need an answer, so nothing
 * of the chat is shown from here.
 */
#include "engine/Template.h"
#include "game/boot/DownloadData.h"
#include "game/boot/GameEventManager.h"
#include "game/eventbus/EventManager.h"
#include "game/map/MapButtons.h"
#include "game/quests/chapters/CountType.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/chat/HeartGifts.h"
#include "game/social/chat/MsgBaseItem.h"
#include "game/social/chat/UIChat.h"
#include "game/social/chat/UIChatSticker.h"
#include "game/social/chat/UIFreeLive.h"
#include "game/social/teams/MenuBarController.h"
#include "game/social/teams/SocialManager.h"

using namespace Social;

void RegisterChat() {
	Templates::Know<ChatStickerRow, FreeHeartButton, FreeLiveItem, MsgAskHeartItem, MsgChatItem, MsgChatStickerItem,
		MsgNoticeItem, MsgChangeLeagueItem, UIChat, UIChatPopup, UIChatSticker, UIFreeLive, UIRecommendJoinTeam>();
	MenuBarController::Add({.tab = MenuTab::CHAT,
		.order = 10,
		.icon = "stove",
		.term = "Social/tab_chat",
		.module = "prefabs/ui/chat/ChatPanel",
		.shownTo = {Visitor::Member},
		.hasNews = GameSocketManager::HasNewMsg});
	// This dot follows the popup's own mark, while the tab above compares the entry numbers kept
	// on the device, so the two can differ.
	MapButtons::Add({.name = "btnChat",
		.icon = "speech",
		.side = MapSide::Right,
		.order = 16,
		.onTap = UIChatPopup::OnClickBtnChat,
		.isShown = [] { return SocialManager::IsEnoughTotalLevels() && SocialManager::IsJoinTeam(); },
		.hasRedDot = UIChatPopup::HasRedDot});
	::CountType::Know({"chat_send_msg", 20, "speech", GoActionChapter::chat_popup});
	::CountType::Know({"chat_send_heart", 21, "heart", GoActionChapter::chat_popup});
	::CountType::Know({"chat_ask_heart", 22, "heart", GoActionChapter::chat_popup});
	// These two are subscribed without an object, so the dot on the map also follows messages
	// while no popup is open.
	EventManager::Subscribe<&UIChatPopup::OnNewMsg>();
	EventManager::Subscribe<&UIChatPopup::OnRead>();
	DownloadData::steps.Add(48, [] { GameSocketManager::Instance(); }); // before the login, of which it hears
	DownloadData::mapLoaded.Add<&UIChatPopup::OnMap>();
	GameEventManager::loggedIn.Add(95, HeartGifts::ClaimAgain);
}
