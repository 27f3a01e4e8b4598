/*
 * Checks how rewards are given and shown: in the present that UIGameReward opens, in the row of
 * GameRewardArrow and in the bubble of RewardBubble. The present pays as it opens, and the tap
 * that closes it runs onClaim and lets the counters on the bar catch up. So the tests compare
 * balances at once but wait before they read the screen. Rewards with the number 0 are left out
 * wherever they are shown here.
 */
#include <gtest/gtest.h>
#include "engine/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/minigames/DataMiniGame.h"
#include "game/player/CurrencyManager.h"
#include "game/player/RewardBubble.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"
#include "tests/AssetFolder.h"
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
	// The gems are there before any tap, so closing the game over an open present loses nothing.
	EXPECT_EQ(DataManager::Get().currency.Gems(), gems + 20);
	player.Wait(.6);
	player.Hit(Key::Escape); // too early
	player.Wait(2);
	// The present has to keep moving and closing although game time has stopped.
	World::Get().timeScale = 0; // a level stands still behind it
	player.TapAt({700, -300});
	// The second tap falls while the present is closing and must not claim again.
	player.TapAt({700, -300});
	player.Wait(2.8);
	EXPECT_EQ(claimed, 1);
	EXPECT_FALSE(player.Sees("OneItemReward(Clone)"));
	EXPECT_TRUE(PopupManager::IsNoActivePopup());
	EXPECT_EQ(DataManager::Get().currency.Gems(), gems + 20);

	// With nothing to show, onClaim runs at once and no tap is needed.
	UIGameReward::Open({.onClaim = [&] { ++claimed; }}); // nothing in it
	EXPECT_EQ(claimed, 2);
}

// The coins on the bar behind a present, before and after they are claimed.
TEST(RewardBox, CountsUpWhatArrives) {
	ScriptedPlayer player;
	player.WaitForMap();
	// Coins that name no hotel go to this newly unlocked one, 50 to 150, while hotel_id 1 raises
	// the other purse from 300 to 400.
	DataManager::Get().currency.SetUnLock(2, 1);
	CurrencyManager::SetCoin(1, 300);
	CurrencyManager::SetCoin(2, 50);
	dataMiniGame.Stone = 7;
	player.Wait(2);
	auto amount = [](TopBarItem item) {
		// There may be no counter for this item yet, which reads as an empty text.
		auto* counter = TopBarCounter::Latest(item);
		return counter ? counter->object->GetBelow<Text>()->text : "";
	};
	struct {
		GameRewardItem reward;
		std::optional<TopBarConfig> bar;
		TopBarItem item;
		std::string before, after;
	} cases[] = {{{.number = 100}, {}, TopBarItem::Coin, "50", "150"}, // while he stands in the first hotel
		{{.number = 100, .hotel_id = 1}, {}, TopBarItem::Coin, "300", "400"},
		{{.type = RewardType::MINI_GAME_STONE, .number = 3}, TopBarConfig{{TopBarItem::Stone}}, TopBarItem::Stone, "7", "10"}};
	for (auto& c : cases) {
		UIGameReward::Open({.rewards = {c.reward}, .customizeTopBar = c.bar});
		player.Wait(2.5);
		// The bar must still hold the old amount while the present is open, or there would be
		// nothing left to count up.
		EXPECT_EQ(amount(c.item), c.before);
		player.TapAt({700, -300});
		player.WaitUntil([&] { return amount(c.item) == c.after; }, 1.7);
		player.Wait(2);
	}
}

TEST(RewardBox, ManyRewardsLeaveHeaderAndHintFree) {
	ScriptedPlayer player;
	player.WaitForMap();
	for (size_t count : {2, 12, 13, 38}) {
		UIGameReward::Open(
			{.rewards = std::vector<GameRewardItem>(count, {.type = RewardType::Gem, .number = 20}), .headerText1 = "great"});
		player.Wait(3);
		Object& cells = player.Find("UIGiftBox(Clone)/grid");
		// Positions are read right after this, so the layout can't wait for the next frame.
		Screen::Get().LayoutNow();
		float half = cells.scale.y * .72f;
		// WorldAt gives the middle of a cell, so half a cell is added for the top edge of the
		// first one and taken away for the bottom edge of the last.
		EXPECT_LT(cells.Children().front()->WorldAt().y + half, player.Find("header").WorldAt().y - .5f) << count;
		EXPECT_GT(cells.Children().back()->WorldAt().y - half, player.Find("txtTap").WorldAt().y + .2f) << count;
		player.Picture("present-" + std::to_string(count));
		player.TapAt({700, -300});
		player.Wait(3);
	}
}

