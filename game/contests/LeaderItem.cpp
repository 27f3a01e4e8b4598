/*
 * Fills one row of a leaderboard from a Row, and shows the rewards in a bubble when the box is
 * tapped.
 */
#include "game/contests/LeaderItem.h"
#include "game/net/DataLoginUtils.h"
#include "game/player/RewardBubble.h"
#include "game/ui/AudioManager.h"

void LeaderItem::Started() {
	// The handler reads `row` at the time of the tap, so InitData can fill the item again without
	// new wiring.
	btnReward->OnTap([this] {
		AudioManager::PlayButtonAudio();
		RewardBubble::Show(*btnReward->object, row.rewards);
	});
}
void LeaderItem::InitData(const Row& newRow) {
	row = newRow;
	bool hasPlace = row.rank > 0 && row.score > 0;
	for (int i = 0; i < static_cast<int>(medals.size()); ++i) medals[i]->SetActive(hasPlace && row.rank == i + 1);
	bool hasMedal = hasPlace && row.rank <= static_cast<int>(medals.size());
	// With three medals, rank 2 shows its medal and no number, rank 4 shows "4", and a rank
	// without points shows "-".
	txtRank->text = hasMedal ? "" : hasPlace ? std::to_string(row.rank) : "-";
	txtScore->text = std::to_string(row.score);
	iconGoal->sprite = row.icon;
	iconBox->sprite = row.box;
	face->Show(row.user);
	own->SetActive(row.user == DataLoginUtils::SyncUserId.Get());
	btnReward->object->SetActive(hasPlace && !row.rewards.empty());
}
