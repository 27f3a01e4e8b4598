#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/social/teams/TeamBadgeItem.h"

namespace Social {
// What there is to know about a team, besides its members.
class TeamDetailsPanel : public Component {
public:
	Ref<Text> txtTeamName, txtTeamDesc, txtTotalMember;
	Ref<TeamBadgeItem> teamBadgeItem;
	Ref<Localised> teamType;
	Ref<Text> teamScore, teamId, requiredLevel;
	Ref<Text> weeklyHelps; // what its members have given each other
	FIELDS_OF(Component, txtTeamName, txtTeamDesc, txtTotalMember, teamBadgeItem, teamType, teamScore, teamId, requiredLevel,
		weeklyHelps)

	void Init(const TeamData& teamData);
};
}
