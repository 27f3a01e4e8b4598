#pragma once
#include "game/base/BoostType.h"
#include "game/base/GameAnalytics.h"
#include "game/base/GameRewardItem.h"
#include "game/player/TopBarCounter.h"

// How an amount is written: "500", "x3" or "1h30m".
enum class RewardText { Number, Times, Duration };

// What a kind is one of, for those who count or treat them all alike.
enum class RewardFamily { None, Helper, Card };

// All that the game knows of one kind of reward. What a kind leaves out doesn't happen: a second chance can't be granted.
struct RewardKind {
	using Change = std::function<void(const GameRewardItem& reward, bool raiseEvent, const AnalyticsData& data)>;
	RewardType type{};
	std::string icon;                                       // its sprite
	std::string (*iconOf)(const GameRewardItem&) = nullptr; // instead, where not all of the kind look the same
	RewardText written = RewardText::Number;
	RewardFamily family{};
	BoostType booster{};                     // which helper or card it is
	TopBarItem counter = TopBarItem::Boost;  // where it arrives
	Change grant, take, set;                 // set: to this number, with all events
	std::function<int(int hotelId)> balance; // -1: the newest hotel
	void (*changed)() = nullptr;             // tells the bus
};

namespace RewardKinds {
const RewardKind& Of(RewardType type); // an unknown one's is empty
const RewardKind& Of(BoostType helper);
void Add(RewardKind kind); // takes the place of what was known of its type
}
