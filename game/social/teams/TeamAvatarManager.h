#pragma once
#include "game/data/UnlockData.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// What emblems can be made of, and the one that is being made.
class TeamAvatarManager {
public:
	static inline TeamAvatarData emblem; // in the editor. A colour that was picked there is still picked the next time.

	static void ResetTeamEmblemData(); // a new team gets any that the player may have
	static bool CanApplyTeamEmblem(const TeamAvatarData& wanted) { return !WhatOpensFrame(wanted) && !WhatOpensIcon(wanted); }
	// None: it is open. One that this version doesn't know is, too: somebody has it already.
	static const UnlockData* WhatOpensFrame(const TeamAvatarData& wanted);
	static const UnlockData* WhatOpensIcon(const TeamAvatarData& wanted);

	static void MakeTableSound();
};
}
