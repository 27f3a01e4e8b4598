#pragma once
#include "game/player/GameRewardArrow.h"
#include "game/ui/HintText.h"

// The bubble that says what a chest or a stage holds. It leaves as other hints do, after 2 s.
class RewardBubble : public HintText {
public:
	static void Show(Object& target, const std::vector<GameRewardItem>& rewards);

	Ref<GameRewardArrow> rewardRect;
	FIELDS_OF(HintText, rewardRect)
};
