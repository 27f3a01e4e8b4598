/*
 * Claims rewards in one go: `take` decides and marks, and only after its yes are they handed to a
 * present or saved and flown to the top bar.
 */
#include "game/quests/QuestReward.h"
#include "game/player/FlyingReward.h"
#include "game/player/GameUtils.h"
#include "game/player/UIGameReward.h"
#include "game/ui/AudioManager.h"

bool QuestReward::Claim(const std::function<bool()>& take, const std::vector<GameRewardItem>& rewards, Ref<Object> from,
	const AnalyticsData& report, Look look, std::function<void()> done) {
	if (!take()) return false;
	if (look == Look::Present) {
		UIGameReward::Open({.rewards = rewards, .onClaim = std::move(done), .from = from}, report);
		return true;
	}
	GameUtils::SaveListGameRewardItem(rewards, !from, report);
	if (!from) return true;
	AudioManager::PlayAudio("Open_Gift");
	// The first reward takes `done` with it, so several rewards don't call it several times.
	for (auto& reward : rewards) FlyingReward::ToTopBar(reward, *from, std::exchange(done, {}));
	return true;
}
