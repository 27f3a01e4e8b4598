/*
 * Shows the team's chat and sends what the player writes or asks for. Frame asks for the entries
 * until OnGetCurrentMsg brings them and sets isKnown; from then on events add, replace or remove
 * entries in listCurrentChat, from which scrollView makes and fills its rows. A sent message isn't
 * put into the list here, it arrives as a ChatNewMsgEvent like those of others. Answers may come
 * after the panel has gone, so the callbacks hold it by a Ref and test it. The popup on the map
 * keeps a mark of its own for news.
 */
#include "game/social/chat/UIChat.h"
#include "engine/Contains.h"
#include "engine/Utf8.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataManager.h"
#include "game/eventbus/EventManager.h"
#include "game/net/APIServerManager.h"
#include "game/player/GameUtils.h"
#include "game/players/MyProfile.h"
#include "game/players/UIUserProfile.h"
#include "game/players/UserResourceManager.h"
#include "game/players/WordFilterManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/chat/MsgBaseItem.h"
#include "game/social/chat/TableChat.h"
#include "game/social/chat/UIChatSticker.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UITeamEdit.h"
#include "game/social/teams/UITeamMeAbout.h"
#include "game/ui/PopupManager.h"
#include "game/ui/TipText.h"
#include "game/ui/UIUtils.h"

using namespace Social;

static constexpr int LongestMsg = 299;
static constexpr float FILTER_WORD_TIME_INTERVAL = 1.5f;

void UIChat::Created() {
	EventManager::Subscribe<&UIChat::OnGetCurrentMsg>(this);
	EventManager::Subscribe<&UIChat::OnNewMsg>(this);
	EventManager::Subscribe<&UIChat::OnAcceptItem>(this);
	EventManager::Subscribe<&UIChat::OnRequestRemove>(this);
	EventManager::Subscribe<&UIChat::OnGetTime>(this);
	EventManager::Subscribe<&UIChat::OnGetMyTeam>(this);
	btnChat->OnTap([this] { Send(); });
	btnAskHeart->OnTap([this] { AskHeart(); });
	btnScroll->OnTap([this] { scrollView->MoveTo(static_cast<int>(listCurrentChat.size()) - 1); });
	btnSticker->OnTap(UIChatSticker::Open);
	btnEditTeam->OnTap([] {
		if (SocialManager::MyRole() == TeamMemberRole::OWNER)
			UITeamEdit::Open();
		else
			UITeamMeAbout::Open();
	});
	inputField->onChanged = [this] {
		inputField->text = MsgChatData::WithoutEmoji(inputField->text);
		isTyping = true;
	};
	inputField->onDone = [this] {
		isDone = true;
		Send();
	};
	inputField->onEnded = [this] {
		// Reads the mark and clears it in one step, so the field listens again only after a
		// finished message, not when the player has just left it.
		if (std::exchange(isDone, false)) inputField->Listen(); // for the next message
	};
	btnScroll->object->SetActive(false);
	ShowTeam();
	GameSocketManager::Instance()->EmitChatRequestTime();
	Frame(0);
}
// The wish to ask for a heart ends with the panel, or OnGetTime of the next one would still act on
// it.
void UIChat::Destroyed() { asksAtOnce = false; }

void UIChat::OnGetMyTeam(OnGetMyTeamEvent) { ShowTeam(); }
void UIChat::ShowTeam() {
	bool isInTeam = SocialManager::IsJoinTeam();
	teamBadge->object->SetActive(isInTeam);
	txtTeamName->text = isInTeam ? APITeamManager::myTeamData->team_info.name : "";
	if (isInTeam) teamBadge->SetTeamBadge(APITeamManager::myTeamData->team_info);
}

// Never below 0, so a moment that has passed also serves as "no" in the tests below.
static int SecondsLeft(DateTime moment) {
	return static_cast<int>(std::max<int64_t>(moment - TimeUtils::GetStableServerTime(), 0));
}

