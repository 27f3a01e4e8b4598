/*
 * Turns what was counted in a won level into coins, each kind on its own so that it can be shown,
 * with the factor for hard levels kept apart until Total.
 */
#include "game/level/WinReward.h"
#include "game/data/TableManager.h"
#include "game/level/GamePlayDataManager.h"
#include "game/player/GameUtils.h"

WinReward WinReward::For(const LevelData& level, const LevelDataCount& count) {
	const GeneralData& general = GamePlayDataManager::generalData;
	// Five likes at 2 coins give 10, but 0 while likes are locked.
	auto open = [](const UnlockData& rule, int coins) { return GameUtils::IsFeatureUnlocked(rule) ? coins : 0; };
	WinReward reward;
	reward.gold = count.gold;
	reward.like = open(general.unlockLike, count.likes * general.coinLike);
	reward.smile = open(general.unlockSmile, count.smiles * general.coinSmile);
	reward.matchKey = open(general.unlockMatchKey, count.match_keys * general.coinMatchKey);
	// Looks only at whether the level has the rule, not at whether it was kept; so this holds for
	// won levels alone.
	if (level.no_banished > 0) reward.missKey = general.coinLvMissKey;
	if (level.no_expire > 0) reward.missOrder = general.coinLvMissOrder;
	if (level.no_trash > 0) reward.trash = general.coinLvTrash;
	// At least 1, as a 0 in the table would wipe out the whole reward.
	if (level.is_hard == 1) reward.times = std::clamp(TableManager::Get().tableGlobal->coinValueHardLevel, 1, 10);
	return reward;
}
