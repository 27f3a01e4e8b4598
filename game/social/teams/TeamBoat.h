#pragma once
#include "engine/ui/Image.h"
#include "game/players/Face.h"
#include "game/social/teams/TeamBadgeItem.h"

namespace Social {
// The team's boat: its emblem on the flag, the first of its members on the benches. It grows with them.
class TeamBoat : public Component {
public:
	Ref<Object> craft, sail;
	Ref<Image> imgHull;
	Ref<TeamBadgeItem> teamBadgeItem;
	std::vector<Ref<Face>> benches;
	Ref<Object> gull; // keeps whoever is alone company
	FIELDS_OF(Component, craft, sail, imgHull, teamBadgeItem, benches, gull)

	void Show(const TeamInfoData& team);
};
}
