// What the server says about its posters (tools/server/posters.py), and what the game answers.
#pragma once
#include "game/base/AppVersion.h"
#include "game/net/APIResultBase.h"
#include "game/net/APIUserInfo.h"

// When a poster opens by itself, and what hangs on it. What is left out doesn't matter. Moments are the server's: "2026/01/11 00:00:00".
struct EventPopupDataParams {
	std::string count_down; // its end, for the clocks on the poster and its button. Without one it has no button.
	std::string button_url; // the button's template
	int button_align = 0, button_position = 0; // 1: on the left side, 1: at the top
	int unlock_hotel_id = -1, unlock_lvl = -1; // the player has come so far
	std::string product_id;                    // for its price
	int show_after_seconds = 0;                // since it opened last
	int show_limit_per_day = 0;
	int show_map_count = 0;               // levels that were begun since it opened last
	int show_map_count_first_open = 0;    // 1: for the first time it needs none
	std::vector<int> show_map_count_list; // the same for the first time, the second, and so on; the last one goes on
	float purchase_spent_min = -1, purchase_spent_max = -1; // what the player has paid until now
	std::vector<std::string> target_contries_code, target_contries;
	std::string time_show_to;           // it doesn't open later
	std::string set_key_action_success; // is set in the save by who buys or claims,
	std::string show_if_has_key;        // and needed there for this one,
	int show_if_event_id_expried = -1;  // unless this other one is over
	std::string ab_test;
	std::vector<int> iap_pack_sale_ids; // gem packs of which there is a third one for two: EventBuy2Get1Manager
	FIELDS(count_down, button_url, button_align, button_position, unlock_hotel_id, unlock_lvl, product_id, show_after_seconds,
		show_limit_per_day, show_map_count, show_map_count_first_open, show_map_count_list, purchase_spent_min,
		purchase_spent_max, target_contries_code, target_contries, time_show_to, set_key_action_success, show_if_has_key,
		show_if_event_id_expried, ab_test, iap_pack_sale_ids)
};

ENUM(EVENT_POPUP_TYPE, DOWNLOAD, TEMPLATE)

// One poster. Addresses without a machine are the server's own, so that a file keeps its name when the server moves.
struct EventPopupData {
	static constexpr int NotToday = 2; // of check_type: the player can put it off for a day; otherwise for good
	int id = 0;
	EVENT_POPUP_TYPE type{};
	int force_view = 0; // 1: once in each run of the game, whatever its conditions say
	int check_type = 0;
	std::string asset_url;
	std::string show_condition; // EventPopupDataParams
	FIELDS(id, type, force_view, check_type, asset_url, show_condition)

	EventPopupDataParams params;
	int GetTimeShowToRemaining() const;    // seconds; less than 0: it has passed, or nobody says when it is
	int GetTimeCountDownRemaining() const; // the same
};

struct APIEventPopupGet : APIUserInfo {
	static constexpr const char* protocol = "event-popup/get_list";
	using Result = APIResultBase; // with a list of EventPopupData
	std::string os = "ANDROID", version = AppVersion;
	FIELDS(device_id, user_id, username, login_type, os, version)
};
// The player wants the present.
struct APIEventPopupClaim : APIUserInfo {
	static constexpr const char* protocol = "event_popup_callback";
	using Result = APIResultBase;
	std::string event_id, reward_code, claim_id;
	FIELDS(device_id, user_id, username, login_type, reward_code, event_id, claim_id)
};
// He did something else: a JSON text.
struct APIEventPopupCallback : APIUserInfo {
	static constexpr const char* protocol = "event_popup_callback";
	using Result = APIResultBase;
	std::string callback_data, event_id;
	FIELDS(device_id, user_id, username, login_type, callback_data, event_id)
};