void UIChat::Frame(float seconds) {
	// timeAskHeart is empty until OnGetTime has run. That counts as no wait, so the button shows.
	int block = SecondsLeft(timeBlockChat), ask = timeAskHeart ? SecondsLeft(*timeAskHeart) : 0;
	btnChat->object->SetActive(!block);
	btnChatDis->SetActive(block);
	if (block) txtChatBlock->text = Localisation::Term("Social/chat_block_text", {{"TIME", std::to_string(block) + "s"}});
	btnAskHeart->object->SetActive(!ask);
	btnAskHeartDis->SetActive(ask);
	if (ask) txtTimeAskHeart->Show("Social/time_ask_heart", {{"TIME", GameUtils::GetTimeStringFormat(ask)}});
	emptyPanel->SetActive(isKnown && listCurrentChat.empty());
	if (scrollView->IsAtEnd()) btnScroll->object->SetActive(false);
	// While asksAgainAt is 0 the first question goes out without the warning. Asked at second 20,
	// it is repeated at 25, now with noAnswer shown.
	if (!isKnown && World::Get().realTime >= asksAgainAt) { // an answer may get lost
		if (asksAgainAt > 0) noAnswer->SetActive(true);     // not in five seconds
		asksAgainAt = World::Get().realTime + 5;
		// isKnown is looked at when the failure arrives, as another answer may have filled the
		// list by then.
		GameSocketManager::Instance()->EmitGetCurrentMsg([panel = Ref(this)] {
			if (panel) panel->noAnswer->SetActive(!panel->isKnown);
		});
	}

	elapsedFilterTime += seconds;
	// Filters only after a space, so that no half-written word is changed under the player's
	// fingers, and not more often than every 1.5 seconds. Send filters the whole text in any case.
	// Work for every frame belongs above this return.
	if (!isTyping || elapsedFilterTime < FILTER_WORD_TIME_INTERVAL || !inputField->text.ends_with(' ')) return;
	inputField->text = WordFilterManager::Replace(inputField->text, true);
	elapsedFilterTime = 0;
	isTyping = false;
}

// ---- what is said

void UIChat::OnGetCurrentMsg(ChatGetCurrentMsgEvent event) {
	// Counts on the answer being in order, with the highest number last. If it ends at 40, an
	// entry 41 known here is kept behind it, while a 38 that the answer lacks is dropped.
	int newest = event.data.empty() ? 0 : event.data.back()->request_id;
	// The answer brings new objects, so a translation made here is carried over, or it would
	// vanish from the row.
	for (auto& before : listCurrentChat) {
		auto same = std::ranges::find_if(event.data, [&](auto& entry) { return entry->IsSame(*before); });
		if (same != event.data.end()) {
			(*same)->translated_msg = before->translated_msg;
			(*same)->is_translated = before->is_translated;
		} else if (before->request_id > newest)
			event.data.push_back(before); // it was said while this answer was on its way
	}
	listCurrentChat = event.data;
	isKnown = true;
	noAnswer->SetActive(false);
	std::vector<int> people;
	for (auto& entry : listCurrentChat) people.push_back(entry->user_id);
	UserResourceManager::FetchListMemberIds(people); // at once, or each row would ask alone
	int count = static_cast<int>(listCurrentChat.size());
	// The view asks by index whenever it needs a row, and `at` throws past the end. So each later
	// change of the list's size must be told to it with SetCount.
	scrollView->Show({.count = count,
		.made = [this](int i) { return MsgBaseItem::TemplateOf(*listCurrentChat.at(static_cast<size_t>(i))); },
		.fill = [this](int i, Object& row) { row.Get<MsgBaseItem>()->Init(listCurrentChat.at(static_cast<size_t>(i))); }});
	if (!count) return;
	scrollView->MoveTo(count - 1);
	// Whatever is in the open panel counts as read. The manager keeps the higher number, so an
	// older answer can't set it back.
	GameSocketManager::SetLastMsgRead(listCurrentChat.back()->request_id);
	EventManager::Fire(ChatNewMsgReadEvent{.data = listCurrentChat.back()});
}
// Looks for the same number and the same kind; -1 if there is none.
int UIChat::Find(const MsgChatData& entry) const {
	auto found = std::ranges::find_if(listCurrentChat, [&](auto& other) { return other->IsSame(entry); });
	return found == listCurrentChat.end() ? -1 : static_cast<int>(found - listCurrentChat.begin());
}

