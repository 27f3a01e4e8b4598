#pragma once
#include "engine/ui/ListView.h"
#include "game/eventbus/TeamEvents.h"
#include "game/social/teams/TeamDetailsPanel.h"
#include "game/ui/UIPopup.h"

namespace Social {
// Another team's page, where one gets in.
class UITeamAbout : public UIPopup {
public:
	Ref<ListView> scrollView;
	Ref<Button> btnJoin, btnRequestToJoin, btnCancel; // at most one of them is shown
	Ref<TeamDetailsPanel> teamDetailsPanel;
	FIELDS_OF(UIPopup, scrollView, btnJoin, btnRequestToJoin, btnCancel, teamDetailsPanel)

	// Fetches the team first. It opens only while the popup in which the player asked for it is there. His own team has another page.
	static void OpenFor(int teamId, Component& asker, bool canJoin = true); // or only looks
	static bool CanJoin(const TeamData& team);                              // or it says why not
	void HideAllButtons();

	void Created() override;
	void SetupButtonsEvent() override;

private:
	void CheckShowButtons();
	void OnClickBtnJoin();
	void OnClickBtnRequestToJoin();
	void OnClickBtnCancelRequest();
	void OnJoinTeam(OnJoinTeamEvent event);
	void OnGetMyTeam(OnGetMyTeamEvent event);
	void OnLeaveTeam(OnLeaveTeamEvent event);

	TeamInfoData teamInfoData;
	bool showAllButtons = true;
};
}
