/*
 * Reads the entries of the chat and answers what the player can do with them. Read is the gate: an
 * entry whose kind needs more data than it brings comes back as null, so the rows can open those
 * optionals untested. The other answers are worked out anew at each call, from the entry, the
 * player's number and the server's time, so a request runs out without anybody changing it.
 */
#include "game/social/chat/MsgChatData.h"
#include <utf8proc.h>
#include "engine/Contains.h"
#include "engine/Localisation.h"
#include "engine/Log.h"
#include "engine/Utf8.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/TableManager.h"
#include "game/net/APIConstants.h"
#include "game/net/DataLoginUtils.h"

static bool HasWhatItNeeds(const MsgChatData& entry) {
	auto& more = entry.dataExt;
	switch (entry.request_type) {
	case MESSAGE_TYPE::ACCEPT_HEART:
	case MESSAGE_TYPE::ACCEPT_BOOST_CARD: return more && more->user_received;
	case MESSAGE_TYPE::CHANGE_ROLE: return more && more->new_role;
	case MESSAGE_TYPE::CHANGE_LEAGUE: return more && more->team_quest_result;
	default: return true;
	}
}

std::shared_ptr<MsgChatData> MsgChatData::Read(const std::string& json) {
	auto entry = std::make_shared<MsgChatData>();
	try {
		FromJson(json, *entry, "entry");
		if (!HasWhatItNeeds(*entry)) throw std::runtime_error("incomplete");
	} catch (const std::exception&) { // its own text may quote what somebody wrote
		Log::Error("An entry of the chat can't be read. It is left out.");
		return nullptr;
	}
	entry->msg = WithoutEmoji(entry->msg);
	return entry;
}

bool MsgChatData::IsMine() const { return user_id == DataLoginUtils::SyncUserId.Get(); }
std::string MsgChatData::GetFullName() const { return IsMine() ? DataLoginUtils::SyncFullName.Get() : fullname; }
std::string MsgChatData::GetTimeRequest() const {
	DateTime time;
	DateTimeUtils::TryParseExact(time_request, time);
	return DateTimeUtils::ToLocalTime(time);
}
bool MsgChatData::IsExpiredMsg() const {
	return DateTimeUtils::SecondsUntil(time_expired, TimeUtils::GetStableServerTime()) <= 0;
}
// The server does so with what neighbours say; for the rest there must be a service.
bool MsgChatData::CanBeTranslated() const {
	return language.empty() ? !APIConstants::API_TRANSLATE.empty() : language != Localisation::Language();
}
int MsgChatData::HelpersWanted() const {
	return request_type == MESSAGE_TYPE::ASK_HEART ? TableManager::Get().tableGlobal->limitHelpTimeSendHeart : 5;
}
bool MsgChatData::CanHelp() const {
	// With 3 helpers of 5 there is room, but not for a player who is already one of the three.
	return accepted_number < HelpersWanted() && !IsMine() && !IsExpiredMsg() &&
		!Contains(accepted_users, DataLoginUtils::SyncUserId.Get());
}

static bool IsEmoji(int code) {
	auto kind = utf8proc_category(code);
	bool isSign = kind == UTF8PROC_CATEGORY_SO || kind == UTF8PROC_CATEGORY_SK || kind == UTF8PROC_CATEGORY_CN;
	// Signs count only from U+2190 on, so © and ^ stay although their categories are the same. The
	// joiner U+200D, the keycap U+20E3 and the variation selectors go too, or they would be left
	// behind when their emoji is taken out. Above U+FFFF everything goes, rare letters included.
	return (isSign && code >= 0x2190) || code == 0x200D || code == 0x20E3 || (code >= 0xFE00 && code <= 0xFE0F) || code > 0xFFFF;
}
std::string MsgChatData::WithoutEmoji(const std::string& text) {
	return Utf8::Only(text, [](int code) { return !IsEmoji(code); });
}
