/*
 * Plays the game through a ScriptedPlayer and checks the bar of counters: which ones a popup gets,
 * what they read while amounts change, and how rewards fly to them. The helpers read counters
 * through TopBarCounter::Latest, so they see what is on the screen and not what was asked for.
 * Changes take time to count or fly, hence the waits before most checks.
 */
#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "game/player/CurrencyManager.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/player/HeartManager.h"
#include "game/player/RewardKinds.h"
#include "game/player/TopBarManager.h"
#include "game/ui/MoveLine.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

struct TopBarTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		player.WaitForMap();
		player.Find("uiMapCanvas").Destroy(); // it has counters of its own
	}

	UIPopup& Open(const TopBarConfig& config) {
		UIPopup& popup = *PopupManager::OpenPopup("prefabs/kit/Popup");
		TopBarManager::ShowTopBar(popup, config);
		return popup;
	}
	std::string Shown() { // the names of all counters on the screen
		std::string names;
		// Goes by the order of the enum, not that of the request. Seashell is the upper end, so an
		// item added behind it would be left out.
		for (int i = 0; i <= static_cast<int>(TopBarItem::Seashell); ++i)
			if (auto item = static_cast<TopBarItem>(i); TopBarCounter::Latest(item)) names += ToName(item) + " ";
		return names;
	}
	// The counter must be on the screen.
	std::string Amount(TopBarItem item) { return TopBarCounter::Latest(item)->object->GetBelow<Text>()->text; }
};

TEST_F(TopBarTest, EveryPopupGetsWhatItAskedFor) {
	UIPopup& below = Open({{TopBarItem::Coin, TopBarItem::Gem}});
	EXPECT_EQ(Shown(), "Coin Gem ");
	UIPopup& above = Open({{TopBarItem::Heart}});
	// A second request from the same popup lies on top of its first. GiveBack takes away only the
	// newest, so Heart returns.
	TopBarManager::ShowTopBar(above, {{TopBarItem::Gem, TopBarItem::Boost}});
	EXPECT_EQ(Shown(), "Gem Boost ");
	TopBarManager::GiveBack(above);
	EXPECT_EQ(Shown(), "Heart ");
	// Releasing a popup gives back what it still holds, and the bar goes to the popup below.
	above.Release();
	player.Wait(0.1);
	EXPECT_EQ(Shown(), "Coin Gem ");
	EXPECT_GT(player.Find("UITopBar(Clone)").Get<Canvas>()->order, below.GetCurrentPopupSortingOrder());

	UIPopup& last = Open({{TopBarItem::Candy}});
	below.Release(); // not the one in front
	player.Wait(0.1);
	EXPECT_EQ(Shown(), "Candy ");
	Scenes::Load("DownloadData");
	player.Wait(0.5);
	EXPECT_EQ(Shown(), "");
	TopBarManager::GiveBack(last); // too late, and harmless
}

TEST_F(TopBarTest, AmountsEndAtWhatThePlayerHas) {
	CurrencyManager::SetGem(10);
	UIPopup& popup = Open({{TopBarItem::Gem}});
	EXPECT_EQ(Amount(TopBarItem::Gem), "10");
	CurrencyManager::AddGem(100);
	player.Wait(0.5);
	int between = std::stoi(Amount(TopBarItem::Gem));
	EXPECT_GT(between, 10);
	EXPECT_LT(between, 110);
	// The counter turns round on its way to 110 and ends at 10 + 100 - 60 = 50.
	CurrencyManager::CostGem(60); // while it still counts up
	player.Wait(1.1);
	EXPECT_EQ(Amount(TopBarItem::Gem), "50");

	CurrencyManager::AddGem(5, false); // nobody is told yet
	// The player already has 55, but updateText = false leaves the old 50 until the reward has
	// landed. The flight only shows the 5 and doesn't add them again.
	TopBarManager::ShowTopBar(popup, {.items = {TopBarItem::Gem}, .updateText = false});
	player.Wait(1.1);
	EXPECT_EQ(Amount(TopBarItem::Gem), "50");
	bool done = false;
	FlyingReward::ToTopBar({.type = RewardType::Gem, .number = 5}, popup.object[0], [&] { done = true; });
	player.Wait(2);
	EXPECT_TRUE(done);
	EXPECT_EQ(Amount(TopBarItem::Gem), "55");
}

