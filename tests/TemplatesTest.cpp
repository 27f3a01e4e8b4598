/*
 * Writes small JSON templates into a folder of assets, opens them below the root of a world and
 * checks the objects, components and references that come out. The components declared first exist
 * for these tests: the fixture registers them, and the JSON uses their names as keys. The first
 * four tests write their own files before they open one; the last builds the templates and scenes
 * of the project instead.
 */
#include "engine/Template.h"
#include "engine/World.h"
#include "engine/ui/KnowAll.h"
#include "engine/ui/Localised.h"
#include "game/Features.h"
#include "tests/AssetFolder.h"

struct Shadow {
	float depth = 0;
	FIELDS(depth)
};
// A plain string in place of the fields sets text: "Caption": "5" is short for {"text": "5"}.
struct Caption : Component {
	std::string text;
	Colour colour;
	std::vector<int> marks;
	std::vector<Shadow> shadows;
	FIELDS_OF(Component, text, colour, marks, shadows)
};
// A reference that the JSON doesn't mention is looked up by the name of its field. A string names
// another object, and null leaves the reference empty.
struct PriceRow : Component {
	Ref<Caption> txtPrice;
	// Filled from the children of the object called dots, in their order.
	std::vector<Ref<Caption>> dots;
	Ref<Object> icon;
	std::function<void()> pressed; // set in code
	// pressed stays out of the list, so Clone doesn't carry it over.
	FIELDS_OF(Component, txtPrice, dots, icon)
};
struct PriceList : Component {
	Ref<Caption> txtPrice, txtTitle;
	Ref<PriceRow> best;
	FIELDS_OF(Component, txtPrice, txtTitle, best)
};

struct TemplatesTest : testing::Test {
	World world;
	AssetFolder assets;
	// Names must be known before a template uses them, or its keys are refused. The log is shared,
	// so errors of an earlier test would be counted in this one.
	void SetUp() override {
		Templates::Know<Caption, PriceRow, PriceList>();
		Log::ClearErrors();
	}
	// Find begins with the object itself, so the name of the root gives the root's own Caption.
	// The object and its Caption must exist.
	std::string TextOf(Object* below, const char* name) { return below->Find(name)->Get<Caption>()->text; }
};

TEST_F(TemplatesTest, PartsTakeArgumentsAndChanges) {
	// Keys of Sale replace those of Frame (height 70 for 50), but a component is merged field by
	// field: the Caption keeps "panel" and gains marks. "with" reaches named objects inside Frame,
	// and Sale's children land in the one called content.
	assets.Write({{"prefabs/parts/Frame.json",
					  R"({"defaults": {"title": "none", "sum": 3}, "width": 100, "height": 50, "Caption": "panel", "children": [
				{"name": "bar", "left": 10, "right": 20, "children": [{"name": "txtTitle", "width": 8, "Caption": {"text": "$title for $$sum", "colour": "#102030"}}]},
				{"name": "content"}]})"},
		{"prefabs/ui/Sale.json",
			R"({"is": "Frame", "defaults": {"what": "Sale"}, "title": "$what", "height": 70, "Caption": {"marks": [1, 2]},
			"with": {"txtTitle": {"y": 4, "Caption": {"colour": "#FFFFFF"}}, "bar": {"right": 5}},
			"children": [{"name": "own"}]})"}});
	// The case of the path doesn't matter. "$1 off" beats the default "Sale" and reaches Frame as
	// title. Text that was filled in isn't searched again, so its $1 stays, while "$$sum" gives a
	// plain $ and then the sum, 3.
	Object* sale = Templates::Open("Prefabs/UI/Sale", world.root, R"({"what": "$1 off"})");
	ASSERT_TRUE(sale);
	EXPECT_EQ(sale->name, "Sale(Clone)");
	EXPECT_EQ(sale->size, (Vec2{100, 70}));
	EXPECT_EQ(TextOf(sale, "Sale(Clone)"), "panel");
	EXPECT_EQ(sale->Get<Caption>()->marks, (std::vector{1, 2}));
	EXPECT_EQ(sale->Find("own")->Parent()->name, "content");
	Object* title = sale->Find("txtTitle");
	EXPECT_EQ(TextOf(sale, "txtTitle"), "$1 off for $3");
	// "#FFFFFF" equals a fresh Colour; Frame's "#102030" would fail here.
	EXPECT_EQ(title->Get<Caption>()->colour, Colour());
	EXPECT_EQ(title->at, (Vec2{0, 4}));
	EXPECT_EQ(title->size, (Vec2{8, 0}));
	Object* bar = sale->Find("bar"); // from 10 to 95
	// 100 - 10 - 5: left still comes from Frame, right from Sale. Frame's own right of 20 would
	// leave 70.
	EXPECT_EQ(bar->Size().x, 85);
	// WorldAt is the centre: half of 85 to the right of the bar's left edge, counted from the
	// root's left edge at -50.
	EXPECT_EQ(bar->WorldAt().x, 10 + 42.5f - 50);
}

