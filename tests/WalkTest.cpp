/*
 * Checks the search for ways on a small graph, then lets a waiter walk it in a world advanced by
 * hand. Places put in his queue come back through TakeTurn, whose test function sends him off with
 * MoveCharacter; the callback on arrival writes to a log. Tests compare that log, his position and
 * his figure after an exact stretch of time, so pace and step length are part of every expected
 * number.
 */
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "engine/ui/Screen.h"
#include "engine/ui/Text.h"
#include "game/Features.h"
#include "game/level/GamePlayManager.h"
#include "game/level/actors/PathController.h"
#include "game/level/actors/PlayerController.h"
#include "tests/AssetFolder.h"

// A square of 300 with a short cut that leads one way, and a place apart that nobody can leave.
//
//     4 --- 3
//     |   / |        2 → 4, by way of 5
//     1 --- 2   6 ←
constexpr auto Square = R"({
	"points": {"1": [0, 0], "2": [300, 0], "3": [300, 300], "4": [0, 300], "5": [150, 150], "6": [600, 0]},
	"bothWays": [[1, 2, 3, 4, 1]], "oneWay": [[2, 5, 4], [2, 6]]})";

TEST(WalkGraphTest, FindsTheShortestWay) {
	WalkGraph graph;
	FromJson(Square, graph);
	// A route names both its ends, so standing still is one point. It is empty if no way leads
	// there or a point is unknown. From 5 the only way on is to 4, hence the long way round to 2.
	struct {
		int from, to;
		std::vector<int> route;
	} cases[] = {{1, 1, {1}}, {1, 2, {1, 2}}, {2, 4, {2, 5, 4}},
		{4, 2, {4, 1, 2}}, // of two equally long ones the one over the lower number
		{1, 6, {1, 2, 6}}, {6, 1, {}}, {5, 2, {5, 4, 1, 2}}, {1, 7, {}}, {0, 1, {}}};
	for (auto& [from, to, route] : cases) EXPECT_EQ(graph.Route(from, to), route) << from << " to " << to;
	EXPECT_FLOAT_EQ(graph.Length({1, 2, 3}), 600);
	EXPECT_EQ(graph.Faults(), std::vector<std::string>{"no way leads on from point 6"});

	// The staff way is listed as 3, 6 but also leads from 6 to 3, and the move given for 6, 3 is
	// found for 3, 6 as well: neither depends on the order.
	graph.staffWays = {{3, 6}}; // a way back, but not for guests
	graph.moves = {{"Float", {{6, 3}}}};
	EXPECT_EQ(graph.Route(6, 3, CharType::MainChar), (std::vector{6, 3}));
	EXPECT_EQ(graph.Route(6, 3), std::vector<int>());
	EXPECT_EQ(graph.MoveBetween(3, 6), "Float");
	EXPECT_EQ(graph.MoveBetween(2, 3), "");
	EXPECT_EQ(graph.Faults(), std::vector<std::string>{"no way leads on from point 6"}); // for guests
	// This gives guests a way out of 6, so that complaint is gone and only the unknown point 9
	// remains.
	graph.bothWays.push_back({6, 1, 9});
	EXPECT_EQ(graph.Faults(), std::vector<std::string>{"a way leads over the missing point 9"});
}

// Hands each turn to a function the test can exchange. It must be set before a turn comes, since
// calling an empty one throws.
struct Helper : PlayerController {
	std::function<void(int)> turn;
	void TakeTurn(int positionId) override { turn(positionId); }
};

// The waiter on that square, 5 hundreds a second fast.
struct WalkTest : testing::Test {
	AssetFolder assets;
	World world;
	Object* hotel = nullptr;
	Helper* waiter = nullptr;
	std::string log;

	void SetUp() override {
		RegisterFeatures();
		world.root.Add<Screen>();
		assets.Write({{"test/square.json", Square}});
		auto scene = std::make_unique<Object>("hotel");
		// Positions are compared in the hotel's own units, so the 300s of the square hold in spite
		// of this scale.
		scene->scale = {.01f, .01f};
		scene->Add<PathController>()->file = "test/square.json";
		hotel = world.root.Adopt(std::move(scene));
		auto person = std::make_unique<Object>("waiter");
		person->Add<Skeleton>()->drawing = "waiter";
		waiter = person->Add<Helper>();
		hotel->Adopt(std::move(person));
		waiter->PlaceAt(1);
		waiter->turn = [this](int place) { Go(place); };
		// From here on only what the test itself causes counts in TearDown.
		Log::ClearErrors();
	}
	// The first error is read only if the check fails, so the list is not empty then.
	void TearDown() override { EXPECT_TRUE(Log::Errors().empty()) << Log::Errors()[0]; }

