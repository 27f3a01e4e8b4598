/*
 * Sends a gift code to the server and turns the answer into a reward window or a reason for
 * refusal. A ServerClaim is made before the request, and its number travels along. A refusal
 * without an error code drops the claim and readable rewards settle it; no answer, or rewards that
 * can't be read, leave it untouched. `then` is tied to the window, so it never runs for those.
 */
#include "game/services/support/GiftCodes.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/net/APIHandler.h"
#include "game/net/APIServerManager.h"
#include "game/net/DataLoginUtils.h"
#include "game/net/ServerClaim.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/ui/UIUtils.h"

enum GiftCodeStatus { Sucess, NotAvailable, ClaimedBefore, LimitedUser };

static std::string Tidy(const std::string& code) { // as the server compares them
	// For text of nothing but spaces, substr starts at the end and npos + 1 is 0, so the result is
	// empty. " ab c " becomes "AB C": inner spaces stay.
	std::string letters = code.substr(std::min(code.find_first_not_of(' '), code.size()));
	letters.resize(letters.find_last_not_of(' ') + 1);
	std::transform(letters.begin(), letters.end(), letters.begin(), [](unsigned char c) { return toupper(c); });
	return letters;
}

static const char* ReasonOf(const std::string& status) {
	// The order of GiftCodeStatus is the server's numbering: "2" is ClaimedBefore. Text that is no
	// number counts as 0 and gets the general error.
	switch (std::atoi(status.c_str())) {
	case NotAvailable: return "Setting/gift_not_available";
	case ClaimedBefore: return "Setting/gift_claimed";
	case LimitedUser: return "Setting/gift_limited";
	default: return "Setting/gift_error";
	}
}

void GiftCodes::Claim(const std::string& code, std::function<void(bool accepted)> then) {
	if (!APIServerManager::CanReachServer()) return UIUtils::NoInternetConnection();
	std::string tidy = Tidy(code);
	// The claim goes by the tidied code, so "abc" and " ABC" count as the same one.
	ServerClaim claim("gift", tidy);
	auto tell = [then](bool accepted) {
		return [then, accepted] {
			if (then) then(accepted);
		};
	};
	auto hear = [=](const APIClaimGiftCodeResult* result) {
		UIUtils::HideLoadIndicator("GiftCode");
		if (!result) return UIUtils::UnExpectedErrorNotice();
		if (!result->IsSucessRequest()) {
			if (!result->error_code) claim.Drop(); // else the code wasn't even looked at
			auto* box = UIUtils::ShowMsgBox({.title = "notice",
				.message = ReasonOf(result->status),
				.yesText = "OK",
				.hideCloseBtn = true,
				.hideOutSideBtn = true});
			if (box) box->hideCallBack = tell(false);
			return;
		}
		auto rewards = GameUtils::GetRewardFromServer(result->reward);
		if (rewards.empty()) return UIUtils::UnExpectedErrorNotice(); // a later version may understand them
		// Settling comes before the window, so rewards are shown only for a claim that could be
		// settled.
		if (!claim.SettlePrize(result)) return;
		UIGameReward::Open({.rewards = rewards, .onClaim = tell(true)}, {{"gift_code", code}, {"detail", "claim gift code"}});
		if (tidy == TableManager::Get().tableGlobal->giftcodeFanpage) DataManager::Get().common.SetInt("claim_like_fanpage", 1);
	};
	UIUtils::ShowLoadIndicator(5, {}, "GiftCode");
	APIHandler::SendPost(APIClaimGiftCode{std::to_string(DataLoginUtils::SyncUserId.Get()), code, claim.number}, hear);
}
