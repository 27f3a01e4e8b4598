#pragma once
#include "engine/ui/InputField.h"
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/RequiredLevelSelection.h"
#include "game/social/teams/TeamBadgeItem.h"
#include "game/ui/Tabs.h"

namespace Social {
// What a leader decides about his team: the same form for a new one and for one that is there.
class TeamForm : public Component {
public:
	Ref<InputField> inputTeamName, inputTeamDesc;
	Ref<Tabs> teamTypeSelection; // in the order of TeamType
	Ref<RequiredLevelSelection> requiredLevelSelection;
	Ref<TeamBadgeItem> teamBadgeItem;
	Ref<Button> btnChangeEmblem;
	Ref<Button> btnDone, btnDoneDis; // one of them is shown; the second says what is wrong with the name
	FIELDS_OF(Component, inputTeamName, inputTeamDesc, teamTypeSelection, requiredLevelSelection, teamBadgeItem, btnChangeEmblem,
		btnDone, btnDoneDis)

	void Show(const TeamData& team);
	CreateTeamData Wanted() const;

	void Created() override;

private:
	void CheckName();
	void OnTeamEmblemFilled(OnTeamEmblemDataFilled);
	TeamAvatarData avatarData;
	int league = 0;
};
}
