/*
 * A confirmation popup that keeps copies of both teams, so that it doesn't depend on the caller's
 * data after Open.
 */
#pragma once
#include "engine/ui/Localised.h"
#include "engine/ui/Text.h"
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamBadgeItem.h"
#include "game/ui/UIPopup.h"

namespace Social {
// From one boat into another?
class UIChangeTeam : public UIPopup {
public:
	Ref<Button> btnYes, btnNo;
	Ref<TeamBadgeItem> myTeam, newTeam;
	Ref<Text> txtMyTeam, txtNewTeam;
	// Set only while the team quest tab is shown, or for a leader.
	Ref<Localised> txtContent;
	FIELDS_OF(UIPopup, btnYes, btnNo, myTeam, newTeam, txtMyTeam, txtNewTeam, txtContent)

	static UIChangeTeam* Open(const TeamData& own, const TeamData& other);
	void Created() override;
	void SetupButtonsEvent() override;

private:
	void OnLeaveTeam(OnLeaveTeamEvent event);
	TeamData myTeamData, newTeamData;
};
}
