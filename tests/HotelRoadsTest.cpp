/*
 * Plays hotel levels with scripted taps and waits, and checks what they leave behind: coins,
 * counters, hands, positions and the log. SetUp loads the scene and opens hotel 2, level 1. Open
 * sets a level up afresh, so tests change the level's data, the config or the patience after it,
 * and call it again for their next case. LetIn creates a guest with one given order, and Follow
 * taps place after place as soon as IsReady finds that a tap would do something. An error still in
 * the log at TearDown fails the test.
 */
#include "engine/Assets.h"
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "game/base/Dice.h"
#include "game/data/DataHotel.h"
#include "game/data/DataManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/ActiveChildByUpgrade.h"
#include "game/level/actors/ActiveItemByUpgrade.h"
#include "game/level/actors/BagOrderItem.h"
#include "game/level/actors/CustomerManager.h"
#include "game/level/actors/GamePlayConfig.h"
#include "game/level/actors/InteractItemCounter.h"
#include "game/level/actors/InteractItemManager.h"
#include "game/level/actors/InteractToFillUp.h"
#include "game/level/actors/MusicShowController.h"
#include "game/level/actors/PlayerController.h"
#include "game/level/actors/PositionChecker.h"
#include "game/level/actors/ReceptionistController.h"
#include "game/level/actors/ServeInTime.h"
#include "game/level/actors/ShelfController.h"
#include "game/ui/PopupManager.h"
#include "tests/HouseOfAll.h"
#include "tests/Houses.h"
#include "tests/LevelBot.h"

// Guests on all the roads that a hotel can have.
struct HotelRoadsTest : testing::Test {
	// Members are built in this order and destroyed in reverse: the house comes before the player,
	// and level is bound last, when both exist.
	HouseOfAll house;
	ScriptedPlayer player;
	GamePlayManager& level = *GamePlayManager::Instance();

	int brought = 0; // things that guests had with them
	void OnBrought(CustomerController& guest) { brought += guest.Brings() == "candy"; }

