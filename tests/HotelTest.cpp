/*
 * Plays single levels, nearly all in hotel 1, by tapping places and waiting for what the rooms,
 * the guests and the staff show. Open sets up a level and LetIn adds a guest with a given order;
 * the WaitFor helpers then let time pass until a room, a line or the waiter has come far enough
 * for the next tap. Open doesn't clear away what was played before, so a test that plays a second
 * level calls RefreshLevel first.
 */
#include <gtest/gtest.h>
#include "engine/Scenes.h"
#include "engine/ui/Image.h"
#include "engine/ui/Screen.h"
#include "game/data/DataCurrency.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/InteractToMove.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ShowFoodTimer.h"
#include "game/ui/PopupManager.h"
#include "tests/Houses.h"
#include "tests/ScriptedPlayer.h"

// The first hotel with one guest, played.
struct HotelTest : testing::Test {
	ScriptedPlayer player;
	GamePlayManager& level = *GamePlayManager::Instance();

	void SetUp() override {
		player.Wait(5); // the game begins with something of its own
		PopupManager::CloseAllPopups();
		level.RefreshLevel();
		Scenes::Load("GamePlay");
		player.Wait(.5);
		Log::ClearErrors();
	}
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void Open(int number, int hotel = 1) {
		GamePlayManager::currentHotel = hotel;
		GamePlayManager::currentLevel = number;
		ASSERT_TRUE(level.SetUpLevel());
		GamePlayManager::inGame = true;
	}
	void LetIn(const Order& order) {
		level.currentLevelData.orders = {order};
		CustomerManager::Instance()->CreateCus();
	}
	ItemStatus StatusOf(const std::string& room) { return player.Find(room).Get<InteractToMove>()->Status(); }
	void WaitForStatus(const std::string& room, ItemStatus status) {
		player.WaitUntil([&] { return StatusOf(room) == status; }, 40);
	}
	void WaitForGuest(const std::string& line) {
		player.WaitUntil([&] { return CustomerManager::Instance()->GetFirstCusOrderInDic(line); });
	}
	// The order of steps is fixed: the desk needs somebody in the CheckIn line, and the room can
	// be given only once its enable mark shows.
	void GiveRoom(const std::string& room) {
		WaitForGuest("CheckIn");
		player.Tap("desk_in");
		player.WaitFor(room + "/enable");
		player.Tap(room);
	}
	static PlayerController& Waiter() { return *PlayerController::Instance(); }
	void WaitForWaiter() {
		// A tap needs a moment to reach the waiter; without this pause he could still look free
		// and the wait would end before he starts.
		player.Wait(.1);
		player.WaitUntil([] { return Waiter().status == CharacterStatus::Free && Waiter().TappedPlaces().empty(); });
	}
};

// Follows one room through its whole round: Free, CheckIn, Order, back to CheckIn once the coffee
// is there, Dirty when the guest goes to check out, and Free again after cleaning.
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
	// The parts add up to 38, so a payment left out or made twice shows in the total.
	EXPECT_EQ(GamePlayManager::dataCount.gold, 10 + 5 + 8 + 15);
	EXPECT_EQ(GamePlayManager::dataCount.match_keys, 1);
	EXPECT_EQ(GamePlayManager::dataCount.num_cus_checkout, 1);
	EXPECT_EQ(
		GamePlayManager::dataCount.dishes, (std::map<std::string, int>{{"room_single", 1}, {"coffee", 1}, {"checkout", 1}}));
	EXPECT_EQ(GamePlayManager::dataCount.cleanRooms, 1);
}

// A tap on the occupied room is kept for the cleaning only if the broom was tapped before it. So
// broom and then room ends in Free, whether tapped before or after the coffee is served, while the
// room alone, or the room before the broom, leaves it Dirty.
TEST_F(HotelTest, TheWaiterDoesWhatIsTappedAhead) {
	constexpr auto Broom = "broom_cupboard";
	struct {
		bool isServed;                  // the taps come then, or before
		std::vector<std::string> after; // the tap that serves the guest
		ItemStatus room;                // in the end
	} cases[] = {{false, {Broom, "room_1"}, ItemStatus::Free}, {false, {"room_1"}, ItemStatus::Dirty},
		{false, {"room_1", Broom}, ItemStatus::Dirty}, {true, {Broom, "room_1"}, ItemStatus::Free},
		{true, {"room_1"}, ItemStatus::Dirty}};
	for (auto& c : cases) {
		level.RefreshLevel();
		Open(1);
		LetIn({{1, 0}, {1}, {1, 0}, {1}});
		GiveRoom("room_1");
		WaitForStatus("room_1", ItemStatus::Order);
		player.Tap("coffee_machine");
		player.Tap("room_1");
		if (c.isServed) WaitForStatus("room_1", ItemStatus::CheckIn);
		for (auto& place : c.after) player.Tap(place);
		WaitForStatus("room_1", ItemStatus::Dirty);
		WaitForWaiter();
		// The pointer difference is the index of the case, from 0 to 4, and names the one that
		// failed.
		EXPECT_EQ(StatusOf("room_1"), c.room) << &c - cases;
		EXPECT_FALSE(Waiter().bubble->object->Active()) << &c - cases; // impatient taps send him nowhere
	}
}

