/*
 * Exercises the user interface from templates to touch: which object a finger reaches, how layouts
 * and texts are placed, and how buttons, lists and input fields react. Tests mostly open a page
 * from JSON, find its objects by name and send presses, moves and keys through Input to the one
 * Screen on the world's root. Positions are in world units, of which one is 100 of the units used
 * for sizes in templates, with the origin in the middle. Layout is brought up to date before a
 * position is read, and time passes only where a test steps the world itself.
 */
#include "engine/ui/Screen.h"
#include <random>
#include "engine/App.h"
#include "engine/Painter.h"
#include "engine/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FullScreen.h"
#include "engine/ui/Group.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Mask.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/TouchBlocker.h"
#include "tests/AssetFolder.h"
#include "tests/TemporaryFolder.h"

struct ScreenTest : testing::Test {
	World world;
	Screen& screen = *world.root.Add<Screen>();
	AssetFolder assets;
	void SetUp() override { Log::ClearErrors(); }
	// Every test here also fails if anything was logged as an error, for example by a template
	// with a wrong field.
	void TearDown() override { EXPECT_EQ(Log::Errors(), std::vector<std::string>()); }

	// The counter is static and goes on over all tests, so no path is used twice with different
	// contents. A broken template throws, because the callers use the page at once.
	Object& Open(const std::string& json) {
		static int count = 0;
		std::string path = "prefabs/screen" + std::to_string(++count);
		assets.Write({{path + ".json", json}});
		Object* opened = Templates::Open(path, world.root);
		if (!opened) throw std::runtime_error("broken template");
		return *opened;
	}
	// Lays out first, since a change made just before would otherwise leave the old position. The
	// name has to exist in the world, and the first object found by it is taken.
	Vec2 Middle(const std::string& name) {
		screen.LayoutNow();
		return Screen::MiddleOf(*world.root.Find(name));
	}
	// Press and release follow without a step in between, so no time passes during a tap.
	void Tap(const std::string& name) {
		Input::Press(Middle(name));
		Input::Release(Middle(name));
	}
	std::string TopmostAt(const std::string& name) {
		Object* found = screen.At(Middle(name));
		return found ? found->name : "nothing";
	}
	// Counts the taps on each of these buttons.
	std::map<std::string, int> taps;
	// The name is copied into the listener because the loop variable ends with its round. A button
	// that wasn't tapped gets no entry, so comparing the whole map also shows that no other one
	// fired.
	void Count(std::initializer_list<const char*> names) {
		for (std::string name : names) world.root.Find(name)->Get<Button>()->OnTap([this, name] { ++taps[name]; });
	}
};

// ---- one order for drawing and touch

struct Painted {
	Object* object;
	Matrix toPixels;
};
static std::vector<Painted> painted;
// Draws nothing, but notes that it was its turn and with which matrix. The order of the list is
// the order of drawing.
struct Patch : Graphic {
	void Paint(Painter&, const Matrix& toPixels, float) override { painted.push_back({object, toPixels}); }
};

