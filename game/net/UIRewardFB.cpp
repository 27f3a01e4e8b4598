/*
 * Decides once, when it is created, whether the present is shown: there must be a first reward to
 * show, and no account remembered on this device.
 */
#include "game/net/UIRewardFB.h"
#include "game/data/TableManager.h"
#include "game/net/SocialPlatformManager.h"
#include "game/player/GameUtils.h"

void UIRewardFB::Created() {
	auto& rewards = TableManager::Get().tableGlobal->rewardLoginFb;
	bool hasAny = !rewards.empty() && rewards[0].IsShown() && SocialPlatformManager::Known().empty();
	object->SetActive(hasAny);
	if (!hasAny) return;
	imgIcon->sprite = GameUtils::GetRewardIcon(rewards[0]);
	txtReward->text = "+" + std::to_string(rewards[0].number);
}