	void SetUp() override {
		// The event is static and keeps a pointer to this fixture, so TearDown has to remove the
		// handler before the fixture is destroyed.
		CustomerController::onBrought.Add<&HotelRoadsTest::OnBrought>(this);
		player.Wait(5); // the game begins with something of its own
		PopupManager::CloseAllPopups();
		level.RefreshLevel();
		Scenes::Load("GamePlay");
		player.Wait(.5);
		GamePlayManager::currentHotel = 2;
		GamePlayManager::currentLevel = 1;
		Log::ClearErrors();
		Open();
	}
	void TearDown() override {
		CustomerController::onBrought.Remove<&HotelRoadsTest::OnBrought>(this);
		// The message is built only if the expectation fails, so the first error is read only when
		// there is one.
		EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0];
	}

	void Open() {
		level.RefreshLevel();
		ASSERT_TRUE(level.SetUpLevel());
		level.currentLevelData.time_limit = 10000;
		GamePlayManager::inGame = true;
		player.Wait(.1); // the first hotel is gone, and teaches nothing any more
		GamePlayManager::onStartLevel();
		// The numbers are timeHappy, timeSad and timeAngry, so a guest waits 60 + 10 + 10 = 80
		// seconds before giving up. A test that wants less patience has to set it after Open,
		// which writes these values again.
		GamePlayDataManager::timeConfig.timeOrderRoom = GamePlayDataManager::timeConfig.timeOrderFood = {60, 10, 10};
	}
	// The order becomes the only entry of both lists, so an ordinary and a special guest alike get
	// it. The loop overwrites newest with every active guest it meets, and thus returns the last
	// one visited.
	CustomerController& LetIn(const Order& order, bool isSpecial = false) {
		level.currentLevelData.orders = level.currentLevelData.special_orders = {order};
		EXPECT_TRUE(CustomerManager::Instance()->CreateCus(isSpecial));
		CustomerController* newest = nullptr;
		CustomerManager::Instance()->object->EachBelow<CustomerController>([&](auto& guest) {
			if (guest.object->Active()) newest = &guest;
		});
		return *newest;
	}
	static PlayerController& Waiter() { return *PlayerController::Instance(); }
	static bool IsIdle(StaffController& who) {
		return who.status == CharacterStatus::Free && who.TappedPlaces().empty() && !who.IsRunning();
	}
	static bool AreIdle() { return IsIdle(Waiter()) && IsIdle(*ReceptionistController::Instance()); }

	// A tap there would do something now.
	bool IsReady(Object& thing) {
		// The steps build on one another, so their order matters: staff items set ready, a desk
		// replaces the result, ServeInTime can only take it back, and a room can only add to it.
		bool ready = false;
		thing.EachBelow<StaffItem>([&](auto& item) {
			auto* pieces = item.template Get<ActiveChildByUpgrade>();
			// With trades and an ActiveChildByUpgrade on the same object, a piece must be there as
			// well; if either is missing, ItemRequired decides alone.
			ready = ready || (item.ItemRequired() && (item.Trades().empty() || !pieces || pieces->HasPiece()));
		});
		auto& guests = *CustomerManager::Instance();
		if (auto* desk = thing.Get<InteractItemCounter>()) ready = guests.GetFirstCusOrderInDic(desk->nameCodeManagerCus);
		if (auto* served = thing.Get<ServeInTime>()) ready = ready && served->HasWhatItTakes();
		// A room also counts while it is selected, or while somebody waits in the Lounge line, who
		// gets a room without the desk, as in the last road below.
		if (auto* room = thing.Get<InteractToMove>())
			ready = ready || room->CheckRoomIsSelected() || guests.GetFirstCusOrderInDic("Lounge");
		return ready;
	}
	// A place that isn't ready within a minute ends Follow with a failure and leaves out the taps
	// after it, but the calling test goes on. Otherwise both staff come to rest first, so that
	// checks after Follow see finished work.
	void Follow(const std::vector<std::string>& taps) {
		for (auto& tap : taps) {
			SCOPED_TRACE(tap);
			bool ready = false; // else the place of this tap would be lost with the exception
			// 600 turns of .1 make the minute. The place is looked up anew in each turn, and the
			// wait also follows the turn that finds it ready, so a tap comes .1 later at the
			// earliest.
			for (int i = 0; i < 600 && !ready; ++i, player.Wait(.1)) ready = IsReady(player.Find(tap));
			ASSERT_TRUE(ready);
			player.Tap(tap);
			player.Wait(.1);
		}
		player.WaitUntil(AreIdle, 60);
	}
};