// Builds a random tree and compares two independent answers: the last object drawn over a pixel,
// and the one that the screen finds there. If the two orders drift apart, the player taps
// something other than what he sees.
TEST_F(ScreenTest, AFingerReachesWhatWasDrawnLast) {
	// A fixed seed gives the same tree in each run, so a failure can be repeated. Taking the
	// remainder instead of a standard distribution keeps the numbers equal between libraries.
	std::mt19937 random(12);
	auto upTo = [&](int most) { return static_cast<int>(random() % (most + 1)); };
	std::vector<Object*> all{&world.root};
	for (int i = 0; i < 300; ++i) {
		// Any earlier object may be the parent, the root included, so the tree becomes both wide
		// and deep.
		Object* object = all[random() % all.size()]->NewChild(std::to_string(i));
		all.push_back(object);
		object->at = {upTo(8) - 4.f, upTo(4) - 2.f};
		object->size = {upTo(20) / 4.f, upTo(20) / 4.f};
		object->angle = static_cast<float>(upTo(3) * 30);
		// One in twenty is squeezed to no width, and as many are inactive. Neither may catch a
		// finger.
		object->scale.x = upTo(19) ? .9f : 0;
		object->SetActive(upTo(19));
		object->Add<Patch>();
		if (!upTo(9)) object->Add<Mask>();
		if (!upTo(9)) object->Add<Group>(), object->alpha = .5f;
		// One in five gets a canvas of its own, with one of three layers and an order from -2 to
		// 2, which may lift it out of the order of the tree.
		if (!upTo(4)) {
			auto* canvas = object->Add<Canvas>();
			canvas->layer = static_cast<Layer>(upTo(2));
			canvas->order = upTo(4) - 2;
		}
	}
	TemporaryFolder device;
	// Set before the app opens, so that it uses a temporary folder and not the data of whoever
	// runs the tests.
	setenv("XDG_DATA_HOME", device.path.c_str(), 1);
	App::Open({.folder = "screen-test", .window = false});
	// The list is shared by the tests in this program, so what an earlier picture left has to go.
	painted.clear();
	EXPECT_TRUE(App::Picture(testing::TempDir() + "order.png"));
	// With too few patches the comparison below would prove little.
	ASSERT_GT(painted.size(), 50u);
	// Takes the point back into the object's own coordinates, so turned and scaled objects need no
	// special case. The left and lower edges belong to the object, the right and upper ones don't.
	auto holds = [](const Object& object, const Matrix& toThere, Vec2 there) {
		Vec2 place = toThere.Inverse() * there - object.Corner();
		return place.x >= 0 && place.y >= 0 && place.x < object.size.x && place.y < object.size.y;
	};
	// Looks at the masks of the parents up to the root, not at the object's own, which cuts only
	// what is below it.
	auto cutOff = [&](const Object& object, Vec2 place) {
		for (Object* around = object.Parent(); around; around = around->Parent())
			if (around->Get<Mask>() && !holds(*around, around->ToWorld(), place)) return true;
		return false;
	};
	int hits = 0;
	for (int i = 0; i < 500; ++i) {
		Vec2 pixel{static_cast<float>(upTo(1919)), static_cast<float>(upTo(1079))};
		Object* last = nullptr;
		// Goes through the whole list without stopping, so what remains is the last one drawn, or
		// null where there is nothing.
		for (auto& [object, toPixels] : painted)
			if (holds(*object, toPixels, pixel) && !cutOff(*object, Screen::FromPixels(pixel))) last = object;
		EXPECT_EQ(screen.At(Screen::FromPixels(pixel)), last);
		hits += last != nullptr;
	}
	// Makes sure that the points didn't mostly fall beside everything, where null equals null.
	EXPECT_GT(hits, 100);
	App::Close();
}

TEST_F(ScreenTest, WhatIsWhollyHiddenIsNotDrawn) {
	Object& page = Open(R"({"FullScreen": {}, "children": [
		{"name": "behind"}, {"name": "curtain", "TouchBlocker": {"hidesAll": true}}, {"name": "before"}]})");
	// Added by hand, since Patch isn't made known to the templates.
	for (auto name : {"behind", "before"}) page.Find(name)->Add<Patch>();
	Object& curtain = *page.Find("curtain");
	TemporaryFolder device;
	setenv("XDG_DATA_HOME", device.path.c_str(), 1);
	App::Open({.folder = "screen-test", .window = false});
	for (float alpha : {1.f, .5f}) {
		curtain.alpha = alpha;
		painted.clear();
		App::Picture(testing::TempDir() + "hidden.png");
		// An opaque curtain spares the drawing of what lies behind it. At half alpha that shows
		// through, so both patches have to be drawn.
		EXPECT_EQ(painted.size(), alpha < 1 ? 2u : 1u);
		EXPECT_EQ(painted.back().object->name, "before");
	}
	App::Close();
}