TEST(RewardBox, GivesAlsoWhenItCannotBeShown) {
	AssetFolder assets;
	// A lone brace is no valid JSON, so the popup can't be built. The file has to lie there before
	// the player starts the game.
	assets.Write({{"prefabs/giftbox/uigiftbox.json", "{"}});
	ScriptedPlayer player;
	player.WaitForMap();
	int gems = DataManager::Get().currency.Gems();
	bool claimed = false;
	UIGameReward::Open({.rewards = {{.type = RewardType::Gem, .number = 20}}, .onClaim = [&] { claimed = true; }});
	EXPECT_TRUE(claimed);
	EXPECT_EQ(DataManager::Get().currency.Gems(), gems + 20);
	Log::ClearErrors();
}

// What can be read in these cells.
static std::string Amounts(Object& cells) {
	std::string amounts;
	for (auto& cell : cells.Children()) amounts += cell->Find("txtAmount")->Get<Text>()->text + " ";
	return amounts;
}

TEST(Rewards, ARowShowsAndSendsThem) {
	ScriptedPlayer player;
	player.WaitForMap();
	auto& row = *PopupManager::OpenPopup("prefabs/kit/Rewards")->object->GetBelow<GameRewardArrow>();
	std::vector<GameRewardItem> rewards{{.type = RewardType::Coin, .number = 500}, {.type = RewardType::Gem, .number = 2},
		{.type = RewardType::Genie, .number = 0}, {.type = RewardType::InfiniteLives, .number = 5400}};
	row.SetUIData(rewards);
	// Genie has the number 0 and gets no cell; 5400 seconds read as 1h30m.
	EXPECT_EQ(Amounts(*row.object), "500 2 1h30m ");
	player.Wait(1);
	player.Picture("rewards");
	// The types in the last argument are left out, which leaves just the coins.
	row.SetUIData(rewards, false, {RewardType::Gem, RewardType::InfiniteLives});
	EXPECT_EQ(Amounts(*row.object), "500 ");
	row.FlyToTopbar();
	player.Wait(0.3);
	EXPECT_TRUE(player.Sees("OneItemReward(Clone)"));
	player.Wait(1);
	EXPECT_FALSE(player.Sees("OneItemReward(Clone)"));
}

TEST(Rewards, ABubbleTellsWhatAChestHolds) {
	ScriptedPlayer player;
	player.WaitForMap();
	PopupManager::OpenPopup("prefabs/kit/Rewards");
	player.Wait(0.6);
	std::vector<GameRewardItem> rewards{{.type = RewardType::Gem, .number = 0}, {.type = RewardType::Rocket, .number = 3},
		{.type = RewardType::Coin, .number = 1250}};
	Object& chest = player.Find("btnChest");
	// The lambda refers to the list itself, so it sees later changes to it.
	chest.Get<Button>()->OnTap([&] { RewardBubble::Show(chest, rewards); });
	const char* bubble = "UIRewardBubble(Clone)";
	player.Tap("btnChest");
	player.Wait(0.6);
	EXPECT_EQ(Amounts(*player.Find(bubble).Find("rewardRect")), "x3 1250 ");
	player.Picture("reward-bubble");
	player.Tap(bubble);
	EXPECT_FALSE(player.Sees(bubble));
	player.Tap("btnChest");
	// Untouched, the bubble closes by itself, between 1.8 and 2.2 seconds after the tap.
	player.Wait(1.8);
	EXPECT_TRUE(player.Sees(bubble));
	player.Wait(0.4);
	EXPECT_FALSE(player.Sees(bubble));
	player.Tap("btnChest");
	// What remains is the gem reward with the number 0, so there is nothing to show, and the
	// bubble that was open has to go too.
	rewards.resize(1);
	RewardBubble::Show(player.Find("row"), rewards); // nothing
	EXPECT_FALSE(player.Sees(bubble));

	rewards = {{.type = RewardType::Rocket, .number = 3}};
	// The bubble opens towards the middle of the screen: below a button in the upper corner, above
	// one in the lower corner.
	for (bool above : {false, true}) {
		Object& target = player.Find(above ? "btnPlay2" : "btnSetting"); // in the lower corner, and in the upper one
		RewardBubble::Show(target, rewards);
		player.Wait(0.4);
		Object& cells = player.Find("rewardRect");
		Screen::Get().LayoutNow();
		EXPECT_EQ(cells.WorldAt().y > Screen::MiddleOf(target).y, above);
		EXPECT_EQ(Screen::Get().At(cells.WorldAt())->name, "imgIcon"); // in front of everything
	}
}