// Sends one guest down one road per row until it is gone. Gold is compared as a total and not as a
// difference, so Open has to set the counters back in each turn.
TEST_F(HotelRoadsTest, LeadEveryGuestOutAgain) {
	using Taps = std::vector<std::string>;
	constexpr int Room = 1 + 2, Gift = 10;
	struct {
		const char* what;
		// Numbers count by position within their group, and whatever is left out at the end is
		// zero or empty. In the toast road {0, 1} under dishes means no cake but a toast, and the
		// next {0, 1} no flower but a checkout.
		Order order; // camel, armchair, ghosts, lounge | room | helmet, towel, bag | go | dishes | flower, checkout | carpet
		Taps taps;
		int coins;
	} roads[] = {
		{"toast", {{}, {1}, {}, {1}, {0, 1}, {0, 1}},
			{"desk_in", "room_1", "bread", "oven", "room_1", "desk_out", "cupboard", "room_1"}, Room + Gift},
		{"feathers", {{}, {1}, {}, {1}, {}, {0, 1}}, {"desk_in", "room_2", "desk_out", "room_2", "dragon"}, Room},
		{"a helmet", {{}, {1}, {1, 0}, {1}, {}, {0, 1}}, {"desk_in", "room_1", "crate", "helmet_shelf", "armoury", "desk_out"},
			Room + Gift},
		{"a towel", {{}, {1}, {0, 1}, {1}, {}, {0, 1}}, {"desk_in", "room_1", "towels", "desk_out"}, Room + Gift},
		{"a bag", {{}, {1}, {0, 0, 1}, {1}, {}, {0, 1}}, {"desk_in", "room_1", "bag_shelf", "room_1", "desk_out"}, Room + Gift},
		{"a camel", {{1, 0}, {1}, {}, {1}, {}, {0, 1}}, {"arch", "desk_in", "room_1", "desk_out"}, Room + Gift},
		{"a carpet", {{}, {1}, {}, {1}, {}, {0, 1}, {1}}, {"desk_in", "room_1", "desk_out"}, Room},
		{"robots", {{}, {1}, {}, {1}, {}, {0, 1}}, {"robot_in", "room_1", "robot_out"}, Room},
		{"air", {{}, {1}, {}, {1}, {0, 0, 1}, {0, 1}}, {"desk_in", "room_1", "air_tank", "air_rack", "room_1", "desk_out"},
			Room + Gift},
		{"milk", {{}, {1}, {}, {1}, {0, 0, 0, 1}, {0, 1}}, {"desk_in", "room_1", "cow", "room_1", "desk_out"}, Room + Gift},
		{"pizza", {{}, {1}, {}, {1}, {0, 0, 0, 0, 1}, {0, 1}}, {"desk_in", "room_1", "printer", "tray", "room_1", "desk_out"},
			Room + Gift},
		{"a flower", {{}, {1}, {}, {1}, {}, {1, 1}}, {"desk_in", "room_1", "seeds", "pump", "flowers", "desk_out"}, Room + Gift},
		{"the desk's other end", {{}, {1}, {}, {1}, {}, {0, 1}}, {"desk_twin", "room_1", "desk_out"}, Room},
		{"a room from the lounge", {{0, 0, 0, 1}, {}, {}, {1}, {}, {0, 1}}, {"room_1", "desk_out"}, Room},
	};
	for (auto& [what, order, taps, coins] : roads) {
		SCOPED_TRACE(what);
		Open();
		CustomerController& guest = LetIn(order);
		// The candy is tied to the index of the room in the guest's list, or of the lounge for the
		// guest who asks for no room.
		auto key = std::ranges::find_if(guest.Orders(), [](auto& item) { return item == "room" || item == "lounge"; });
		guest.Bring(static_cast<int>(key - guest.Orders().begin()), "candy");
		brought = 0;
		Follow(taps);
		EXPECT_EQ(brought, 1);
		player.WaitUntil([&] { return !guest.object->Active(); }, 60);
		EXPECT_EQ(GamePlayManager::dataCount.gold, coins);
		EXPECT_EQ(GamePlayManager::dataCount.no_expire, 0);
		for (auto& hand : Waiter().listHand) EXPECT_FALSE(hand->Item());
	}
}

TEST_F(HotelRoadsTest, ACalmPlayerServesThemAllInOneLevel) {
	LevelBot bot(player);
	auto result = bot.Play(2, 3);
	EXPECT_TRUE(result.won);
	EXPECT_EQ(result.missed, 0);
}

