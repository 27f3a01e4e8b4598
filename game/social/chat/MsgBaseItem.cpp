/*
 * Fills the rows of the chat from their entries. TemplateOf picks the prefab by the entry's kind
 * and side, and the row's Init then writes what it shows, the base class first and the derived
 * part after it. A translation is stored in the entry itself and Init runs again to show it.
 * Requests work out in every frame whether the player can help, and hand the help to
 * GameSocketManager. Notices choose a term by kind and put the names into it.
 */
#include "game/social/chat/MsgBaseItem.h"
#include "engine/Contains.h"
#include "game/data/TableManager.h"
#include "game/net/APIServerManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/players/UserResourceManager.h"
#include "game/quests/chapters/ChapterManager.h"
#include "game/social/chat/ChatManager.h"
#include "game/social/chat/GameSocketManager.h"
#include "game/social/chat/TableChat.h"
#include "game/social/chat/UIChat.h"
#include "game/ui/AudioManager.h"
#include "game/ui/TipText.h"

const char* MsgBaseItem::TemplateOf(const MsgChatData& entry) {
	bool isMine = entry.IsMine();
	switch (entry.request_type) {
	case MESSAGE_TYPE::ASK_HEART: return isMine ? "prefabs/ui/chat/MsgAskHeart" : "prefabs/ui/chat/MsgAskHeartGuest";
	case MESSAGE_TYPE::ASK_CARD: return isMine ? "prefabs/ui/chat/MsgAskCard" : "prefabs/ui/chat/MsgAskCardGuest";
	case MESSAGE_TYPE::STICKER: return isMine ? "prefabs/ui/chat/MsgSticker" : "prefabs/ui/chat/MsgStickerGuest";
	case MESSAGE_TYPE::ACCEPT_HEART:
	case MESSAGE_TYPE::ACCEPT_BOOST_CARD: return "prefabs/ui/chat/MsgSendBoost";
	case MESSAGE_TYPE::JOIN_TEAM:
	case MESSAGE_TYPE::LEAVE_TEAM:
	case MESSAGE_TYPE::CHANGE_ROLE: return "prefabs/ui/chat/MsgNotice";
	case MESSAGE_TYPE::CHANGE_LEAGUE: return "prefabs/ui/chat/MsgChangeLeague";
	default: return isMine ? "prefabs/ui/chat/MsgChat" : "prefabs/ui/chat/MsgChatGuest";
	}
}
void MsgBaseItem::Init(const std::shared_ptr<MsgChatData>& entry) {
	msgChatData = entry;
	if (!entry->fullname.empty()) // until his profile has come
		UserResourceManager::AddToDictMemberData({{entry->user_id, entry->avatar_id, entry->avatar_url, entry->fullname}});
	// A template may leave these two parts out; the row is then filled without them.
	if (face) face->Show(entry->user_id);
	if (txtTime) txtTime->text = entry->GetTimeRequest();
}

// ---- words

void MsgChatItem::Created() {
	if (btnTranslate) btnTranslate->OnTap([this] { Translate(); });
}
void MsgChatItem::Init(const std::shared_ptr<MsgChatData>& entry) {
	MsgBaseItem::Init(entry);
	// A mark without a text would leave the row blank, so the original words stand in that case.
	bool isTranslated = entry->is_translated && !entry->translated_msg.empty();
	txtMsg->text = isTranslated ? entry->translated_msg : entry->msg;
	if (btnTranslate) btnTranslate->object->SetActive(entry->CanBeTranslated());
}
void MsgChatItem::Translate() {
	AudioManager::PlayButtonAudio();
	if (!APIServerManager::CanReachServer()) return TipText::Create(*btnTranslate->object, "no_internet");
	// A tap on a translated row only takes the mark away and shows the original again.
	if (msgChatData->is_translated) {
		msgChatData->is_translated = false;
		return Init(msgChatData);
	}
	// The answer may come when the row is gone or shows something else. So the row is held by a
	// Ref that is tested, and the entry by a shared pointer that keeps it alive.
	ChatManager::TranslateText(msgChatData->msg, [row = Ref<MsgChatItem>(this), entry = msgChatData](const std::string& text) {
		bool isShown = row && row->msgChatData->IsSame(*entry); // not another one by now
		if (text.empty()) {
			if (isShown) TipText::Create(*row->btnTranslate->object, "Social/no_translation");
			return;
		}
		// A newer copy with the same number and kind may have come into the row meanwhile, so the
		// text goes into the one shown now. If the row shows another entry, it goes into the one
		// that was asked about, and nothing is redrawn.
		auto& translated = isShown ? row->msgChatData : entry;
		translated->translated_msg = MsgChatData::WithoutEmoji(text);
		translated->is_translated = true;
		if (isShown) row->Init(translated);
	});
}

void MsgChatStickerItem::Init(const std::shared_ptr<MsgChatData>& entry) {
	MsgBaseItem::Init(entry);
	imgSticker->sprite = "sticker_01"; // for those that only newer games know
	// A sticker is found by its group's number and its own together, so both must match.
	for (auto& category : tableChat->sticker_data)
		for (auto& sticker : category.items)
			if (category.id == entry->sticker_cate && sticker.id == entry->sticker_id) imgSticker->sprite = sticker.resource;
}

// ---- requests

