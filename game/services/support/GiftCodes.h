#pragma once
#include <functional>
#include "game/net/APIResultBase.h"

struct APIClaimGiftCodeResult : APIResultBase {
	std::string reward; // the list as a text
	FIELDS(reward)
};
struct APIClaimGiftCode {
	static constexpr const char* protocol = "giftcode/claim";
	using Result = APIClaimGiftCodeResult;
	std::string user_id, giftcode, claim_id;
	FIELDS(user_id, giftcode, claim_id)
};

// Codes for which the server gives presents, each once.
namespace GiftCodes {
// Shows the present, or why there is none. `then` comes when the player has seen it; not without an answer.
void Claim(const std::string& code, std::function<void(bool accepted)> then = {});
}