TEST_F(TemplatesTest, ArgumentsAreHandedOn) {
	// LargeSign has no default for text but hands on what its user gives, so a becomes "A" + "L"
	// and b falls back to Sign's "?". "$marks" on its own stands for the whole value, so a list
	// stays a list.
	assets.Write({{"prefabs/parts/Sign.json",
					  R"({"defaults": {"text": "?", "marks": []}, "Caption": {"text": "$text$size", "marks": "$marks"}})"},
		{"prefabs/parts/LargeSign.json", R"({"is": "Sign", "defaults": {"marks": [7]}, "size": "L"})"},
		{"prefabs/Signs.json",
			R"({"children": [{"is": "LargeSign", "name": "a", "text": "A"}, {"is": "LargeSign", "name": "b"}]})"}});
	Object* signs = Templates::Open("prefabs/Signs", world.root);
	ASSERT_TRUE(signs);
	EXPECT_EQ(TextOf(signs, "a"), "AL");
	EXPECT_EQ(TextOf(signs, "b"), "?L");
	// LargeSign's default [7] goes before Sign's empty list.
	EXPECT_EQ(signs->Find("b")->Get<Caption>()->marks, std::vector{7});
}

TEST_F(TemplatesTest, ReferencesFindTheirNames) {
	assets.Write(
		{{"prefabs/parts/PriceRow.json", R"({"PriceRow": {"icon": null}, "children": [{"name": "txtPrice", "Caption": "5"},
				{"name": "dots", "children": [{"Caption": "a"}, {"Caption": "b"}]}]})"},
			{"prefabs/PriceList.json", R"({"PriceList": {"best": "second"}, "children": [
			{"is": "PriceRow", "name": "first", "PriceRow": {"icon": "txtTitle"}}, {"is": "PriceRow", "name": "second"}, {"name": "txtTitle", "Caption": "PriceList"},
			{"children": [{"children": [{"children": [{"name": "txtPrice", "Caption": "mine"}]}]}]}]})"}});
	Object* object = Templates::Open("prefabs/PriceList", world.root);
	ASSERT_TRUE(object);
	auto* shop = object->Get<PriceList>();
	// The list's own txtPrice lies four levels down and still wins over those in the rows, which
	// come earlier and lie only two levels down.
	EXPECT_EQ(shop->txtPrice->text, "mine");
	EXPECT_EQ(shop->best->object->name, "second");
	EXPECT_EQ(shop->best->txtPrice->text, "5");
	EXPECT_EQ(shop->best->dots[1]->text, "b");
	EXPECT_FALSE(shop->best->icon);
	PriceRow* first = object->Find("first")->Get<PriceRow>();
	EXPECT_EQ(first->icon->name, "txtTitle"); // lies further up

	first->txtPrice->text = "7";
	first->pressed = [] {};
	first->dots[0]->object->SetActive(false);
	// Clone copies the state of now, not that of the template: the text "7" and the dot that was
	// switched off. References to objects inside the row lead to their copies; icon points outside
	// and keeps its target.
	Object* copy = Templates::Clone(*first->object, *object);
	ASSERT_TRUE(copy);
	PriceRow* twin = copy->Get<PriceRow>();
	EXPECT_EQ(twin->txtPrice->text, "7");
	EXPECT_EQ(twin->txtPrice->object->Parent(), copy);
	EXPECT_EQ(twin->dots[1]->object->Parent()->Parent(), copy);
	EXPECT_FALSE(twin->dots[0]->object->Active());
	EXPECT_EQ(twin->icon, first->icon);
	EXPECT_FALSE(twin->pressed);
	first->object->Destroy();
	EXPECT_TRUE(twin->txtPrice);
}