void MsgAskHeartItem::Created() {
	btnHelp->OnTap([this] { Help(); });
}
void MsgAskHeartItem::Init(const std::shared_ptr<MsgChatData>& entry) {
	MsgBaseItem::Init(entry);
	int wanted = entry->HelpersWanted();
	// With 2 helpers of 5 the bar is filled to 0.4 and the text says 2/5. Without the casts the
	// whole numbers would divide to 0.
	imgProgress->fill = static_cast<float>(entry->accepted_number) / static_cast<float>(wanted);
	txtProgress->text = std::to_string(entry->accepted_number) + "/" + std::to_string(wanted);
	if (imgCard) imgCard->sprite = GameUtils::GetRewardIcon({static_cast<RewardType>(entry->object_type), 1});
	// Sets the buttons at once, or a reused row would keep those of its former entry until the
	// next frame.
	Frame(0);
}
void MsgAskHeartItem::Frame(float) {
	// There is no entry before the first Init.
	if (!msgChatData) return;
	bool canHelp = msgChatData->CanHelp();
	btnHelp->object->SetActive(canHelp);
	// CanHelp stays true until accepted_users names the player. The lock covers the time between,
	// as the manager knows of the help already.
	btnHelp->locked = GameSocketManager::Instance()->IsHelping(msgChatData->request_id);
	// On another's request exactly one of the two buttons shows, on the player's own neither.
	btnHelpDis->SetActive(!canHelp && !msgChatData->IsMine());
}
void MsgAskHeartItem::Help() {
	AudioManager::PlayButtonAudio();
	if (msgChatData->request_type != MESSAGE_TYPE::ASK_HEART) return;
	if (!APIServerManager::CanReachServer()) return TipText::Create(*btnHelp->object, "no_internet");
	GameSocketManager::Instance()->EmitAcceptHeart(msgChatData->request_id);
	ChapterManager::Count("chat_send_heart");
	GameSocketManager::heartGiven();
}
// UIChat calls this when the server's answer has come without a refusal, not at the tap. Only the
// first reward of the table flies up; with an empty table nothing does.
void MsgAskHeartItem::PlayAnim() {
	auto& rewards = TableManager::Get().tableGlobal->reward_accept_heart;
	if (!rewards.empty()) FlyingReward::Rise(rewards[0], *btnHelp->object, {}, 1, 60);
}

// ---- what happened

static std::string TermOf(Social::TeamMemberRole newRole) {
	switch (newRole) {
	case Social::TeamMemberRole::OWNER: return "Social/transfer_leader";
	case Social::TeamMemberRole::EDITOR: return "Social/promote_notice";
	default: return "Social/demote_notice";
	}
}
// Puts the term together from the kind and a suffix: if the player himself becomes EDITOR it is
// "Social/promote_notice_me", for anybody else "Social/promote_notice". The optionals are opened
// without a test, which relies on MsgChatData::Read having turned away entries that lack them.
static std::string TermOf(const MsgChatData& entry) {
	std::string me = entry.IsMine() ? "_me" : "";
	switch (entry.request_type) {
	case MESSAGE_TYPE::JOIN_TEAM: return "Social/joined_notice" + me;
	case MESSAGE_TYPE::LEAVE_TEAM: return "Social/left_notice" + me;
	case MESSAGE_TYPE::CHANGE_ROLE: return TermOf(*entry.dataExt->new_role) + me;
	case MESSAGE_TYPE::CHANGE_LEAGUE: {
		// This is about the whole team, so there is no suffix. Any status but "UP" and "DOWN",
		// such as "KEEP", gets the plain notice.
		const std::string& status = entry.dataExt->team_quest_result->league_status;
		return status == "UP"  ? "Social/league_up_notice"
			: status == "DOWN" ? "Social/league_down_notice"
							   : "Social/league_notice";
	}
	default: {
		// Being the receiver goes before being the giver: a heart for the player gives
		// "Social/gave_heart_to_me", one from him "Social/gave_heart_me", and one between two
		// others just "Social/gave_heart".
		bool isForMe = entry.dataExt->user_received->id == DataLoginUtils::SyncUserId.Get();
		std::string what = entry.request_type == MESSAGE_TYPE::ACCEPT_HEART ? "Social/gave_heart" : "Social/gave_card";
		return what + (isForMe ? "_to_me" : me);
	}
	}
}
void MsgNoticeItem::Init(const std::shared_ptr<MsgChatData>& entry) {
	MsgBaseItem::Init(entry);
	TextParameters parameters{{"NAME", entry->fullname}};
	auto& more = entry->dataExt;
	if (more && more->user_received) parameters.push_back({"TO", more->user_received->fullname});
	if (more && more->team_quest_result)
		parameters.push_back(
			{"LEAGUE", Localisation::Term("Social/league_short_name_" + std::to_string(more->team_quest_result->league_to))});
	txtNotice->Show(TermOf(*entry), parameters);
	// Only a template for kinds that carry user_received may have this face, since it is read here
	// without a test.
	if (received) received->Show(more->user_received->id);
	if (imgGift) imgGift->sprite = entry->request_type == MESSAGE_TYPE::ACCEPT_HEART ? "heart" : "card_super_staff";
}
void MsgChangeLeagueItem::Init(const std::shared_ptr<MsgChatData>& entry) {
	MsgNoticeItem::Init(entry);
	auto& result = *entry->dataExt->team_quest_result;
	// Keeps the sprite's name within league_0 to league_6: a league of 9 shows league_6. The
	// comparison below uses the numbers as they came.
	auto border = [](int league) { return "league_" + std::to_string(std::clamp(league, 0, 6)); };
	imgBefore->sprite = border(result.league_from);
	imgAfter->sprite = border(result.league_to);
	change->SetActive(result.league_from != result.league_to);
}
