#pragma once
#include <map>
#include "engine/Callback.h"
#include "engine/ui/ScrollView.h"

// A column of any length. Only the rows that can be seen exist; they are used again, so whoever fills one sets all of it. A row's buttons are
// heard in a class of its own, which knows what it shows: who listens while filling hears each tap as often as the row was filled.
//
//   list->Show({.count = 60, .made = [](int) { return "prefabs/ui/map/LeaderItem"; }, .fill = [this](int i, Object& row) { ... }});
class ListView : public ScrollView {
public:
	float gap = 16, padding = 24; // between the rows; before the first and after the last one
	FIELDS_OF(ScrollView, gap, padding)

	struct Rows {
		int count = 0;
		std::function<std::string(int)> made; // its template; heights may differ, and change
		std::function<void(int, Object&)> fill;
		std::function<bool(int)> isHeading; // stays at the top while its group scrolls
		int own = -1;                       // the player's row stays at the end where it would leave
	};
	// The rows that can be seen exist when these return; if the list is hidden, as soon as it shows.
	void Show(Rows rows);     // from the first one on
	void SetCount(int count); // more have come, or fewer are left; those before them are as they were
	void Refresh();           // fills all anew
	void MoveTo(
		int index); // to the middle. Once moved to its last row, the list stays at its end when rows come, unless the player leaves it.
	Object* RowOf(int index); // none: it isn't seen
	bool IsAtEnd() const;
	Signal<> pulledAtEnd; // by the player, once for each pull: time for the next page

	void Arrange(float Vec2::*axis) override;
	void Frame(float seconds) override;
	void DragEnded(Vec2 at) override;
	bool Wheeled(float notches) override;

private:
	struct Row {
		std::string made;
		Ref<Object> object; // none if its template is broken
		bool isNew = true;  // not laid out yet
	};
	float View() const;
	bool IsMoving() const;
	float Height(int index) const;
	int RowAt(float place) const;
	int HeadingOf(int index) const; // of its group; -1: none
	void Notice();
	void Measure();
	void Stack(); // one below the other
	void PlaceRows();

	void Fill();
	bool MakeRows(); // false: all that are needed exist
	void Make(int index);
	void FillRow(int index, Row& row);
	void KeepOnly(const std::function<bool(int)>& isNeeded);
	void PutAside(Row& row);

	Rows rows;
	std::map<int, Row> shown;
	std::vector<Row> spare;
	std::vector<float> heights, starts; // a height of -1: nobody has seen it
	std::vector<int> headings;
	float usual = 124;                   // how high rows are that nobody has seen
	std::optional<int> aim;              // where to go when it shows
	float left = 0;                      // where the last layout left it
	bool follows = false, stays = false; // its end: whenever the player is there; and now
	bool isPulled = false;
};
