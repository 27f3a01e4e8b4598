/*
 * Checks routines, tweens and delayed calls by stepping a world by hand and comparing what they
 * have done after each stretch of time. The routines of Runner write words into a shared log,
 * which the fixture empties at every look, so a check sees just the words added since the one
 * before.
 */
#include <gtest/gtest.h>
#include "engine/World.h"

struct Runner : Component {
	static inline std::string log;
	Routine Walk() {
		log += "0 ";
		co_await Seconds(0);
		log += "1 ";
		co_await Seconds(1);
		log += "2 ";
		int ticks = 3;
		// Until must keep the lambda whole across frames: the long string lives on the heap, and a
		// lost copy would show as empty. ticks is taken by reference and lives in the routine's
		// frame.
		auto enough = [&, keep = std::string("a text that is too long for its own place")] {
			return !keep.empty() && --ticks == 0;
		};
		co_await Until(enough);
		log += "3 ";
		co_await Inner();
		log += "4 ";
		co_await EndOfFrame();
		log += "5 ";
	}
	Routine Inner() {
		log += "in ";
		co_await NextFrame();
		log += "out ";
	}
	Routine Throws() {
		co_await NextFrame();
		Ref<Object> none;
		none->SetActive(true);
	}
	Routine Catches() {
		try {
			co_await Throws();
		} catch (const NoneError&) { log += "caught "; }
	}
	Routine SwitchesOff() {
		object->SetActive(false);
		log += "still ";
		co_await NextFrame();
		log += "never ";
	}
	Routine Dies() {
		// Its destructor shows when the frame of the routine is freed.
		struct Local {
			~Local() { log += "freed "; }
		} local;
		object->Destroy();
		log += "after ";
		co_await NextFrame();
		log += "never ";
	}
};

struct Time : testing::Test {
	World world;
	Runner* runner = world.root.NewChild("runner")->Add<Runner>();
	void SetUp() override {
		Runner::log.clear();
		Log::ClearErrors();
	}
	// Hides the class Log for plain calls only; before :: the compiler looks past functions, so
	// Log::Errors still works.
	std::string Log() { return std::exchange(Runner::log, ""); }
};

TEST_F(Time, ARoutineTakesItsSteps) {
	// Run goes to the first co_await at once, so "0 " is there before any step. Even Seconds(0)
	// waits for the next one.
	RoutineId id = runner->Run(runner->Walk());
	EXPECT_EQ(Log(), "0 ");
	world.Step(.1);
	EXPECT_EQ(Log(), "1 ");
	for (int i = 0; i < 4; ++i) world.Step(.25);
	EXPECT_EQ(Log(), "2 ");
	// The condition is first asked in the step after "2 ", so ticks goes 2, 1, 0 and the third
	// step passes. Inner then starts within that same step.
	for (int i = 0; i < 3; ++i) world.Step(.1);
	EXPECT_EQ(Log(), "3 in ");
	EXPECT_TRUE(world.routines.Running(id));
	world.Step(.1);
	EXPECT_EQ(Log(), "out 4 5 ");
	EXPECT_FALSE(world.routines.Running(id));
}

TEST_F(Time, ARoutineEndsWithItsOwner) {
	runner->Run(runner->Catches());
	world.Step(.1);
	EXPECT_EQ(Log(), "caught ");
	runner->Run(runner->Throws());
	world.Step(.1);
	// Without a routine that catches it, the exception ends in the log.
	EXPECT_EQ(Log::Errors().size(), 1u);
	runner->Run(runner->SwitchesOff());
	EXPECT_EQ(Log(), "still ");
	// On an inactive object Run starts nothing and returns 0. Switching it on again doesn't wake
	// the earlier routine either, or "never " would show up below.
	EXPECT_EQ(runner->Run(runner->SwitchesOff()), 0u);
	runner->object->SetActive(true);
	world.Step(.1);
	runner->Run(runner->Dies());
	world.Step(.1);
	EXPECT_EQ(Log(), "after freed ");
}

TEST_F(Time, ATweenFinishesSeveralStepsInALongFrame) {
	Object* o = world.root.NewChild("o");
	std::string log;
	Tween tween = Animate(o);
	tween.MoveTo(o, {100, 0}, .1f).With(Ease::Linear).Done([&] { log += "1 "; }).Wait(.05f).Done([&] { log += "2 "; });
	tween.MoveTo(o, {0, 0}, .1f).Done([&] { log += "3 ", tween.Kill(); }).Loop();
	// Half of .1 seconds, so 50. The next step of .25 covers the rest of the move, the wait and
	// the way back, with .05 to spare; Kill in the last Done keeps the loop from using that for a
	// new round.
	world.Step(.05);
	EXPECT_FLOAT_EQ(o->at.x, 50);
	world.Step(.25);
	EXPECT_EQ(log, "1 2 3 ");
	EXPECT_EQ(o->at.x, 0);
	EXPECT_FALSE(tween.Running());
	tween.Kill();
}

TEST_F(Time, ALoopWithoutLengthHoldsUpNoFrame) {
	Object* o = world.root.NewChild("o");
	for (float seconds : {0.f, -8.f}) Animate(o).TurnBy(o, 360, seconds).Loop();
	// Passes if Step returns at all: a round without length uses up no time.
	world.Step(.1);
}

TEST_F(Time, ADelayedCallOutlivesSwitchingOffButNotDestruction) {
	std::string log;
	Object* o = runner->object;
	Later(runner, 0, [&] { log += "on ", o->SetActive(true); });
	// Unlike a routine, the call still comes after its object is switched off.
	o->SetActive(false);
	EXPECT_EQ(log, "");
	world.Step(.1);
	EXPECT_EQ(log, "on ");
	Later(runner, 0, [&] { log += "never "; });
	o->Destroy();
	world.Step(.1);
	EXPECT_EQ(log, "on ");
}

TEST_F(Time, TweensObeyTheirClockAndTheirHandle) {
	int game = 0, real = 0, done = 0;
	world.timeScale = 0;
	Tween stopped = Animate(runner).Count(0, 10, 1, [&](int n) { game = n; }).Done([&] { ++done; });
	Animate(runner).Count(0, 10, 1, [&](int n) { real = n; }).With(Ease::Linear).Real();
	world.Step(.2);
	EXPECT_EQ(game, 0);
	EXPECT_EQ(real, 2);
	// Complete jumps to the end value and runs Done, even while the clock stands still.
	stopped.Complete();
	EXPECT_EQ(game, 10);
	EXPECT_EQ(done, 1);
	Animate(runner).Count(0, 10, 1, [&](int n) { real = n; }).Real().Group("counters");
	KillTweens("counters");
	world.Step(.2);
	EXPECT_EQ(real, 4); // only the first one moved on
}