	void Go(int place) {
		waiter->MoveCharacter(place, [this, place] { log += std::to_string(place) + " "; });
	}
	// Nobody ever jumps, or stands while the legs run, or the other way round.
	void Pass(double seconds) {
		// Counts down in steps of .05. The limit is .01 and not 0, because rounding could leave a
		// tiny rest and cause one step too many.
		for (; seconds > .01; seconds -= .05) {
			Vec2 before = waiter->object->at;
			world.Step(.05);
			float way = Length(waiter->object->at - before);
			// 500 a second make 25 in a step; the .1 is for rounding. Round a corner the straight
			// distance is shorter, so the limit holds there too.
			EXPECT_LE(way, 25.1);
			// In the step in which he arrives he has moved but may no longer run, so his legs are
			// not checked then.
			if (way > 0 && waiter->IsRunning()) {
				EXPECT_EQ(waiter->Figure().animation, "Run");
				EXPECT_GT(waiter->Figure().speed, 0);
			}
			EXPECT_TRUE(waiter->IsRunning() || waiter->Figure().animation != "Run");
		}
	}
	void ExpectAt(float x, float y) {
		EXPECT_NEAR(waiter->object->at.x, x, .1);
		EXPECT_NEAR(waiter->object->at.y, y, .1);
	}
};

TEST_F(WalkTest, WalksAlongItsWayAtItsPace) {
	Go(3);
	EXPECT_TRUE(waiter->Figure().mirrored);
	// .9 s are 450: 300 to the corner and 150 up. The next .25 s bring him to 275, and the last
	// .05 s complete the 600 and call the callback.
	Pass(.9);
	ExpectAt(300, 150);
	Pass(.25);
	ExpectAt(300, 275);
	EXPECT_EQ(log, "");
	Pass(.05);
	EXPECT_EQ(log, "3 ");
	EXPECT_EQ(waiter->PositionId(), 3);
	// No time passes here: being there already, he calls the callback at once.
	Go(3); // is there already
	EXPECT_EQ(log, "3 3 ");
	Go(4);
	EXPECT_FALSE(waiter->Figure().mirrored);
}

TEST_F(WalkTest, ANewWalkBeginsWhereTheOldOneEnds) {
	Go(3);
	Pass(.4);
	// He is at 200, 0. Back over 1 it is 200 + 300 = 500, ahead over 2 and 5 about 524, so he
	// turns round in the middle of the way.
	Go(4); // nearer if he turns round
	EXPECT_FALSE(waiter->Figure().mirrored);
	Pass(.2);
	ExpectAt(100, 0);
	Go(2);
	Pass(.4);
	ExpectAt(300, 0);
	Go(6);
	Pass(.2);
	Go(1); // the way is for one direction only, yet he may change his mind on it
	Pass(.8);
	ExpectAt(0, 0);
	// The walks to 3, 4 and 6 were replaced before they ended, and their callbacks are dropped.
	EXPECT_EQ(log, "2 1 ");
}

TEST_F(WalkTest, WaitsWhileTheLevelStandsStill) {
	Go(2);
	Pass(.2);
	GamePlayManager::onGamePause();
	// An order given during the pause is kept but not begun. Afterwards it starts from 100, 0 and
	// takes 400, thus .8 s, and the replaced walk to 2 isn't logged.
	Go(4);
	Pass(1);
	ExpectAt(100, 0);
	EXPECT_EQ(waiter->Figure().speed, 0);
	GamePlayManager::onUnPause();
	Pass(.8);
	EXPECT_EQ(log, "4 ");
}

TEST_F(WalkTest, ServesTheTappedPlacesInTheirOrder) {
	// Joins the numbers shown at a place; each is the position of one visit in the waiter's queue.
	auto numbersAt = [&](Object* place) {
		std::string numbers;
		for (auto& sign : place->Find("checkerIcons")->Children())
			if (sign->Active()) numbers += sign->GetBelow<Text>()->text;
		return numbers;
	};
	Object* at2 = Templates::Open("prefabs/level/Place", *hotel, R"({"id": 2})");
	Object* at4 = Templates::Open("prefabs/level/Place", *hotel, R"({"id": 4})");
	for (int place : {2, 4, 2}) waiter->CachePositon(place);
	Pass(.05);
	EXPECT_TRUE(waiter->IsRunning());
	// Place 2 is first and third in the queue, place 4 second. Once he has been at 2, the
	// remaining visits move up, so 4 shows 1 and 2 shows 2.
	EXPECT_EQ(numbersAt(at2) + " " + numbersAt(at4), "13 2");
	Pass(.8);
	EXPECT_EQ(numbersAt(at2) + " " + numbersAt(at4), "2 1");
	// Only the number goes; the walk already begun is finished, so the log still has the 4.
	waiter->RemoveCachePositionWithId(4); // he is on his way there
	Pass(.25);
	EXPECT_EQ(numbersAt(at2) + " " + numbersAt(at4), "1 ");
	Pass(3);
	EXPECT_EQ(log, "2 4 2 ");
	EXPECT_EQ(numbersAt(at2) + " " + numbersAt(at4), " ");
}