TEST_F(ScreenTest, WhatLiesInTheWayOfAFinger) {
	// What is transparent still stops a finger, but what is inactive, without size, a plain label
	// or cut off by a mask doesn't. The round area shows the difference of shapes: the target's
	// middle is 240 away in both directions, inside the square's 250, but about 339 from the
	// centre and so outside the circle.
	struct {
		const char *above, *found;
	} cases[] = {
		{R"({"name": "above", "width": 500, "height": 500, "Image": {"colour": "#FFFFFF"}})", "above"},
		{R"({"name": "above", "width": 500, "height": 500, "Image": {"colour": "#FFFFFF00"}})", "above"},
		{R"({"name": "above", "width": 500, "height": 500, "alpha": 0, "Image": {"colour": "#FFFFFF"}})", "above"},
		{R"({"name": "above", "width": 500, "height": 500, "scale": 0, "Image": {"colour": "#FFFFFF"}})", "target"},
		{R"({"name": "above", "width": 500, "height": 500, "active": false, "Image": {"colour": "#FFFFFF"}})", "target"},
		{R"({"touchable": false, "children": [{"width": 500, "height": 500, "Image": {"colour": "#FFFFFF"}}]})", "target"},
		{R"({"width": 500, "height": 500, "Text": "a label"})", "target"},
		{R"({"name": "above", "x": 900, "width": 1, "height": 1, "TouchBlocker": {}})", "above"},
		{R"({"name": "above", "x": 240, "y": 240, "width": 500, "height": 500, "TouchArea": {}})", "above"},
		{R"({"name": "above", "x": 240, "y": 240, "width": 500, "height": 500, "TouchArea": {"round": true}})", "target"},
		{R"({"x": 900, "width": 500, "height": 500, "Mask": {}, "children": [{"x": -900, "width": 500, "height": 500, "TouchArea": {}}]})",
			"target"},
		{R"({"width": 500, "height": 500, "Canvas": {"order": -1}, "Image": {"colour": "#FFFFFF"}})", "target"},
	};
	for (auto& [above, found] : cases) {
		// The target comes first and is therefore drawn below its sibling, unless a canvas with a
		// lower order turns this around.
		Object& page = Open(
			std::string(R"({"FullScreen": {}, "children": [{"name": "target", "width": 100, "height": 100, "TouchArea": {}}, )") +
			above + "]}");
		EXPECT_EQ(TopmostAt("target"), found) << above;
		// Otherwise the next round would find this page's target by the same name.
		page.Destroy();
	}
}

// ---- layout

TEST_F(ScreenTest, RowsColumnsAndGridsPlaceTheirChildren) {
	// In the first case 40 + 10 + 60 = 110 of 400 are used, which leaves 145 on the left. In the
	// third, 400 - 40 - 2 * 10 = 340 are left to grow, shared 1 to 3 as 85 and 255. An inactive
	// child takes neither room nor gap, and the last row of a grid is centred if it isn't full and
	// no side is asked for.
	struct {
		const char *component, *children,
			*places; // x, y of the lower left corner and the size of each child, in a page of 400 × 300
	} cases[] = {
		{R"("Row": {"gap": 10})", R"({"width": 40, "height": 20}, {"width": 60, "height": 20})", "145 140 40 20, 195 140 60 20"},
		{R"("Row": {"gap": 10, "padding": [5, 8], "align": "Left", "vertical": "Top"})",
			R"({"width": 40, "height": 20}, {"active": false, "width": 9, "height": 9}, {"width": 60, "height": 20, "pivot": [0, 1]})",
			"5 272 40 20, 55 272 60 20"},
		{R"("Row": {"gap": 10})",
			R"({"width": 40, "height": 20}, {"grow": 1, "height": 20}, {"grow": 3, "top": 5, "bottom": 15})",
			"0 140 40 20, 50 140 85 20, 145 15 255 280"},
		{R"("Column": {"gap": 10, "vertical": "Top", "align": "Right"})",
			R"({"width": 40, "height": 20}, {"left": 30, "right": 10, "height": 50})", "360 280 40 20, 30 220 360 50"},
		{R"("Column": {"gap": 10})",
			R"({"Row": {"gap": 5, "padding": 3}, "children": [{"width": 10, "height": 20}, {"width": 10, "height": 30}]}, {"width": 2, "height": 2})",
			"184 138 31 36, 199 126 2 2"},
		{R"("Grid": {"columns": 2, "gap": 10, "align": "Left"})",
			R"({"width": 40, "height": 20}, {"width": 40, "height": 20}, {"width": 20, "height": 20})",
			"0 280 40 20, 50 280 40 20, 10 250 20 20"},
		{R"("Grid": {"gap": [20, 10]})",
			R"({"width": 180, "height": 20}, {"width": 180, "height": 20}, {"width": 180, "height": 20})",
			"10 280 180 20, 210 280 180 20, 110 250 180 20"},
	};
	for (auto& [component, children, places] : cases) {
		Object& page = Open(
			std::string(R"({"width": 400, "height": 300, "pivot": 0, )") + component + R"(, "children": [)" + children + "]}");
		for (int round = 0; round < 2; ++round) { // the second one finds what the first one left
			screen.LayoutNow();
			std::string found;
			for (auto& child : page.Children()) {
				if (!child->Active()) continue;
				Vec2 corner = child->Local() * child->Corner(), size = child->Size();
				// Adding .01 before rounding down keeps a 144.9999 from becoming 144. A true half
				// is cut, as in the nested row, which starts at 184.5.
				for (float number : {corner.x, corner.y, size.x, size.y})
					found += std::to_string(static_cast<int>(std::floor(number + .01f))) + " ";
				// The space after the last number becomes a comma, and the final ", " is cut off
				// for the comparison.
				found.back() = ',';
				found += ' ';
			}
			EXPECT_EQ(found.substr(0, found.size() - 2), places) << component;
		}
		page.Destroy();
	}
}

TEST_F(ScreenTest, TextsBreakBetweenWordsAndShrinkIntoTheirBox) {
	// Breaking goes by measured width: "12 12" doesn't fit where "11 11" does. A word wider than
	// the line is split between letters, and never inside one, even if it takes two bytes like
	// "ä". A last word gets company from the line before, but not across a line break in the text.
	struct {
		const char *text, *widest; // a line as wide as this one fits
		std::vector<std::string_view> lines;
	} cases[] = {
		{"one two three", "one two", {"one two", "three"}},
		{"one two three", "one two thre", {"one two", "three"}},
		{"one two three", "one two three", {"one two three"}},
		{"one\ntwo three\n", "one two three", {"one", "two three", ""}},
		{"one two three four", "one two three", {"one two", "three four"}}, // nobody stands alone
		{"one two three\nfour", "one two three", {"one two three", "four"}},
		{"", "one", {""}},
		{"a grandfather", "grand", {"a", "grand", "fathe", "r"}},
		{"ääääü", "ää", {"ää", "ää", "ü"}},
		{"12 12", "11 11", {"12", "12"}},
	};
	for (auto& [text, widest, lines] : cases) {
		Paragraph paragraph;
		paragraph.SetText(text);
		std::vector<std::string_view> found;
		for (auto& line : paragraph.Break(Painter::TextWidth(widest, 1))) found.push_back(line.text);
		EXPECT_EQ(found, lines) << text;
	}

	// Opens a page with just this text and gives the size it's really drawn with after the layout.
	auto shown = [&](const std::string& json) {
		Object& page = Open(json);
		screen.LayoutNow();
		float size = page.Get<Text>()->ShownSize();
		page.Destroy();
		return size;
	};
	EXPECT_EQ(shown(R"({"width": 800, "height": 10, "Text": {"text": "Good morning", "size": 50}})"), 50);
	// Too narrow for 50, so the text shrinks, but no further than needed: it fits at this size,
	// and one more would be too wide.
	float half = shown(R"({"width": 150, "height": 60, "Text": {"text": "Good morning", "size": 50}})");
	EXPECT_GT(half, 24);
	EXPECT_LE(Painter::TextWidth("Good morning", half), 150.5f);
	EXPECT_GT(Painter::TextWidth("Good morning", half + 1), 150);
	// Shrinking ends at 24. After that the text sticks out of its box.
	EXPECT_EQ(shown(R"({"width": 20, "height": 60, "Text": {"text": "Good morning", "size": 50}})"), 24);
	EXPECT_EQ(shown(R"({"width": 20, "height": 60, "Text": {"text": "Good morning", "size": 50, "fit": false}})"), 50);
	// Two lines at size 50 need 2 * 60 = 120 of height, which fits into 130 but not into 90.
	// Without wrapping, as in the first case, the height doesn't matter.
	EXPECT_EQ(shown(R"({"width": 180, "height": 130, "Text": {"text": "Good morning", "size": 50, "wrap": true}})"), 50);
	EXPECT_LT(shown(R"({"width": 180, "height": 90, "Text": {"text": "Good morning", "size": 50, "wrap": true}})"), 50);
}

TEST_F(ScreenTest, ATextInAColumnIsAsHighAsItsLines) {
	Object& page = Open(R"({"width": 300, "Column": {"padding": 20}, "children": [
		{"name": "text", "left": 10, "right": 10, "Text": {"text": "once upon a time there was a hotel", "size": 40, "wrap": true}}]})");
	screen.LayoutNow();
	// Twice the padding of 20, and three lines of 1.2 * 40 = 48 each.
	EXPECT_NEAR(page.Size().y, 40 + 3 * 48, .1);
	// A changed text alone has to be enough for the column to shrink with the next layout.
	page.Find("text")->Get<Text>()->text = "once";
	screen.LayoutNow();
	EXPECT_NEAR(page.Size().y, 40 + 48, .1);
}

// ---- buttons

static const char* TwoButtons = R"({"FullScreen": {}, "children": [
	{"name": "left", "x": -300, "width": 200, "height": 100, "Button": {}, "Image": {"colour": "#FFFFFF"}, "children": [
		{"name": "icon", "x": 60, "width": 50, "height": 50, "Image": {"colour": "#FF0000"}}]},
	{"name": "right", "x": 300, "width": 200, "height": 100, "Button": {}, "TouchArea": {}}]})";

TEST_F(ScreenTest, AButtonFiresWhenReleasedWhereItWasPressed) {
	Object& page = Open(TwoButtons);
	Count({"left", "right"});
	Tap("left");
	// The icon has no button itself, so the press goes up to the one around it.
	Tap("icon");
	EXPECT_EQ(taps, (std::map<std::string, int>{{"left", 2}}));

	// Neither a press that leaves its button nor one that begins on empty ground and ends on a
	// button may count.
	Input::Press(Middle("left"));
	Input::Release(Middle("right"));
	Input::Press({0, 3});
	Input::Release(Middle("right"));
	// This shuts out fingers only: Tap called from code still works.
	page.Find("right")->Get<Button>()->usable = false;
	Tap("right");
	EXPECT_EQ(taps["left"], 2);
	EXPECT_EQ(taps["right"], 0);
	page.Find("right")->Get<Button>()->Tap(); // from code
	EXPECT_EQ(taps["right"], 1);

	Input::Press(Middle("left"));
	// The button goes away while it's held, so the release has nothing left to fire.
	page.Find("left")->SetActive(false);
	Input::Release(Middle("left"));
	EXPECT_EQ(taps["left"], 2);
}

TEST_F(ScreenTest, ASecondTapDoesNotMeetWhatHasTakenTheButtonsPlace) {
	Object& page = Open(R"({"FullScreen": {}, "children": [
		{"name": "below", "width": 400, "height": 200, "Button": {}, "TouchArea": {}},
		{"name": "beside", "x": 120, "width": 100, "height": 100, "Button": {}, "TouchArea": {}},
		{"name": "above", "width": 100, "height": 100, "Button": {}, "TouchArea": {}}]})");
	Count({"above", "below", "beside"});
	Object& above = *page.Find("above");
	// While this is true, a tap on above takes it away and uncovers below at the same place.
	bool leaves = true;
	above.Get<Button>()->OnTap([&] { above.SetActive(!leaves); });
	auto tapAfter = [&](double seconds, Vec2 at) {
		// Steps until the time has passed. The .001 less keeps rounding errors from adding another
		// step.
		for (double end = world.realTime + seconds - .001; world.realTime < end;) world.Step(.1);
		Input::Press(at);
		Input::Release(at);
	};
	tapAfter(1, {});
	// These come .1 and .4 seconds after the tap that removed above. They would hit below, which
	// the player hasn't had time to see, so they are dropped.
	for (double seconds : {.1, .3}) tapAfter(seconds, {.1f, 0}); // impatient
	EXPECT_EQ(taps, (std::map<std::string, int>{{"above", 1}}));
	// It's now .6 seconds since that tap, but only .2 since the last dropped one: dropped taps
	// don't start the wait again.
	tapAfter(.2, {});
	EXPECT_EQ(taps["below"], 1) << "but he isn't kept waiting";

	above.SetActive(true);
	tapAfter(.1, {});
	EXPECT_EQ(taps["above"], 1) << "it came while he tapped";

	leaves = false;
	// With above staying in place, quick taps count, even when they change between two buttons: .4
	// lies on above, .8 on beside.
	tapAfter(1, {.4f, 0});
	tapAfter(.1, {.8f, 0});
	tapAfter(.1, {.4f, 0});
	EXPECT_EQ(taps["above"], 3) << "both were there before";
	EXPECT_EQ(taps["beside"], 1);
}