void UIChat::OnNewMsg(ChatNewMsgEvent event) {
	if (!event.data) return;
	// Until the first answer an entry is only put by: nothing is drawn or marked as read.
	// OnGetCurrentMsg then keeps it if it is newer than the answer.
	if (!isKnown) return listCurrentChat.push_back(event.data); // the others are still on their way
	MsgChatData& entry = *event.data;
	GameSocketManager::SetLastMsgRead(entry.request_id);
	EventManager::Fire(ChatNewMsgReadEvent{.data = event.data});
	if (entry.IsMine() && entry.request_type == MESSAGE_TYPE::CHAT) {
		// With the server's time at 100 and a pause of 5, the button is back at 105.
		timeBlockChat = TimeUtils::GetStableServerTime() + tableChat->time_block_chat;
		Delivered(); // also if the answer got lost
	}
	// A changed entry takes the place of the old one, so order and count stay and a redraw is
	// enough.
	if (int before = Find(entry); before >= 0) {
		listCurrentChat[static_cast<size_t>(before)] = event.data;
		return scrollView->Refresh();
	}
	// Must be asked before the list grows, or the new row would already count as the end.
	bool wasAtEnd = scrollView->IsAtEnd();
	listCurrentChat.push_back(event.data);
	int count = static_cast<int>(listCurrentChat.size());
	scrollView->SetCount(count);
	if (entry.IsMine())
		scrollView->MoveTo(count - 1);
	else if (!wasAtEnd)
		btnScroll->object->SetActive(true);
}
void UIChat::OnRequestRemove(ChatHasRequestRemoveEvent event) {
	size_t before = listCurrentChat.size();
	for (int id : event.listRemoveIds) {
		auto found = std::ranges::find(listCurrentChat, id, [](auto& entry) { return entry->request_id; });
		if (found != listCurrentChat.end()) listCurrentChat.erase(found);
	}
	// Before the first answer the view has no rows of this list, so taking the entries out is
	// enough.
	if (!isKnown || listCurrentChat.size() == before) return;
	scrollView->SetCount(static_cast<int>(listCurrentChat.size()));
	// The rows behind a removed one now stand for other entries and have to be filled again.
	scrollView->Refresh();
}

void UIChat::Send() {
	if (MyProfile::NeedChangeName()) return UIUserProfile::AskForName();
	std::string text = WordFilterManager::Replace(inputField->text);
	isTyping = false;
	elapsedFilterTime = 0;
	// The field's onDone comes here without the button, so the pause, which hides the button, and
	// a message still under way, which locks it, are tested here too.
	if (text.find_first_not_of(' ') == text.npos || !btnChat->object->Active() || btnChat->locked) return;
	// Measured after the filter: 299 passes, 300 doesn't.
	if (Utf8::Count(text) > LongestMsg) return TipText::Create(*inputField->object, "Social/TipText_Chat_Msg_Long");
	btnChat->locked = true;
	// Kept as typed, not as filtered, because Delivered compares it with the field.
	sent = inputField->text;
	// If the message itself has come back before a failed answer, Delivered has emptied `sent`,
	// and the player isn't told that it wasn't sent.
	GameSocketManager::Instance()->EmitSendNewMsg(text, [panel = Ref<UIChat>(this)](bool isGood) {
		if (!panel) return;
		panel->btnChat->locked = false;
		if (isGood)
			panel->Delivered();
		else if (!panel->sent.empty())
			TipText::Create(*panel->inputField->object, "Social/chat_not_sent");
	});
	ChapterManager::Count("chat_send_msg");
}
// Reached from the answer and from the returning message, in either order. What the player has
// typed since differs from `sent` and stays. The second call finds `sent` empty and so can clear
// only an empty field.
void UIChat::Delivered() {
	if (inputField->text == sent) inputField->text.clear();
	sent.clear();
}

