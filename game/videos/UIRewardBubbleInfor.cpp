/*
 * Lists the rewards of the bubble with their chances. The chances come from counting equal entries
 * in the same table from which the gift is drawn.
 */
#include "game/videos/UIRewardBubbleInfor.h"
#include <sstream>
#include "engine/Template.h"
#include "game/data/TableManager.h"
#include "game/data/VideoTables.h"
#include "game/player/GameUtils.h"
#include "game/ui/PopupManager.h"

UIRewardBubbleInfor* UIRewardBubbleInfor::Open() {
	return PopupManager::Open<UIRewardBubbleInfor>("Prefabs/UI/Map/UIRewardBubbleInfor");
}

std::vector<RewardBubbleAdInfor> UIRewardBubbleInfor::GetPercentValue(const std::vector<GameRewardItem>& rewards) {
	std::vector<RewardBubbleAdInfor> rows;
	for (auto& reward : rewards) {
		// Entries are equal if type and number agree; other differences, such as the hotel, don't
		// make a new row.
		auto same = [&](auto& row) { return row.reward.type == reward.type && row.reward.number == reward.number; };
		auto row = std::find_if(rows.begin(), rows.end(), same);
		if (row == rows.end()) row = rows.insert(rows.end(), {reward});
		++row->appearTime;
	}
	auto hundredths = [](double percent) { return std::nearbyint(percent * 100) / 100; };
	double left = 100;
	for (auto& row : rows) {
		bool isLast = &row == &rows.back();
		// The last row gets what is left, so that rounding can't spoil the sum: three different
		// rewards get 33.33, 33.33 and 33.34. An empty list has no rows, so nothing is divided by
		// zero.
		row.appearRate = hundredths(isLast ? left : 100. * row.appearTime / static_cast<double>(rewards.size()));
		left -= row.appearRate;
	}
	return rows;
}

void UIRewardBubbleInfor::Created() {
	UIPopup::Created();
	for (auto& row : GetPercentValue(TableManager::Get().tableBubbleAds->rewards)) {
		auto* item =
			Templates::Open("prefabs/ui/ads/reward_bubble_infor_item", *scrollView->content)->Get<RewardBubbleInforItem>();
		// A stream drops trailing zeros: 25 stays "25", where std::to_string would give
		// "25.000000".
		std::ostringstream rate;
		rate << row.appearRate;
		item->imgReward->sprite = GameUtils::GetRewardIcon(row.reward);
		item->txtNumber->text = GameUtils::GetRewardText(row.reward);
		item->txtContent->Show("content_reward_info", {{"VALUE", rate.str()}});
	}
}
