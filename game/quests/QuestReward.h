#pragma once
#include <functional>
#include "engine/Object.h"
#include "game/base/GameAnalytics.h"
#include "game/base/GameRewardItem.h"

// How every reward for a quest, a day or a moment is claimed: it is tested, marked as taken and granted in one step, and shown only
// then. So nobody gets it twice or not at all, whatever happens in the middle.
//
//   QuestReward::Claim([id] { return Quests::Take(id); }, quest.rewards, btnClaim->object);
namespace QuestReward {
enum class Look { Flying, Present };

// `take` marks it as taken, if the player may have it at this moment; otherwise it changes nothing and says no. `from` is where the
// rewards begin their way to the top bar; it may be gone. A present opens in the middle. `done` comes when all is shown.
bool Claim(const std::function<bool()>& take, const std::vector<GameRewardItem>& rewards, Ref<Object> from,
	const AnalyticsData& report = {}, Look look = Look::Flying, std::function<void()> done = {});
}
