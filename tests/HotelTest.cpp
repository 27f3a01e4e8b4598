#include <gtest/gtest.h>
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"
#include "tests/ScriptedPlayer.h"

// The first hotel with one guest, played.
struct HotelTest : testing::Test {
	ScriptedPlayer player;
	GamePlayManager& level = *GamePlayManager::Instance();

	void Open(int number) {
		GamePlayManager::currentHotel = 1;
		GamePlayManager::currentLevel = number;
		ASSERT_TRUE(level.SetUpLevel());
		GamePlayManager::inGame = true;
	}
	void LetIn(const Order& order) {
		level.currentLevelData.orders = {order};
		CustomerManager::Instance()->CreateCus({});
	}
	ItemStatus StatusOf(const std::string& room) { return player.Find(room).Get<InteractToMove>()->Status(); }
	void WaitForStatus(const std::string& room, ItemStatus status) {
		player.WaitUntil([&] { return StatusOf(room) == status; }, 40);
	}
	void WaitForGuest(const std::string& line) {
		player.WaitUntil([&] { return CustomerManager::Instance()->GetFirstCusOrderInDic(line); });
	}
	static PlayerController& Waiter() { return *PlayerController::Instance(); }
	void WaitForWaiter() {
		player.Wait(.1);
		player.WaitUntil([] { return Waiter().status == CharacterStatus::Free && Waiter().TappedPlaces().empty(); });
	}
};

TEST_F(HotelTest, AGuestIsServedFromItsKeyUntilItsRoomIsClean) {
	Open(1);
	LetIn({{1, 0}, {1}, {1, 0}, {1}});
	WaitForGuest("CheckIn");
	player.Tap("room_1"); // nobody has asked yet
	EXPECT_EQ(StatusOf("room_1"), ItemStatus::Free);
	player.Tap("desk_in");
	player.WaitFor("room_1/enable");
	player.Tap("room_1");
	EXPECT_EQ(StatusOf("room_1"), ItemStatus::CheckIn);
	EXPECT_FALSE(player.Sees("enable"));

	WaitForStatus("room_1", ItemStatus::Order);
	player.Tap("coffee_machine");
	player.Tap("room_1");
	WaitForStatus("room_1", ItemStatus::CheckIn);
	EXPECT_FALSE(Waiter().CheckHasItem("coffee"));

	WaitForStatus("room_1", ItemStatus::Dirty);
	WaitForGuest("CheckOut");
	player.Tap("desk_out");
	player.Tap("broom_cupboard");
	player.Tap("room_1");
	WaitForStatus("room_1", ItemStatus::Free);
	WaitForWaiter();
	EXPECT_FALSE(Waiter().CheckHasItem("broom"));
	EXPECT_EQ(GamePlayManager::dataCount.gold, 10 + 5 + 8 + 15);
	EXPECT_EQ(GamePlayManager::dataCount.match_keys, 1);
	EXPECT_EQ(GamePlayManager::dataCount.num_cus_checkout, 1);
}
