/*
 * Each living object is listed from its constructor to its destructor, and Amount sums the listed
 * rewards that belong to one counter.
 */
#include "game/player/OnTheWay.h"
#include "game/player/GameUtils.h"
#include "game/player/RewardKinds.h"

static std::vector<OnTheWay*>& All() {
	static auto& all = *new std::vector<OnTheWay*>; // some are there until the game has ended
	return all;
}
OnTheWay::OnTheWay(std::vector<GameRewardItem> newRewards) : rewards(std::move(newRewards)) { All().push_back(this); }
OnTheWay::~OnTheWay() { std::erase(All(), this); }

// Coins belong to a hotel, so those of others are left out. Coins without one count for the newest
// open hotel.
int OnTheWay::Amount(TopBarItem item, int hotelId) {
	int amount = 0;
	for (auto* some : All())
		for (auto& reward : some->rewards)
			if (RewardKinds::Of(reward.type).counter == item &&
				(item != TopBarItem::Coin || GameUtils::GetRewardHotel(reward) == hotelId))
				amount += reward.number;
	return amount;
}
