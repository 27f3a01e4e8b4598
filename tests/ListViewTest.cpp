/*
 * Drives a ListView through drags, wheel turns, jumps and changes of its count, and compares where
 * its rows end up on the screen. SetUp writes the prefabs and opens a page with the list; Numbers
 * describes the rows, which get uneven heights, so that the list can't know a height before it has
 * filled the row. TopOf and BottomOf measure in the view's own units from its upper edge.
 * CheckRows is the general test that can follow any movement. An error in the log fails the test
 * in TearDown.
 */
#include "engine/ui/ListView.h"
#include <gtest/gtest.h>
#include "engine/Template.h"
#include "engine/Tween.h"
#include "engine/World.h"
#include "engine/ui/Screen.h"
#include "tests/AssetFolder.h"

// A view 300 high. Row i is called by its number, and 40 to 100 high.
struct ListViewTest : testing::Test {
	World world;
	Screen& screen = *world.root.Add<Screen>();
	AssetFolder assets;
	ListView* list = nullptr;
	std::map<int, int> fills;

	void SetUp() override {
		Log::ClearErrors();
		// The expected places below rest on this page: height 300, gap 10, padding 20. The first
		// row thus begins at 20 and the last one ends at 280.
		assets.Write({{"prefabs/low.json",
						  R"({"left": 0, "right": 0, "height": 1, "children": [{"name": "low", "width": 9, "height": 9}]})"},
			{"prefabs/high.json",
				R"({"left": 0, "right": 0, "height": 1, "children": [{"name": "high", "width": 9, "height": 9}]})"},
			{"prefabs/page.json",
				R"({"FullScreen": {}, "children": [{"name": "list", "width": 400, "height": 300, "ListView": {"gap": 10, "padding": 20, "thumb": null},
				"children": [{"name": "view", "left": 0, "right": 0, "top": 0, "bottom": 0, "TouchArea": {}, "children": [
					{"name": "content", "left": 0, "right": 0}]}]}]})"}});
		list = Templates::Open("prefabs/page", world.root)->GetBelow<ListView>();
	}
	void TearDown() override { EXPECT_EQ(Log::Errors(), std::vector<std::string>()); }

	// Repeats every four rows: 40, 100, 80, 60. With their gaps four rows take 320, a little more
	// than the view.
	static float HeightOf(int index) { return 40 + static_cast<float>(index * 7 % 4) * 20; }
	ListView::Rows Numbers(int count) {
		// Every third row comes from another prefab, so an object used again for the wrong kind of
		// row is noticed.
		return {.count = count,
			.made = [](int i) { return i % 3 ? "prefabs/low" : "prefabs/high"; },
			.fill =
				[this](int i, Object& row) {
					++fills[i];
					row.name = std::to_string(i);
					row.size.y = HeightOf(i);
				}};
	}
	// Needs a row that exists. The screen has 100 units to one of the world and its middle at 0:
	// row 0, 40 high, has its middle at 1.1, and 150 - (110 + 20) = 20.
	float TopOf(int index) { // below the view's upper edge
		screen.LayoutNow();
		Object& row = *list->RowOf(index);
		return 150 - (Screen::MiddleOf(row).y * 100 + row.Size().y / 2);
	}
	float BottomOf(int index) { return TopOf(index) + HeightOf(index); }
	int CountRows() {
		int count = 0;
		// Children that are switched off don't count as rows.
		for (auto& row : list->content->Children()) count += row->Active();
		return count;
	}
	void Wait(double seconds) {
		for (; seconds > 0; seconds -= .02) world.Step(.02);
	}
	// The list moves by up alone; the first 20 units only turn the tap into a drag. A negative
	// value pulls the rows down.
	void Drag(float up) {                  // and holds still before it lets go
		float began = up < 0 ? -.2f : .2f; // from where on it isn't a tap any more
		Input::Press({0, 0});
		Input::Move({0, began});
		for (int i = 1; i <= 10; ++i, world.Step(.02)) Input::Move({0, began + up / 1000 * static_cast<float>(i)});
		Wait(.3);
		Input::Release({0, began + up / 100});
		world.Step(.02);
	}
	void CheckRows() { // those in the view are there, in their own shape, without holes
		int seen = 0;
		std::optional<float> place;
		for (int i = 0; i < 1000; ++i) {
			Object* row = list->RowOf(i);
			if (!row) continue;
			++seen;
			EXPECT_EQ(row->name, std::to_string(i));
			EXPECT_TRUE(row->Find(i % 3 ? "low" : "high")) << i;
			// The first row found is compared with itself, each later one with the end of the row
			// before plus the gap. A missing row in between shows as a wrong place.
			EXPECT_NEAR(TopOf(i), place.value_or(TopOf(i)), .1) << i;
			place = BottomOf(i) + 10;
		}
		EXPECT_GT(*place, 280);
		// More active children than indices would mean rows left over.
		EXPECT_EQ(CountRows(), seen);
		EXPECT_LT(seen, 12);
	}
};

