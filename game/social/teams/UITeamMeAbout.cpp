/*
 * Shows the details of the player's team, from where he can leave it, or edit it if he is its
 * owner. The setup of the buttons and both team events end in the same refresh, which fills the
 * panel anew from APITeamManager::myTeamData, or closes the popup once he has no team. A tap on
 * leave asks in a message box first, and the request goes out when he says yes.
 */
#include "game/social/teams/UITeamMeAbout.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MenuBarController.h"
#include "game/social/teams/SocialManager.h"
#include "game/social/teams/UITeamEdit.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

UITeamMeAbout* UITeamMeAbout::Open() { return PopupManager::Open<UITeamMeAbout>("Prefabs/UI/SocialUI/UITeamMeAbout"); }

void UITeamMeAbout::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UITeamMeAbout::OnGetMyTeam>(this);
	EventManager::Subscribe<&UITeamMeAbout::OnLeaveTeam>(this);
}

void UITeamMeAbout::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	btnLeave->OnTap([this] { OnClickBtnLeave(); });
	btnEdit->OnTap([this] {
		UITeamEdit::Open();
		OnHideAnimation();
	});
	Refresh();
}
void UITeamMeAbout::Refresh() {
	if (!SocialManager::IsJoinTeam()) return OnHideAnimation();
	teamDetailsPanel->Init(APITeamManager::myTeamData->team_info);
	btnEdit->object->SetActive(SocialManager::MyRole() == TeamMemberRole::OWNER);
}

void UITeamMeAbout::OnClickBtnLeave() {
	if (!SocialManager::IsJoinTeam()) return;
	// The id is copied when the box opens, so the answer names this team even if myTeamData
	// changes meanwhile, and it needs nothing of this popup.
	auto leave = [team = APITeamManager::myTeamData->team_info.team_id] {
		UIUtils::ShowLoadIndicator();
		APITeamManager::LeaveTeam(team);
	};
	UIUtils::ShowMsgBox({.title = "Social/leave",
		.message = MenuBarController::IsShown(MenuTab::TEAM_QUEST) ? "Social/txt_leave_team_on_team_quest"
																   : "Social/leave_team_content_normal",
		.yesText = "Social/leave",
		.noText = "Social/stay",
		.chooseYes = leave});
}

}
