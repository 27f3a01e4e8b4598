/*
 * Records in one string what the components of loaded scenes go through, and compares it frame by
 * frame. This pins down the order in which an old scene ends and a new one begins, and what
 * becomes of loads that wait, fail or are given up.
 */
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "engine/World.h"
#include "tests/AssetFolder.h"

static std::string steps;

struct Actor : Component {
	bool keep = false;
	// Lets the template's short form "Actor": true set keep, which is how the manager in Home gets
	// it.
	FIELDS_OF(Component, keep)
	void Say(const char* what) { steps += object->name + "." + what + " "; }
	void Created() override {
		Say("created");
		// Keeping happens on creation, so the object is out of the scene's reach long before that
		// scene ends.
		if (keep) Scenes::Keep(*object);
	}
	void Enabled() override { Say("enabled"); }
	void Started() override { Say("start"); }
	void Disabled() override { Say("disabled"); }
	void Destroyed() override { Say("destroyed"); }
};
static void OnLoaded(const std::string& name) { steps += "loaded:" + name + " "; }

struct ScenesTest : testing::Test {
	World world;
	AssetFolder assets;
	void SetUp() override {
		Templates::Know<Actor>();
		assets.Write(
			{{"scenes/Home.json",
				 R"({"children": [{"children": [{"name": "manager", "Actor": true}]}, {"name": "guest", "Actor": {}}]})"},
				{"scenes/Shore.json", R"({"children": [{"name": "boat", "Actor": {}}]})"}});
		Scenes::Loaded().Add<&OnLoaded>();
		Log::ClearErrors();
	}
	// Empties the record first, so it returns the steps of this one frame.
	std::string Frame() {
		steps.clear();
		world.Step(.02);
		return steps;
	}
};

TEST_F(ScenesTest, TheOldOneEndsBeforeTheNewOneBegins) {
	auto home = Scenes::Load("Home");
	// The first frame only prepares, up to .9. The second one creates everything, then enables,
	// then tells the listeners, and only then starts.
	EXPECT_EQ(Frame(), "");
	EXPECT_EQ(home->progress, .9f);
	EXPECT_FALSE(home->done);
	EXPECT_EQ(Frame(), "manager.created guest.created manager.enabled guest.enabled loaded:Home manager.start guest.start ");
	EXPECT_TRUE(home->done);

	auto shore = Scenes::Load("Shore");
	shore->allowActivation = false;
	// However many frames pass, a load that may not activate waits at .9 and leaves the old scene
	// alone.
	for (int i = 0; i < 5; ++i) EXPECT_EQ(Frame(), "");
	EXPECT_EQ(shore->progress, .9f);
	EXPECT_EQ(Scenes::ActiveName(), "Home");
	shore->allowActivation = true;
	// The manager is missing from this list: it was kept, and it isn't among the children of Shore
	// either.
	EXPECT_EQ(Frame(), "guest.disabled guest.destroyed boat.created boat.enabled loaded:Shore boat.start ");
	EXPECT_EQ(Scenes::ActiveName(), "Shore");
	EXPECT_TRUE(world.root.Find("manager")->Live());
	EXPECT_EQ(Scenes::Active().Children().size(), 1u);
}

TEST_F(ScenesTest, LoadsMayOverlapFailAndBeCalledOff) {
	auto held = Scenes::Load("Shore"), missing = Scenes::Load("Nowhere"), home = Scenes::Load("Home");
	held->allowActivation = false;
	// Home gets through although an earlier load is held back and another one fails.
	for (int i = 0; i < 5; ++i) Frame();
	EXPECT_TRUE(home->done);
	EXPECT_TRUE(missing->failed);
	EXPECT_EQ(Log::Errors().size(), 1u);
	std::weak_ptr<SceneLoad> watch = held;
	// The test held the last lasting handle. Without it the waiting load is dropped in the next
	// frame, and Home stays active.
	held.reset();
	Frame();
	EXPECT_TRUE(watch.expired());
	EXPECT_EQ(Scenes::ActiveName(), "Home");
}
