/*
 * A list without a single shown reward, even an empty one, hides the bubble; otherwise one opens
 * at the target, filled and timed.
 */
#include "game/player/RewardBubble.h"

void RewardBubble::Show(Object& target, const std::vector<GameRewardItem>& rewards) {
	if (std::none_of(rewards.begin(), rewards.end(), std::mem_fn(&GameRewardItem::IsShown))) return Hide();
	auto* bubble = static_cast<RewardBubble*>(Open("Prefabs/UI/Common/UIRewardBubble", target));
	if (!bubble) return;
	bubble->rewardRect->SetUIData(rewards, false);
	bubble->Appear(2);
}
