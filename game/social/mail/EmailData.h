#pragma once
#include "game/base/GameRewardItem.h"

ENUM(EMAIL_TYPE, NORMAL, GIFT, IMPORTANT, FORCESET, FORCESET_NO_CONFIRM)
ENUM(EMAIL_EXTEND_ACTION, NONE, OPEN_URL, DOWNLOAD_REST, DISABLE_INTER_ADS, SET_IAP_COUNT_SPENT)

// What a letter sets in one hotel. -1 leaves it.
struct HotelEmailData {
	int id = 0, level = -1, coin = -1, unlock_state = -1;
	FIELDS(id, level, coin, unlock_state)
};

// What else a letter can do: a button that opens an address, or a command that nobody sees.
struct EmailExtendData {
	EMAIL_EXTEND_ACTION action{};
	std::string web_url, button_text, button_key_multi; // the button's term; the second one counts if there is one
	std::vector<int> list_hotel_ids;                    // to download
	int hide = 0;                                       // 1: a command
	int set_total_buy_iap = -1;
	float set_total_money_spent = -1;
	FIELDS(action, web_url, button_text, button_key_multi, list_hotel_ids, hide, set_total_buy_iap, set_total_money_spent)
};

// A letter, as the server sends it.
struct EmailData {
	int id = 0;
	std::string title, content, createdAt, sent_by;
	int face = 0;            // the neighbour on its stamp
	std::string expire_time; // until when its gift can be taken, by the server's clock. Empty: for ever.
	EMAIL_TYPE email_type{};
	int is_read = 0, is_claimed = 0;
	JsonText gift, data_extension;
	FIELDS(id, title, content, createdAt, sent_by, face, expire_time, email_type, is_read, is_claimed, gift, data_extension)

	// What the last two hold. What can't be read is left out, and stands in the log.
	std::vector<GameRewardItem> rewards; // of a gift, or what the player shall have
	std::vector<HotelEmailData> hotels;
	EmailExtendData extension;
	void Parse();

	bool IsForceSet() const { return email_type == EMAIL_TYPE::FORCESET || email_type == EMAIL_TYPE::FORCESET_NO_CONFIRM; }
	bool IsShown() const { return email_type != EMAIL_TYPE::FORCESET_NO_CONFIRM && extension.hide != 1; }
	bool HasArrived() const; // what was in it is in this save. That counts, whatever the server says.
	void SetArrived() const; // in the same frame
	bool CanExpire() const { return !expire_time.empty() && !is_claimed; }
	int SecondsLeft() const; // of a gift that can expire
	bool CanClaim() const;   // it has a gift, which can still come
	bool CanConfirm() const; // it has values, which aren't set yet
};
