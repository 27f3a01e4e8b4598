/*
 * Keeps the record of when to ask for a rating. Wins are counted, compared with the waiting time
 * of the current round and set back when the question is shown. A 1 under the key for the rating
 * or for the present ends that prompt's own offers.
 */
#include "game/prompts/UISupport.h"
#include "game/data/DataCommon.h"
#include "game/data/DataManager.h"
#include "game/data/TableManager.h"
#include "game/player/GameUtils.h"

static constexpr const char *KeyRate = "rate", *KeyShowRate = "show_rate", *KeyCountPlayRate = "play_rate",
							*KeyClaimRate = "claim_rate";

static DataCommon& Store() { return DataManager::Get().common; }
static const TableGlobal& Table() { return *TableManager::Get().tableGlobal; }
static bool Unlocked() { return GameUtils::IsFeatureUnlocked(Table().unlockRate); }

void UISupport::CountPlayRate() {
	// Wins before the unlocking don't count, and after a rating there is nothing left to wait for.
	if (Unlocked() && Store().GetInt(KeyRate) != 1) Store().SetInt(KeyCountPlayRate, Store().GetInt(KeyCountPlayRate) + 1);
}
bool UISupport::CanShowRate() {
	const std::vector<int>& waits = Table().countShowRate;
	if (!Unlocked() || waits.empty() || Store().GetInt(KeyRate) == 1) return false;
	// Each question has its own waiting time, and the last one repeats. With waits of 3 and 10 and
	// five questions shown, the index is 1, so 10 wins are needed. The list must not be empty
	// here: the upper bound would be -1, below the lower one, which clamp doesn't allow.
	int shown = std::clamp(Store().GetInt(KeyShowRate), 0, static_cast<int>(waits.size()) - 1);
	return Store().GetInt(KeyCountPlayRate) >= waits[shown];
}
void UISupport::CountShowRate() {
	Store().SetInt(KeyShowRate, Store().GetInt(KeyShowRate) + 1);
	// So a waiting time means wins since the last question, not wins in all.
	Store().SetInt(KeyCountPlayRate, 0);
}
void UISupport::SetKeyRate() { Store().SetInt(KeyRate, 1); }

bool UISupport::CanAutoShowRateReward() {
	return Unlocked() && Store().GetInt(KeyClaimRate) != 1 && Table().rewardRate.IsShown();
}
void UISupport::SetKeyClaimRate() { Store().SetInt(KeyClaimRate, 1); }
