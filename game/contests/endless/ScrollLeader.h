#pragma once
#include "engine/ui/ListView.h"
#include "game/contests/LeaderItem.h"
#include "game/contests/endless/APIManager.h"

namespace EventEndless {
// One of the two boards: page after page, each group of places under its name and what it gets. The player's own row lies below.
class ScrollLeader : public Component {
public:
	int rankType = 0; // APIManager::bestRank or totalRank
	Ref<ListView> scrollView;
	Ref<LeaderItem> itemMe;
	Ref<Object> txtEmpty; // nobody has played yet
	FIELDS_OF(Component, rankType, scrollView, itemMe, txtEmpty)

	void InitUI(int newEvent);
	void ShowMe(); // his place may have changed

private:
	struct Entry {
		int group = -1; // the heading of this one
		ItemLeaderData row;
	};
	void AddRows(const APIManager::Rows& rows);
	void LoadNextPage();
	void Fill(int index, Object& row) const;
	LeaderItem::Row RowOf(const ItemLeaderData& data) const;

	int event = 0, currentPage = -1, currentGroupRank = -1;
	bool isLoading = false, isComplete = false;
	std::vector<Entry> dataLeader;
};
}
