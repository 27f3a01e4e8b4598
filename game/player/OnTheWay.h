#pragma once
#include "game/base/GameRewardItem.h"
#include "game/player/TopBarCounter.h"

// Rewards that the player has, but will only see arrive. While it lives, no counter shows them.
class OnTheWay {
public:
	explicit OnTheWay(std::vector<GameRewardItem> newRewards);
	~OnTheWay();
	OnTheWay(const OnTheWay&) = delete;
	void Release() { rewards.clear(); }

	static int Amount(TopBarItem item, int hotelId); // of all of them; the hotel matters for coins

private:
	std::vector<GameRewardItem> rewards;
};