TEST_F(HotelRoadsTest, SpecialGuestsHaveTheirSeats) {
	auto& seats = GamePlayConfig::Instance()->specialCusDataList;
	// The captain wants the armchair, a cake and a toast; a ghost wants just a cake. A dish pays
	// 10 here, which makes 20 for the captain and 20 for two ghosts.
	const Order captain{{0, 1}, {}, {}, {}, {1, 1}}, ghost{{0, 0, 1}, {}, {}, {}, {1, 0}};
	auto count = [] { return GamePlayManager::dataCount.num_cus; };

	CustomerController& alone = LetIn(captain, true);
	Follow({"cake", "armchair", "bread", "oven", "armchair"});
	player.Wait(20);
	EXPECT_TRUE(alone.object->Active()); // till the end
	EXPECT_EQ(alone.PositionId(), 24);
	EXPECT_EQ(GamePlayManager::dataCount.gold, 20);
	EXPECT_EQ(count(), 0); // nobody's guest

	Open();
	seats = {{.finishOrderGoToId = 1}};
	CustomerController& visitor = LetIn(captain, true);
	Follow({"cake", "armchair", "bread", "oven", "armchair"});
	player.WaitUntil([&] { return !visitor.object->Active(); });

	// Two count, and the others leave them their places.
	Open();
	seats = {{.startIndex = 30, .finishOrderGoToId = 40}, {.startIndex = 30, .finishOrderGoToId = 40}};
	level.currentLevelData.special_orders = {ghost, ghost};
	level.currentLevelData.orders = {{{}, {1}, {}, {1}, {}, {0, 1}}};
	level.currentLevelData.num_cus = 3;
	// Two of the three places in num_cus are kept for the special orders, so three calls of
	// InitCus let in only 3 - 2 = 1 ordinary guest. The ghosts raise the count to 3 once time goes
	// on.
	for (int i = 0; i < 3; ++i) level.InitCus();
	EXPECT_EQ(count(), 1);
	level.LetTimeGoOn(); // and they come
	player.WaitUntil([&] { return count() == 3; }, 60);
	Follow({"cake", "cake", "table_1", "table_2"});
	EXPECT_EQ(GamePlayManager::dataCount.gold, 20);
}

// The camel is shared: while one rider needs it, CreateCus refuses another, though guests on foot
// may still come.
TEST_F(HotelRoadsTest, RidersShareOneCamelAndTheLineForKeys) {
	const Order rider{{1, 0}, {1}, {}, {1}, {}, {0, 1}}, walker{{}, {1}, {}, {1}, {}, {0, 1}};
	CustomerController& first = LetIn(rider);
	level.currentLevelData.orders = {rider};
	EXPECT_FALSE(CustomerManager::Instance()->CreateCus()); // on what?
	LetIn(walker);
	LetIn(walker); // the line is full
	player.WaitUntil([&] { return IsReady(player.Find("arch")); });
	player.Tap("arch");
	player.WaitUntil([&] { return Waiter().status == CharacterStatus::Drive; });
	EXPECT_TRUE(Waiter().Vehicle());
	EXPECT_FALSE(first.Vehicle());
	player.Tap("cake");                                         // has to wait until he is back
	// Two walkers fill the line, so the rider is sent to position 14 first. The cake is still
	// missing at that moment, so the tap was kept and not carried out during the ride.
	player.WaitUntil([&] { return first.PositionId() == 14; }); // so does the guest, on the bench
	EXPECT_FALSE(Waiter().CheckHasItem("cake"));
	player.WaitUntil([] { return Waiter().CheckHasItem("cake"); });
	Follow({"desk_in", "room_1"});
	player.WaitUntil([&] { return first.status == CharacterStatus::CheckIn; });

	// Who waits in vain rides home.
	player.WaitUntil([&] { return !player.Sees("camel"); }, 30);
	// Leaves 1 + 1 + 1 = 3 seconds of patience. The camel had to be out of sight first, or LetIn
	// would fail for a second rider.
	GamePlayDataManager::timeConfig.timeOrderRoom = {1, 1, 1};
	CustomerController& second = LetIn(rider);
	player.WaitUntil([] { return GamePlayManager::dataCount.no_expire > 0; });
	EXPECT_TRUE(second.Vehicle());
	player.WaitUntil([&] { return !second.object->Active(); });
	EXPECT_FALSE(player.Sees("camel"));
}

