/*
 * Checks how texts are looked up, filled in and kept up to date on the screen. Each test writes
 * small language files and switches between them. Term takes the chosen language first, then
 * English, then the key itself; a Localised component writes its result into the Text beside it
 * and does so again after a switch.
 */
#include "engine/World.h"
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "tests/AssetFolder.h"

TEST(Localisation, FallsBackAndFillsIn) {
	AssetFolder assets;
	assets.Write({{"texts/en.json", R"({"Shop/left": "{[NUM]} of {[ALL]} left", "hello": "Hello"})"},
		{"texts/xx.json", R"({"Shop/left": "noch {[NUM]}"})"}});
	Localisation::SetLanguage("en");
	// The value of NUM holds a placeholder itself, and that is filled in too: hence "3 of 3 left".
	TextParameters parameters{{"NUM", "{[ALL]}"}, {"ALL", "3"}};
	EXPECT_EQ(Localisation::Term("Shop/left", parameters), "3 of 3 left");
	EXPECT_EQ(Localisation::Term("Shop/left"), "{[NUM]} of {[ALL]} left");
	Localisation::SetLanguage("xx");
	// A value that names itself must not go round for ever; it stays as it is.
	EXPECT_EQ(Localisation::Term("Shop/left", {{"NUM", "{[NUM]}"}}), "noch {[NUM]}");
	EXPECT_EQ(Localisation::Term("hello"), "Hello");

	Log::ClearErrors();
	// A name that leads out of the folder is refused and the old language stays.
	Localisation::SetLanguage("../xx");
	EXPECT_EQ(Localisation::Language(), "xx");
	EXPECT_EQ(Localisation::Term("Shop/lost"), "Shop/lost");
	EXPECT_EQ(Localisation::Term("Shop/lost"), "Shop/lost");
	// One for the refused language and one for the lost term, though that was asked for twice.
	EXPECT_EQ(Log::Errors().size(), 2u);
}

TEST(Localisation, TextsOnTheScreenFollow) {
	World world;
	AssetFolder assets;
	assets.Write({{"texts/en.json", R"({"coins": "{[NUM]} coins", "price": "Price"})"},
		{"texts/yy.json", R"({"coins": "{[NUM]} Münzen", "price": "Preis"})"}});
	Localisation::SetLanguage("en");
	Object* label = world.root.NewChild("label");
	Text* text = label->Add<Text>();
	Localised* localised = label->Add<Localised>();
	localised->Show("coins", {{"NUM", "3"}});
	EXPECT_EQ(text->text, "3 coins");
	// Labels that are switched off have to follow as well.
	label->SetActive(false);
	Localisation::SetLanguage("yy");
	EXPECT_EQ(text->text, "3 Münzen");
	localised->Show("price");
	EXPECT_EQ(text->text, "Preis");
	// From here on the label is no longer tied to a term, so a text set by hand outlives the
	// switch.
	localised->Show("");
	text->text = "own";
	Localisation::SetLanguage("en");
	EXPECT_EQ(text->text, "own");
}
