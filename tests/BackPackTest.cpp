/*
 * Converts helper cards in the backpack and checks the counts that the popup shows against those
 * that CurrencyManager holds. The first test works through the popup's buttons, the second calls
 * BackPackManager with unusual tables, and the third lets the tutorial's hand lead from a present
 * to the first conversion. In all of them the price is a number of cards for one helper, and cards
 * that don't make up a whole helper stay with the player.
 */
#include <gtest/gtest.h>
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/economy/backpack/BackPackManager.h"
#include "game/economy/backpack/UIBackPack.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/UIGameReward.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// Helpers and cards, and how the ones become the others.
struct BackPackTest : testing::Test {
	ScriptedPlayer player;
	void SetUp() override {
		player.WaitForMap(1, 9);
		player.LookAround();
	}
	// The message is only built when the check fails, so Errors()[0] isn't touched while the list
	// is empty.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }
};

TEST_F(BackPackTest, ShowsWhatIsOpenAndMakesHelpersOfCards) {
	// At 10 cards for a helper, 25 make two and leave 5.
	CurrencyManager::SetBooster(BoostType::CardGenie, 25);
	player.Wait(1.1);
	player.Tap("btnBackPack");
	player.Wait(1);
	EXPECT_EQ(player.Read("txtItemName"), "Swift shoes");
	EXPECT_FALSE(player.Sees("convertRoot"));
	auto& popup = *PopupManager::Find<UIBackPack>();
	EXPECT_EQ(popup.scrollRect->content->Children().size(), 7u) << "two helpers are open, and all cards are shown";
	popup.AutoSelectItem(RewardType::CardGenie);
	player.Wait(.1);
	EXPECT_EQ(player.Read("txtNumConvert"), "25/10");
	// The player may own some already, so the end compares with this count.
	int genies = CurrencyManager::GetBoosterQuantity(BoostType::Genie);
	popup.btnConvert->Tap();
	// The first tap uses up 20 of the 25 cards. The second must neither pay again nor change the
	// x2 on show.
	popup.btnConvert->Tap(); // twice in one frame
	player.Wait(.6);
	EXPECT_EQ(player.Read("txtNumConvertDone"), "x2");
	player.Hit(Key::Escape);
	EXPECT_EQ(player.FrontPopup(), "UIBackPack");
	EXPECT_EQ(player.Read("txtNumConvert"), "5/10");
	// 5 of 10 cards aren't enough for a helper.
	EXPECT_FALSE(popup.btnConvert->usable);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::CardGenie), 5);
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::Genie), genies + 2);
}

TEST_F(BackPackTest, OddTablesGiveNothingAway) {
	TableGlobal& table = *TableManager::Get().tableGlobal;
	// Each case starts with ten of the card: at 5 for one they make two helpers, at 10 one, at 11
	// none. Prices of 0 and -1, an empty list of results, and a card that isn't listed must give
	// nothing and cost nothing.
	struct {
		RewardType card;
		int forOne;
		std::vector<int> from, to;
		int helpers;
	} cases[]{{RewardType::CardGenie, 5, {20}, {4}, 2}, {RewardType::CardGenie, 10, {20}, {4}, 1},
		{RewardType::CardGenie, 11, {20}, {4}, 0}, {RewardType::CardGenie, 0, {20}, {4}, 0},
		{RewardType::CardGenie, -1, {20}, {4}, 0}, {RewardType::CardGenie, 5, {20}, {}, 0},
		{RewardType::CardGenie, 5, {20}, {1}, 0}, {RewardType::Gem, 5, {1}, {4}, 0}, {RewardType::CardRocket, 5, {20}, {4}, 0}};
	for (auto& c : cases) {
		// Set anew for each case, as a conversion before may have spent them.
		CurrencyManager::SetGem(10);
		for (BoostType card : {BoostType::CardGenie, BoostType::CardRocket}) CurrencyManager::SetBooster(card, 10);
		table.numCardConvertToBoost = c.forOne;
		table.listRewardConvert = c.from;
		table.listRewardConvertTo = c.to;
		SCOPED_TRACE(ToName(c.card) + " " + std::to_string(c.forOne));
		// Asked before Convert, which spends the cards that this counts.
		EXPECT_EQ(BackPackManager::GetConvertible(c.card), c.helpers);
		EXPECT_EQ(BackPackManager::Convert(c.card), c.helpers);
		EXPECT_EQ(CurrencyManager::GetGameRewardQuantity(c.card), 10 - c.helpers * c.forOne);
	}
	// With no items at all the popup must still open, and TearDown sees to it that no error was
	// logged.
	table.listBackPackItem = {};
	UIBackPack::Open();
	player.Wait(1);
	EXPECT_EQ(player.FrontPopup(), "UIBackPack");
}

TEST_F(BackPackTest, FirstCardsAreExplainedAndLeadToTheBackpack) {
	// Sets both marks back to 0, so that the explanations come again; cb_cv is 1 once the
	// conversion was shown.
	for (auto key : {"cb_tut", "cb_cv"}) DataManager::Get().tutorial.SetInt(key, 0);
	UIGameReward::Open({.rewards = {{.type = RewardType::Gem, .number = 5}, {.type = RewardType::CardGenie, .number = 12}}});
	player.WaitFor("UIFocus(Clone)/holes");
	player.Wait(1);
	player.Picture("first-cards");
	EXPECT_TRUE(player.FollowHand());
	player.TakePresent();
	GamePlayManager::ReturnToMap();
	// The rest happens on the map, where each step brings up the focus anew and waits for a tap
	// where the hand points.
	for (int step = 0; step < 3; ++step) {
		player.WaitFor("UIFocus(Clone)/holes");
		player.Wait(2);
		player.FollowHand();
		player.Wait(.5);
	}
	EXPECT_EQ(player.Read("txtNumConvertDone"), "x1");
	EXPECT_EQ(DataManager::Get().tutorial.GetInt("cb_cv"), 1);
	// 12 cards made one helper for 10.
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::CardGenie), 2);
}
