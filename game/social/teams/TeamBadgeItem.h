#pragma once
#include "engine/ui/Image.h"
#include "game/social/teams/TeamData.h"

namespace Social {
// A team's emblem: a frame, in it an icon in its colour, and around both the border of the team's league.
class TeamBadgeItem : public Component {
public:
	Ref<Image> imgFrame, imgIcon, imgLeagueBorder; // a flag has no border
	Ref<Image> imgShade;                           // of the icon, so that pale ones are seen, too
	FIELDS_OF(Component, imgFrame, imgIcon, imgLeagueBorder, imgShade)

	void SetTeamBadge(const TeamData& data);
};
}
