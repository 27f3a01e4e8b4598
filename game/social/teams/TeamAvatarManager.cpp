/*
 * Picks the emblem of a new team, finds the rule that still locks a frame or icon, and removes
 * unusable rows from the table. The templates serve frames and icons alike, as both have an id and
 * an unlockLv. MakeTableSound changes the shared table in place, so it has to run before anybody
 * keeps a pointer from WhatOpens.
 */
#include "game/social/teams/TeamAvatarManager.h"
#include <set>
#include "game/base/Dice.h"
#include "game/player/GameUtils.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/TableSocial.h"

namespace Social {

template <class Config> static int AnyOpen(const std::vector<Config>& all) {
	std::vector<int> open;
	for (auto& one : all)
		if (GameUtils::IsFeatureUnlocked(one.unlockLv)) open.push_back(one.id);
	// With nothing open it falls back to 1, the number that TeamAvatarData starts with, too.
	return open.empty() ? 1 : Dice::Any(open);
}
void TeamAvatarManager::ResetTeamEmblemData() {
	auto& table = SocialManager::TableConfigs();
	// frame_color isn't named and so keeps its default.
	emblem = {.frame = AnyOpen(table.frames),
		.icon = AnyOpen(table.icons),
		.icon_color = static_cast<ColorName>(Dice::Between(0, ColorCount - 1))};
}

template <class Config> static const UnlockData* WhatOpens(const std::vector<Config>& all, int id) {
	for (auto& one : all)
		if (one.id == id && !GameUtils::IsFeatureUnlocked(one.unlockLv)) return &one.unlockLv;
	return nullptr;
}
const UnlockData* TeamAvatarManager::WhatOpensFrame(const TeamAvatarData& wanted) {
	return WhatOpens(SocialManager::TableConfigs().frames, wanted.frame);
}
const UnlockData* TeamAvatarManager::WhatOpensIcon(const TeamAvatarData& wanted) {
	return WhatOpens(SocialManager::TableConfigs().icons, wanted.icon);
}

// Without a rule nobody would ever get it, and of two with one number only the first could be chosen.
template <class Config> static void KeepGood(std::vector<Config>& all) {
	std::set<int> ids;
	// A row without a rule is dropped before its id is noted. If id 3 comes first with hotel 0 and
	// then with hotel 2, the second one stays.
	std::erase_if(all, [&](auto& one) { return one.unlockLv.hotel <= 0 || !ids.insert(one.id).second; });
}
void TeamAvatarManager::MakeTableSound() {
	TableSocial& table = *tableSocial;
	KeepGood(table.frames);
	KeepGood(table.icons);
	table.requiredLevelStep = std::max(table.requiredLevelStep, 1);
	table.coinToCreateTeam = std::max(table.coinToCreateTeam, 0);
}

}