TEST_F(TemplatesTest, FaultsAreRefusedWithTheirPlace) {
	struct {
		const char *json, *complaint;
	} cases[] = {
		{R"({"name": )", "parse error"},
		{R"([])", "it is no object"},
		{R"({"children": [{"name": "a", "Captoin": "x"}]})", "/a: no component is called Captoin"},
		{R"({"children": [{"name": "a", "colour": "#FFFFFF"}]})", "/a: nobody knows what colour is"},
		{R"({"name": "a", "Caption": {"size": 4}})", "Caption has no field size"},
		{R"({"name": "a", "Caption": {"shadows": [{}, {"dept": 4}]}})", "Caption.shadows[1]: there is no field \"dept\""},
		{R"({"name": "a", "Caption": {"colour": "red"}})", "Caption.colour: expected a readable value, found \"red\""},
		{R"({"left": "wide"})", "left is no number"},
		{R"({"left": 1, "right": 2, "width": 3})", "too much of left, right, width and x"},
		{R"({"Caption": "$what"})", "nobody gives $what"},
		{R"({"PriceRow": {"dots": null, "txtPrice": null}})", "no object is called icon"},
		{R"({"PriceRow": {"dots": null, "txtPrice": null}, "children": [{"name": "icon"}, {"PriceList": {"best": "icon", "txtPrice": null, "txtTitle": null}}]})",
			"the object icon has no PriceRow"},
		{R"({"is": "Nowhere"})", "prefabs/parts/Nowhere: there is no such template"},
		{R"({"is": "prefabs/fault"})", "includes itself"},
		{R"({"children": [{"is": "prefabs/fault"}]})", "includes itself"},
		{R"({"defaults": {"a": [[1], [2]]}, "Caption": {"marks": ["$a", "$a"]}})", "a list can't be inserted into a list"},
	};
	int number = 0;
	for (auto& [json, complaint] : cases) {
		std::string path = "prefabs/fault" + std::to_string(number++);
		std::string text = json;
		// The placeholder has 13 characters and becomes the path of the case itself, so case 13 is
		// a template prefabs/fault13 that includes prefabs/fault13.
		if (size_t own = text.find("prefabs/fault"); own != text.npos) text.replace(own, 13, path);
		assets.Write({{path + ".json", text}});
		Log::ClearErrors();
		EXPECT_FALSE(Templates::Open(path, world.root)) << json;
		// One fault makes one message, without others in its wake. ASSERT, because the next lines
		// read the first entry.
		ASSERT_EQ(Log::Errors().size(), 1u) << json;
		EXPECT_NE(Log::Errors()[0].find(path), std::string::npos) << Log::Errors()[0];
		EXPECT_NE(Log::Errors()[0].find(complaint), std::string::npos) << Log::Errors()[0];
	}
	// A refused template leaves no half-built objects behind.
	EXPECT_TRUE(world.root.Children().empty());
}

// What bake can't know: whether components, fields, references and terms fit. Parts need arguments, and are checked by their users.
TEST_F(TemplatesTest, EveryTemplateOpens) {
	// Both come before the first Build, which needs to know the components that the templates
	// name.
	KnowAll();
	RegisterFeatures();
	std::vector<std::string> paths = Assets::Below("prefabs"), scenes = Assets::Below("scenes");
	paths.insert(paths.end(), scenes.begin(), scenes.end());
	for (auto& path : Assets::Below("hotels"))
		if (path.ends_with("/scene.json") || path.ends_with("/parts/Help.json")) paths.push_back(path);
	std::erase_if(paths, [](auto& path) {
		bool ofAnotherTest = !std::filesystem::exists(Assets::PathOnDisk(path));
		return ofAnotherTest || path.starts_with("prefabs/parts/") || path == "prefabs/theme.json";
	});
	// Without a path the loop would pass and check nothing.
	EXPECT_FALSE(paths.empty());
	for (const std::string& path : paths) {
		// Build takes the path without its ending, so "prefabs/Signs.json" becomes
		// "prefabs/Signs".
		auto built = Templates::Build(path.substr(0, path.rfind('.')));
		ASSERT_TRUE(built) << path;
		built->EachBelow<Localised>([&](Localised& text) {
			EXPECT_TRUE(text.term.empty() || Localisation::HasTerm(text.term)) << path << ": " << text.term;
		});
	}
}
