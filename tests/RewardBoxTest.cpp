#include <gtest/gtest.h>
#include "game/core/CurrencyManager.h"
#include "game/core/PopupManager.h"
#include "game/core/UIGameReward.h"
#include "game/data/DataManager.h"
#include "tests/ScriptedPlayer.h"

TEST(RewardBox, GivesOnceAndShowsWhatIsInIt) {
	ScriptedPlayer player;
	player.WaitForMap();
	player.Wait(1);
	int gems = DataManager::Get().currency.Gems(), claimed = 0;
	std::vector<GameRewardItem> rewards{{.type = RewardType::Gem, .number = 20}, {.type = RewardType::Coin, .number = 500},
		{.type = RewardType::Rocket, .number = 2}, {.type = RewardType::Gem, .number = 0},
		{.type = RewardType::InfiniteLives, .number = 1800}};
	UIGameReward::Open({.rewards = rewards, .onClaim = [&] { ++claimed; }, .headerText1 = "great"});
	EXPECT_EQ(DataManager::Get().currency.Gems(), gems + 20);
	player.Wait(.6);
	player.Hit(Key::Escape); // too early
	player.Wait(2);
	player.TapAt({700, -300});
	player.TapAt({700, -300});
	player.Wait(.3);
	player.Wait(.5);
	player.Wait(2);
	EXPECT_EQ(claimed, 1);
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	EXPECT_EQ(DataManager::Get().currency.Gems(), gems + 20);

	UIGameReward::Open({.onClaim = [&] { ++claimed; }}); // nothing in it
	EXPECT_EQ(claimed, 2);
}