TEST_F(ScreenTest, AButtonMayEndInItsOwnListener) {
	Object& page = Open(TwoButtons);
	auto* button = page.Find("left")->Get<Button>();
	std::string heard;
	// A hundred letters don't fit into the string itself, so they lie in memory of their own. If
	// destroying the page also freed the running listener, reading them afterwards would fail.
	button->OnTap([&, big = std::string(100, 'x')] {
		page.Destroy();
		heard += "first " + std::to_string(big.size());
	});
	button->OnTap([&] { heard += " second"; });
	Tap("left");
	// The second listener is still called, although the first one has destroyed the button.
	EXPECT_EQ(heard, "first 100 second");
	world.Step(.02);
	// After the next step nothing is left where the button was, 3 units to the left.
	EXPECT_EQ(screen.At({-3, 0}), nullptr);
}

// Notes presses like a button does, and tells a release on the object from one elsewhere.
struct TouchEar : Component, PressListener {
	std::string heard;
	void Pressed(Vec2) override { heard += "pressed "; }
	void Released(Vec2, bool inside) override { heard += inside ? "released " : "left "; }
};

TEST_F(ScreenTest, AllComponentsOfAnObjectHearOnePress) {
	Object& page = Open(TwoButtons);
	Count({"left"});
	// One sits next to the button on the same object, the other on the page around it. The press
	// goes to all listeners of the nearest object that has some, and no further up.
	TouchEar *beside = page.Find("left")->Add<TouchEar>(), *around = page.Add<TouchEar>();
	Tap("icon");
	Input::Press(Middle("left"));
	Input::Release(Middle("right"));
	EXPECT_EQ(beside->heard, "pressed released pressed left ");
	EXPECT_EQ(around->heard, "");
	EXPECT_EQ(taps["left"], 1);
}

