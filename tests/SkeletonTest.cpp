/*
 * Checks where bones end up, when callbacks come and how a follower hangs on a hand, using a
 * three-bone rig written as JSON before each test. SetUp writes the rig before the skeleton is
 * given its name, and Pass then moves the world on in small steps. The last test leaves that rig
 * aside and asks a guest for the animations and bones the game uses.
 */
#include "engine/Skeleton.h"
#include "engine/BoneFollower.h"
#include "engine/World.h"
#include "engine/ui/Screen.h"
#include "tests/AssetFolder.h"

// A puppet with one arm that hangs down from its shoulder, at 10, 100, and a hand 20 below that.
struct Puppet : testing::Test {
	AssetFolder assets;
	World world;
	Skeleton* puppet = nullptr;

	void SetUp() override {
		assets.Write({{"people/puppet.json", R"({
			"bones": [{"name": "body"}, {"name": "arm", "parent": "body", "x": 10, "y": -100}, {"name": "hand", "parent": "arm", "x": 10, "y": -80}],
			"animations": {
				"Rest": {"length": 1},
				"Raise": {"length": 2, "bones": {"arm": {"angle": "0@0 -90@2"}, "body": {"x": "5"}}},
				"Hold": {"length": 1, "bones": {"arm": {"angle": "180"}}}
			}})"}});
		Log::ClearErrors();
		world.root.Add<Screen>();
		puppet = world.root.NewChild("puppet")->Add<Skeleton>();
		puppet->rig = "puppet";
		puppet->Loop("Rest");
		world.Step(.25);
	}
	void Pass(double seconds) {
		// An eighth of a second is exact in binary, so Pass(.875) is seven steps and the checks at
		// the very end of an animation don't hang on rounding.
		for (; seconds > 0; seconds -= .125) world.Step(.125);
	}
	void ExpectHandAt(float x, float y) {
		Vec2 hand = puppet->PlaceOf("hand");
		EXPECT_NEAR(hand.x, x, .01);
		EXPECT_NEAR(hand.y, y, .01);
	}
};

TEST_F(Puppet, AHigherTrackWinsOnTheBonesItNames) {
	ExpectHandAt(10, 80);
	puppet->Once("Raise");
	Pass(2);
	// Raise moves the body by 5 and turns the hanging arm level: 10 + 5 + 20 = 35, at the
	// shoulder's height of 100.
	ExpectHandAt(35, 100);
	puppet->Loop("Hold", 1);
	Pass(1);
	ExpectHandAt(15, 120); // the body is still where track 0 has it
	puppet->Stop(1);
	Pass(1);
	ExpectHandAt(35, 100);
	puppet->Loop("Hold", 2);
	// Restart also ends what plays on track 2, or Hold would keep the hand at 15, 120.
	puppet->Restart();
	Pass(2);
	ExpectHandAt(35, 100);
}

TEST_F(Puppet, SaysWhenAnAnimationHasPlayed) {
	int done = 0;
	auto count = [&] { ++done; };
	puppet->Once("Raise", count);
	Pass(1);
	puppet->Once("Raise"); // goes on
	Pass(.875);
	EXPECT_EQ(done, 0);
	Pass(.125);
	EXPECT_EQ(done, 1);

	puppet->Once("Hold", count);
	puppet->speed = .25f;
	// At a quarter of the speed Hold's one second takes four, so 3.875 is just short of its end.
	Pass(3.875);
	EXPECT_EQ(done, 1);
	Pass(3);
	EXPECT_EQ(done, 2);

	puppet->speed = 0;
	puppet->Once("Rest", count);
	Pass(9);
	EXPECT_EQ(done, 2);

	EXPECT_TRUE(Log::Errors().empty());
	puppet->Once("Fly", count);
	// An unknown name still calls back, but at the next step and not within Once, and even while
	// speed is 0.
	EXPECT_EQ(done, 2);
	Pass(.125);
	EXPECT_EQ(done, 3);
	EXPECT_EQ(puppet->Length("Fly"), 0);
	ASSERT_EQ(Log::Errors().size(), 1u);
	EXPECT_NE(Log::Errors()[0].find("Fly"), std::string::npos);
}

TEST_F(Puppet, WhatAMirroredHandHoldsIsNotMirrored) {
	Object* dish = puppet->object->NewChild("holder")->NewChild("dish");
	auto* follower = dish->Add<BoneFollower>();
	follower->bone = "hand";
	follower->offset = {3, 4};
	puppet->object->at = {1000, 0};
	for (bool mirrored : {false, true}) {
		puppet->mirrored = mirrored;
		world.root.Get<Screen>()->LayoutNow();
		// Mirrored, the hand is at 1000 - 10, yet the offset still adds 3: that makes 993 and not
		// 987.
		EXPECT_EQ(dish->WorldAt(), (Vec2{mirrored ? 993.f : 1013.f, 84}));
		EXPECT_GT(dish->ToWorld().a, 0);
	}
}

TEST_F(Puppet, PeopleKnowAllTheGameAsksOfThem) {
	auto* person = world.root.NewChild("guest")->Add<Skeleton>();
	for (auto name : {"Idle", "Walk", "Wait", "Boil", "Angry", "Happy", "Face_smile", "Talk", "Run", "Job", "Fail", "Win", "Lose",
			 "Hand_left_middle", "Hand_right_middle"})
		EXPECT_GT(person->Length(name), 0) << name;
	for (auto bone : {"dish-l", "dish-r", "head"}) person->PlaceOf(bone);
	EXPECT_TRUE(Log::Errors().empty());
}
