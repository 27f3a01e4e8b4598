#pragma once
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamDetailsPanel.h"
#include "game/ui/UIPopup.h"

namespace Social {
// The page of the player's own team, where he leaves it.
class UITeamMeAbout : public UIPopup {
public:
	Ref<Button> btnLeave, btnEdit; // the second is for the leader
	Ref<TeamDetailsPanel> teamDetailsPanel;
	FIELDS_OF(UIPopup, btnLeave, btnEdit, teamDetailsPanel)

	static UITeamMeAbout* Open();
	void Created() override;
	void SetupButtonsEvent() override;

private:
	void OnClickBtnLeave();
	void OnGetMyTeam(OnGetMyTeamEvent) { Refresh(); }
	void OnLeaveTeam(OnLeaveTeamEvent) { Refresh(); }
	void Refresh(); // without a team it closes
};
}