TEST_F(ScreenTest, EscapePressesTheTopmostCloseButtonInReach) {
	Open(R"({"FullScreen": {}, "children": [
		{"name": "pause", "x": 500, "width": 90, "height": 90, "Button": {"escape": true}, "TouchArea": {}},
		{"name": "popup", "width": 800, "height": 600, "TouchArea": {}, "children": [
			{"name": "other", "x": -300, "width": 90, "height": 90, "Button": {}, "TouchArea": {}},
			{"name": "close", "x": 300, "width": 90, "height": 90, "Button": {"escape": true}, "TouchArea": {}}]},
		{"name": "wait", "TouchBlocker": {}}]})");
	Count({"pause", "other", "close"});
	// The blocker lies over everything, so no close button is in reach, and the key does nothing.
	Input::Hit(Key::Escape);
	EXPECT_TRUE(taps.empty());
	world.root.Find("wait")->SetActive(false);
	// Both pause and close answer to the key, and pause isn't covered by the popup. Still only the
	// topmost one may fire, or one key would do two things.
	Input::Hit(Key::Escape);
	EXPECT_EQ(taps, (std::map<std::string, int>{{"close", 1}}));
	world.root.Find("popup")->SetActive(false);
	Input::Hit(Key::Escape);
	EXPECT_EQ(taps["pause"], 1);
}

