#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/social/teams/TeamBadgeItem.h"

namespace Social {
// The regatta's page in the boathouse: who has rowed how far, and the way to the quests.
class TeamQuestModule : public Component {
public:
	Ref<TeamBadgeItem> teamBadgeItem;
	Ref<Text> txtTeamName, txtMember;
	Ref<Button> btnPlay;
	FIELDS_OF(Component, teamBadgeItem, txtTeamName, txtMember, btnPlay)

	void Created() override;
	void Enabled() override;
};
}