TEST_F(WalkTest, IsNeverStuck) {
	struct {
		const char* what;
		std::function<void(int)> turn;
		// How many entries the log of errors gets: a fault is caught and noted once, and the queue
		// goes on.
		size_t errors;
	} cases[] = {
		{"nothing to do there", [](int) {}, 0},
		{"a fault on his turn", [](int) { throw std::runtime_error("x"); }, 1},
		{"a fault on arrival", [this](int place) { waiter->MoveCharacter(place, [] { throw std::runtime_error("x"); }); }, 1},
		{"no such place", [this](int) { waiter->MoveCharacter(9); }, 1},
		{"work that takes no time", [this](int place) { waiter->MoveCharacter(place, [this] { waiter->DoingInTime(0); }); }, 0},
		{"he can't even go there", [this](int) { waiter->HandleDontHaveItem(); }, 0},
		{"he can't", [this](int place) { waiter->MoveCharacter(place, [this] { waiter->HandleDontHaveItem(); }); }, 0},
	};
	for (auto& [what, turn, errors] : cases) {
		waiter->PlaceAt(1);
		// Place 2 plays the case and place 4 is an ordinary walk. A log of exactly 4 proves that
		// the queue got past the trouble.
		waiter->turn = [&](int place) { place == 2 ? turn(place) : Go(place); };
		waiter->CachePositon(2);
		waiter->CachePositon(4);
		Pass(3.5);
		EXPECT_EQ(std::exchange(log, ""), "4 ") << what;
		EXPECT_EQ(waiter->status, CharacterStatus::Free) << what;
		EXPECT_EQ(Log::Errors().size(), errors) << what;
		// Otherwise the next case would count these errors too, and TearDown would fail.
		Log::ClearErrors();
	}
}

TEST_F(WalkTest, StaysAtWorkUntilItIsDone) {
	// This turn is logged when it begins, not on arrival, so a walk cancelled later still appears.
	waiter->turn = [this](int place) {
		log += std::to_string(place) + " ";
		waiter->MoveCharacter(place, [this] { waiter->DoingInTime(2); });
	};
	waiter->CachePositon(2);
	waiter->CachePositon(4);
	Pass(3);
	// He arrives after about .6 s, so the 2 s of work are over by now, yet he stays at it until
	// BecomeFree.
	EXPECT_EQ(waiter->Figure().animation, "Job");
	// Empties the queue, so 4 isn't visited later, but doesn't break off the work.
	waiter->CancelMoves();
	EXPECT_EQ(waiter->status, CharacterStatus::Working);
	waiter->BecomeFree();
	Pass(1);
	EXPECT_EQ(log, "2 ");
	waiter->CachePositon(4);
	Pass(.3);
	// During a walk the same call stops him where he is and makes him free.
	waiter->CancelMoves();
	Pass(1);
	EXPECT_EQ(waiter->status, CharacterStatus::Free);
	EXPECT_NE(waiter->object->at.y, 300);
	EXPECT_EQ(log, "2 4 ");
}

TEST_F(WalkTest, NothingOfALevelGoesOnInTheNextOne) {
	waiter->CachePositon(3);
	waiter->CachePositon(4);
	Pass(.3);
	// Switching the hotel off and on stands for the change of level; both the walk and the queue
	// are lost.
	for (bool on : {false, true}) hotel->SetActive(on);
	Pass(2);
	EXPECT_EQ(log, "");
	// Six steps have passed, but the first only takes the place from the queue: 5 × 25 = 125.
	ExpectAt(125, 0);
	waiter->CachePositon(1);
	Pass(1);
	EXPECT_EQ(log, "1 ");
	waiter->PlayAnimWin([this] { log += "won "; });
	// Switched off before the animation ends, so its callback must not come.
	hotel->SetActive(false);
	Pass(3);
	EXPECT_EQ(log, "1 ");
}
