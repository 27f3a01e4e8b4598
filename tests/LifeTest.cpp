/*
 * Checks the life of objects and their components in a World: in which order the steps come, and
 * what destroying, switching off, moving and signalling do to them. Spies append each step to one
 * shared string, and Took hands it over and empties it, so an expectation sees just what came
 * since the last call. Family builds a parent and child outside the world; their steps begin once
 * the root adopts them.
 */
#include <gtest/gtest.h>
#include "engine/World.h"

// Writes down which steps it went through.
struct Spy : Component {
	static inline std::string steps;
	void Say(const char* what) { steps += object->name + "." + what + " "; }
	void Created() override { Say("created"); }
	void Enabled() override { Say("enabled"); }
	void Started() override { Say("start"); }
	void Frame(float) override { Say("frame"); }
	void Disabled() override { Say("disabled"); }
	void Destroyed() override { Say("destroyed"); }
};

struct LifeTest : testing::Test {
	World world;
	void SetUp() override {
		Spy::steps.clear();
		Log::ClearErrors();
	}
	std::string Took() { return std::exchange(Spy::steps, ""); }
	std::unique_ptr<Object> Family() {
		auto a = std::make_unique<Object>("a");
		a->Add<Spy>();
		a->NewChild("b")->Add<Spy>();
		return a;
	}
};

TEST_F(LifeTest, StepsInTheirOrder) {
	Object* a = world.root.Adopt(Family());
	EXPECT_EQ(Took(), "a.created b.created a.enabled b.enabled ");
	world.Step(.1);
	// Both start before either has its first frame.
	EXPECT_EQ(Took(), "a.start b.start a.frame b.frame ");
	a->SetActive(false);
	EXPECT_EQ(Took(), "a.disabled b.disabled ");
	// A step while switched off adds nothing, and the next activation doesn't create or start them
	// again.
	world.Step(.1);
	a->SetActive(true);
	EXPECT_EQ(Took(), "a.enabled b.enabled ");

	// A Ref tests false as soon as its target is destroyed, yet can still be followed until the
	// next step; after that it throws.
	Ref<Object> object = a;
	Ref<Spy> below = a->Find("b")->Get<Spy>();
	a->Destroy();
	EXPECT_FALSE(object);
	EXPECT_FALSE(below);
	EXPECT_EQ(below->object->name, "b"); // its memory lasts until the end of the frame
	EXPECT_EQ(Took(), "");
	world.Step(.1);
	EXPECT_EQ(Took(), "a.disabled b.disabled a.destroyed b.destroyed ");
	EXPECT_THROW(below->Say("x"), NoneError);
}

TEST_F(LifeTest, AnInactiveObjectWaitsForItsFirstActivation) {
	auto family = Family();
	family->SetActive(false);
	Object* a = world.root.Adopt(std::move(family));
	world.Step(.1);
	EXPECT_EQ(Took(), "");
	a->SetActive(true);
	EXPECT_EQ(Took(), "a.created b.created a.enabled b.enabled ");
}

TEST_F(LifeTest, ANewParentMaySwitchOnAndOff) {
	Object* off = world.root.NewChild("off");
	off->SetActive(false);
	Object* a = world.root.Adopt(Family());
	Took();
	a->SetParent(*off);
	EXPECT_EQ(Took(), "a.disabled b.disabled ");
	a->SetParent(world.root);
	EXPECT_EQ(Took(), "a.enabled b.enabled ");
	// Its own child as parent would close a ring.
	EXPECT_THROW(a->SetParent(*a->Find("b")), std::logic_error);
}

struct Destroyer : Component {
	Ref<Object> victim;
	void Enabled() override { victim->Destroy(); }
};
TEST_F(LifeTest, AStepMayDestroyOthersAndItself) {
	auto family = Family();
	auto killer = std::make_unique<Object>("killer");
	// The pointer stays good because only the ownership moves. The killer then becomes a child of
	// its victim, so it destroys itself too, before anything has started.
	killer->Add<Destroyer>()->victim = family.get();
	family->Adopt(std::move(killer));
	Object* a = world.root.Adopt(std::move(family));
	world.Step(.1);
	EXPECT_EQ(Took(), "a.created b.created a.enabled b.enabled a.disabled b.disabled a.destroyed b.destroyed ");
	EXPECT_TRUE(world.root.Children().empty());
	EXPECT_TRUE(Log::Errors().empty()) << a;
}

struct Listener : Component {
	int heard = 0;
	void Hear(int n) { heard += n; }
};
TEST_F(LifeTest, SignalsKnowTheirCallbacks) {
	Signal<int> signal;
	auto* one = world.root.NewChild("one")->Add<Listener>();
	auto* two = world.root.NewChild("two")->Add<Listener>();
	signal.Add<&Listener::Hear>(one);
	signal.Add<&Listener::Hear>(two);
	// Takes away the callback of one object; the same method on the other stays.
	signal.Remove<&Listener::Hear>(one);
	signal(1);
	EXPECT_EQ(one->heard, 0);
	EXPECT_EQ(two->heard, 1);
	two->object->Destroy();
	signal(1);
	EXPECT_EQ(two->heard, 2);             // destroyed in this frame: still hears
	EXPECT_EQ(two->Get<Listener>(), two); // and finds what it needs for that
	world.Step(.1);
	// The step has cleared two away, so its count can't be read here: the call only has to come
	// through.
	signal(1);
}