TEST_F(HotelRoadsTest, TheAudienceWantsOneSongAfterTheOther) {
	level.currentLevelData.num_music_show = 2;
	// Open has fired this already, but before num_music_show was set, so it is fired once more
	// with the new number.
	GamePlayManager::onStartLevel();
	for (int song = 1; song <= 2; ++song) {
		Follow({"stage"});
		EXPECT_TRUE(player.Sees("objectActiveWhenShow"));
		EXPECT_EQ(GamePlayManager::dataCount.gold, 10 * song);
		player.Wait(18);
		EXPECT_FALSE(player.Sees("orderAuto"));
	}
	Follow({"stage"}); // the bouquet
	EXPECT_FALSE(player.Sees("objectActiveWhenShow"));
	player.Wait(60);
	EXPECT_FALSE(player.Sees("orderAuto"));
	player.Tap("stage"); // in vain
	player.Wait(.1);
	player.WaitUntil(AreIdle);
	EXPECT_EQ(ReceptionistController::Instance()->PositionId(), 21);

	Open();
	GamePlayDataManager::timeConfig.timeOrderFood = {1, 1, 1};
	level.currentLevelData.num_music_show = 1;
	GamePlayManager::onStartLevel();
	player.WaitUntil([] { return GamePlayManager::dataCount.no_expire == 1; });
	player.Wait(1);
	EXPECT_FALSE(player.Sees("orderAuto"));
	// A show that was missed is still owed: it isn't offered a second after it expired, but comes
	// up again later although num_music_show is 1.
	player.WaitFor("orderAuto");
}

TEST_F(HotelRoadsTest, RubbishBelongsIntoTheBin) {
	player.Find("room_2").Get<InteractToMove>()->ChangeStatus(ItemStatus::Dirty);
	Follow({"room_2"});
	Waiter().RemoveHand(HandType::Left);
	EXPECT_TRUE(Waiter().CheckHasItem("feathers"));
	EXPECT_EQ(GamePlayManager::dataCount.no_trash, 0);
	Follow({"dragon"});
	EXPECT_FALSE(Waiter().CheckHasItem("feathers"));
}

TEST_F(HotelRoadsTest, OneFilledShelfIsEnoughForAsManyAsItsUpgradeSays) {
	auto& shelf = *player.Find("helmet_shelf").Get<ActiveChildByUpgrade>();
	EXPECT_FALSE(shelf.HasPiece());
	Follow({"crate", "helmet_shelf"});
	// One filling gives two helmets at this upgrade. The && takes the second only if the first was
	// there, and the third try must fail.
	EXPECT_TRUE(shelf.TakePiece("helmet") && shelf.TakePiece("helmet"));
	EXPECT_FALSE(shelf.TakePiece("helmet"));
	Follow({"crate", "helmet_shelf", "crate", "helmet_shelf"}); // it is full already
	EXPECT_FALSE(Waiter().CheckHasItem(shelf.Get<InteractToFillUp>()->itemRequire));

	GamePlayManager::boostData.superMachines = true; // all at once, and no end of it
	Follow({"printer", "cow"});
	EXPECT_TRUE(player.Find("tray").Get<ActiveChildByUpgrade>()->IsFull());
	EXPECT_TRUE(player.Find("cow").Get<ActiveChildByUpgrade>()->IsFull());
}

// In the hotel the level counts that is played, in the town the next one.
TEST_F(HotelRoadsTest, ThingsAreSeenAsSoonAsTheirUpgradeIsThere) {
	// Puts a thing with this rule below the given place and reads its scale at once, where zero
	// means hidden. The rule's fields must be set before Adopt, or they would come too late for
	// that reading.
	auto isSeen = [](Object& place, bool inverted) {
		auto thing = std::make_unique<Object>("thing");
		auto* rule = thing->Add<ActiveItemByUpgrade>();
		rule->upgradeConfig = "tower";
		rule->invert = inverted;
		Object* shown = place.Adopt(std::move(thing));
		bool seen = shown->scale.x > 0;
		shown->Destroy();
		return seen;
	};
	// The tower is there from level 5 on. With 4 played and 4 won the hotel still lacks it, while
	// the town counts 4 + 1 = 5 and shows it. With 5 played and 3 won the town counts only 4, and
	// it is the other way round.
	struct {
		int played, won;
		bool inHotel, inTown;
	} cases[] = {{4, 4, false, true}, {5, 3, true, false}, {5, 4, true, true}};
	for (auto& [played, won, inHotel, inTown] : cases) {
		GamePlayManager::currentLevel = played;
		DataManager::Get().GetDataHotel(2)->SetLevel(won);
		for (bool inverted : {false, true}) {
			EXPECT_EQ(isSeen(player.Find("place"), inverted), inHotel != inverted);
			EXPECT_EQ(isSeen(World::Get().root, inverted), inTown != inverted);
		}
	}
}

