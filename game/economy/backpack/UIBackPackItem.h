#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/base/RewardType.h"
#include "game/eventbus/CurrencyEvents.h"

// One kind of thing in the backpack.
class UIBackPackItem : public Component {
public:
	Ref<Image> imgIcon;
	Ref<Text> txtQuantity;
	Ref<Object> bgChoose; // on while it is chosen
	FIELDS_OF(Component, imgIcon, txtQuantity, bgChoose)

	void Init(RewardType type, std::function<void()> onTap);
	void OnBoostChange(BoostChangeEvent);
	RewardType rewardType{};
};