TEST_F(ListViewTest, OnlyRowsThatCanBeSeenExist) {
	list->Show(Numbers(1000));
	EXPECT_NEAR(TopOf(0), 20, .1);
	CheckRows();
	for (int i = 0; i < 8; ++i) {
		Drag(140);
		CheckRows();
	}
	list->MoveTo(700);
	EXPECT_NEAR((TopOf(700) + BottomOf(700)) / 2, 150, 1);
	CheckRows();
	// Nobody has seen those above, which are higher or lower than one thinks: what the finger holds stays under it.
	for (int i = 0; i < 8; ++i) {
		// Looks for the first row that reaches at least 60 into the view, so it is still there to
		// be measured after the drag.
		int held = 0;
		while (!list->RowOf(held) || BottomOf(held) < 60) ++held;
		float before = TopOf(held);
		Drag(-100);
		EXPECT_NEAR(TopOf(held), before + 100, 1) << held;
		CheckRows();
	}
	list->MoveTo(999);
	// The last row can't come to the middle; the list stops with its padding below.
	EXPECT_NEAR(BottomOf(999), 280, .1);
	EXPECT_TRUE(list->IsAtEnd());

	fills.clear();
	list->Refresh();
	EXPECT_EQ(static_cast<int>(fills.size()), CountRows());
	list->SetCount(2);
	// Two rows need 40 + 10 + 100, which fits, so the list goes back to its beginning.
	EXPECT_NEAR(TopOf(0), 20, .1);
	EXPECT_EQ(CountRows(), 2);
	list->SetCount(0);
	EXPECT_EQ(CountRows(), 0);
	list->MoveTo(5);
}

TEST_F(ListViewTest, StaysAtItsEndWhileThePlayerIsThere) {
	list->Show(Numbers(0));
	list->MoveTo(-1);
	for (int count = 1; count < 20; ++count) {
		list->SetCount(count);
		ASSERT_TRUE(list->RowOf(count - 1));
		Wait(1);
		// While there are few rows the last one ends further up, so this is only an upper bound.
		EXPECT_LT(BottomOf(count - 1), 281) << count;
	}
	EXPECT_NEAR(BottomOf(19 - 1), 280, 1);
	// Leaves the end by 60; from here on new rows mustn't move the list until the player has come
	// back down.
	Drag(-60);
	float before = TopOf(17);
	list->SetCount(25); // he reads what was before
	Wait(1);
	EXPECT_NEAR(TopOf(17), before, 1);
	EXPECT_FALSE(list->IsAtEnd());
	Drag(900);
	list->SetCount(26);
	Wait(1);
	EXPECT_NEAR(BottomOf(25), 280, 1);
}

