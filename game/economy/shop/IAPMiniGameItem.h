#pragma once
#include "game/economy/shop/IAPItem.h"
#include "game/player/GameRewardArrow.h"

// A pack for the games room: many rubies, and more with them.
class IAPMiniGameItem : public IAPItem {
public:
	Ref<Image> imgIconSmall;
	Ref<GameRewardArrow> rewardArrow; // all but the rubies
	FIELDS_OF(IAPItem, imgIconSmall, rewardArrow)

	void Init(const IAPItemData& data) override;
};
