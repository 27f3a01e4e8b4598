/*
 * Follows stars from a won level to the bar on the map and to the gifts they pay for. The tests
 * set a hotel's saved stars, come back to the map, and read what the bar and the popups show and
 * what the save holds then. One test looks at the gift table alone. Each test must end with an
 * empty error log.
 */
#include <gtest/gtest.h>
#include "game/data/DataDecorate.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/data/MapTables.h"
#include "game/data/TableManager.h"
#include "game/eventbus/EventManager.h"
#include "game/level/GamePlayManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"
#include "game/quests/stars/StarGiftManager.h"
#include "game/quests/stars/TableStarGift.h"
#include "game/quests/stars/UIStarGiftBox.h"
#include "game/services/CheatManager.h"
#include "game/ui/PopupManager.h"
#include "tests/ScriptedPlayer.h"

// The stars of a hotel, and what they bring.
struct StarsTest : testing::Test {
	ScriptedPlayer player;
	// The message after << is evaluated only when the check fails, so an empty list is never
	// indexed.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }
	// Looked up anew at each call, so it follows currentHotel when a test changes that.
	static DataHotel& Hotel() { return *DataManager::Get().GetDataHotel(GamePlayManager::currentHotel); }
	void ReturnToMap() {
		GamePlayManager::ReturnToMap();
		player.Wait(4);
	}
};

TEST_F(StarsTest, AWonLevelBringsAStarAndTheThirdAGift) {
	player.WaitForMap(1, 4);
	StarGiftManager::AddStar(1);
	StarGiftManager::AddStar(1); // the next levels followed at once
	GamePlayManager::LoadToGameplay(4);
	player.WaitUntil([] { return GamePlayManager::inGame; }, 30);
	player.Wait(3);
	ASSERT_TRUE(CheatManager::Run("btnWin"));
	player.WaitFor("UIGameWin(Clone)/btnGreat");
	// Read when the level is already won, so that the gift's 100 is the only difference expected
	// later.
	int coins = CurrencyManager::GetCoin(1);
	player.Wait(3);
	player.Tap("UIGameWin(Clone)/btnGreat");
	player.WaitUntil(GameUtils::InSceneMap);
	player.Wait(.1);
	// The bar still shows the count from before the flight, though two stars were added earlier;
	// all three arrive together.
	EXPECT_EQ(player.Read("txtCurrentStars"), "0");
	player.WaitFor("UIStarGiftBox/star", 3);
	EXPECT_FALSE(PopupManager::IsNoActivePopup()); // nothing disturbs its flight
	player.WaitFor("UIGiftBox(Clone)", 5);
	EXPECT_EQ(player.Read("txtCurrentStars"), "3");
	// The coins are booked when the gift appears, and taking the present must not add them a
	// second time.
	EXPECT_EQ(CurrencyManager::GetCoin(1), coins + 100);
	player.TakePresent();
	EXPECT_EQ(CurrencyManager::GetCoin(1), coins + 100);
	EXPECT_EQ(Hotel().StarClaimIndex, 1);
	EXPECT_FALSE(player.Sees("preventTouch"));
}

TEST_F(StarsTest, EachGiftComesOnceAndInItsTurn) {
	player.WaitForMap(1, 15);
	struct {
		// One visit gives one gift at most. With 7 stars the first visit brings gift 1, the next
		// gift 2, and the third nothing.
		int stars, gift, stage; // the last gift taken, and the stage from then on
	} visits[]{{2, 0, 0}, {7, 1, 0}, {7, 2, 0}, {7, 2, 0}, {12, 3, 1}, {12, 3, 1}, {30, 4, 1}, {30, 5, 1}, {30, 6, 2}, {30, 7, 2},
		{30, 8, 2}, {30, 9, 3}, {30, 9, 3}};
	int last = 0;
	for (auto& visit : visits) {
		Hotel().StarGift = visit.stars;
		ReturnToMap();
		player.Wait(.5);
		// The popup is expected just when the number of the last gift has risen since the visit
		// before.
		EXPECT_EQ(player.Sees("UIGiftBox(Clone)"), visit.gift > last);
		EXPECT_EQ(Hotel().StarClaimIndex, visit.gift);
		EXPECT_EQ(Hotel().StarStage, visit.stage);
		last = visit.gift;
		PopupManager::CloseAllPopups(); // it is the player's already
	}
	EXPECT_TRUE(player.Sees("doneStarRoot"));
	EXPECT_EQ(CurrencyManager::GetBoosterQuantity(BoostType::CardGenie), 20);
	StarGiftManager::AddStar(1);
	// With all gifts taken, a further star isn't counted.
	EXPECT_EQ(Hotel().StarGift, 30);
	Hotel().StarStage = 9; // a newer table had more
	ReturnToMap();
	EXPECT_TRUE(player.Sees("doneStarRoot"));
}

TEST_F(StarsTest, EveryGiftCanBeReached) {
	player.WaitForMap();
	for (auto& hotel : TableManager::Get().tableMap->datas) {
		SCOPED_TRACE(hotel.hotel_id);
		// The first gift is compared with this empty one, so numbers count up without a gap and
		// the first stage is 0 or 1.
		StarGiftData last{.stage = 0};
		for (auto& gift : StarGiftManager::GetGifts(hotel.hotel_id)) {
			EXPECT_EQ(gift.gift_id, last.gift_id + 1);
			EXPECT_GT(gift.require_star, last.require_star);
			EXPECT_TRUE(gift.stage == last.stage || gift.stage == last.stage + 1);
			last = gift;
		}
		// A level brings one star, so a last gift above the number of levels could never be had.
		EXPECT_LE(last.require_star, hotel.total_level);
	}
}

TEST_F(StarsTest, TheBarFollowsTheHotel) {
	player.WaitForMap(2, 5);
	DataManager::Get().GetDataHotel(1)->StarGift = 5;
	DataManager::Get().GetDataHotel(1)->StarClaimIndex = 1;
	DataManager::Get().GetDataHotel(2)->StarGift = 1;
	GamePlayManager::currentHotel = 2;
	// The star belongs to hotel 1, so hotel 2's bar must show its own count without waiting for a
	// flight.
	StarGiftManager::newStarIn = 1; // its last level led straight here
	ReturnToMap();
	EXPECT_EQ(player.Read("txtCurrentStars"), "1");
	player.Tap("boxBig");
	EXPECT_TRUE(player.Sees("UIRewardBubble(Clone)"));
	player.Wait(30);
	EXPECT_FALSE(player.Sees("UIHintText(Clone)")) << "the next level brings paint, which is reason enough to play";
	DataDecorate::isFull = true;
	player.WaitFor("UIHintText(Clone)", 30); // now and then it says how many are missing
	// This is shared by all tests, so it is put back.
	DataDecorate::isFull = false;
	GamePlayManager::currentHotel = 1;
	EventManager::Fire(OnMapChangeEvent{1, 1});
	EXPECT_EQ(player.Read("txtCurrentStars"), "5");
	// The bar fills towards the end of the stage, at 12 stars, and not towards the next gift.
	EXPECT_FLOAT_EQ(player.Find("imgProgress").Get<Image>()->fill, 5 / 12.f);
	tableStarGift->data.clear();
	EventManager::Fire(OnMapChangeEvent{1, 1});
	EXPECT_FALSE(player.Sees("txtCurrentStars"));
}