// Does without Open, which would fire onStartLevel itself; here StartLevel begins the level, and
// the lessons with it.
TEST_F(HotelRoadsTest, ABoosterAndASpecialGuestAreTaught) {
	level.RefreshLevel();
	GamePlayManager::currentLevel = 2;
	ASSERT_TRUE(level.SetUpLevel());
	level.currentLevelData.special_orders = {{{0, 1}, {}, {}, {}, {1, 0}}};
	auto status = [&] { return player.Find("room_1").Get<InteractToMove>()->Status(); };
	level.StartLevel();
	player.WaitUntil([&] { return player.Sees("txtContent"); });
	EXPECT_EQ(status(), ItemStatus::Dirty);
	player.WaitUntil([&] { return player.FollowHand() || status() == ItemStatus::Free; });
	EXPECT_EQ(status(), ItemStatus::Free);
	player.WaitUntil(
		[&] {
			player.FollowHand();
			return GamePlayManager::dataCount.gold == 10;
		},
		60);
	EXPECT_EQ(GamePlayManager::dataCount.num_cus, 0);
	player.WaitFor("txtContent");
	player.TapAt({});
	player.WaitUntil([] { return GamePlayManager::dataCount.num_cus > 0; }); // now the others come
}

// A hotel that was downloaded may be wrong. Nobody is held up by it, and the log says why.
TEST_F(HotelRoadsTest, WhatIsMissingHoldsNobody) {
	using Config = GamePlayConfig;
	auto food = [](const std::string& name) -> FoodInfor& {
		return *const_cast<FoodInfor*>(Config::Instance()->GetFoodInforByNameCode(name));
	};
	struct {
		const char* what;
		std::function<void()> slip;
		Order order;
		std::vector<std::string> taps;
		bool isLogged;
	} slips[] = {
		{"no way to the armoury", [&] { food("helmet").listIdPostion = {99}; }, {{}, {1}, {1, 0}, {1}, {}, {0, 1}},
			{"desk_in", "room_1"}, true},
		{"no towels", [&] { food("towel").nameCode = "?"; }, {{}, {1}, {0, 1}, {1}, {}, {0, 1}},
			{"desk_in", "room_1", "desk_out"}, true},
		{"a cupboard in no place", [&] { player.Find("cupboard").GetBelow<PositionChecker>()->positionId = -1; },
			{{}, {1}, {}, {1}, {}, {0, 1}}, {"desk_in", "room_1", "cupboard", "desk_out"}, true},
		{"no place for bags",
			[&] {
				auto& shelf = *player.Find("bag_shelf").Get<ShelfController>();
				shelf.listItem.clear();
				shelf.Enabled();
			},
			{{}, {1}, {0, 0, 1}, {1}, {}, {0, 1}}, {"desk_in", "room_1", "desk_out"}, false},
		{"nowhere to ride", [&] { Config::Instance()->moverStartUpData.carStorageId = 99; }, {{1, 0}, {1}, {}, {1}, {}, {0, 1}},
			{"arch", "desk_in", "room_1", "desk_out"}, true},
		{"unknown feathers", [&] { food("feathers").nameCode = "?"; }, {{}, {1}, {}, {1}, {}, {0, 1}},
			{"desk_in", "room_2", "desk_out", "room_2"}, true},
	};
	for (auto& [what, slip, order, taps, isLogged] : slips) {
		SCOPED_TRACE(what);
		Open();
		// A slip comes after Open, so that it hits the hotel just set up, and before LetIn, so
		// that the guest meets it.
		slip();
		CustomerController& guest = LetIn(order);
		Follow(taps);
		player.WaitUntil([&] { return !guest.object->Active(); }, 60);
		EXPECT_TRUE(AreIdle());
		EXPECT_EQ(!Log::Errors().empty(), isLogged);
		// The expected errors are removed, or they would count for the next slip and in TearDown.
		Log::ClearErrors();
	}
}

