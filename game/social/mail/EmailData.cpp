/*
 * Turns the raw texts of a letter into rewards, hotel values and an extension, and decides what
 * can still be taken from it. Whether its contents have arrived is kept in the player's save under
 * the letter's id, and both CanClaim and CanConfirm ask there.
 */
#include "game/social/mail/EmailData.h"
#include "engine/Log.h"
#include "game/base/DateTimeUtils.h"
#include "game/base/TimeUtils.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/player/GameUtils.h"

struct ForceSetGift {
	std::vector<GameRewardItem> reward;
	std::vector<HotelEmailData> res;
	FIELDS(reward, res)
};

void EmailData::Parse() {
	std::string name = "letter " + std::to_string(id);
	auto read = [&](const JsonText& json, auto& record) {
		if (json.text.empty()) return;
		Guarded(nullptr, "letter", [&] {
			auto whole = record; // half a gift would be taken for all of it
			FromJson(json.text, whole, name);
			record = whole;
		});
	};
	read(data_extension, extension);
	if (IsForceSet()) {
		ForceSetGift values;
		read(gift, values);
		rewards = values.reward;
		hotels = values.res;
	} else if (email_type == EMAIL_TYPE::GIFT) {
		read(gift, rewards);
		// A gift with nothing but hidden rewards ends up empty, and CanClaim then refuses it.
		// Values to be set are not filtered like this.
		std::erase_if(rewards, [](auto& reward) { return !reward.IsShown(); });
	}
}

static std::string KeyOf(const EmailData& letter) { return "mail_" + std::to_string(letter.id); }
bool EmailData::HasArrived() const { return DataManager::Get().common.GetInt(KeyOf(*this)) == 1; }
void EmailData::SetArrived() const { DataManager::Get().common.SetInt(KeyOf(*this), 1); }

int EmailData::SecondsLeft() const {
	// Never below 0: a gift that ran out 30 seconds ago has 0 left.
	return std::max(DateTimeUtils::SecondsUntil(expire_time, TimeUtils::GetStableServerTime()), 0);
}
bool EmailData::CanClaim() const {
	return email_type == EMAIL_TYPE::GIFT && !rewards.empty() && !HasArrived() && (!CanExpire() || SecondsLeft() > 0);
}
// If the values couldn't be read both lists are empty, and there is nothing to confirm.
bool EmailData::CanConfirm() const { return IsForceSet() && !HasArrived() && !(rewards.empty() && hotels.empty()); }
