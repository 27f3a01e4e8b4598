#include "game/social/chat/HeartGifts.h"
#include <set>
#include "game/net/APIHandler.h"
#include "game/net/ServerClaim.h"
#include "game/player/HeartManager.h"
#include "game/social/chat/ChatRequests.h"

static const std::string Kind = APIClaimGift::protocol;
static std::set<int> taken; // in this run. Asked for one of these the server says yes again.

void HeartGifts::Get(std::function<void(bool, std::vector<GiftData>)> then) {
	auto answered = [then](const APIGetGiftResult& result) {
		std::vector<GiftData> hearts = result.list_gift;
		std::erase_if(hearts, [](auto& gift) { return gift.gift_type != static_cast<int>(RewardType::HEART); });
		then(result.IsSucessRequest(), hearts);
	};
	APIHandler::SendPost(APIGetGift{}, answered, [then](int64_t, const std::string&) { then(false, {}); });
}

void HeartGifts::Claim(int gift, std::function<void(bool)> then) {
	if (taken.contains(gift)) return then(true);
	ServerClaim claim(Kind, std::to_string(gift));
	auto answered = [claim, gift, then](const APIResultBase& result) {
		bool canWait = result.IsSucessRequest() && HeartManager::IsFull(); // one has grown meanwhile
		bool isNew = !canWait && claim.Settle(result);
		if (isNew) {
			HeartManager::AddHeart(1);
			taken.insert(gift);
		}
		then(isNew);
	};
	APIHandler::SendPost<APIClaimGift>(APIClaimGift{gift}, answered, [then](int64_t, const std::string&) { then(false); });
}
void HeartGifts::ClaimAgain() {
	for (auto& gift : ServerClaim::Open(Kind))
		if (!HeartManager::IsFull()) Claim(std::atoi(gift.c_str()), [](bool) {});
}