TEST_F(HotelTest, AGuestInBedStirsWhenItsRoomIsTapped) {
	Open(1);
	LetIn({{1, 0}, {1}, {1, 0}, {1}});
	GiveRoom("room_1");
	player.WaitFor("room_1/guest", 20);
	player.Tap("room_1");
	// Long enough for the stirring to begin and too short for it to end, so scale.y is caught away
	// from its resting value of 1.
	player.Wait(.1);
	EXPECT_NE(player.Find("room_1/guest").scale.y, 1);
	EXPECT_TRUE(Waiter().TappedPlaces().empty());
}

TEST_F(HotelTest, EverythingCanBeTapped) {
	for (auto& [hotel, last] : Houses()) {
		Open(last, hotel);
		player.Wait(.1);
		Screen& screen = Screen::Get();
		// Places must be laid out before their middles are measured, and Open alone doesn't see to
		// that.
		screen.LayoutNow();
		level.HotelObject()->EachBelow<InteractItemBase>([&](auto& item) {
			Vec2 middle = Screen::MiddleOf(*item.object);
			EXPECT_TRUE(screen.Reaches(*item.object, middle))
				<< item.object->Path() << " lies behind " << screen.At(middle)->Path();
		});
	}
}

TEST_F(HotelTest, ATapOnWhoeverWaitsCallsTheReceptionist) {
	Open(1);
	LetIn({{1, 0}, {1}, {1, 0}, {1}});
	WaitForGuest("CheckIn");
	auto guest = CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn");
	// Aims .6 beyond the guest's own point in y, and turns world units into screen points at 100
	// each: a guest at (1, 2) is tapped at (100, 260).
	player.TapAt((guest->object->WorldAt() + Vec2{0, .6f}) * 100);
	player.WaitFor("room_1/enable");
}

TEST_F(HotelTest, WhoWaitsLosesPatience) {
	Open(1);
	DataManager::Get().currency.SetLevelMap(1, 20); // smiles count
	auto& patience = GamePlayDataManager::timeConfig.timeOrderRoom;
	patience = {.timeHappy = 10, .timeSad = 6, .timeAngry = 4};
	LetIn({{1, 0}, {1}, {}, {1}});
	WaitForGuest("CheckIn");
	auto& guest = *CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn");
	// Waits add up from call to call. Happy lasts 10 seconds, so 9.5 is still happy and 10.5 is
	// sad; sad ends at 10 + 6 = 16, so 16.5 is angry. The 30 seconds of the pause don't count.
	auto expect = [&](double seconds, BubbleStatus mood, bool smiles) {
		player.Wait(seconds);
		EXPECT_EQ(guest.bubble->Mood(), mood);
		EXPECT_EQ(guest.cusSmile, smiles);
	};
	expect(9.5, BubbleStatus::Happy, true);
	level.PauseGame(false);
	expect(30, BubbleStatus::Happy, true);
	level.UnPause();
	expect(1, BubbleStatus::Sad, false);
	expect(6, BubbleStatus::Angry, false);

	// The rocket gives back the full patience and the smile, so the count starts again from zero.
	GamePlayManager::onUsingRocket();
	player.WaitUntil([] { return !GamePlayManager::isRocketActive; });
	expect(9.5, BubbleStatus::Happy, true);
	expect(1, BubbleStatus::Sad, false);

	// Now 9.5 + 1 + 9 = 19.5 of the 10 + 6 + 4 = 20 seconds are used up, and one more second is
	// too much.
	player.Wait(9);
	EXPECT_TRUE(guest.ReadyToSelect());
	player.Wait(1);
	EXPECT_FALSE(guest.ReadyToSelect());
	EXPECT_EQ(GamePlayManager::dataCount.no_banished, 1);
	EXPECT_EQ(GamePlayManager::dataCount.no_expire, 1);
	player.WaitUntil([&] { return !guest.object->Active(); }); // it left
}