TEST_F(TopBarTest, HeartsTellWhenTheNextOneComes) {
	HeartManager::SetFullHeart();
	Open({{TopBarItem::Heart}});
	EXPECT_EQ(player.Read("txtState"), "Full");
	HeartManager::Minus();
	// The false keeps the change quiet, so the counter still shows plain hearts a second later.
	// changed() below makes it look again.
	GameUtils::SaveGameRewardItem({.type = RewardType::InfiniteLives, .number = 3700}, false);
	player.Wait(1);
	EXPECT_TRUE(player.Sees("txtHeart")) << "a present still has to bring them";
	RewardKinds::Of(RewardType::InfiniteLives).changed();
	EXPECT_FALSE(player.Sees("txtHeart"));
	HeartManager::SetUnlimit(0);
	World::Get().timeScale = 0; // time goes on in a paused game
	player.Wait(10.5);
	EXPECT_EQ(player.Read("txtState"), GameUtils::GetTimeString("%mm:%ss", HeartManager::GetTimeRecoverTimeLeft()));
	HeartManager::AddUnlimit(3700);
	player.Wait(0.3);
	// 3700 seconds are 1 hour, 1 minute and 40 seconds; the seconds are left out.
	EXPECT_EQ(player.Read("txtState"), "1h 01m");
	EXPECT_FALSE(player.Sees("txtHeart"));
}

TEST_F(TopBarTest, NoPlusWithoutAnythingToOpen) {
	Open({.items = {TopBarItem::Gem}, .showAdd = true});
	EXPECT_FALSE(player.Sees("btnPlus"));
	int opened = 0;
	TopBarCounter::SetPlus(TopBarItem::Gem, [&] { ++opened; });
	Open({.items = {TopBarItem::Gem}, .showAdd = true});
	player.Tap("btnPlus");
	EXPECT_EQ(opened, 1);
	Open({.items = {TopBarItem::Gem}});
	EXPECT_FALSE(player.Sees("btnPlus"));
	// The function set above outlives the test and refers to its local opened, so it is replaced
	// before that is gone.
	TopBarCounter::SetPlus(TopBarItem::Gem, {}, [] { return false; });
}

TEST_F(TopBarTest, WhateverIsThrownArrives) {
	struct {
		Vec2 from, to;
		float arc;
		// The middle between from and to, with arc added to y: from {2, 3} to {2, -3} with -1
		// gives {2, 0} and then {2, -1}.
		Vec2 halfway;
	} cases[] = {
		{{0, 0}, {4, 0}, -2, {2, -2}}, {{-3, 1}, {1, 3}, 0, {-1, 2}}, {{2, 3}, {2, -3}, -1, {2, -1}}, // straight down
		{{1, 1}, {1, 1}, 1, {1, 2}},                                                                  // into place
	};
	for (auto& [from, to, arc, halfway] : cases) {
		Ref<Object> item = PopupManager::UiCanvas().NewChild("thrown");
		// Lays out the canvas first, since the item gets its place in world coordinates.
		Screen::Get().LayoutNow();
		item->SetWorldAt(from);
		bool arrived = false;
		MoveLine(*item, to, 1, arc).Done([&] { arrived = true; });
		player.Wait(0.5);
		EXPECT_NEAR(item->WorldAt().x, halfway.x, 0.2);
		EXPECT_NEAR(item->WorldAt().y, halfway.y, 0.2);
		player.Wait(0.6);
		EXPECT_TRUE(arrived);
		// The end is checked far more strictly than the middle: an item has to land on its target,
		// even one that started there.
		EXPECT_NEAR(Length(item->WorldAt() - to), 0, 0.001);
	}
}

TEST_F(TopBarTest, RewardsArriveWithoutABarAndWithoutWhoeverSentThem) {
	bool done = false;
	UIPopup& popup = *PopupManager::OpenPopup("prefabs/kit/Popup");
	FlyingReward::ToTopBar({.type = RewardType::Coin, .number = 5}, *popup.root, [&] { done = true; });
	player.Wait(0.2);
	EXPECT_TRUE(player.Sees("OneItemReward(Clone)"));
	// The item finishes its flight and disappears without the popup, but done belongs to the
	// sender and is dropped with it.
	popup.Release();
	player.Wait(2);
	EXPECT_FALSE(player.Sees("OneItemReward(Clone)"));
	EXPECT_FALSE(done);
}
