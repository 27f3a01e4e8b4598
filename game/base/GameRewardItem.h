#pragma once
#include "game/base/RewardType.h"

// One reward, wherever it comes from: a table, the server, a mail or a pack.
struct GameRewardItem {
	RewardType type = RewardType::Coin;
	int number = 0; // an amount; seconds for what lasts a while
	int percent = 0;
	int time = 0;
	int region_id = 0;
	int hotel_id = -1; // whose coins; -1: the newest unlocked hotel's, at the moment of use
	int fashion_id = -1;
	int is_waiter_fashion = 0;
	std::shared_ptr<std::vector<int>> card_boosts;
	FIELDS(type, number, percent, time, region_id, hotel_id, fashion_id, is_waiter_fashion, card_boosts)

	bool IsShown() const { return number > 0 || type == RewardType::FASHION; }
};