// ---- lists

TEST_F(ScreenTest, ADragScrollsAndATapPresses) {
	Object& page =
		Open(R"({"FullScreen": {}, "children": [{"name": "list", "width": 400, "height": 300, "ScrollView": {}, "children": [
		{"name": "view", "left": 0, "right": 20, "top": 0, "bottom": 0, "Mask": {}, "TouchArea": {}, "children": [
			{"name": "content", "left": 0, "right": 0, "Column": {"gap": 0}, "children": [
				{"name": "first", "width": 300, "height": 200, "Button": {}, "TouchArea": {}},
				{"name": "second", "width": 300, "height": 200, "Button": {}, "TouchArea": {}},
				{"name": "third", "width": 300, "height": 200, "Button": {}, "TouchArea": {}}]}]},
		{"right": 0, "width": 14, "top": 0, "bottom": 0, "children": [{"name": "thumb", "left": 0, "right": 0}]}]}]})");
	auto* list = page.GetBelow<ScrollView>();
	Count({"first", "second", "third"});
	// Moves in ten small steps with a frame after each, as a real finger would. The way is in
	// units, so 1 is half a button's height.
	auto drag = [&](const char* from, Vec2 way) {
		Vec2 start = Middle(from);
		Input::Press(start);
		for (int i = 1; i <= 10; ++i) {
			Input::Move(start + way * (i / 10.f));
			world.Step(.02);
		}
		Input::Release(start + way);
	};
	Tap("first");
	// A tenth of a unit is too little for a drag, so it remains a tap.
	drag("first", {0, .1f}); // a trembling finger
	EXPECT_EQ(taps["first"], 2);
	EXPECT_EQ(list->scrolled.y, 0);
	// The third button begins at 400, but the view shows only 300, and the mask keeps fingers from
	// what lies outside.
	EXPECT_FALSE(screen.Reaches(*page.Find("third"), Middle("third"))); // below the edge
	// The list has nowhere to go sideways, so the button keeps its press. The finger ends 100 from
	// the middle of a button 300 wide, still inside, which counts as a tap.
	drag("first", {1, 0});
	EXPECT_EQ(list->scrolled.y, 0);

	drag("first", {0, 1});
	EXPECT_EQ(taps["first"], 3); // the drag to the side was none, the one upwards took the press away
	float released = list->scrolled.y;
	EXPECT_GT(released, 50);
	world.Step(.1);
	EXPECT_GT(list->scrolled.y, released); // it glides on
	for (int i = 0; i < 100; ++i) world.Step(.02);
	drag("second", {0, 9});
	// Three buttons of 200 in a view of 300 leave 300 to scroll, however far the finger goes.
	EXPECT_EQ(list->scrolled.y, 300); // the end
	for (int i = 0; i < 100; ++i) world.Step(.02);
	Tap("third");
	EXPECT_EQ(taps["third"], 1);
	// Half of the content is visible, so the thumb takes half of the 300. At the end it fills the
	// lower half, with its middle at -.75.
	EXPECT_NEAR(page.Find("thumb")->Size().y, 150, .1);
	EXPECT_NEAR(Middle("thumb").y, -.75f, .001);

	list->BringIntoView(*page.Find("second"));
	// Puts the middle of the second button, at 300 in the content, into the middle of the view, at
	// 150.
	EXPECT_EQ(list->scrolled.y, 150);
	world.Step(.02);
	Input::Turn(Middle("second"), 1);
	for (int i = 0; i < 100; ++i) world.Step(.02);
	EXPECT_NEAR(list->scrolled.y, 0, 20);
	page.Find("third")->SetActive(false);
	page.Find("second")->SetActive(false);
	// Called for its layout alone, so that the list learns how short it has become. The 200 that
	// are left fit into the view, and nothing can be scrolled.
	Middle("first");
	EXPECT_EQ(list->Range(), Vec2());
}

