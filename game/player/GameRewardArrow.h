#pragma once
#include "engine/Component.h"
#include "game/base/GameRewardItem.h"

// Rewards side by side: in a popup, a list, or the bubble of a chest. It only shows them. Its object's Row or Grid places them.
//
//   rewards->SetUIData(pack.rewards);
//   rewards->FlyToTopbar();
class GameRewardArrow : public Component {
public:
	// Replaces what it showed before. Those without a number are left out.
	void SetUIData(
		const std::vector<GameRewardItem>& rewardItems, bool isShowAnim = true, const std::vector<RewardType>& excluded = {});
	void FlyToTopbar();                    // each to its counter; their places stay empty
	Object* CellOf(RewardType type) const; // none: it isn't among them

private:
	std::vector<GameRewardItem> rewards; // one for each child
};
