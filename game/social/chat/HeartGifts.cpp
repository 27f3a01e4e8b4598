/*
 * Lists the gifts that are hearts and turns each one claimed into a single heart, with a
 * ServerClaim made before the request, so that ClaimAgain can go through the open ones and ask
 * again.
 */
#include "game/social/chat/HeartGifts.h"
#include <set>
#include "game/net/APIHandler.h"
#include "game/net/ServerClaim.h"
#include "game/player/HeartManager.h"
#include "game/social/chat/ChatRequests.h"

static const std::string Kind = APIClaimGift::protocol;
static std::set<int> taken; // in this run. Asked for one of these the server says yes again.

void HeartGifts::Get(std::function<void(bool, std::vector<GiftData>)> then) {
	APIHandler::SendPost(APIGetGift{}, [then](const APIGetGiftResult* result) {
		auto hearts = result ? result->list_gift : std::vector<GiftData>();
		std::erase_if(hearts, [](auto& gift) { return gift.gift_type != static_cast<int>(RewardType::HEART); });
		then(IsSuccess(result), hearts);
	});
}

void HeartGifts::Claim(int gift, std::function<void(bool)> then) {
	if (taken.contains(gift)) return then(true);
	ServerClaim claim(Kind, std::to_string(gift));
	APIHandler::SendPost(APIClaimGift{gift}, [claim, gift, then](const APIResultBase* result) {
		// If the hearts have filled up, the test below stops before Settle: no heart is added, the
		// number stays out of `taken`, and `then` hears false.
		bool canWait = IsSuccess(result) && HeartManager::IsFull(); // one has grown meanwhile
		bool isNew = !canWait && claim.Settle(result);
		if (isNew) {
			HeartManager::AddHeart(1);
			taken.insert(gift);
		}
		then(isNew);
	});
}
void HeartGifts::ClaimAgain() {
	for (auto& gift : ServerClaim::Open(Kind))
		if (!HeartManager::IsFull()) Claim(std::atoi(gift.c_str()), [](bool) {});
}
