#include "engine/Localisation.h"
#include "tests/AssetFolder.h"

TEST(Localisation, FallsBackAndFillsIn) {
	AssetFolder assets;
	assets.Write({{"texts/en.json", R"({"Shop/left": "{[NUM]} of {[ALL]} left", "hello": "Hello"})"},
		{"texts/xx.json", R"({"Shop/left": "noch {[NUM]}"})"}});
	Localisation::SetLanguage("en");
	TextParameters parameters{{"NUM", "{[ALL]}"}, {"ALL", "3"}};
	EXPECT_EQ(Localisation::Term("Shop/left", parameters), "3 of 3 left");
	EXPECT_EQ(Localisation::Term("Shop/left"), "{[NUM]} of {[ALL]} left");
	Localisation::SetLanguage("xx");
	EXPECT_EQ(Localisation::Term("Shop/left", {{"NUM", "{[NUM]}"}}), "noch {[NUM]}");
	EXPECT_EQ(Localisation::Term("hello"), "Hello");

	Log::ClearErrors();
	Localisation::SetLanguage("../xx");
	EXPECT_EQ(Localisation::Language(), "xx");
	EXPECT_EQ(Localisation::Term("Shop/lost"), "Shop/lost");
	EXPECT_EQ(Localisation::Term("Shop/lost"), "Shop/lost");
	EXPECT_EQ(Log::Errors().size(), 2u);
}