// ---- hearts

void UIChat::OnGetTime(ChatGetTimeEvent event) {
	// Only the distance between the server's two times counts, laid on the time known here: 1600
	// and 1000, received at 1003, give 1603.
	timeAskHeart = TimeUtils::GetStableServerTime() + (event.timeAskHeart - event.timeServer);
	// The wish is cleared even if there is still time to wait, so it doesn't fire by itself at a
	// later answer.
	if (std::exchange(asksAtOnce, false) && !SecondsLeft(*timeAskHeart)) AskHeart();
}
void UIChat::AskHeart() {
	if (!APIServerManager::CanReachServer()) return TipText::Create(*btnAskHeart->object, "no_internet");
	if (MyProfile::NeedChangeName()) return UIUserProfile::AskForName();
	GameSocketManager::Instance()->EmitSendAskHeart([panel = Ref<UIChat>(this)](bool isGood) {
		if (panel && !isGood) TipText::Create(*panel->btnAskHeart->object, "Social/chat_not_sent");
	});
	ChapterManager::Count("chat_ask_heart");
}
void UIChat::OnAcceptItem(ChatAcceptItemEvent event) {
	if (!event.data) return SocialManager::ShowFailure();
	int index = Find(*event.data);
	if (index < 0) return;
	MsgChatData& request = *listCurrentChat[static_cast<size_t>(index)];
	// Only a higher number is taken over, so a late answer with 3 helpers can't undo the 4 already
	// shown.
	if (event.data->accepted_number > request.accepted_number) { // the open line may be cut
		request.accepted_number = event.data->accepted_number;
		request.accepted_users = event.data->accepted_users;
		scrollView->Refresh();
	}
	Object* row = scrollView->RowOf(index);
	// The request may be scrolled out of sight. Its numbers are up to date by now, only the tip or
	// the flying reward is left out.
	if (!row) return;
	if (event.data->msg_error == 1)
		TipText::Create(*row, event.data->msg);
	else if (auto* item = row->Get<MsgAskHeartItem>())
		item->PlayAnim();
}

// ---- on the map

void UIChatPopup::OnClickBtnChat() {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	hasNews = false;
	DataManager::Get().tutorial.SetInt("chat_noti", 1);
	PopupManager::Open<UIChatPopup>("Prefabs/UI/Map/UIChat");
	GameAnalytics::TrackEvent("ClickBtnChatMap");
}
// Also on until the player has tapped the button for the first time, which sets chat_noti.
bool UIChatPopup::HasRedDot() { return hasNews || !DataManager::Get().tutorial.GetInt("chat_noti"); }
void UIChatPopup::OnMap() { hasNews = false; }
void UIChatPopup::OnRead(ChatNewMsgReadEvent) { hasNews = false; }
// Only ever adds to the mark: the player's own message, or one that comes away from the map,
// leaves earlier news standing.
void UIChatPopup::OnNewMsg(ChatNewMsgEvent event) { hasNews |= GameUtils::InSceneMap() && event.data && !event.data->IsMine(); }

void UIChatPopup::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UIChatPopup::OnGetMyTeam>(this);
	EventManager::Subscribe<&UIChatPopup::OnLeaveTeam>(this);
}
// Does nothing while there is still a team, so it can be called after any change to it.
void UIChatPopup::CloseWithoutTeam() {
	if (!SocialManager::IsJoinTeam()) OnHideAnimation();
}
