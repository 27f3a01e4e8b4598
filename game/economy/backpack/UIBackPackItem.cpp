/*
 * Shows the icon and amount of one kind, and reads the amount again at each BoostChangeEvent.
 */
#include "game/economy/backpack/UIBackPackItem.h"
#include "game/eventbus/EventManager.h"
#include "game/player/CurrencyManager.h"
#include "game/player/GameUtils.h"

void UIBackPackItem::Init(RewardType type, std::function<void()> onTap) {
	rewardType = type;
	imgIcon->sprite = GameUtils::GetRewardIcon({.type = type});
	Get<Button>()->OnTap(std::move(onTap));
	EventManager::Subscribe<&UIBackPackItem::OnBoostChange>(this);
	// The first amount is filled in directly, without waiting for an event; rewardType must be set
	// by then.
	OnBoostChange({});
}
void UIBackPackItem::OnBoostChange(BoostChangeEvent) {
	txtQuantity->text = "x" + std::to_string(CurrencyManager::GetGameRewardQuantity(rewardType));
}
