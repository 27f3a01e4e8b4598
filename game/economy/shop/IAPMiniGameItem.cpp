/*
 * Adds a small icon and the further rewards to the pack's card; the first reward's kind is left
 * out.
 */
#include "game/economy/shop/IAPMiniGameItem.h"

void IAPMiniGameItem::Init(const IAPItemData& data) {
	IAPItem::Init(data);
	imgIconSmall->sprite = data.image_small;
	rewardArrow->SetUIData(data.rewards, false, {data.rewards[0].type});
}
