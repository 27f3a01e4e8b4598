/*
 * Photographs the building blocks of popups, one page after another. The page with lists is empty
 * at first, so FillPlaces and FillTalk give it a long ranking with headings and a talk with rows
 * of different heights.
 */
#include "engine/ui/ListView.h"
#include "engine/ui/Text.h"
#include "game/ui/UIUtils.h"
#include "tools/pictures/Photographer.h"

static void Write(Object& row, const char* where, const std::string& text) { row.Find(where)->Get<Text>()->text = text; }

static void FillPlaces(ListView& list) {
	auto isHeading = [](int i) { return i == 0 || i == 4 || i == 15; };
	// Copies isHeading, as the list keeps these functions after FillPlaces has returned.
	auto fill = [=](int i, Object& row) {
		if (isHeading(i))
			return Write(row, "txtHeading", i == 0 ? "The first three" : i == 4 ? "The first ten" : "Everybody else");
		// Takes off the headings above the row: row 3 has rank 3, row 5 rank 4, row 16 rank 14 and
		// row 30, the player's own, rank 28. Row 0 is a heading, so rank is never 0 and can be
		// divided by.
		int rank = i < 4 ? i : i < 15 ? i - 1 : i - 2;
		row.Find("own")->SetActive(i == 30);
		Write(row, "txtRank", std::to_string(rank));
		Write(row, "txtName", i == 30 ? "You" : "Guest " + std::to_string(rank * 37 % 100));
		Write(row, "txtScore", std::to_string(1200 / rank));
	};
	list.Show({.count = 1000,
		.made = [=](int i) { return isHeading(i) ? "prefabs/parts/ListHeading" : "prefabs/kit/Place"; },
		.fill = fill,
		.isHeading = isHeading,
		.own = 30});
}
static void FillTalk(ListView& list) {
	auto fill = [](int i, Object& row) {
		std::string words = "Has anybody seen my other shoe?";
		// Gives 0 to 3 more sentences in turn: row 2 has 10 % 4 = 2.
		for (int more = i * 5 % 4; more > 0; --more) words += " It is blue, and it was under the bed.";
		Write(row, "txtName", "Guest " + std::to_string(i));
		Write(row, "txtWords", words);
	};
	list.Show({.count = 40, .made = [](int) { return "prefabs/kit/Words"; }, .fill = fill});
	list.MoveTo(39);
}

// What popups are made of.
static const Pictures kit("kit", 1, 13, [](Photographer& player) {
	for (std::string page : {"Buttons", "Parts", "People", "Lists"}) {
		Object* shown = UIUtils::OpenOverlay("prefabs/kit/" + page);
		auto take = [&](const std::string& name) { player.Take("kit-" + name, .5); };
		if (page == "Lists") {
			auto& places = *player.Find("places").Get<ListView>();
			FillPlaces(places);
			FillTalk(*player.Find("talk").Get<ListView>());
			take("lists-begin");
			// The first picture shows the top of the ranking, the one below shows it scrolled.
			places.MoveTo(10);
		}
		take(page);
		shown->Destroy();
	}
});
