#pragma once
#include "engine/ui/Text.h"

// The badge "x2" that jumps onto the coins of a hard level.
class AnimDoubleRewardHard : public Component {
public:
	Ref<Text> txtCoinValue;
	Ref<Object> bgCoin, flare; // the badge, and the light where it lands
	Ref<Object> targetMove;
	Ref<Object> stays; // a tag that says it from then on
	FIELDS_OF(Component, txtCoinValue, bgCoin, flare, targetMove, stays)

	void ShowAnim(int times, std::function<void()> onFinish);
};
