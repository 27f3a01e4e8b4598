#include "game/social/teams/UIChangeTeam.h"
#include "game/eventbus/EventManager.h"
#include "game/social/teams/APITeamManager.h"
#include "game/social/teams/MenuBarController.h"
#include "game/social/teams/SocialManager.h"
#include "game/ui/PopupManager.h"
#include "game/ui/UIUtils.h"

namespace Social {

UIChangeTeam* UIChangeTeam::Open(const TeamData& own, const TeamData& other) {
	auto* popup = PopupManager::Open<UIChangeTeam>("Prefabs/UI/SocialUI/UIChangeTeam");
	if (popup) popup->myTeamData = own, popup->newTeamData = other;
	return popup;
}

void UIChangeTeam::Created() {
	UIPopup::Created();
	EventManager::Subscribe<&UIChangeTeam::OnLeaveTeam>(this);
}
void UIChangeTeam::OnLeaveTeam(OnLeaveTeamEvent event) {
	if (event.isSuccess) OnHideAnimation();
}

void UIChangeTeam::SetupButtonsEvent() {
	UIPopup::SetupButtonsEvent();
	myTeam->SetTeamBadge(myTeamData);
	newTeam->SetTeamBadge(newTeamData);
	txtMyTeam->text = myTeamData.name;
	txtNewTeam->text = newTeamData.name;
	if (MenuBarController::IsShown(MenuTab::TEAM_QUEST))
		txtContent->Show("Social/txt_change_team_on_team_quest");
	else if (SocialManager::MyRole() == TeamMemberRole::OWNER)
		txtContent->Show("Social/change_about_leader");
	btnNo->OnTap([this] { OnHideAnimation(); });
	btnYes->OnTap([this] {
		UIUtils::ShowLoadIndicator();
		// This popup is gone by then.
		APITeamManager::LeaveTeam(myTeamData.team_id, [other = newTeamData] {
			UIUtils::ShowLoadIndicator();
			APITeamManager::JoinTeam(other.team_id, other.type);
		});
	});
}

}