// A damaged download gives way to the hotel that came with the game.
TEST_F(HotelRoadsTest, ADamagedDownloadClosesNoHotel) {
	GamePlayManager::currentHotel = 3;
	// Damage isn't only broken syntax: the second and fourth entries can be parsed, but hold
	// nothing to build a hotel from.
	const std::pair<const char*, const char*> downloads[] = {
		{"hotels/3/scene.json", "{ nonsense"},
		{"hotels/3/scene.json", R"({"children": []})"},
		{"hotels/3/parts/Room.json", "{ nonsense"},
		{"hotels/3/walk.json", "{}"},
	};
	for (auto& [path, content] : downloads) {
		SCOPED_TRACE(std::string(path) + " " + content);
		AssetFolder newer;
		newer.folder += "-newer";
		newer.Write({{path, content}});
		// What an earlier turn has read must go before Open, or the damaged file might not be read
		// at all.
		Templates::Forget();
		level.CleanEveryThing();
		Open();
		ASSERT_TRUE(CustomerManager::Instance() && CustomerManager::Instance()->CreateCus());
		player.WaitUntil([] { return CustomerManager::Instance()->GetFirstCusCheckIn("CheckIn"); });
		Log::ClearErrors();
	}
}

// Whatever somebody taps, in any hotel: a minute later the staff are free, and after some more everybody has gone who doesn't wait for a
// bag, or stay till the end.
TEST_F(HotelRoadsTest, WhoTapsEverythingGetsNobodyStuck) {
	auto any = [](size_t count) { return static_cast<size_t>(Dice::Between(0, static_cast<int>(count) - 1)); };
	for (auto& [hotel, last] : Houses()) {
		SCOPED_TRACE("hotel " + std::to_string(hotel));
		GamePlayManager::currentHotel = hotel;
		GamePlayManager::currentLevel = hotel == 2 ? 3 : last;
		Open();
		LevelData& data = level.currentLevelData;
		// A guest every 12 taps makes 600 / 12 = 50 in a run, far below 1000, so the number of
		// guests doesn't end it.
		data.num_cus = 1000;
		data.no_expire = data.no_banished = data.no_trash = 0;
		GamePlayDataManager::timeConfig.timeOrderRoom = GamePlayDataManager::timeConfig.timeOrderFood = {8, 4, 4};
		std::vector<InteractItemBase*> things;
		level.HotelObject()->EachBelow<InteractItemBase>([&](auto& thing) { things.push_back(&thing); });
		// The same seed for every hotel makes the choice of taps repeatable.
		Dice::Seed(7);
		for (int tap = 0; tap < 600; ++tap) {
			if (tap % 12 == 0) CustomerManager::Instance()->CreateCus();
			if (tap == 100 && GamePlayConfig::Instance()->HasSpecialCus()) CustomerManager::Instance()->CreateCus(true);
			things[any(things.size())]->Pressed({});
			if (tap % 97 == 0) GamePlayManager::onUsingGenie();
			if (tap == 300) GamePlayManager::onUsingRocket();
			// Switches at taps 0, 151, 302 and 453; after four switches the boost is again as it
			// was at the start.
			if (tap % 151 == 0) GamePlayManager::boostData.superMachines = !GamePlayManager::boostData.superMachines;
			if (tap % 71 == 0) Waiter().RemoveHand(tap % 2 ? HandType::Left : HandType::Right);
			level.PauseGame(false);
			level.UnPause();
			player.Wait(.4);
		}
		player.Wait(60);
		EXPECT_TRUE(AreIdle());
		player.Wait(180);
		CustomerManager::Instance()->object->EachBelow<CustomerController>([](auto& guest) {
			BagOrderItem* bag = guest.Room() ? guest.Room()->Bag() : nullptr;
			// Status None marks the special guests seated till the end; the others may stay only
			// while their room has an order for a bag.
			bool stays = guest.status == CharacterStatus::None || (bag && bag->HasOrder());
			if (guest.object->Active() && !stays)
				ADD_FAILURE() << "somebody stands at " << guest.PositionId() << ": " << ToName(guest.status);
		});
	}
}
