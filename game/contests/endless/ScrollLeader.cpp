/*
 * Fills one leaderboard list page by page and keeps the player's own row beneath it. InitUI sets
 * the event, asks for the first page and draws the own row; each pull at the end of the list asks
 * for the next page. Replies go through AddRows, which puts headings and players into one flat
 * list, and Fill later turns an entry of that list into a visible row.
 */
#include "game/contests/endless/ScrollLeader.h"
#include "engine/Template.h"
#include "engine/ui/Localised.h"
#include "game/contests/endless/TableEndless.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/GameUtils.h"
#include "game/players/UserResourceManager.h"

namespace EventEndless {
static const std::vector<RewardData>& BandsOf(int board) {
	auto& table = *tableEndless;
	return board == APIManager::bestRank ? table.reward_best : table.reward_total;
}

void ScrollLeader::InitUI(int newEvent) {
	event = newEvent;
	// Headings and players share one index; only a heading has a group of 0 or more.
	auto isHeading = [this](int index) { return dataLeader[static_cast<size_t>(index)].group >= 0; };
	scrollView->Show(
		{.made = [=](int i) { return isHeading(i) ? "prefabs/ui/endless/ItemRankInfor" : "prefabs/ui/contests/LeaderItem"; },
			.fill = [this](int index, Object& row) { Fill(index, row); },
			.isHeading = isHeading});
	scrollView->pulledAtEnd.Add<&ScrollLeader::LoadNextPage>(this);
	LoadNextPage();
	ShowMe();
}
void ScrollLeader::ShowMe() {
	auto* me = APIManager::GetMeData(event);
	bool isBest = rankType == APIManager::bestRank;
	ItemLeaderData row{.user_id = DataLoginUtils::SyncUserId.Get()};
	// Without data for the player the row still appears, with his id and with rank and score 0.
	if (me) row.rank_id = isBest ? me->best_rank : me->total_rank, row.score = isBest ? me->best_score : me->total_score;
	itemMe->InitData(RowOf(row));
}

// While the board is open others overtake: who is in it already stays where he is.
void ScrollLeader::AddRows(const APIManager::Rows& rows) {
	auto& bands = BandsOf(rankType);
	std::vector<int> users;
	for (auto& row : rows) {
		// Places shift between two requests, so a later page can repeat a player from an earlier
		// one. A second row for him is dropped.
		if (std::ranges::any_of(dataLeader, [&](auto& entry) { return entry.row.user_id == row.user_id; })) continue;
		// The search starts behind the last heading, so a band gets one heading at most, and none
		// if nobody is in it. rank_to itself is outside the band: with bands 1 to 2 and 2 to 4,
		// ranks 1, 2, 3 give heading, row, heading, row, row.
		for (int band = currentGroupRank + 1; band < static_cast<int>(bands.size()); ++band)
			if (bands[static_cast<size_t>(band)].rank_from <= row.rank_id &&
				row.rank_id < bands[static_cast<size_t>(band)].rank_to)
				dataLeader.push_back({currentGroupRank = band, {}});
		dataLeader.push_back({-1, row});
		users.push_back(row.user_id);
	}
	UserResourceManager::FetchListMemberIds(users);
}
void ScrollLeader::LoadNextPage() {
	// One request at a time: the flag is set here and cleared by the reply, whether it succeeded
	// or not.
	if (isComplete || std::exchange(isLoading, true)) return;
	// currentPage starts at -1, so page 0 comes first. It moves on only when a page with rows has
	// arrived, so a failed page is requested again and none is skipped.
	APIManager::GetLeaderBoardEvent(event, rankType, currentPage + 1, [list = Ref(this)](const APIManager::Rows* rows) {
		if (!list) return;
		list->isLoading = false;
		if (!rows) return; // the next pull asks again
		list->isComplete = rows->empty();
		// An empty page after others only marks the end; the text is for a board with no rows at
		// all.
		list->txtEmpty->SetActive(rows->empty() && list->dataLeader.empty());
		if (rows->empty()) return;
		++list->currentPage;
		list->AddRows(*rows);
		list->scrollView->SetCount(static_cast<int>(list->dataLeader.size()));
	});
}

LeaderItem::Row ScrollLeader::RowOf(const ItemLeaderData& data) const {
	auto* band = APIManager::GetBand(rankType, data.rank_id);
	return {data.rank_id, data.user_id, data.score, APIManager::GetIconEvent(APIManager::GetModelEventInfor(event)),
		band ? band->rewards : std::vector<GameRewardItem>()};
}
void ScrollLeader::Fill(int index, Object& row) const {
	auto& entry = dataLeader[static_cast<size_t>(index)];
	if (entry.group < 0) return row.Get<LeaderItem>()->InitData(RowOf(entry.row));
	// Groups count from 0 and the texts from 1: group 0 shows "Endless/txt_rank_1".
	row.Find("txtHeading")->Get<Localised>()->Show("Endless/txt_rank_" + std::to_string(entry.group + 1));
	Object& prizes = *row.Find("rewardArrow");
	// Without this, filling the same row object again would add its prizes to the old ones.
	prizes.DestroyChildren();
	for (auto& reward : BandsOf(rankType)[static_cast<size_t>(entry.group)].rewards) {
		Object* small = Templates::Open("prefabs/ui/quests/SmallReward", prizes);
		small->Find("imgReward")->Get<Icon>()->sprite = GameUtils::GetRewardIcon(reward);
		small->Find("txtReward")->Get<Text>()->text = GameUtils::GetRewardText(reward);
	}
}
}
