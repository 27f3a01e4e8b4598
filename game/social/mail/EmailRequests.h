// What the game asks the server about the player's letters.
#pragma once
#include "game/net/APIResultBase.h"
#include "game/net/APIUserInfo.h"

struct APIGetListEmail { // "data" is a list of EmailData
	static constexpr const char* protocol = "mail/get_mail";
	using Result = APIResultBase;
	std::string user_id = std::to_string(DataLoginUtils::SyncUserId.Get()), username = DataLoginUtils::GetUserName(),
				login_type = std::to_string(DataLoginUtils::SyncLoginType.Get());
	std::map<int, int> levels; // won, by hotel: guests write to who has come so far
	FIELDS(user_id, username, login_type, levels)
};

struct APIAboutEmails : APIUserInfo {
	std::vector<int> email_ids;
	FIELDS(device_id, user_id, username, login_type, email_ids)
};
struct APIMailRead : APIAboutEmails {
	static constexpr const char* protocol = "mail/read";
	using Result = APIResultBase;
};
struct APIEmailIdsResult : APIResultBase { // those with which it was done
	std::vector<int> email_ids;
	FIELDS(email_ids)
};
struct APIEmailClaimAll : APIAboutEmails {
	static constexpr const char* protocol = "mail/claim_all";
	using Result = APIEmailIdsResult;
};
struct APIEmailDeleteAll : APIAboutEmails {
	static constexpr const char* protocol = "mail/delete";
	using Result = APIEmailIdsResult;
};

struct APIAboutEmail : APIUserInfo {
	using Result = APIResultBase;
	int email_id = 0;
	FIELDS(device_id, user_id, username, login_type, email_id)
};
struct APIUserClaimGift : APIAboutEmail {
	static constexpr const char* protocol = "mail/claim_reward";
};
struct APIClaimForceSet : APIAboutEmail { // may its values be set?
	static constexpr const char* protocol = "mail/claim_force_set";
};
struct APIClaimForceSetSuccess : APIAboutEmail { // they are
	static constexpr const char* protocol = "mail/claim_force_set_success";
};