// ---- typing

TEST_F(ScreenTest, AFieldTakesWhatIsTyped) {
	Object& page = Open(R"({"FullScreen": {}, "children": [
		{"name": "field", "width": 400, "height": 60, "InputField": {"limit": 8, "placeholder": null}},
		{"name": "send", "y": -200, "width": 100, "height": 100, "Button": {}, "TouchArea": {}}]})");
	auto& field = *page.Find("field")->Get<InputField>();
	std::string heard;
	// Listens to changes by the player. Setting the text from code, as further down, isn't heard.
	field.onChanged = [&] { heard += field.text + "|"; };
	field.onDone = [&] { heard += "done|"; };
	field.onEnded = [&] { heard += "ended|"; };
	// Typing before the field was tapped goes nowhere.
	Input::Type("too early");
	Tap("field");
	Input::Type("Zoë");
	Input::Hit(Key::Left);
	Input::Hit(Key::Backspace);
	// The line break and the control character are dropped and the o goes in at the caret, all as
	// one change.
	Input::Type("\no\x01");
	Input::Hit(Key::End);
	// Three letters, a space and two ducks make 3 + 1 + 4 = 8, which is the limit, so the third
	// duck is left out whole. Backspace then takes a whole duck and not half of one.
	Input::Type(" 🦆🦆🦆"); // two units each
	Input::Hit(Key::Backspace);
	Input::Hit(Key::Home);
	Input::Hit(Key::Delete);
	Input::Type("\xFF\xC3"); // broken letters
	field.text = "a";        // behind the caret
	// The caret stands at the start, so there is nothing to delete and no change is heard. The b
	// then goes in front of the a.
	Input::Hit(Key::Backspace);
	Input::Type("b");
	Input::Hit(Key::Enter);
	Input::Type("too late");
	EXPECT_EQ(heard, "Zoë|Zë|Zoë|Zoë 🦆🦆|Zoë 🦆|oë 🦆|ba|done|ended|");

	heard.clear();
	Tap("field");
	Count({"send"});
	// Tapping elsewhere ends the typing without "done", and the same tap still reaches the button.
	Tap("send");
	EXPECT_EQ(heard, "ended|");
	EXPECT_EQ(taps["send"], 1);
	EXPECT_FALSE(InputField::Listening());
}
