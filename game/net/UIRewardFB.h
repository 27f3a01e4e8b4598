#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

// Shows the present for the first account, beside a button that connects one. Who had an account on this device already sees none.
class UIRewardFB : public Component {
public:
	Ref<Image> imgIcon;
	Ref<Text> txtReward;
	FIELDS_OF(Component, imgIcon, txtReward)

	void Created() override;
};