struct Pages {
	int pulls = 0;
	void Pull() { ++pulls; }
};
TEST_F(ListViewTest, APullAtItsEndBringsTheNextPageBelow) {
	Pages pages;
	list->pulledAtEnd.Add<&Pages::Pull>(&pages);
	list->Show(Numbers(20));
	Drag(50);
	EXPECT_EQ(pages.pulls, 0);
	// Far more than the 1600 that twenty rows take, yet one drag is one pull.
	Drag(5000);
	EXPECT_EQ(pages.pulls, 1);
	Wait(1);
	float before = TopOf(19);
	list->SetCount(40);
	EXPECT_NEAR(TopOf(19), before, 1);
	Wait(1);
	EXPECT_EQ(pages.pulls, 1);
	// Forty turns of the wheel run through the new rows and on against the end, which again counts
	// once.
	for (int i = 0; i < 40; ++i, world.Step(.02)) Input::Turn({0, 0}, -1);
	EXPECT_EQ(pages.pulls, 2);
}

TEST_F(ListViewTest, HeadingsAndTheOwnRowStayInView) {
	auto rows = Numbers(60);
	rows.isHeading = [](int i) { return i % 20 == 0; };
	rows.own = 30;
	list->Show(rows);
	EXPECT_NEAR(TopOf(0), 20, .1);
	// In its own place row 30 would begin at 2420; it is held 10 above the lower edge instead.
	EXPECT_NEAR(BottomOf(30), 290, .1); // it would be further down
	list->MoveTo(10);
	EXPECT_NEAR(TopOf(0), 0, .1);
	EXPECT_NEAR(BottomOf(30), 290, .1);
	EXPECT_EQ(list->content->Children().back().get(), list->RowOf(30));
	list->MoveTo(30);
	EXPECT_NEAR((TopOf(30) + BottomOf(30)) / 2, 150, 1);
	// In the middle of the view the own row lies in its usual place, while the heading of its
	// group sticks to the top.
	EXPECT_NEAR(TopOf(20), 0, .1);
	list->MoveTo(45);
	EXPECT_NEAR(TopOf(40), 0, .1);
	// Once scrolled past, the own row is held below the heading: 40 high plus the gap makes 50.
	EXPECT_NEAR(TopOf(30), BottomOf(40) + 10, .1);

	list->MoveTo(39);
	// Heading 40 starts at 190 and comes up by 16 at a time; the limit of 40 ends the loop if it
	// doesn't move. Below 40 it leaves too little room for heading 20, which is as high.
	for (int i = 0; i < 40 && TopOf(40) > 30; ++i) Drag(16);
	EXPECT_NEAR(BottomOf(20), TopOf(40), .1); // pushed out
}

TEST_F(ListViewTest, AHiddenListIsReadyWhenItShows) {
	list->object->SetActive(false);
	list->Show(Numbers(1000));
	list->MoveTo(500);
	EXPECT_EQ(CountRows(), 0);
	list->object->SetActive(true);
	world.Step(.02);
	EXPECT_NEAR((TopOf(500) + BottomOf(500)) / 2, 150, 1);
	CheckRows();
	list->object->SetActive(false);
	list->Refresh();
	list->SetCount(400);
	list->object->SetActive(true);
	world.Step(.02);
	// Row 500 is gone by the time the list shows again, so it stands at its new end.
	EXPECT_NEAR(BottomOf(399), 280, 1);
	CheckRows();
}

TEST_F(ListViewTest, WhatMovedInARowEndsWithIt) {
	auto rows = Numbers(100);
	// One prefab for all, so the object of row 0 may serve another row.
	rows.made = [](int) { return "prefabs/low"; };
	list->Show(rows);
	Animate(list->RowOf(0)).FadeTo(list->RowOf(0), 0, 1);
	Wait(.5);
	list->MoveTo(50);
	// Longer than the half second the fade had left: if it still ran, some row would now be
	// transparent.
	Wait(1);
	for (auto& row : list->content->Children()) EXPECT_EQ(row->alpha, 1) << row->name;
}