TEST_F(HotelTest, StaffSayWhatIsMissing) {
	Open(1);
	// An inactive bubble counts as no thought, whatever picture it still holds.
	auto thought = [&](StaffController& who) { return who.bubble->object->Active() ? who.bubble->imgFood->sprite : ""; };
	auto& receptionist = *ReceptionistController::Instance();

	LetIn({{1, 0}, {1}, {1, 0}, {1}});
	GiveRoom("room_1");
	WaitForStatus("room_1", ItemStatus::Order);
	player.Tap("room_1");
	player.WaitUntil([&] { return thought(Waiter()) == "coffee"; });
	WaitForWaiter();
	EXPECT_EQ(thought(Waiter()), "");
	EXPECT_EQ(StatusOf("room_1"), ItemStatus::Order);

	// He has two hands, so the third broom finds no room.
	for (int i = 0; i < 3; ++i) player.Tap("broom_cupboard");
	player.WaitUntil([&] { return thought(Waiter()) == "icon-hand-full"; });

	for (auto room : {"room_1", "room_2"}) player.Find(room).Get<InteractToMove>()->ChangeStatus(ItemStatus::Dirty);
	LetIn({{0, 1}, {1}, {}, {1}});
	WaitForGuest("CheckIn");
	player.Tap("desk_in");
	player.WaitUntil([&] { return thought(receptionist) == "room-full"; }); // the locked rooms don't count
	// The waiter still holds a broom, so this tap cleans the room; the guest at the desk then gets
	// it offered without another tap there.
	player.Tap("room_2");
	player.WaitFor("room_2/enable", 30); // it is offered as soon as it is clean
}

TEST_F(HotelTest, NothingOfALevelIsLeftInTheNextOne) {
	Open(1);
	player.Tap("broom_cupboard");
	player.Tap("coffee_machine");
	player.Find("room_2").Get<InteractToMove>()->ChangeStatus(ItemStatus::Dirty);
	player.WaitFor("coffee_machine/timer");
	EXPECT_TRUE(Waiter().CheckHasItem("broom"));
	level.RefreshLevel();
	Open(3);
	// Coffee takes 4 seconds, so a machine still running from the level before would have finished
	// and handed it over by now.
	player.Wait(6);
	EXPECT_FALSE(player.Sees("coffee_machine/timer"));
	EXPECT_FALSE(player.Sees("works"));
	EXPECT_FALSE(Waiter().CheckHasItem("broom") || Waiter().CheckHasItem("coffee"));
	EXPECT_EQ(StatusOf("room_2"), ItemStatus::Free);
	EXPECT_TRUE(player.Find("room_3").Get<InteractToMove>()->IsOpen());
}

TEST_F(HotelTest, NobodyCleansOnceTheLevelIsDecided) {
	Open(1);
	player.Find("room_1").Get<InteractToMove>()->ChangeStatus(ItemStatus::Dirty);
	player.Tap("broom_cupboard");
	player.Tap("room_1");
	player.WaitFor("cleaningFx");
	level.HandleGameLose();
	// No time passes after the loss, so the effect has to stop within HandleGameLose itself.
	EXPECT_FALSE(player.Sees("cleaningFx"));
}

TEST_F(HotelTest, BoostersShortenWork) {
	Open(1);
	auto dirty = [&] { player.Find("room_1").Get<InteractToMove>()->ChangeStatus(ItemStatus::Dirty); };
	struct {
		bool machines;
		float coffee, cleaning;
	} cases[] = {{false, 4, 2}, {true, 0, 1}};
	for (auto& [machines, coffee, cleaning] : cases) {
		GamePlayManager::boostData.superMachines = machines;
		EXPECT_EQ(ShowFoodTimer::GetTimePlay("coffee_machine"), coffee);
		EXPECT_EQ(ShowFoodTimer::GetTimePlay("room_1", true), cleaning);
	}
	// The boost is static and would otherwise also speed up the machine below.
	GamePlayManager::boostData.superMachines = false;

	// It begins while he works: the machine is done when the level goes on.
	player.Tap("coffee_machine");
	player.WaitFor("coffee_machine/timer");
	level.PauseGame(false);
	// Ten seconds are more than the 4 that coffee needs, yet the pause holds it back. With the
	// boost it needs 0, so it is in his hand right after UnPause, without any wait.
	player.Wait(10);
	EXPECT_FALSE(Waiter().CheckHasItem("coffee"));
	GamePlayManager::boostData.superMachines = true;
	level.UnPause();
	EXPECT_TRUE(Waiter().CheckHasItem("coffee"));

	// The genie cleans a room that he is cleaning already.
	dirty();
	player.Tap("broom_cupboard");
	player.Tap("room_1");
	player.WaitFor("room_1/timer");
	// The genie takes the work out of the waiter's hands: at once the room must be free, the timer
	// gone and he ready for something else.
	GamePlayManager::onUsingGenie();
	EXPECT_EQ(StatusOf("room_1"), ItemStatus::Free);
	EXPECT_EQ(Waiter().status, CharacterStatus::Free);
	EXPECT_FALSE(player.Sees("room_1/timer"));
}
